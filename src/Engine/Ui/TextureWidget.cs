namespace Ardo.Engine;

/// <summary>A widget that shows a texture or a part of it. Without a texture it shows nothing.</summary>
public sealed class TextureWidget : Widget
{
    Rect m_uv = new(0, 0, 1, 1);
    Flip m_flip;

    /// <summary>The same as <see cref="Widget.mainTexture"/>, but copied with the widget.</summary>
    public Texture? Texture { get => mainTexture; set => mainTexture = value; }

    /// <summary>The visible part of the texture, as shares from the lower left.</summary>
    public Rect UvRect
    {
        get => m_uv;
        set
        {
            if (m_uv.Equals(value))
                return;
            m_uv = value;
            Redraw();
        }
    }

    public Flip Flip
    {
        get => m_flip;
        set
        {
            if (m_flip == value)
                return;
            m_flip = value;
            Redraw();
        }
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols) =>
        new SpriteQuads(verts, uvs, cols, Area, Color, m_flip).Add(m_uv.X, m_uv.Y, m_uv.X + m_uv.Width, m_uv.Y + m_uv.Height);
}
