namespace Ardo.World;

/// <summary>Blurs everything that isn't as far away as the focus point. Used in close views; <see cref="CameraHandler"/> provides the depth texture.</summary>
public sealed class DepthOfField : ImageEffect
{
    /// <summary>Distance in metres around the focus point within which the picture is sharp.</summary>
    public float m_Sharp = 0.8f;

    /// <summary>Focus distance in metres if there is no focus point.</summary>
    public float m_FocusDistance = 1;

    readonly Material m_material = new("focus");

    /// <summary>The node in focus; null to use <see cref="m_FocusDistance"/>.</summary>
    public Node? FocusPoint { get => field.Live(); set; }

    public override void Draw(Texture from, RenderTexture? to)
    {
        float distance = FocusPoint is { } point ? Vector3.Dot(point.Position - Node.Position, Node.Forward) : m_FocusDistance;
        if (Node.Get<Camera>() is { } camera) m_material.Set("_Focus", new Vector4(distance, m_Sharp, camera.Near, camera.Far));
        Copy(from, to, m_material);
    }
}
