namespace Ardo.Ui;

/// <summary>A sprite of an atlas outside of the window's panels: nothing clips it, and no parent fades it.</summary>
public sealed class UICustomSprite : Component
{
    public Atlas? m_atlas;

    readonly UiGeometry m_geometry = new();
    readonly Vector3[] m_corners = new Vector3[4];

    UICustomSpritePanel? m_customSpritePanel;
    UICustomSpriteDrawCall? m_customDrawCall;
    AtlasSprite? m_sprite;
    Material? m_cachedMaterial;
    Texture? m_cachedTexture;
    string m_spriteName = "";
    Color m_color = Color.White;
    SpriteType m_type;
    Flip m_flip;
    Pivot m_pivot = Pivot.Center;
    int m_nWidth = 100;
    int m_nHeight = 100;
    int m_pose;
    bool m_bChanged = true;

    /// <summary>The batch that holds it.</summary>
    public UICustomSpriteDrawCall? customDrawCall => m_customDrawCall;

    public UiGeometry geometry => m_geometry;

    public Atlas? atlas => m_atlas;

    /// <summary>An empty name takes the atlas's first sprite.</summary>
    public string spriteName
    {
        get => m_spriteName;
        set
        {
            if (Change(ref m_spriteName, value)) m_sprite = null;
        }
    }

    public Color color { get => m_color; set => Change(ref m_color, value); }

    /// <summary>Simple or sliced; the others draw nothing here.</summary>
    public SpriteType type { get => m_type; set => Change(ref m_type, value); }

    public Flip flip { get => m_flip; set => Change(ref m_flip, value); }

    public int Width => m_nWidth;

    public int Height => m_nHeight;

    public Material? material => m_cachedMaterial ?? m_atlas?.SpriteMaterial;

    public Texture? mainTexture => m_cachedTexture ?? m_atlas?.Texture;

    /// <summary>Left, bottom, right and top, in pixels of the atlas.</summary>
    public Vector4 border => GetAtlasSprite() is { } sprite ? new(sprite.Left, sprite.Bottom, sprite.Right, sprite.Top) : default;

    /// <summary>Canvas units that one pixel of the atlas takes; 1 without an atlas.</summary>
    public float pixelSize => m_atlas is null ? 1 : 1 / m_atlas.Pixels;

    public Vector2 pivotOffset => m_pivot.Offset();

    public bool isValid => GetAtlasSprite() is not null;

    /// <summary>A new one moves the object, so that the picture stays.</summary>
    public Pivot pivot
    {
        get => m_pivot;
        set
        {
            if (m_pivot == value) return;
            Vector3 before = worldCorners[0];
            Change(ref m_pivot, value);
            Vector3 way = before - worldCorners[0];
            Node.Position += way with { Z = 0 };
            Node.LocalPosition = new(SpaceMath.Round(Node.LocalPosition.X), SpaceMath.Round(Node.LocalPosition.Y), Node.LocalPosition.Z);
        }
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public Vector3[] worldCorners
    {
        get
        {
            Rect area = drawingDimensions;
            (m_corners[0], m_corners[1]) = (Node.ToWorld(new(area.X, area.Y, 0)), Node.ToWorld(new(area.X, area.Top, 0)));
            (m_corners[2], m_corners[3]) = (Node.ToWorld(new(area.Right, area.Top, 0)), Node.ToWorld(new(area.Right, area.Y, 0)));
            return m_corners;
        }
    }

    /// <summary>The rectangle that the picture fills, in its own space.</summary>
    public Rect drawingDimensions => new(-pivotOffset.X * m_nWidth, -pivotOffset.Y * m_nHeight, m_nWidth, m_nHeight);

    public void SetAtlas(Atlas? atlas)
    {
        if (Change(ref m_atlas, atlas)) SetAtlasSprite(null);
        (m_cachedMaterial, m_cachedTexture) = (atlas?.SpriteMaterial, atlas?.Texture);
    }

    public void SetWidth(int nWidth) => Change(ref m_nWidth, nWidth);

    public void SetHeigth(int nHeight) => Change(ref m_nHeight, nHeight);

    public void SetDimensions(int nWidth, int nHeight)
    {
        SetWidth(nWidth);
        SetHeigth(nHeight);
    }

    /// <summary>Takes the picture's own size, made even.</summary>
    public void MakePixelPerfect()
    {
        Vector3 place = Node.LocalPosition, scale = Node.LocalScale;
        Node.LocalPosition = new(SpaceMath.Round(place.X), SpaceMath.Round(place.Y), SpaceMath.Round(place.Z));
        Node.LocalScale = new(scale.X < 0 ? -1 : 1, scale.Y < 0 ? -1 : 1, 1);
        if (m_type != SpriteType.Simple || GetAtlasSprite() is not { } sprite) return;
        SetDimensions(Even(sprite.Width), Even(sprite.Height));

        int Even(int pixels) => SpaceMath.Round(pixels / m_atlas!.Pixels) is var size && size % 2 == 0 ? size : size + 1;
    }

    public void SetDrawCall(UICustomSpriteDrawCall? drawCall) => m_customDrawCall = drawCall;

    /// <summary>Makes its quads anew.</summary>
    public void Fill()
    {
        if (GetAtlasSprite() is not { } sprite) return;
        m_geometry.Clear();
        if (m_type is SpriteType.Simple or SpriteType.Sliced)
            m_atlas!.Fill(sprite, drawingDimensions, m_type, m_flip, m_color, m_geometry.Vertices, m_geometry.Uvs, m_geometry.Colors);
    }

    /// <summary>Brings its quads up to date, in the space of its panel; false when nothing changed.</summary>
    public bool UpdateGeometry(Node parentTrans)
    {
        if (!Enabled || !Node.ActiveInTree) return false;
        if (m_bChanged) Fill();
        if (!IsChangeGeometry()) return false;
        m_geometry.Place(Node, parentTrans);
        return true;
    }

    /// <summary>Whether it changed or moved since this was asked last.</summary>
    public bool IsChangeGeometry()
    {
        bool changed = m_bChanged || Node.PoseVersion != m_pose;
        (m_bChanged, m_pose) = (false, Node.PoseVersion);
        return changed;
    }

    protected override void OnEnabled()
    {
        m_customSpritePanel ??= Node.GetAbove<UICustomSpritePanel>();
        m_customSpritePanel?.Add(this);
        m_bChanged = true;
    }

    protected override void Start()
    {
        // It may have come under its panel after it was made.
        if (m_customSpritePanel is null) OnEnabled();
        if (m_customSpritePanel is null) Debug.LogWarning("Not Found UICustomSpriteDrawCall!!");
        SetAtlas(m_atlas);
    }

    protected override void OnDisabled() => m_customSpritePanel?.Remove(this);

    AtlasSprite? GetAtlasSprite()
    {
        if (m_sprite is null && m_atlas is not null)
            SetAtlasSprite(m_spriteName == "" ? m_atlas.Sprites.FirstOrDefault() : m_atlas.Find(m_spriteName));
        return m_sprite;
    }

    void SetAtlasSprite(AtlasSprite? sp) => (m_sprite, m_spriteName) = (sp, sp?.Name ?? m_spriteName);

    bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        return m_bChanged = true;
    }
}
