using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// Lamplight that falls on the front of a figure of a cut-scene and on nothing else, whatever the night outside is like. On an object of
/// its own below the figure it can go out.
/// </summary>
public sealed class ActorLight : Component
{
    /// <summary>From the lamp, and what comes back from the walls as a share of the night's own light, which is blue.</summary>
    public Color m_color = new(1, 0.66f, 0.36f), m_walls = new(8.6f, 5.3f, 2.2f);

    public float m_intensity = 1.05f;

    /// <summary>Where it goes in the figure's own space: at its face, from above and a little aside.</summary>
    static readonly Vector3 s_way = Vector3.Normalize(new Vector3(0.45f, -0.5f, 1));

    List<Renderer> Figure => (Node.GetBelow<Renderer>(inactive: true) is null ? Node.Parent! : Node).GetAll<Renderer>(below: true, inactive: true);

    protected override void OnEnabled() =>
        new UnitLightInfo(Figure, Vector3.Transform(s_way, Node.Rotation), m_color, m_walls, m_intensity).Apply();

    protected override void OnDisabled() => UnitLightInfo.Clear(Figure);
}
