namespace Ardo.Engine;

/// <summary>What one draw call of the interface shows: quads of one texture and clip region, or a model at this place in the order.</summary>
public sealed class UiBatch
{
    public Texture? Texture;

    /// <summary>None means the plain interface shader.</summary>
    public Material? Material;

    /// <summary>Four corners a quad, in order around it; only the first <see cref="Count"/> count.</summary>
    public UiVertex[] Vertices = [];
    public int Count;

    /// <summary>Raised whenever the vertices change, so that unchanged ones stay on the graphics card.</summary>
    public int Version;

    /// <summary>Centre and half size in the clipping panel's space; none means unclipped.</summary>
    public Vector4? Clip;
    public Vector2 Softness;

    /// <summary>Cut out inside of the clip region instead of outside.</summary>
    public bool Hole;
    public Matrix4x4 WorldToClip = Matrix4x4.Identity;

    /// <summary>Of the widgets in it; cameras that don't see it leave the batch out.</summary>
    public int Layer;

    /// <summary>A 3D object drawn here, tested for depth against itself only.</summary>
    public Node? Model;

    internal UiBatch Copy()
    {
        UiBatch copy = (UiBatch)MemberwiseClone();
        copy.Vertices = [.. Vertices.AsSpan(0, Count)];
        return copy;
    }
}
