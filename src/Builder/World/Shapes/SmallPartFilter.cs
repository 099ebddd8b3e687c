namespace Ardo.Builder.World;

/// <summary>Removes small parts of a mesh, such as stones, shingles or panes. A part is a group of triangles that share edges only with each other.</summary>
public static class SmallPartFilter
{
    /// <summary>
    /// Highest number of triangles of a small part: that of a box, and for ornaments that of a painted diamond. Larger groups are never removed.
    /// </summary>
    const int Most = 16, MostOfTrim = 2;

    /// <summary>Returns the mesh without the parts that are smaller than "least" in metres. The remaining parts are unchanged.</summary>
    public static MeshBuilder Remove(MeshBuilder mesh, float least)
    {
        var all = mesh.Vertices;
        int[] pieces = [.. Enumerable.Range(0, all.Count / 3)];
        int Piece(int triangle)
        {
            while (pieces[triangle] != triangle)
                triangle = pieces[triangle] = pieces[pieces[triangle]];
            return triangle;
        }
        var edges = new Dictionary<((int, int, int), (int, int, int)), int>();
        for (int i = 0; i < all.Count; i++)
        {
            var (a, b) = (MeshBuilder.Cell(all[i].Position, 2500), MeshBuilder.Cell(all[i % 3 == 2 ? i - 2 : i + 1].Position, 2500));
            if (!edges.TryAdd(a.CompareTo(b) < 0 ? (a, b) : (b, a), i / 3))
                pieces[Piece(i / 3)] = Piece(edges[a.CompareTo(b) < 0 ? (a, b) : (b, a)]);
        }
        var kept = new List<Vertex>();
        foreach (var piece in Enumerable.Range(0, pieces.Length).GroupBy(Piece))
        {
            Vertex[] corners = [.. piece.SelectMany(triangle => all.GetRange(triangle * 3, 3))];
            bool single = corners.Length <= (corners[0].CastsNoShade ? MostOfTrim : Most) * 3;
            if (!single || Size(corners) >= least)
                kept.AddRange(corners.Select(v => v with { Kept = single }));
        }
        return mesh.With(kept);
    }

    static float Size(Vertex[] corners) =>
        Vector3.Distance(corners.Select(v => v.Position).Aggregate(Vector3.Min), corners.Select(v => v.Position).Aggregate(Vector3.Max));
}
