namespace Ardo.World;

/// <summary>
/// Lets the lens see sharply only what is as far away as one point. Switched on for close views; the distances are the handler's.
/// </summary>
public sealed class DepthOfField : ImageEffect
{
    /// <summary>Metres around the point in which all is sharp.</summary>
    public float m_Sharp = 0.8f;

    /// <summary>Metres at which it is sharp without a point.</summary>
    public float m_FocusDistance = 1;

    readonly Material m_material = new("focus");

    /// <summary>What is sharp.</summary>
    public Node? FocusPoint { get => field.Live(); set; }

    public override void Draw(Texture from, RenderTexture? to)
    {
        float distance = FocusPoint is { } point ? Vector3.Dot(point.Position - Node.Position, Node.Forward) : m_FocusDistance;
        if (Node.Get<Camera>() is { } camera) m_material.Set("_Focus", new Vector4(distance, m_Sharp, camera.Near, camera.Far));
        Copy(from, to, m_material);
    }
}
