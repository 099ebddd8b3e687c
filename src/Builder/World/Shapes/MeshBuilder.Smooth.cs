namespace Ardo.Builder.World;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// Calculates the normals of all vertices from index "part" on. Triangles that meet at less than the crease angle (in degrees) are shaded smoothly.
    /// </summary>
    public void Smooth(int part, float crease = 50)
    {
        int count = (Vertices.Count - part) / 3;
        var faces = new Vector3[count];
        var units = new Vector3[count];
        var facesAt = new Dictionary<(int, int, int), List<int>>();
        for (int i = 0; i < count; i++)
        {
            int first = part + i * 3;
            var a = Vertices[first].Position;
            faces[i] = Vector3.Cross(Vertices[first + 1].Position - a, Vertices[first + 2].Position - a);
            units[i] = Unit(faces[i]);
            for (int k = 0; k < 3; k++)
            {
                var key = Cell(Vertices[first + k].Position, 2000);
                if (!facesAt.TryGetValue(key, out var list))
                    facesAt[key] = list = [];
                list.Add(i);
            }
        }
        float limit = MathF.Cos(crease * Degree);
        for (int i = 0; i < count * 3; i++)
        {
            var v = Vertices[part + i];
            var sum = Vector3.Zero;
            foreach (int j in facesAt[Cell(v.Position, 2000)])
            {
                if (j == i / 3 || Vector3.Dot(units[j], units[i / 3]) > limit)
                    sum += faces[j];
            }
            v.Normal = Unit(sum);
            if (v.Normal == Vector3.Zero)
                v.Normal = units[i / 3];
            Vertices[part + i] = v;
        }
    }

    /// <summary>Returns the grid cell of a position. Positions in the same cell count as equal.</summary>
    internal static (int, int, int) Cell(Vector3 p, float cellsPerMetre) =>
        ((int)MathF.Round(p.X * cellsPerMetre), (int)MathF.Round(p.Y * cellsPerMetre), (int)MathF.Round(p.Z * cellsPerMetre));
}
