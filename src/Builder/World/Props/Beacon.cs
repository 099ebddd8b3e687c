/*
 * Builds a stone tower with a roofed fire, or only its ruin if it isn't whole. Build goes from the
 * bottom up and smooths each group of parts from its first vertex before adding the next, so that
 * each group keeps its own angle. The first group starts at vertex 0, so the mesh must be empty.
 * Stump follows the same profile up to a height of 3 and then ends in an uneven rim. A ruin
 * ignores "lit" and gets neither flames nor a lamp.
 */
namespace Ardo.Builder.World;

/// <summary>A beacon: a fire on a stone tower.</summary>
public static class Beacon
{
    public static void Build(MeshBuilder mesh, bool lit, bool whole)
    {
        static Vector3[] Round(float y, float radius, int points = 14) => Ring(new(0, y, 0), radius, radius, points);
        if (!whole)
        {
            Stump(mesh);
            return;
        }
        mesh.Loft(
            [Round(-2, 3.3f), Round(.4f, 2.9f), Round(3, 2.35f), Round(10, 1.85f), Round(16, 1.7f), Round(16.8f, 2.5f), Round(17.6f, 2.6f)],
            [StoneDark * .9f, StoneDark, Stone * .95f, Stone * 1.05f, Stone * 1.15f, Stone * 1.2f, Stone * 1.25f]);
        mesh.Smooth(0, 40);
        int stones = mesh.VertexCount;
        var seededRandom = new SeededRandom(6);
        for (int i = 0; i < (mesh.Detail == 0 ? 70 : 0); i++)
        {
            float y = seededRandom.Range(.4f, 15.4f);
            // Repeats the radii of the rings above between heights .4 and 16, so that the stones
            // lie on the wall: at 6.5, halfway from 3 to 10, the radius is 2.1. A change to those
            // rings must be made here too, and the factor .985 sinks the stones slightly into the
            // wall.
            float radius = y < 3 ? Lerp(2.9f, 2.35f, (y - .4f) / 2.6f) : y < 10 ? Lerp(2.35f, 1.85f, (y - 3) / 7) : Lerp(1.85f, 1.7f, (y - 10) / 6);
            var d = Direction(seededRandom.Range(0, 360), 0);
            Trim.SetStone(mesh, d * radius * .985f + new Vector3(0, y, 0), d, seededRandom.Range(.22f, .42f), seededRandom.Range(.12f, .2f), .06f,
                Mix(Stone, Plaster, seededRandom.Next() * .6f) * seededRandom.Range(.88f, 1.08f));
        }
        mesh.Smooth(stones, 25);
        for (int i = 0; i < 10; i++)
        {
            var (a, b) = (Direction(i * 36, 0) * 2.6f, Direction(i * 36 + 36, 0) * 2.6f);
            Trim.Diamonds(mesh, b + new Vector3(0, 17.15f, 0), a + new Vector3(0, 17.15f, 0), Unit(a + b), .5f, Coral, Ivory, 2);
        }
        int lamp = mesh.VertexCount;
        for (int i = 0; i < 6; i++)
        {
            var post = Direction(i * 60, 0) * 2.1f;
            // The posts start .1 below the top of the tower and end between the two lowest rings
            // of the roof, so no gap shows at either end.
            mesh.Beam(post + new Vector3(0, 17.5f, 0), post * .95f + new Vector3(0, 21, 0), .14f, .14f, post, Wood, WoodLight);
        }
        mesh.Loft([Round(20.9f, 2.9f, 12), Round(21.1f, 3.05f, 12), Round(22.6f, 1.5f, 12), Round(24.6f, .12f, 12), Round(25.4f, .02f, 12)],
            [WoodDark, Teal * .7f, Teal, Teal * 1.15f, Gold]);
        mesh.Smooth(lamp, 30);
        if (!lit)
            return;
        // The tallest flame reaches 17.7 + 3.3 = 21, the height of the roof's edge. Flames smooths
        // its own vertices, so it comes after the roof has been smoothed.
        Camp.Flames(mesh, new(0, 17.7f, 0), 3.3f, .95f);
        mesh.Lamps.Add((new(0, 19, 0), 6));
    }

    /// <summary>Builds the ruin of a beacon: the lower half of the tower with a broken rim, and holes where the steps were.</summary>
    static void Stump(MeshBuilder mesh)
    {
        var seededRandom = new SeededRandom(9);
        // One height for each of the 14 points of a ring, between 4.2 and 7.8. The outer rim, the
        // inner rim and the single stones share these values, so they rise and fall together.
        float[] rim = [.. Enumerable.Range(0, 14).Select(i => 6 + 1.3f * MathF.Sin(i * .9f) + seededRandom.Range(-.5f, .5f))];
        Vector3[] Round(Func<int, float> high, float radius) => [.. Ring(Vector3.Zero, radius, radius, 14).Select((p, i) => p with { Y = high(i) })];
        // The last two rings lead over the rim and down inside to 2.4, which makes the ruin
        // hollow.
        mesh.Loft(
            [
                Round(_ => -2, 3.3f), Round(_ => .4f, 2.9f), Round(_ => 3, 2.35f), Round(i => rim[i], 2.15f), Round(i => rim[i] + .1f, 1.6f),
                Round(_ => 2.4f, 1.55f),
            ],
            [StoneDark * .9f, StoneDark, Stone * .95f, Stone * 1.1f, Stone * 1.15f, StoneDark * .6f]);
        mesh.Smooth(0, 40);
        int stones = mesh.VertexCount;
        // single stones on the broken rim
        for (int i = 0; i < (mesh.Detail < 2 ? 14 : 0); i++)
        {
            // Stone i lies on rim[i], so this angle has to match the place where Ring puts point
            // i. The distance of 1.88 is about the middle between the rim's radii of 2.15 and 1.6.
            var d = Direction(90 - i * 360f / 14, 0);
            mesh.Push(Placed(d * 1.88f + new Vector3(0, rim[i] + seededRandom.Range(-.1f, .16f), 0), 90 - i * 360f / 14 + seededRandom.Range(-8, 8)));
            mesh.Box(Vector3.Zero, new(seededRandom.Range(.3f, .44f), seededRandom.Range(.2f, .36f), .31f), .92f, .92f, Stone * seededRandom.Range(.85f, 1),
                Stone * seededRandom.Range(1, 1.18f));
            mesh.Pop();
        }
        for (int i = 0; i < (mesh.Detail == 0 ? 64 : 0); i++)
        {
            float y = seededRandom.Range(.4f, 4.9f);
            var d = Direction(seededRandom.Range(0, 360), 0);
            // Above 3 a fixed radius of 2.28 stands in for the slope, which runs from 2.35 to 2.15
            // at the uneven rim.
            Trim.SetStone(mesh, d * (y < 3 ? Lerp(2.9f, 2.35f, (y - .4f) / 2.6f) : 2.28f) * .985f + new Vector3(0, y, 0), d, seededRandom.Range(.22f, .42f),
                seededRandom.Range(.12f, .2f), .06f, Mix(Stone, Plaster, seededRandom.Next() * .6f) * seededRandom.Range(.88f, 1.08f));
        }
        for (int i = 0; i < 9; i++)
        {
            // The nine holes climb from .9 to 5.06 and turn by 38 degrees each, about 304 degrees
            // in all. They are added at every level of detail, unlike the stones.
            float y = .9f + i * .52f;
            var d = Direction(i * 38, 0);
            // The stones are flush with the wall, since protruding ones would seem to float.
            Trim.SetStone(mesh, d * (y < 3 ? Lerp(2.9f, 2.35f, (y - .4f) / 2.6f) : 2.28f) * .975f + new Vector3(0, y, 0), d, .32f, .2f, .02f, StoneDark * .32f);
        }
        mesh.Smooth(stones, 25);
    }
}
