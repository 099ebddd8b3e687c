/*
 * Builds two kinds of tree as geometry in a mesh, each from the seed and height in its content
 * line. Both tree methods lay the wood as tubes while collecting the centres and radii of the leaf
 * clumps, then smooth and shade the wood and let Foliage.Grow cover the clumps with leaves. That
 * order matters: smoothing and shading run from vertex 0, so the mesh must be empty at the start
 * and the leaves must come later. Willow finally hangs branches from its outer clumps through
 * Strand.
 */
namespace Ardo.Builder.World;

/// <summary>The trees that grow in the water of the fen zone: willows with hanging branches, and alders with several trunks.</summary>
public static class SwampTrees
{
    static readonly LeafColors Silver = new(Hex(0x2A5F5C), Hex(0x6F9F5C), Hex(0xD3DC86));
    static readonly LeafColors Dark = new(Hex(0x1B4A55), Hex(0x2F7558), Hex(0x8DB660));

    /// <summary>Radius of an alder's crown at its lower end, middle and tip, relative to the tree's height.</summary>
    static readonly float[] Profile = [.098f, .122f, .082f];

    public static void Willow(MeshBuilder mesh, ContentLine line)
    {
        int seed = (int)line.Number("seed", 1);
        float height = line.Number("high", 8);
        var seededRandom = new SeededRandom(seed);
        float thick = height * .062f;
        var lean = Direction(seededRandom.Range(0, 360), 0) * height * .09f;
        // Point on the trunk's bent axis: "share" is the part of the height, "out1" the part of
        // lean. The trunk goes out to .75 of lean at .30 of the height and comes back to .55 at
        // .42.
        Vector3 Up(float share, float out1) => lean * out1 + new Vector3(0, height * share, 0);
        var (low, high) = (Hex(0x5A4448), Hex(0x9C7A5C));
        mesh.Tube(
            [new(0, -.5f, 0), Up(.03f, .05f), Up(.16f, .6f), Up(.30f, .75f), Up(.42f, .55f)],
            [thick * 2.1f, thick * 1.35f, thick, thick * 1.02f, thick * .7f], mesh.ByDetail(9, 7, 5), [low, low, Mix(low, high, .5f), high, high], false);
        for (int i = 0; i < (mesh.Detail == 0 ? 5 : 0); i++)
        {
            var d = Direction(i * 72 + seededRandom.Range(-16, 16), 0) * thick;
            mesh.Tube([new Vector3(0, thick * 1.8f, 0) + d * .5f, d * 2 + new Vector3(0, thick * .5f, 0), d * 4.2f - new Vector3(0, .3f, 0)],
                [thick * .6f, thick * .5f, thick * .2f], 5, [low, low, low]);
        }
        // The first ball is the middle of the crown, and the next five sit on the boughs. The loop
        // over the strands relies on this when it skips index 0.
        var balls = new List<(Vector3 Center, float Radius)> { (Up(.74f, .6f), height * .215f) };
        for (int i = 0; i < 5; i++)
        {
            var end = Up(.62f, .6f) + Direction(i * 72 + seededRandom.Range(-14, 14), 0) * height * .225f
                + new Vector3(0, seededRandom.Range(-.03f, .06f) * height, 0);
            balls.Add((end, height * seededRandom.Range(.145f, .175f)));
            mesh.Tube([Up(.36f, .62f), Vector3.Lerp(Up(.36f, .62f), end, .6f) + new Vector3(0, height * .04f, 0), end],
                [thick * .5f, thick * .36f, thick * .15f], 5, [high, high, high], false, false);
        }
        mesh.Smooth(0, 60);
        mesh.Each(0, (ref Vertex v) => v.Shade = Lerp(.95f, .5f, SmoothStep(height * .2f, height * .5f, v.Position.Y)));
        // The 38 shrinks with the square of the height, as the surface of the balls grows with it:
        // it is 38 at height 8 and 9.5 at 16.
        Foliage.Grow(mesh, seededRandom, balls, Silver, height * .046f + .06f, 38 / (height / 8) / (height / 8), .03f, .74f);
        int strands = mesh.ByDetail(80, 40, 20);
        for (int i = 0; i < strands; i++)
        {
            var (center, radius) = balls[1 + i % 5];
            // Branches hang only on the outer side of each ball of leaves.
            var away = Unit((center - Up(.62f, .6f)) with { Y = 0 });
            // i / 5 is a whole number, the place of the strand on its ball, so the strands fan
            // evenly over the outer side. With 80 strands a ball has 16, from about -77 to 77
            // degrees before the random shift.
            float yaw = MathF.Atan2(away.X, away.Z) / Degree + Lerp(-82, 82, (i / 5 + .5f) / (strands / 5f)) + seededRandom.Range(-7, 7);
            var d = Direction(yaw, 0);
            float length = seededRandom.Range(.30f, .56f) * height;
            // The limit shortens a long strand that hangs from a low bough. Every second strand
            // gets a back.
            Strand(mesh, seededRandom, center + d * radius * .93f + new Vector3(0, -radius * .12f, 0), d, MathF.Min(length, center.Y - .35f),
                mesh.ByDetail(.135f, .25f, .42f) * height / 8, i % 2 == 0);
        }
        mesh.Sway = 0;
    }

    /// <summary>Adds a hanging branch with narrow leaves. It sways more towards its end.</summary>
    static void Strand(MeshBuilder mesh, SeededRandom seededRandom, Vector3 from, Vector3 outwards, float length, float wide, bool hasBack)
    {
        int parts = mesh.ByDetail(4, 3, 2);
        var side = Vector3.Cross(Vector3.UnitY, outwards);
        float light = seededRandom.Range(.86f, 1.1f);
        for (int i = 0; i < parts; i++)
        {
            // A leaf runs .35 of a part into the next, which hides the joints: with 4 parts the
            // first covers 0 to .34 and the second starts at .25.
            var (t0, t1) = (i / (float)parts, (i + 1.35f) / parts);
            // The strand arches outwards until t = .625, where the sine is nearly 1, and hangs
            // straight down from there.
            Vector3 At(float t, float x, float o) =>
                from + outwards * (MathF.Sin(MathF.Min(1, t * 1.6f) * 1.57f) * .32f + o) + side * x - new Vector3(0, t * length, 0);
            var (top, tip) = (Silver.At(.62f - .28f * t0) * light, Silver.At(.66f + .26f * t1) * light);
            float w = wide * (1 - .35f * t0) * seededRandom.Range(.85f, 1.1f);
            float aside = seededRandom.Range(-.06f, .06f);
            int part = mesh.VertexCount;
            var (a, b, c, d) = (At(t0, aside, .02f), At(Lerp(t0, t1, .42f), aside + w, 0), At(MathF.Min(1.1f, t1), aside, .03f),
                At(Lerp(t0, t1, .42f), aside - w, 0));
            mesh.Quad(a, b, c, d, top * .82f, top, tip, top);
            mesh.FaceTowards(part, outwards);
            // Replaces the normals by one that points outwards and a little up, so the leaves of a
            // strand are lit as one soft shape.
            mesh.Each(part,
                (ref Vertex v) => (v.Normal, v.Shade) = (Unit(outwards + new Vector3(0, .35f, 0)),
                    Lerp(.7f, 1, Clamp01((from.Y - v.Position.Y) / length + .2f))));
            if (hasBack)
            {
                int back = mesh.VertexCount;
                mesh.Quad(a, d, c, b, top * .5f, top * .6f, tip * .7f, top * .6f);
                mesh.FaceTowards(back, -outwards);
                mesh.Each(back, (ref Vertex v) => (v.Normal, v.Shade) = (-outwards, .6f));
            }
            // Runs from part, so front and back get the same sway and stay together: .03 at the
            // top, .12 at the end.
            mesh.Each(part, (ref Vertex v) => v.Sway = .03f + .09f * Clamp01((from.Y - v.Position.Y) / length));
        }
    }

    /// <summary>Builds an alder: slim trunks that rise from one foot of raised roots, each with a narrow crown of its own.</summary>
    public static void Alder(MeshBuilder mesh, ContentLine line)
    {
        int seed = (int)line.Number("seed", 1);
        float height = line.Number("high", 9);
        var seededRandom = new SeededRandom(seed);
        int stems = (int)line.Number("stems", 3);
        var (low, high) = (Hex(0x54434E), Hex(0x8F7468));
        var balls = new List<(Vector3, float)>();
        float turn = seededRandom.Range(0, 360);
        for (int i = 0; i < stems; i++)
        {
            float tall = height * (i == 0 ? 1 : seededRandom.Range(.68f, .88f));
            var d = Direction(turn + i * 360f / stems, 0);
            // Axis of a stem, from t = 0 at the foot to 1 at the tip. The first stem stays steep:
            // at height 9 it ends .49 from the middle, the others 1.25.
            Vector3 At(float t) => d * (.14f + (i == 0 ? .3f : .95f) * MathF.Pow(t, .8f) * height * .13f) + new Vector3(0, .35f + t * (tall - .35f), 0);
            mesh.Tube(
                [At(0) - new Vector3(0, .3f, 0), At(.12f), At(.4f), At(.72f), At(.92f)],
                [height * .026f, height * .021f, height * .017f, height * .012f, height * .005f],
                mesh.ByDetail(7, 5, 4), [low, low, Mix(low, high, .6f), high, high], false);
            for (int k = 0; k < Profile.Length; k++)
            {
                float t = Lerp(.46f, .86f, k / (Profile.Length - 1f));
                var aside = Direction(k * 140 + i * 60, 0) * height * .05f * (1 - t);
                // The radius is scaled by tall, so a shorter stem carries a smaller crown.
                balls.Add((At(t) + aside, tall * Profile[k] * seededRandom.Range(.92f, 1.08f)));
            }
        }
        for (int i = 0; i < mesh.ByDetail(7, 4, 0); i++)
        {
            var d = Direction(i * 360f / 7 + seededRandom.Range(-14, 14), 0);
            float reach = seededRandom.Range(.7f, 1.15f);
            mesh.Tube([d * .1f + new Vector3(0, .62f, 0), d * reach * .6f + new Vector3(0, .42f, 0), d * reach + new Vector3(0, -.7f, 0)], [.11f, .085f, .05f],
                5, [low, low, low * .8f]);
        }
        mesh.Smooth(0, 60);
        // At height 9 the wood darkens between 2.7 and 7.2, the zone where the crowns cover it.
        mesh.Each(0, (ref Vertex v) => v.Shade = Lerp(.95f, .55f, SmoothStep(height * .3f, height * .8f, v.Position.Y)));
        Foliage.Grow(mesh, seededRandom, balls, Dark, height * .036f + .06f, 78, .035f, 1.5f);
    }
}
