namespace Ardo.Engine;

/// <summary>Shows any texture, or a part of it; none shows nothing.</summary>
public sealed class TextureWidget : Widget
{
    Rect _uv = new(0, 0, 1, 1);
    Flip _flip;

    /// <summary>The same as <see cref="Widget.mainTexture"/>, and copied with the widget.</summary>
    public Texture? Texture { get => mainTexture; set => mainTexture = value; }

    /// <summary>The shown part, in shares from the bottom left.</summary>
    public Rect UvRect
    {
        get => _uv;
        set
        {
            if (_uv.Equals(value))
                return;
            _uv = value;
            Redraw();
        }
    }

    public Flip Flip
    {
        get => _flip;
        set
        {
            if (_flip == value)
                return;
            _flip = value;
            Redraw();
        }
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols) =>
        new SpriteQuads(verts, uvs, cols, Area, Color, _flip).Add(_uv.X, _uv.Y, _uv.X + _uv.Width, _uv.Y + _uv.Height);
}
