namespace Ardo.Ui;

/// <summary>An atlas sprite outside of the normal panels. It isn't clipped and doesn't inherit the opacity of its parents.</summary>
public sealed class UICustomSprite : Component
{
    public Atlas? m_atlas;
    public string m_spriteName = "";
    public Color m_color = Color.White;
    public SpriteType m_type;
    public Flip m_flip;
    public Pivot m_pivot = Pivot.Center;
    public int m_nWidth = 100, m_nHeight = 100;

    readonly UiGeometry m_geometry = new();
    readonly Vector3[] m_corners = new Vector3[4];

    UICustomSpritePanel? m_customSpritePanel;
    UICustomSpriteDrawCall? m_customDrawCall;
    AtlasSprite? m_sprite;
    Material? m_cachedMaterial;
    Texture? m_cachedTexture;
    int m_pose;
    bool m_bChanged = true;

    /// <summary>The draw call that contains this sprite.</summary>
    public UICustomSpriteDrawCall? customDrawCall => m_customDrawCall;

    public UiGeometry geometry => m_geometry;

    public Atlas? atlas => m_atlas;

    /// <summary>The sprite's name in the atlas; an empty name selects the first sprite.</summary>
    public string spriteName
    {
        get => m_spriteName;
        set
        {
            if (Change(ref m_spriteName, value)) m_sprite = null;
        }
    }

    public Color color { get => m_color; set => Change(ref m_color, value); }

    /// <summary>Types other than Simple and Sliced draw nothing.</summary>
    public SpriteType type { get => m_type; set => Change(ref m_type, value); }

    public Flip flip { get => m_flip; set => Change(ref m_flip, value); }

    public int Width => m_nWidth;

    public int Height => m_nHeight;

    public Material? material => m_cachedMaterial ?? m_atlas?.SpriteMaterial;

    public Texture? mainTexture => m_cachedTexture ?? m_atlas?.Texture;

    /// <summary>The borders left, bottom, right and top, in atlas pixels.</summary>
    public Vector4 border => GetAtlasSprite() is { } sprite ? new(sprite.Left, sprite.Bottom, sprite.Right, sprite.Top) : default;

    /// <summary>Canvas units per atlas pixel; 1 without an atlas.</summary>
    public float pixelSize => m_atlas is null ? 1 : 1 / m_atlas.Pixels;

    public Vector2 pivotOffset => m_pivot.Offset();

    public bool isValid => GetAtlasSprite() is not null;

    /// <summary>A change of the pivot also moves the node, so that the image stays in place.</summary>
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

    /// <summary>The corners in world space: bottom left, top left, top right, bottom right.</summary>
    public Vector3[] worldCorners
    {
        get
        {
            Rect area = Area;
            (m_corners[0], m_corners[1]) = (Node.ToWorld(new(area.X, area.Y, 0)), Node.ToWorld(new(area.X, area.Top, 0)));
            (m_corners[2], m_corners[3]) = (Node.ToWorld(new(area.Right, area.Top, 0)), Node.ToWorld(new(area.Right, area.Y, 0)));
            return m_corners;
        }
    }

    /// <summary>
    /// The rectangle of the sprite's picture in local space. Sprite sizes are rounded up to even numbers, so a picture with an odd size leaves a pixel free at
    /// the right or the top.
    /// </summary>
    public Rect drawingDimensions
    {
        get
        {
            Rect area = Area;
            if (m_type is not (SpriteType.Simple or SpriteType.Filled) || GetAtlasSprite() is not { Width: > 0, Height: > 0 } sprite) return area;
            float x = sprite.Width % 2 * area.Width / sprite.Width, y = sprite.Height % 2 * area.Height / sprite.Height;
            return new(area.X + (m_flip is Flip.Horizontally or Flip.Both ? x : 0), area.Y + (m_flip is Flip.Vertically or Flip.Both ? y : 0),
                area.Width - x, area.Height - y);
        }
    }

    Rect Area => new(-pivotOffset.X * m_nWidth, -pivotOffset.Y * m_nHeight, m_nWidth, m_nHeight);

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

    /// <summary>Sets the size to that of the atlas sprite, rounded up to even numbers.</summary>
    public void MakePixelPerfect()
    {
        Vector3 place = Node.LocalPosition, scale = Node.LocalScale;
        Node.LocalPosition = new(SpaceMath.Round(place.X), SpaceMath.Round(place.Y), SpaceMath.Round(place.Z));
        Node.LocalScale = new(scale.X < 0 ? -1 : 1, scale.Y < 0 ? -1 : 1, 1);
        if (m_type is not (SpriteType.Simple or SpriteType.Filled) || GetAtlasSprite() is not { } sprite) return;
        SetDimensions(Even(sprite.Width), Even(sprite.Height));

        int Even(int pixels) => SpaceMath.Round(pixels / m_atlas!.Pixels) is var size && size % 2 == 0 ? size : size + 1;
    }

    public void SetDrawCall(UICustomSpriteDrawCall? drawCall) => m_customDrawCall = drawCall;

    /// <summary>Rebuilds the sprite's quads.</summary>
    public void Fill()
    {
        if (GetAtlasSprite() is not { } sprite) return;
        m_geometry.Clear();
        if (m_type is SpriteType.Simple or SpriteType.Sliced)
            m_atlas!.Fill(sprite, drawingDimensions, m_type, m_flip, m_color, m_geometry.Vertices, m_geometry.Uvs, m_geometry.Colors);
    }

    /// <summary>Updates the quads and transforms them to the panel's space. Returns false if nothing has changed.</summary>
    public bool UpdateGeometry(Node parentTrans)
    {
        if (!Enabled || !Node.ActiveInTree) return false;
        if (m_bChanged) Fill();
        if (!IsChangeGeometry()) return false;
        m_geometry.Place(Node, parentTrans);
        return true;
    }

    /// <summary>Whether the sprite has changed or moved since the last call.</summary>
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
        // The sprite may have been attached to its panel only after it was enabled.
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
