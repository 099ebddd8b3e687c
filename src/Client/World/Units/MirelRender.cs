namespace Ardo.World;

/// <summary>A moving portrait that a camera of its own draws into a texture.</summary>
public sealed class MirelRender : Component
{
    /// <summary>The portrait's plane. The size of its mesh is that of the texture in pixels.</summary>
    public MeshRenderer m_portraitMesh = null!;

    public Camera m_camera = null!;

    /// <summary>If the portrait is too high for the screen, it is cut at the top and at the bottom, in proportion to their distances from this node.</summary>
    public Node? m_screenSliceControlPoint;

    RenderTexture? m_renderTexture;
    Vector3 m_min, m_max;

    float Width => m_max.X - m_min.X;

    float Height => m_max.Y - m_min.Y;

    /// <summary>Makes the texture, into which the camera draws from now on.</summary>
    public void Apply()
    {
        Vector3 size = m_portraitMesh.Mesh!.Bounds.Size;
        m_camera.Target = m_renderTexture ??= new((int)size.X, (int)size.Y) { Name = "MirelRenderTexture" };
    }

    /// <summary>Calculates where the portrait is, and keeps the control point within it. Returns false without mesh or control point.</summary>
    public bool RefreshBounds()
    {
        if (m_screenSliceControlPoint.Live() is not { } point || m_portraitMesh.Live()?.Mesh?.Bounds is not { Size.X: > 0 } box) return false;
        Node plane = m_portraitMesh.Node;
        m_min = (box.Min * plane.Scale) + plane.Position;
        m_max = (box.Max * plane.Scale) + plane.Position;
        point.Position = new((m_min.X + m_max.X) / 2, Math.Clamp(point.Position.Y, m_min.Y, m_max.Y), m_min.Z);
        return true;
    }

    /// <summary>Returns the shares to cut off at the top and at the bottom; false if the screen is high enough for the whole portrait.</summary>
    public bool GetSliceRate(Vector2 targetScreenSize, out float topSliceRate, out float bottomSliceRate)
    {
        float surplus = (Height / Width) - (targetScreenSize.Y / targetScreenSize.X), divide = m_screenSliceControlPoint!.Position.Y;
        (topSliceRate, bottomSliceRate) = surplus > 0 ? (surplus * (m_max.Y - divide) / Height, surplus * (divide - m_min.Y) / Height) : (0, 0);
        return surplus > 0;
    }

    protected override void OnDestroyed() => m_camera.Live()?.Target = null;
}
