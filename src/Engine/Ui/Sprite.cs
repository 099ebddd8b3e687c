namespace Ardo.Engine;

/// <summary>A widget that shows a picture of an atlas; an empty or unknown name shows nothing.</summary>
public class Sprite : Widget
{
    string _atlas = "", _name = "";
    SpriteType _type = SpriteType.Sliced;
    Flip _flip;
    FillDirection _direction;
    float _amount = 1;
    bool _invert;
    Atlas? _found;

    /// <summary>Name of the atlas; empty searches all.</summary>
    public string Atlas { get => _atlas; set => Set(ref _atlas, value ?? ""); }

    public string SpriteName
    {
        get => _name;
        set
        {
            if (_name == (value ?? ""))
                return;
            Set(ref _name, value ?? "");
            OnSpriteChanged();
        }
    }

    public SpriteType Type { get => _type; set => Set(ref _type, value); }

    public Flip Flip { get => _flip; set => Set(ref _flip, value); }

    /// <summary>For <see cref="SpriteType.Filled"/>.</summary>
    public FillDirection FillDirection { get => _direction; set => Set(ref _direction, value); }

    /// <summary>The shown share, 0 to 1, of a filled sprite.</summary>
    public float FillAmount { get => _amount; set => Set(ref _amount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }

    /// <summary>Shows the part at the other end instead.</summary>
    public bool FillInvert { get => _invert; set => Set(ref _invert, value); }

    [NotCopied]
    public override Texture? mainTexture { get => base.mainTexture ?? _found?.Texture; set => base.mainTexture = value; }

    /// <summary>Own size of the picture in canvas units, without its overhang; zero without a picture.</summary>
    public Vector2 NaturalSize => App.System<Atlases>().SizeOf(_atlas, SpriteName);

    /// <summary>The name that is drawn now, for widgets that show a state by another picture.</summary>
    private protected virtual string ShownSprite => _name;

    /// <summary>Takes the picture's own size, and a place on whole units.</summary>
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
        _found = App.System<Atlases>().Find(_atlas, ShownSprite, out AtlasSprite? sprite);
        if (_found != null)
            new SpriteQuads(verts, uvs, cols, Area, Color, _flip).Add(_found, Cut(sprite!), _type, _direction, _amount, _invert);
    }

    /// <summary>What of the picture is drawn.</summary>
    protected virtual AtlasSprite Cut(AtlasSprite sprite) => sprite;

    /// <summary>Adds another picture of the same atlas; false when it has none of this name.</summary>
    private protected bool AddSprite(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, string name, Rect area, Color color)
    {
        _found ??= App.System<Atlases>().Find(_atlas, name, out _);
        if (name.Length == 0 || _found?.Find(name) is not { } sprite)
            return false;
        new SpriteQuads(verts, uvs, cols, area, color, _flip).Add(_found, sprite, SpriteType.Sliced, FillDirection.Horizontal, 1, false);
        return true;
    }

    /// <summary>Adds a plain diamond.</summary>
    private protected void AddDiamond(List<Vector3> verts, List<Vector2> uvs, List<Color> cols, Vector2 middle, float reach, Color color)
    {
        if (_found?.Find("white") is not { } white)
            return;
        Vector2 uv = new((white.X + white.Width / 2f) / _found.Texture.Width, 1 - (white.Y + white.Height / 2f) / _found.Texture.Height);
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

    private protected bool HasSprite(string name) => App.System<Atlases>().Has(_atlas, name);

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
    }
}
