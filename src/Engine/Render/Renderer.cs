namespace Ardo.Engine;

/// <summary>Something that cameras see.</summary>
public abstract class Renderer : Component
{
    static readonly Material s_plain = new("unlit");

    Material? m_material;
    bool m_ownMaterial;
    int m_seen = -2;

    /// <summary>The version of the tree in which a window showed it.</summary>
    internal int WindowStamp;

    /// <summary>The renderer's own material: the first use copies the shared one.</summary>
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

    /// <summary>The material as it came; changing its values changes all that share it.</summary>
    public Material SharedMaterial
    {
        get => m_material ?? Usual;
        set => (m_material, m_ownMaterial) = (value, false);
    }

    /// <summary>The renderer's own materials.</summary>
    public IReadOnlyList<Material> Materials => [Material];

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>A camera has seen it in this frame or the last.</summary>
    public bool Visible => Clock.Frame - m_seen <= 1;

    /// <summary>Whether a unit throws its shadow on the ground.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Its picture in <see cref="Lighting.LightMaps"/>; -1 means none of its own.</summary>
    public int LightMapIndex { get; set; } = -1;

    /// <summary>Where x and z of the world lie in the light map: scale, then offset.</summary>
    public Vector4 LightMapScaleOffset { get; set; }

    /// <summary>Told before a camera draws it.</summary>
    public Signal<Camera> Drawing { get; } = new();

    /// <summary>Draws it until it gets a material.</summary>
    private protected virtual Material Usual => s_plain;

    /// <summary>Adds what a camera at this distance shall draw of it.</summary>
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
