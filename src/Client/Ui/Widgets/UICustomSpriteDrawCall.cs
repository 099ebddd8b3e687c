namespace Ardo.Ui;

/// <summary>One batch of custom sprites: a mesh of its own with all quads of one atlas.</summary>
public sealed class UICustomSpriteDrawCall : Component
{
    /// <summary>A batch with more corners draws nothing.</summary>
    const int MOST_VERTICES = 65000;

    readonly List<Vector3> m_listVert = [];
    readonly List<Vector2> m_listUV = [];
    readonly List<Color> m_listColor = [];
    readonly Mesh m_mesh = new();

    public Texture? mainTexture { get; private set; }

    public bool IsDirty { get; private set; }

    public void SetDirty(bool bDirty) => IsDirty = bDirty;

    public void Set(Texture texture, int renderQueue)
    {
        mainTexture = texture;
        MeshRenderer renderer = Node.GetOrAddComponent<MeshRenderer>();
        renderer.Mesh = m_mesh;
        renderer.SharedMaterial = new("Unlit/Transparent Colored") { Name = $"[KUI] {texture.Name}", Queue = renderQueue };
        renderer.SharedMaterial.Set("_MainTex", texture);
    }

    /// <summary>Makes the mesh of those sprites that lie in this batch; false when there are none.</summary>
    public bool UpdateGeometry(IEnumerable<UICustomSprite> sprites)
    {
        IsDirty = false;
        bool any = false;
        foreach (UICustomSprite sprite in sprites)
        {
            if (sprite.customDrawCall != this) continue;
            any = true;
            sprite.AddTo(Node, m_listVert, m_listUV, m_listColor);
        }
        if (m_listVert.Count >= MOST_VERTICES) m_listVert.Clear();
        (m_mesh.Vertices, m_mesh.Uv, m_mesh.Colors) = ([.. m_listVert], [.. m_listUV], [.. m_listColor]);
        m_mesh.Triangles = [.. Enumerable.Range(0, m_listVert.Count / 4).SelectMany(quad => (int[])[quad * 4, (quad * 4) + 1, (quad * 4) + 2, (quad * 4) + 2, (quad * 4) + 3, quad * 4])];
        m_listVert.Clear();
        m_listUV.Clear();
        m_listColor.Clear();
        return any;
    }
}
