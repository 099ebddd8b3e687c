/*
 * Builds an arch of stones along the x axis, with grass on most of them, from the values of a
 * content line. Build follows one curve and lets each stone begin where the last one ended; Stone
 * makes the block and Sod.Lay its grass. One random generator serves stones and grass alike, so a
 * change to either alters all later stones.
 */
namespace Ardo.Builder.World;

/// <summary>A stone rib of the quarry's former roof, which spans the quarry along the x axis. Heavy objects like the great lantern hang from it.</summary>
public static class Rib
{
    /// <summary>
    /// The 6 in Build is the index of the middle stone and has to change with this number.
    /// </summary>
    const int Stones = 13;

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        var (half, high, wide) = (line.Number("half"), line.Number("high"), line.Number("wide", 2.6f));
        // From u = -1 to 1 the arch is highest in the middle and 5.5 lower at both ends, with a
        // slight S-curve in z.
        Vector3 At(float u) => new(u * half, high - 5.5f * u * u, .9f * MathF.Sin(u * 2.2f));
        for (int i = 0; i < Stones; i++)
        {
            var (a, b) = (At(i * 2f / Stones - 1), At((i + 1) * 2f / Stones - 1));
            float thick = Lerp(1.45f, 2.3f, MathF.Abs(i - 6) / 6f) + seededRandom.Range(-.2f, .3f);
            float side = wide * (seededRandom.Range(.84f, 1.1f) + MathF.Abs(i - 6) / 14f);
            var color = Mix(QuarryColors.StoneMiddle, QuarryColors.StoneHigh, seededRandom.Range(.2f, .8f)) * seededRandom.Range(.92f, 1.05f);
            Stone(mesh, a + new Vector3(.02f, 0, 0), b - new Vector3(.02f, 0, 0), thick, side, color);
            // The first corner is repeated because Sod.Lay does not close the outline for its
            // fringe; without it one edge would stay bare.
            Vector3[] turf = [a + new Vector3(0, thick, -side), a + new Vector3(0, thick, side), b + new Vector3(0, thick, side),
                b + new Vector3(0, thick, -side), a + new Vector3(0, thick, -side)];
            // Stones 2, 6 and 10 stay bare.
            if (i % 4 != 2)
                Sod.Lay(mesh, seededRandom, turf);
        }
    }

    /// <summary>Adds a stone that is narrower at the bottom.</summary>
    static void Stone(MeshBuilder mesh, Vector3 a, Vector3 b, float thick, float side, Vector3 color)
    {
        static Vector3[] End(Vector3 p, float thick, float side) =>
        [
            p + new Vector3(0, thick, side), p + new Vector3(0, -thick * .2f, side * .96f), p + new Vector3(0, -thick, side * .45f),
            p + new Vector3(0, -thick, -side * .45f), p + new Vector3(0, -thick * .2f, -side * .96f), p + new Vector3(0, thick, -side),
        ];
        int part = mesh.VertexCount;
        mesh.Loft([End(a, thick, side), End(b, thick, side)], [color, color]);
        // Unlike in MeshBuilder.Gem, this centre is not transformed, so Stone relies on no
        // placement being pushed.
        var middle = (a + b) / 2;
        mesh.FaceTowards(part, p => p - middle);
        mesh.Smooth(part, 20);
        mesh.Each(part, (ref Vertex v) => v.Color = Mix(QuarryColors.StoneLow, v.Color, SmoothStep(-1.1f, .5f, v.Position.Y - middle.Y)));
    }
}
