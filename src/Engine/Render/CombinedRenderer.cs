namespace Ardo.Engine;

/// <summary>
/// Draws several static objects in place of their own renderers. They are drawn as one merged mesh while all are in view at the same low level of detail,
/// otherwise one by one. So merging saves draw calls and never adds triangles.
/// </summary>
public sealed class CombinedRenderer : Renderer
{
    /// <summary>The levels of detail that are merged. Finer ones would need much memory, and all objects rarely need them at the same time.</summary>
    const int FirstMerged = 2, LastMerged = 3;

    readonly List<MeshRenderer> m_parts = [];
    readonly List<(int Version, Mesh Mesh)> m_merged = [];
    readonly List<DrawItem> m_seen = [];
    Bounds m_bounds;

    public override Bounds Bounds => m_bounds;

    /// <summary>Sets the objects to draw. Returns false if they have too many vertices for one mesh; they are then always drawn one by one.</summary>
    public bool Combine(string name, IEnumerable<MeshRenderer> parts)
    {
        m_parts.Clear();
        m_merged.Clear();
        m_parts.AddRange(parts.Where(part => part.Mesh != null));
        m_bounds = m_parts.Count > 0 ? m_parts[0].Bounds : default;
        m_parts.ForEach(part => m_bounds.Include(part.Bounds));
        if (m_parts.Count < 2)
            return true;
        Matrix4x4.Invert(Node.WorldMatrix, out var toOwn);
        int last = Math.Clamp(m_parts.Max(part => part.LodMeshes.Count), FirstMerged, LastMerged);
        for (int version = FirstMerged; version <= last; version++)
        {
            if (MeshMerger.Merge(name, [.. m_parts.Select(part => (part.LodAt(version), part.Node.WorldMatrix * toOwn))]) is { } mesh)
                m_merged.Add((version, mesh));
        }
        return m_merged.Count > 0;
    }

    /// <summary>Removes an object. The others are drawn one by one until <see cref="Combine"/> is called again.</summary>
    public void Remove(MeshRenderer part)
    {
        if (m_parts.Remove(part))
            m_merged.Clear();
    }

    internal override void Collect(CameraView view, DrawList list, float distance)
    {
        m_seen.Clear();
        foreach (var part in m_parts)
        {
            if (view.Sees(part, out float own))
                m_seen.Add(part.ItemAt(view, own));
        }
        foreach (var (version, mesh) in m_merged)
        {
            if (!AllShow(version))
                continue;
            list.Add(new DrawItem(this, mesh, SharedMaterial, distance));
            return;
        }
        foreach (var item in m_seen)
            list.Add(item);
    }

    bool AllShow(int version)
    {
        for (int i = 0; i < m_seen.Count; i++)
        {
            if (m_seen[i].Mesh != m_parts[i].LodAt(version))
                return false;
        }
        return m_seen.Count == m_parts.Count;
    }
}
