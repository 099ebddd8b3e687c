namespace Ardo.Ui;

/// <summary>A draw call for custom sprites: one mesh with the quads of all sprites that share an atlas.</summary>
public sealed partial class UICustomSpriteDrawCall : Component
{
    /// <summary>A draw call with more vertices than this draws nothing.</summary>
    const int MOST_VERTICES = 65000;

    const int maxIndexBufferCache = 20;

    /// <summary>Arrays of triangle indices with different lengths. Draw calls with the same number of vertices share an array.</summary>
    static readonly List<int[]> m_listCache = new(maxIndexBufferCache);

    readonly List<Vector3> m_listVert = [];
    readonly List<Vector2> m_listUV = [];
    readonly List<Color> m_listColor = [];
    readonly Mesh m_mesh = new();

    MeshRenderer? m_renderer;
    int[] m_arrIndice = [];
    bool m_bDirty;

    static UICustomSpriteDrawCall() => App.Reset.Add(m_listCache.Clear);

    public bool IsDirty => m_bDirty;

    public void SetDirty(bool bDirty) => m_bDirty = bDirty;

    /// <summary>Adds the quads of a sprite to the buffers of the next mesh.</summary>
    public void UpdateBuffer(UiGeometry uiGeometry) => uiGeometry.WriteTo(m_listVert, m_listUV, m_listColor);

    /// <summary>Builds the mesh from the buffers.</summary>
    public void UpdateGeometry()
    {
        int count = m_listVert.Count;
        if (count >= MOST_VERTICES || count % 4 != 0) count = 0;
        if (m_arrIndice.Length != count / 2 * 3) m_mesh.Triangles = m_arrIndice = GenerateCachedIndexBuffer(count, count / 2 * 3);
        m_mesh.Vertices = Take(m_listVert, m_mesh.Vertices, count, static place => place);
        m_mesh.Uv = Take(m_listUV, m_mesh.Uv, count, static place => place);
        m_mesh.Rgba = Take(m_listColor, m_mesh.Rgba, count, static color => color.ToRgba());
        m_renderer ??= Node.GetOrAddComponent<MeshRenderer>();
        m_renderer.Mesh = m_mesh;
        UpdateMaterials();
    }

    /// <summary>
    /// Writes the buffer's values into the mesh's array and empties the buffer. The array is reused while the number of vertices stays the same.
    /// </summary>
    static TCorner[] Take<T, TCorner>(List<T> buffer, TCorner[] array, int count, Func<T, TCorner> write)
    {
        if (array.Length != count) array = new TCorner[count];
        for (int i = 0; i < count; i++) array[i] = write(buffer[i]);
        buffer.Clear();
        return array;
    }

    /// <summary>Returns the indices of two triangles for every four vertices.</summary>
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
