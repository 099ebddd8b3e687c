using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// Lights the front of a cut-scene character like a lamp, independently of the world's light. If this component is on a child node of the character,
/// deactivating that node switches the light off.
/// </summary>
public sealed class ActorLight : Component
{
    /// <summary>
    /// Colour of the lamp, and a factor on the ambient light that imitates light reflected by the walls. The factor is reddish, because the ambient light is
    /// blue at night.
    /// </summary>
    public Color m_color = new(1, 0.66f, 0.36f), m_walls = new(8.6f, 5.3f, 2.2f);

    public float m_intensity = 1.05f;

    /// <summary>Direction of the light in the character's local space: at the face, from above and slightly from the side.</summary>
    static readonly Vector3 s_way = Vector3.Normalize(new Vector3(0.45f, -0.5f, 1));

    List<Renderer> Figure => (Node.GetBelow<Renderer>(inactive: true) is null ? Node.Parent! : Node).GetAll<Renderer>(below: true, inactive: true);

    protected override void OnEnabled() =>
        new UnitLightInfo(Figure, Vector3.Transform(s_way, Node.Rotation), m_color, m_walls, m_intensity).Apply();

    protected override void OnDisabled() => UnitLightInfo.Clear(Figure);
}
