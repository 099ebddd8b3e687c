namespace Ardo.Engine;

/// <summary>The content of one draw call of the UI: quads with the same texture and clip region, or a 3D model.</summary>
public sealed class UiBatch
{
    public Texture? Texture;

    /// <summary>The material of the quads; null for the default UI shader.</summary>
    public Material? Material;

    /// <summary>Four vertices per quad, in order around it. Only the first <see cref="Count"/> are used.</summary>
    public UiVertex[] Vertices = [];
    public int Count;

    /// <summary>Increased when the vertices change, so that unchanged ones aren't uploaded again.</summary>
    public int Version;

    /// <summary>Centre (X, Y) and half size (Z, W) of the clip region in the panel's local space; null for no clipping.</summary>
    public Vector4? Clip;
    public Vector2 Softness;

    /// <summary>Whether the content is clipped inside the region instead of outside.</summary>
    public bool Hole;
    public Matrix4x4 WorldToClip = Matrix4x4.Identity;

    /// <summary>The layer of the widgets. Cameras that don't see it skip the batch.</summary>
    public int Layer;

    /// <summary>A 3D model to draw in place of quads, or null. Its depth test only applies to its own parts.</summary>
    public Node? Model;

    internal UiBatch Copy()
    {
        UiBatch copy = (UiBatch)MemberwiseClone();
        copy.Vertices = [.. Vertices.AsSpan(0, Count)];
        return copy;
    }
}
