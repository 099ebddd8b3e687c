namespace Ardo.Engine;

/// <summary>Merges several meshes, each with its own transformation, into one.</summary>
static class MeshMerger
{
    /// <summary>
    /// Returns the merged mesh, or null if it would have too many vertices. Its data is only calculated when it is drawn, since few merged meshes ever are.
    /// </summary>
    public static Mesh? Merge(string name, (Mesh Mesh, Matrix4x4 Place)[] parts)
    {
        int corners = parts.Sum(part => part.Mesh.VertexCount);
        return corners > Mesh.MostVertices ? null : new Mesh(() => Join(parts, corners), corners) { Name = name };
    }

    static MeshData Join((Mesh Mesh, Matrix4x4 Place)[] parts, int corners)
    {
        var sources = Array.ConvertAll(parts, part => part.Mesh.Data);
        var (vertices, normals, uv, colors) = (new Vector3[corners], new Vector3[corners], new Vector2[corners], new uint[corners]);
        var triangles = new int[sources.Sum(source => source.Triangles.Length)];
        int first = 0, index = 0;
        foreach (var (mesh, place) in sources.Zip(parts, (source, part) => (source, part.Place)))
        {
            for (int i = 0; i < mesh.Vertices.Length; i++)
            {
                vertices[first + i] = Vector3.Transform(mesh.Vertices[i], place);
                normals[first + i] = SpaceMath.Normalize(Vector3.TransformNormal(i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY, place));
                uv[first + i] = i < mesh.Uv.Length ? mesh.Uv[i] : default;
                colors[first + i] = i < mesh.Rgba.Length ? mesh.Rgba[i] : uint.MaxValue;
            }
            foreach (int corner in mesh.Triangles)
                triangles[index++] = first + corner;
            first += mesh.Vertices.Length;
        }
        return new MeshData { Vertices = vertices, Normals = normals, Uv = uv, Rgba = colors, Triangles = triangles };
    }
}
