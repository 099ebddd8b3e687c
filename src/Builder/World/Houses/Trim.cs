namespace Ardo.Builder.World;

/// <summary>Ornaments and small parts that many models share: bands of diamonds, stones, boards and lanterns.</summary>
public static class Trim
{
    /// <summary>Adds a painted band of diamonds in two colours.</summary>
    public static void Diamonds(MeshBuilder mesh, Vector3 from, Vector3 to, Vector3 outwards, float height, Vector3 first, Vector3 second, int count = 0)
    {
        bool before = mesh.CastsNoShade;
        mesh.CastsNoShade = true;
        float length = Vector3.Distance(from, to);
        var along = (to - from) / length;
        var up = Unit(Vector3.Cross(outwards, along)) * height * .5f;
        if (count == 0)
            count = Math.Max(1, (int)(length / (height * 1.25f)));
        float width = length / count;
        int part = mesh.VertexCount;
        for (int i = 0; i < count; i++)
        {
            var center = from + along * (i + .5f) * width + outwards * .012f;
            var half = along * width * .42f;
            mesh.Quad(center - half, center + up, center + half, center - up, i % 2 == 0 ? first : second);
        }
        mesh.FaceTowards(part, outwards);
        mesh.Each(part, (ref Vertex v) => v.Normal = outwards);
        mesh.CastsNoShade = before;
    }

    /// <summary>Adds a flat plate with front and sides, such as a stone in a wall, a shutter or a board.</summary>
    public static void Slab(MeshBuilder mesh, Vector3[] corners, Vector3 outwards, float thickness, Vector3 color, Vector3? side = null)
    {
        corners = Front(mesh, corners, outwards, thickness, color);
        var lift = outwards * thickness;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            mesh.Quad(a, b, b + lift, a + lift, side ?? color * .8f);
        }
    }

    /// <summary>Adds only the front of a plate. Returns its corners in the winding order in which the front is visible.</summary>
    public static Vector3[] Front(MeshBuilder mesh, Vector3[] corners, Vector3 outwards, float thickness, Vector3 color)
    {
        if (Vector3.Dot(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]), outwards) < 0)
            corners = [.. corners.Reverse()];
        var lift = outwards * thickness;
        for (int i = 1; i + 1 < corners.Length; i++)
            mesh.Triangle(corners[0] + lift, corners[i] + lift, corners[i + 1] + lift, color);
        return corners;
    }

    /// <summary>Adds a hexagonal stone to a wall.</summary>
    public static void SetStone(MeshBuilder mesh, Vector3 center, Vector3 outwards, float halfWidth, float halfHeight, float thickness, Vector3 color)
    {
        var side = Unit(Vector3.Cross(Vector3.UnitY, outwards)) * halfWidth;
        var up = new Vector3(0, halfHeight, 0);
        Slab(
            mesh,
            [
                center + side * .8f - up, center + side + up * .5f, center + side * .6f + up,
                center - side * .8f + up * .9f, center - side - up * .4f, center - side * .6f - up,
            ],
            outwards, thickness, color);
    }

    /// <summary>Adds a lantern, and registers its position as a light of the mesh.</summary>
    public static void Lantern(MeshBuilder mesh, Vector3 place, float size = 1)
    {
        Vector3[] Round(float y, float radius) => Pane(mesh, place, size, y, radius);
        int part = mesh.VertexCount;
        mesh.Loft([Round(-.20f, .06f), Round(-.15f, .10f)], [WoodDark, WoodDark]);
        mesh.Glow = 1;
        Glass(mesh, place, size);
        mesh.Glow = 0;
        mesh.Loft([Round(.12f, .17f), Round(.20f, .08f), Round(.29f, .015f)], [Teal, Teal * .9f, Gold]);
        mesh.Smooth(part, 40);
        mesh.Lamps.Add((Vector3.Transform(place, mesh.Transform), size));
    }

    /// <summary>Adds the glowing part of a lantern.</summary>
    public static void Glass(MeshBuilder mesh, Vector3 place, float size) =>
        mesh.Loft([Pane(mesh, place, size, -.15f, .09f), Pane(mesh, place, size, .02f, .145f), Pane(mesh, place, size, .13f, .10f)],
            [Hex(0xFFA94A), Hex(0xFFD27A), Hex(0xFFB85A)]);

    static Vector3[] Pane(MeshBuilder mesh, Vector3 place, float size, float y, float radius) =>
        Ring(place + new Vector3(0, y * size, 0), radius * size, radius * size, mesh.ByDetail(6, 6, 4));
}
