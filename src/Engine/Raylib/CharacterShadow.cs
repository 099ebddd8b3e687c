using System.Runtime.CompilerServices;

namespace Ardo.Engine;

/// <summary>
/// The shadow mesh of a character. All parts that use the same bones are merged into one mesh, since one draw call per part would take longer than drawing the
/// few triangles.
/// </summary>
sealed class CharacterShadow
{
    /// <summary>Maximum number of cached meshes. There is one per outfit, or several if only some parts of a character are in view.</summary>
    const int MostShapes = 400;

    static readonly Dictionary<int, (Mesh[] Parts, Mesh Shape)> s_shapes = [];

    readonly List<Mesh> m_parts = [];
    int m_outfit; // Sum of the parts' hash codes, so the order of the parts doesn't matter.

    /// <summary>The renderer whose bones the shadow follows; null until a part has been added.</summary>
    public SkinnedRenderer? Unit { get; private set; }

    /// <summary>Adds a part; returns false if it uses other bones than the first part.</summary>
    public bool Take(SkinnedRenderer part, Mesh mesh)
    {
        Unit ??= part;
        if (part != Unit && !(part.Bones.AsSpan().SequenceEqual(Unit.Bones) && part.Mesh!.BindPoses.AsSpan().SequenceEqual(Unit.Mesh!.BindPoses)))
            return false;
        m_parts.Add(mesh);
        m_outfit += RuntimeHelpers.GetHashCode(mesh);
        return true;
    }

    /// <summary>Returns the merged mesh of all added parts and starts a new, empty shadow.</summary>
    public Mesh Finish()
    {
        if (!s_shapes.TryGetValue(m_outfit, out var known) || !IsOf(known.Parts))
        {
            if (s_shapes.Count >= MostShapes)
                s_shapes.Clear();
            Mesh[] parts = [.. m_parts];
            s_shapes[m_outfit] = known = (parts, parts.Length == 1 ? parts[0] : Join(parts));
        }
        m_parts.Clear();
        (Unit, m_outfit) = (null, 0);
        return known.Shape;
    }

    bool IsOf(Mesh[] parts)
    {
        foreach (var part in m_parts)
        {
            if (!parts.Contains(part))
                return false;
        }
        return parts.Length == m_parts.Count;
    }

    static Mesh Join(Mesh[] parts) => new(() =>
    {
        var sources = Array.ConvertAll(parts, part => part.Data);
        int[] triangles = new int[sources.Sum(source => source.Triangles.Length)];
        int first = 0, index = 0;
        foreach (var source in sources)
        {
            foreach (int corner in source.Triangles)
                triangles[index++] = first + corner;
            first += source.Vertices.Length;
        }
        return new MeshData
        {
            Vertices = [.. sources.SelectMany(source => source.Vertices)], Normals = [.. sources.SelectMany(source => source.Normals)],
            Shares = [.. sources.SelectMany(source => source.Shares)], Triangles = triangles,
        };
    }, parts.Sum(part => part.VertexCount)) { Name = "a figure's shadow" };
}
