namespace Ardo.Builder.World;

/// <summary>
/// The dimensions of the colosseum, a sunken round arena with tiers of seats around it, and helpers to build its parts. Each part has its front on the arena's
/// wall and faces the centre (+z).
/// </summary>
public static class ColosseumLayout
{
    public const float Radius = 14;

    /// <summary>Height of the arena's wall, on which the seats begin.</summary>
    public const float Rim = 1.42f;

    /// <summary>
    /// Returns a point of a colosseum part by its distance from the arena's centre, its angle around that centre (0 is the middle of the part), and its height.
    /// </summary>
    public static Vector3 At(float radius, float degrees, float y) =>
        new(MathF.Sin(degrees * Degree) * radius, y, Radius - MathF.Cos(degrees * Degree) * radius);

    /// <summary>Adds a quad that faces the direction "outwards".</summary>
    public static void Sheet(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outwards, Vector3 low, Vector3? high = null)
    {
        int part = mesh.VertexCount;
        mesh.Quad(a, b, c, d, low, low, high ?? low, high ?? low);
        mesh.FaceTowards(part, Vector3.TransformNormal(outwards, mesh.Transform));
    }

    /// <summary>Adds a curved stone block with front and top, and its two ends if "ends" is true.</summary>
    public static void Block(MeshBuilder mesh, float from, float to, float left, float right, float foot, float top, Vector3 color, bool ends = false)
    {
        var inwards = Unit(-At(Radius, (left + right) / 2, 0) + new Vector3(0, 0, Radius));
        Sheet(mesh, At(from, left, foot), At(from, right, foot), At(from, right, top), At(from, left, top), inwards, color * .78f, color * .96f);
        Sheet(mesh, At(from, left, top), At(from, right, top), At(to, right, top), At(to, left, top), Vector3.UnitY, color * 1.07f);
        if (!ends)
            return;
        foreach (var (at, away) in new[] { (left, -1f), (right, 1f) })
            Sheet(mesh, At(from, at, foot), At(to, at, foot), At(to, at, top), At(from, at, top), Vector3.Cross(Vector3.UnitY, inwards) * -away,
                color * .7f, color * .85f);
    }

    /// <summary>Adds a piece of the arena's wall: glazed tiles below, a band of diamonds, and a rim of light stone.</summary>
    public static void Wall(MeshBuilder mesh, SeededRandom seededRandom, float left, float right)
    {
        int count = Math.Max(1, (int)MathF.Round((right - left) / 3));
        float step = (right - left) / count;
        int part = mesh.VertexCount;
        for (int i = 0; i < count; i++)
        {
            var (a, b) = (left + i * step, left + (i + 1) * step);
            var inwards = Unit(new Vector3(0, 0, Radius) - At(Radius, (a + b) / 2, 0));
            float[] rows = [-.4f, .34f, .70f, 1.22f];
            for (int row = 0; row < 3; row++)
            {
                var glaze = Mix(Hex(0x2F7F86), Hex(0x6FB3A8), row * .5f) * seededRandom.Range(.9f, 1.08f);
                var color = row == 2 ? Mix(Stone, Plaster, seededRandom.Range(.35f, .6f)) : Mix(glaze, Stone, seededRandom.Range(.05f, .35f));
                float Lean(int k) => Radius + .03f * k;
                Sheet(mesh, At(Lean(row), a, rows[row]), At(Lean(row), b, rows[row]), At(Lean(row + 1), b, rows[row + 1]), At(Lean(row + 1), a, rows[row + 1]),
                    inwards, color * .86f, color);
            }
        }
        mesh.Smooth(part, 12);
        for (int i = 0; i < count; i++)
        {
            var (a, b) = (At(Radius + .06f, left + i * step, .96f), At(Radius + .06f, left + (i + 1) * step, .96f));
            Trim.Diamonds(mesh, a, b, Unit(new Vector3(0, .96f, Radius) - (a + b) / 2), .34f, i % 2 == 0 ? Coral : Teal, Ivory, 1);
        }
        int rim = mesh.VertexCount;
        int stones = Math.Max(1, (int)MathF.Round((right - left) / 5));
        for (int i = 0; i < stones; i++)
        {
            float wide = (right - left) / stones;
            Block(mesh, Radius - .14f, Radius + .85f, left + i * wide + .06f, left + (i + 1) * wide - .06f, 1.18f, Rim + seededRandom.Range(-.012f, .012f),
                Mix(Plaster, Ivory, seededRandom.Range(.1f, .5f)) * seededRandom.Range(.93f, 1.0f), true);
        }
        Sheet(mesh, At(Radius - .1f, left, 1.2f), At(Radius - .1f, right, 1.2f), At(Radius + .1f, right, 1.2f), At(Radius + .1f, left, 1.2f),
            -Vector3.UnitY, StoneDark * .7f);
        mesh.Smooth(rim, 20);
    }
}
