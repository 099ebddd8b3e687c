namespace Ardo.Ui;

/// <summary>One batch of custom sprites: a mesh of its own with all quads of one atlas.</summary>
public sealed class UICustomSpriteDrawCall : Component
{
    /// <summary>A batch with more corners draws nothing.</summary>
    const int MOST_VERTICES = 65000;

    const int maxIndexBufferCache = 20;

    /// <summary>Corners of triangles by their count; batches of one size share them.</summary>
    static readonly List<int[]> m_listCache = new(maxIndexBufferCache);

    readonly List<Vector3> m_listVert = [];
    readonly List<Vector2> m_listUV = [];
    readonly List<Color> m_listColor = [];
    readonly Mesh m_mesh = new();

    Material? m_dynamicMat;

    static UICustomSpriteDrawCall() => App.Reset.Add(m_listCache.Clear);

    public Texture? mainTexture { get; private set; }

    public bool IsDirty { get; private set; }

    public void SetDirty(bool bDirty) => IsDirty = bDirty;

    public void Set(Texture texture, int renderQueue)
    {
        mainTexture = texture;
        m_dynamicMat ??= new("Unlit/Transparent Colored");
        (m_dynamicMat.Name, m_dynamicMat.Queue) = ($"[KUI] {texture.Name}", renderQueue);
        m_dynamicMat.Set("_MainTex", texture);
        MeshRenderer renderer = Node.GetOrAddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (m_mesh, m_dynamicMat);
    }

    /// <summary>Takes the quads of a sprite for the next mesh.</summary>
    public void UpdateBuffer(UICustomSprite sprite) => sprite.AddTo(Node, m_listVert, m_listUV, m_listColor);

    /// <summary>Makes the mesh of what was taken.</summary>
    public void UpdateGeometry()
    {
        if (m_listVert.Count >= MOST_VERTICES) m_listVert.Clear();
        if (m_listVert.Count == 0)
        {
            m_listUV.Clear();
            m_listColor.Clear();
        }
        (m_mesh.Vertices, m_mesh.Uv, m_mesh.Colors) = ([.. m_listVert], [.. m_listUV], [.. m_listColor]);
        m_mesh.Triangles = GenerateCachedIndexBuffer(m_listVert.Count, m_listVert.Count / 2 * 3);
        m_listVert.Clear();
        m_listUV.Clear();
        m_listColor.Clear();
    }

    /// <summary>Two triangles for every four corners.</summary>
    static int[] GenerateCachedIndexBuffer(int nVertexCount, int nIndexCount)
    {
        if (m_listCache.Find(known => known.Length == nIndexCount) is { } cached) return cached;
        int[] indices = new int[nIndexCount];
        for (int corner = 0, at = 0; corner < nVertexCount; corner += 4)
        {
            foreach (int next in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) indices[at++] = corner + next;
        }
        if (m_listCache.Count > maxIndexBufferCache) m_listCache.RemoveAt(0);
        m_listCache.Add(indices);
        return indices;
    }
}
