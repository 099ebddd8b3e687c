namespace Ardo.Engine;

/// <summary>Base class of everything that cameras draw.</summary>
public abstract class Renderer : Component
{
    static readonly Material s_plain = new("unlit");

    Material? m_material;
    bool m_ownMaterial;
    int m_seen = -2;

    /// <summary>The tree version at which the renderer was last found in a 3D model of the UI; see <see cref="UiScene.IsInWindow"/>.</summary>
    internal int WindowStamp;

    /// <summary>The renderer's own material. The first access creates it as a copy of the shared one.</summary>
    [NotCopied]
    public Material Material
    {
        get
        {
            if (!m_ownMaterial)
                m_material = new Material(SharedMaterial) { Name = SharedMaterial.Name + " (Instance)" };
            m_ownMaterial = true;
            return m_material!;
        }
        set => (m_material, m_ownMaterial) = (value, true);
    }

    /// <summary>The material that several renderers may share. Changing its values affects them all.</summary>
    public Material SharedMaterial
    {
        get => m_material ?? Usual;
        set => (m_material, m_ownMaterial) = (value, false);
    }

    /// <summary>The renderer's own material as a list.</summary>
    public IReadOnlyList<Material> Materials => [Material];

    /// <summary>The bounding box in world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether a camera has drawn the renderer in this frame or the last.</summary>
    public bool Visible => Clock.Frame - m_seen <= 1;

    /// <summary>Whether the renderer, if it is a part of a character, casts a shadow on the ground.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Index in <see cref="Lighting.LightMaps"/>; −1 for none.</summary>
    public int LightMapIndex { get; set; } = -1;

    /// <summary>
    /// Maps world x and z to light map coordinates: X and Y are the scale, Z and W the offset. Zero uses <see cref="Lighting.LightMapTransform"/>.
    /// </summary>
    public Vector4 LightMapScaleOffset { get; set; }

    /// <summary>Invoked before a camera draws the renderer.</summary>
    public Signal<Camera> Drawing { get; } = new();

    /// <summary>The material that is used until another one is set.</summary>
    private protected virtual Material Usual => s_plain;

    /// <summary>Adds the items that a camera at this distance has to draw.</summary>
    internal abstract void Collect(CameraView view, DrawList list, float distance);

    internal void Seen(Camera camera)
    {
        m_seen = Clock.Frame;
        if (Drawing.Count > 0)
            Drawing.Invoke(camera);
    }

    protected override void OnEnabled() => App.System<RenderScene>().Renderers.Add(this);

    protected override void OnDisabled() => App.System<RenderScene>().Renderers.Remove(this);
}
