namespace Ardo.Engine;

/// <summary>A widget that shows a sprite from an atlas. An empty or unknown name shows nothing.</summary>
public class Sprite : Widget
{
    string m_atlas = "", m_name = "";
    SpriteType m_type = SpriteType.Sliced;
    Flip m_flip;
    FillDirection m_direction;
    float m_amount = 1;
    bool m_invert;
    Atlas? m_found;

    /// <summary>Name of the atlas; empty to search all.</summary>
    public string Atlas { get => m_atlas; set => Set(ref m_atlas, value ?? ""); }

    public string SpriteName
    {
        get => m_name;
        set
        {
            if (m_name == (value ?? ""))
                return;
            Set(ref m_name, value ?? "");
            OnSpriteChanged();
        }
    }

    public SpriteType Type { get => m_type; set => Set(ref m_type, value); }

    public Flip Flip { get => m_flip; set => Set(ref m_flip, value); }

    /// <summary>Direction of the fill for <see cref="SpriteType.Filled"/>.</summary>
    public FillDirection FillDirection { get => m_direction; set => Set(ref m_direction, value); }

    /// <summary>Visible share of a filled sprite, 0 to 1.</summary>
    public float FillAmount { get => m_amount; set => Set(ref m_amount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }

    /// <summary>Whether the sprite is filled from the opposite end.</summary>
    public bool FillInvert { get => m_invert; set => Set(ref m_invert, value); }

    [NotCopied]
    public override Texture? mainTexture { get => base.mainTexture ?? m_found?.Texture; set => base.mainTexture = value; }

    /// <summary>Size of the sprite in canvas units without its overhang; zero if there is none.</summary>
    public Vector2 NaturalSize => App.System<Atlases>().SizeOf(m_atlas, SpriteName);

    /// <summary>The name of the sprite that is drawn, which in derived classes may depend on the state.</summary>
    private protected virtual string ShownSprite => m_name;

    /// <summary>Sets the widget's size to that of the sprite, and rounds its position to whole units.</summary>
    public virtual void MakePixelPerfect()
    {
        Vector3 place = Node.LocalPosition;
        Node.LocalPosition = new(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z));
        Vector2 size = NaturalSize;
        if (size.X > 0 && size.Y > 0)
            (Width, Height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    public override void OnFill(List<Vector3> verts, List<Vector2> uvs, List<Color> cols)
    {
        m_found = App.System<Atlases>().Find(m_atlas, ShownSprite, out AtlasSprite? sprite);
        if (m_found != null)
            new SpriteQuads(verts, uvs, cols, Area, Color, m_flip).Add(m_found, Cut(sprite!), m_type, m_direction, m_amount, m_invert);
    }

    /// <summary>Returns the part of the sprite that is drawn.</summary>
    protected virtual AtlasSprite Cut(AtlasSprite sprite) => sprite;

    /// <summary>Adds quads for another sprite from the same atlas; returns false if there is none of this name.</summary>
    private protected bool AddSprite(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, string name, Rect area, Color color)
    {
        m_found ??= App.System<Atlases>().Find(m_atlas, name, out _);
        if (name.Length == 0 || m_found?.Find(name) is not { } sprite)
            return false;
        new SpriteQuads(verts, uvs, cols, area, color, m_flip).Add(m_found, sprite, SpriteType.Sliced, FillDirection.Horizontal, 1, false);
        return true;
    }

    /// <summary>Adds a single-coloured diamond.</summary>
    private protected void AddDiamond(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, Vector2 middle, float reach, Color color)
    {
        if (m_found?.Find("white") is not { } white)
            return;
        Vector2 uv = new((white.X + white.Width / 2f) / m_found.Texture.Width, 1 - (white.Y + white.Height / 2f) / m_found.Texture.Height);
        foreach (Vector2 way in (ReadOnlySpan<Vector2>)[-Vector2.UnitX, Vector2.UnitY, Vector2.UnitX, -Vector2.UnitY])
        {
            verts.Add(new(middle + way * reach, 0));
            uvs.Add(uv);
            cols.Add(color);
        }
    }

    private protected virtual void OnSpriteChanged()
    {
    }

    private protected bool HasSprite(string name) => App.System<Atlases>().Has(m_atlas, name);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }
}
