/*
 * Holds the quads of one atlas sprite in its own local space and lends them to the batch of a
 * UICustomSpritePanel. Setters go through Change, which marks the quads as stale; UpdateGeometry
 * rebuilds them if needed and reports whether the batch is out of date. AddTo then copies them, so
 * UpdateGeometry has to run first. Enabling registers the sprite with the panel above it, and
 * disabling takes it out.
 */
namespace Ardo.Ui;

/// <summary>A sprite of an atlas outside of the window's panels: nothing clips it, and no parent fades it.</summary>
public sealed class UICustomSprite : Component
{
    public Atlas? m_atlas;

    /// <summary>
    /// These three lists run in parallel: the same index is one vertex, so they are cleared and
    /// filled together.
    /// </summary>
    readonly List<Vector3> m_listVert = [];
    readonly List<Vector2> m_listUV = [];
    readonly List<Color> m_listColor = [];

    UICustomSpritePanel? m_customSpritePanel;
    string m_spriteName = "";
    Color m_color = Color.White;
    SpriteType m_type;
    Flip m_flip;
    Pivot m_pivot = Pivot.Center;
    int m_nWidth = 100;
    int m_nHeight = 100;
    /// <summary>
    /// The pose last reported by UpdateGeometry; a different one means that the object has moved
    /// since.
    /// </summary>
    int m_pose;
    bool m_bChanged = true;

    /// <summary>The batch that holds it.</summary>
    public UICustomSpriteDrawCall? customDrawCall { get; private set; }

    public Atlas? atlas => m_atlas;

    /// <summary>An empty name takes the atlas's first sprite.</summary>
    public string spriteName { get => m_spriteName; set => Change(ref m_spriteName, value); }

    public Color color { get => m_color; set => Change(ref m_color, value); }

    /// <summary>Simple or sliced; the others draw nothing here.</summary>
    public SpriteType type { get => m_type; set => Change(ref m_type, value); }

    public Flip flip { get => m_flip; set => Change(ref m_flip, value); }

    public int Width => m_nWidth;

    public int Height => m_nHeight;

    public Texture? mainTexture => m_atlas?.Texture;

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
            // The bottom left corner is measured before and after the change, and the object moves
            // by the difference. At width 100, unscaled and unrotated, an X offset going from 0.5
            // to 0 shifts that corner from -50 to 0, so the object moves by -50.
            Vector3 before = worldCorners[0];
            Change(ref m_pivot, value);
            Vector3 way = before - worldCorners[0];
            Node.Position += way with { Z = 0 };
            Node.LocalPosition = new(Space.Round(Node.LocalPosition.X), Space.Round(Node.LocalPosition.Y), Node.LocalPosition.Z);
        }
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public Vector3[] worldCorners
    {
        get
        {
            Rect area = Area;
            return
            [
                Node.ToWorld(new(area.X, area.Y, 0)), Node.ToWorld(new(area.X, area.Top, 0)),
                Node.ToWorld(new(area.Right, area.Top, 0)), Node.ToWorld(new(area.Right, area.Y, 0)),
            ];
        }
    }

    /// <summary>
    /// An offset of 0.5 at width 100 gives a left edge of -50 and a right edge of 50.
    /// </summary>
    Rect Area => new(-pivotOffset.X * m_nWidth, -pivotOffset.Y * m_nHeight, m_nWidth, m_nHeight);

    public void SetAtlas(Atlas? atlas) => Change(ref m_atlas, atlas);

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
        Node.LocalPosition = new(Space.Round(place.X), Space.Round(place.Y), Space.Round(place.Z));
        // Only the sign of the scale survives, so a mirrored sprite stays mirrored; a scale of 0
        // becomes 1.
        Node.LocalScale = new(scale.X < 0 ? -1 : 1, scale.Y < 0 ? -1 : 1, 1);
        // Sliced sprites keep the size they were given, as they are meant to stretch.
        if (m_type != SpriteType.Simple || GetAtlasSprite() is not { } sprite) return;
        SetDimensions(Even(sprite.Width), Even(sprite.Height));

        // An odd size grows by one: 66 pixels at 2 per unit make 33, which becomes 34.
        int Even(int pixels) => Space.Round(pixels / m_atlas!.Pixels) is var size && size % 2 == 0 ? size : size + 1;
    }

    public void SetDrawCall(UICustomSpriteDrawCall? drawCall) => customDrawCall = drawCall;

    /// <summary>Makes its quads anew.</summary>
    public void Fill()
    {
        if (GetAtlasSprite() is not { } sprite) return;
        m_listVert.Clear();
        m_listUV.Clear();
        m_listColor.Clear();
        // For the other types the lists stay empty after the clearing above.
        if (m_type is SpriteType.Simple or SpriteType.Sliced) m_atlas!.Fill(sprite, Area, m_type, m_flip, m_color, m_listVert, m_listUV, m_listColor);
    }

    /// <summary>Brings its quads up to date; false when nothing changed.</summary>
    public bool UpdateGeometry()
    {
        int pose = Node.PoseVersion;
        // A hidden or disabled sprite returns before m_bChanged is reset, so its change is still
        // made once it shows again.
        if (!Enabled || !Node.ActiveInTree || (!m_bChanged && pose == m_pose)) return false;
        // A mere move needs no new quads, since they are local, but it still returns true because
        // AddTo gives other positions.
        if (m_bChanged) Fill();
        (m_bChanged, m_pose) = (false, pose);
        return true;
    }

    /// <summary>Adds its quads in the space of another object.</summary>
    public void AddTo(Node space, List<Vector3> vertices, List<Vector2> uvs, List<Color> colors)
    {
        // Goes from local to world to the other object's space on each call, and so uses the
        // present pose of both.
        foreach (Vector3 corner in m_listVert) vertices.Add(space.ToLocal(Node.ToWorld(corner)));
        uvs.AddRange(m_listUV);
        colors.AddRange(m_listColor);
    }

    protected override void OnEnabled()
    {
        // A panel once found is kept; if there was none, the next enabling searches again.
        m_customSpritePanel ??= Node.GetAbove<UICustomSpritePanel>();
        m_customSpritePanel?.Add(this);
        m_bChanged = true;
    }

    protected override void Start()
    {
        if (m_customSpritePanel is null) Debug.LogWarning("Not Found UICustomSpriteDrawCall!!");
    }

    protected override void OnDisabled() => m_customSpritePanel?.Remove(this);

    AtlasSprite? GetAtlasSprite()
    {
        if (m_atlas is null) return null;
        // The first sprite's name is stored for good, even when only isValid was read, so a later
        // atlas is searched for that name.
        if (m_spriteName.Length == 0 && m_atlas.Sprites.Count > 0) m_spriteName = m_atlas.Sprites[0].Name;
        return m_atlas.Find(m_spriteName);
    }

    void Change<T>(ref T field, T value)
    {
        // An equal value does not mark the quads, so setting the same one each frame costs no
        // rebuild.
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        m_bChanged = true;
    }
}
