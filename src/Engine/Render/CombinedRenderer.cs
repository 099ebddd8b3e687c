namespace Ardo.Engine;

/// <summary>
/// Draws things that stand still together, in place of their own renderers: as one mesh while all of them are in view and far away,
/// else one by one, each with the details that it needs. So merging saves draws and never adds a triangle.
/// </summary>
public sealed class CombinedRenderer : Renderer
{
    /// <summary>The versions that are merged; nearer ones would take much memory and are seldom wanted by all at once.</summary>
    const int FirstMerged = 2, LastMerged = 3;

    readonly List<MeshRenderer> _parts = [];
    readonly List<(int Version, Mesh Mesh)> _merged = [];
    readonly List<DrawItem> _seen = [];
    Bounds _bounds;

    public override Bounds Bounds => _bounds;

    /// <summary>Takes other things; false when they have too many corners for one mesh, and are always drawn one by one.</summary>
    public bool Combine(string name, IEnumerable<MeshRenderer> parts)
    {
        _parts.Clear();
        _merged.Clear();
        _parts.AddRange(parts.Where(part => part.Mesh != null));
        _bounds = _parts.Count > 0 ? _parts[0].Bounds : default;
        _parts.ForEach(part => _bounds.Include(part.Bounds));
        if (_parts.Count < 2)
            return true;
        Matrix4x4.Invert(Node.WorldMatrix, out var toOwn);
        int last = Math.Clamp(_parts.Max(part => part.FarMeshes.Count), FirstMerged, LastMerged);
        for (int version = FirstMerged; version <= last; version++)
        {
            if (MeshMerger.Merge(name, [.. _parts.Select(part => (part.VersionAt(version), part.Node.WorldMatrix * toOwn))]) is { } mesh)
                _merged.Add((version, mesh));
        }
        return _merged.Count > 0;
    }

    /// <summary>The others are drawn one by one until they are merged again.</summary>
    public void Remove(MeshRenderer part)
    {
        if (_parts.Remove(part))
            _merged.Clear();
    }

    internal override void Collect(CameraView view, DrawList list, float distance)
    {
        _seen.Clear();
        foreach (var part in _parts)
        {
            if (view.Sees(part, out float own))
                _seen.Add(part.ItemAt(view, own));
        }
        foreach (var (version, mesh) in _merged)
        {
            if (!AllShow(version))
                continue;
            list.Add(new DrawItem(this, mesh, SharedMaterial, distance));
            return;
        }
        foreach (var item in _seen)
            list.Add(item);
    }

    bool AllShow(int version)
    {
        for (int i = 0; i < _seen.Count; i++)
        {
            if (_seen[i].Mesh != _parts[i].VersionAt(version))
                return false;
        }
        return _seen.Count == _parts.Count;
    }
}
