/*
 * Builds windows and doors in the plane of a wall. The static methods create a short-lived
 * instance that holds the opening's foot, size and directions, and its helpers place their points
 * through At. Detail selects the level: 0 is the full model, 1 drops small parts and uses only the
 * fronts of boards, and 2 leaves a plain rectangle. Boards lie in layers, each a little further
 * out than the one behind it, so their lifts and thicknesses depend on each other.
 */
namespace Ardo.Builder.World;

/// <summary>Adds arched windows and doors to a wall that faces the direction "outwards".</summary>
public sealed class DoorsAndWindows
{
    readonly MeshBuilder mesh;
    /// <summary>
    /// Middle of the opening's lower edge, on the wall. Widths are measured to both sides of it.
    /// </summary>
    readonly Vector3 foot;
    /// <summary>
    /// Should have length 1, because At multiplies it by distances.
    /// </summary>
    readonly Vector3 outwards;
    readonly Vector3 along;
    readonly float width;
    readonly float height;

    DoorsAndWindows(MeshBuilder mesh, Vector3 foot, Vector3 outwards, float width, float height)
    {
        this.mesh = mesh;
        this.foot = foot;
        this.outwards = outwards;
        this.width = width;
        this.height = height;
        // Points to the right for someone looking at the wall from outside: a wall facing +z gives
        // +x. A vertical "outwards" would give a zero cross product and no usable direction.
        along = Unit(Vector3.Cross(Vector3.UnitY, outwards));
    }

    /// <summary>Adds a window that glows at night, with painted shutters and a flower box.</summary>
    public static void Window(
        MeshBuilder mesh, Vector3 foot, Vector3 outwards, float width, float height, Vector3 shutters, SeededRandom seededRandom, bool flowers = true,
        bool shuttered = true)
    {
        var work = new DoorsAndWindows(mesh, foot, outwards, width, height);
        int part = mesh.VertexCount;
        work.Glass();
        if (mesh.Detail < 2)
        {
            work.Bars();
            if (shuttered)
                work.Shutters(shutters);
        }
        // Comes before the flower box, which smooths its own parts and sets the normals of its
        // petals by hand.
        mesh.Smooth(part, mesh.Detail == 2 ? 30 : 50);
        if (flowers && mesh.Detail < 2)
            work.FlowerBox(seededRandom);
    }

    /// <summary>Adds only the flower box of a window.</summary>
    public static void FlowerBox(MeshBuilder mesh, Vector3 foot, Vector3 outwards, float width, SeededRandom seededRandom) =>
        new DoorsAndWindows(mesh, foot, outwards, width, 1).FlowerBox(seededRandom);

    /// <summary>
    /// Turns wall coordinates into a position: x to the right, y up, lift away from the wall. With
    /// the foot at (2, 1, 5) and a wall facing +z, At(.5, 1, .1) is (2.5, 2, 5.1).
    /// </summary>
    Vector3 At(float x, float y, float lift = 0) => foot + along * x + Vector3.UnitY * y + outwards * lift;

    /// <summary>Adds a flat board on the wall. Lower levels of detail only have its front, at half the thickness.</summary>
    void Board(Vector3[] corners, float thickness, Vector3 color)
    {
        if (mesh.Detail == 0)
        {
            Trim.Slab(mesh, corners, outwards, thickness, color);
            return;
        }
        // Kept is on only while this front is added, and ends up false whatever it was before.
        mesh.Kept = true;
        Trim.Front(mesh, corners, outwards, thickness / 2, color);
        mesh.Kept = false;
    }

    /// <summary>
    /// Lists the outline counter-clockwise as seen from outside: two lower corners, then the curve
    /// from right to left. "round" flattens the arch: with half = .5, top = 1.2 and round = .55 it
    /// starts at .925 and peaks at 1.2. An even number of steps is needed for a point to land on
    /// the peak.
    /// </summary>
    Vector3[] Arch(float half, float top, float bottom, float round, int steps)
    {
        var points = new List<Vector3> { At(-half, bottom), At(half, bottom) };
        for (int i = 0; i <= steps; i++)
        {
            float a = i * MathF.PI / steps;
            points.Add(At(MathF.Cos(a) * half, top - half * round + MathF.Sin(a) * half * round));
        }
        return [.. points];
    }

    /// <summary>Adds the pane, which glows at night. The lowest level of detail has only this pane, without a frame.</summary>
    void Glass()
    {
        if (mesh.Detail == 2)
        {
            mesh.Glow = .5f;
            Board([At(-width * .5f, 0), At(width * .5f, 0), At(width * .5f, height), At(-width * .5f, height)], .08f, WorldColors.Glass);
            mesh.Glow = 0;
            return;
        }
        // This larger arch shows as a frame because the pane lies in front of it and covers its
        // middle.
        Board(Arch(width * .5f + .09f, height + .09f, -.07f, .55f, 4), .075f, WoodLight);
        mesh.Glow = .5f;
        int panes = mesh.VertexCount;
        // The pane must stay in front of the frame at both levels. At level 0 that is .085 against
        // .075; at level 1 Board halves the values, so .10 becomes .05 against .0375.
        Board(Arch(width * .5f, height, 0, .55f, 4), mesh.ByDetail(.085f, .10f, 0), WorldColors.Glass);
        mesh.Glow = 0;
        // Replaces the pane's colour with a gradient by height above the foot, from the darker
        // tone at the bottom to the lighter one at the top.
        mesh.Each(panes, (ref Vertex v) => v.Color = Mix(Hex(0x3E6E80), Hex(0x9CCBC9), Clamp01((v.Position.Y - foot.Y) / height)));
    }

    void Bars()
    {
        if (mesh.Detail == 0)
        {
            mesh.Beam(At(0, 0, .10f), At(0, height, .10f), .022f, .02f, outwards, WoodLight);
            mesh.Beam(At(-width * .5f, height * .52f, .10f), At(width * .5f, height * .52f, .10f), .022f, .02f, outwards, WoodLight);
        }
        mesh.Beam(At(-width * .5f - .16f, -.09f, .09f), At(width * .5f + .16f, -.09f, .09f), .055f, .12f, outwards, WoodLight * .92f);
    }

    void Shutters(Vector3 color)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            // Puts the shutter's inner edge just outside the frame: for a width of 1 it starts at
            // .61, while the frame ends at .59.
            float x = side * (width * .73f + .09f);
            float half = width * .21f;
            Board([At(x - half, -.02f), At(x + half, -.02f), At(x + half, height * .92f), At(x - half, height * .92f)], .05f, color);
            if (mesh.Detail == 0)
                Trim.Diamonds(mesh, At(x, height * .10f, .045f), At(x, height * .84f, .045f), outwards, width * .20f, Ivory * .95f, Gold, 3);
        }
    }

    void FlowerBox(SeededRandom seededRandom)
    {
        int part = mesh.VertexCount;
        mesh.Beam(At(-width * .5f - .05f, -.24f, .20f), At(width * .5f + .05f, -.24f, .20f), .11f, .11f, Vector3.UnitY, WoodLight);
        // One beam in a mix of leaf and flower colour stands in for the plants at this level. The
        // method then returns before its first random draw.
        if (mesh.Detail == 1)
            mesh.Beam(At(-width * .5f, -.10f, .22f), At(width * .5f, -.10f, .22f), .08f, .07f, Vector3.UnitY, Mix(LeafColors.Green.Middle, CoralLight, .3f));
        mesh.Smooth(part, 30);
        if (mesh.Detail == 1)
            return;
        int leaves = mesh.VertexCount;
        for (int i = 0; i < 9; i++)
        {
            // Leaves are spread evenly with a little jitter so that they fill the box, while the
            // petals further down fall at random places along it.
            var p = At(Lerp(-width * .5f, width * .5f, (i + .5f) / 9), -.10f + seededRandom.Range(0, .10f), .22f + seededRandom.Range(-.05f, .08f));
            mesh.Ball(p, new(.085f, .075f, .085f), 0, Mix(LeafColors.Green.Low, LeafColors.Green.Middle, seededRandom.Next()));
        }
        mesh.Smooth(leaves, 180);
        int petals = mesh.VertexCount;
        var (side, up) = (along * .06f, new Vector3(0, .06f, 0));
        for (int i = 0; i < 11; i++)
        {
            var p = At(Lerp(-width * .5f, width * .5f, seededRandom.Next()), -.03f + seededRandom.Range(-.04f, .12f), .31f + seededRandom.Range(-.02f, .06f));
            mesh.Quad(p - side, p + up, p + side, p - up, seededRandom.Next() < .6f ? CoralLight : Ivory);
        }
        mesh.FaceTowards(petals, outwards);
        // Gives the petals one common normal, tilted upwards, so that the flat quads are lit
        // alike.
        mesh.Each(petals, (ref Vertex v) => v.Normal = Unit(outwards + Vector3.UnitY * .8f));
    }

    /// <summary>Adds an arched door in a stone frame, with a band of diamonds and a step.</summary>
    public static void Door(MeshBuilder mesh, Vector3 foot, Vector3 outwards, float width, float height, Vector3 color)
    {
        int part = mesh.VertexCount;
        var work = new DoorsAndWindows(mesh, foot, outwards, width, height);
        if (mesh.Detail == 2)
        {
            work.Board([work.At(-width * .5f, 0), work.At(width * .5f, 0), work.At(width * .5f, height), work.At(-width * .5f, height)], .1f, color);
        }
        else
        {
            work.Leaf(color);
        }
        mesh.Smooth(part, 30);
    }

    void Leaf(Vector3 color)
    {
        Board(Arch(width * .5f + .17f, height + .17f, 0, .8f, 6), .13f, Stone * 1.02f);
        Board(Arch(width * .5f, height, 0, .8f, 6), .15f, color);
        if (mesh.Detail == 0)
        {
            // The grooves lie at .155, just in front of the door leaf at .15, or they would vanish
            // inside it.
            for (int i = -1; i <= 1; i++)
                mesh.Beam(At(i * width * .25f, .04f, .155f), At(i * width * .25f, height - .3f, .155f), .012f, .012f, outwards, color * .62f);
            Trim.Diamonds(mesh, At(-width * .40f, height * .56f, .15f), At(width * .40f, height * .56f, .15f), outwards, .17f, Gold, Ivory, 4);
            mesh.Ball(At(width * .32f, height * .42f, .19f), new(.045f), 1, Gold);
        }
        // Box takes sizes along the axes, so the absolute directions swap width and depth to suit
        // the wall: a door 1 wide that faces x gets half sizes of .36, .11 and .72. The step fits
        // walls that face along x or z. It rises .11 above the foot and reaches as far below it.
        var half = Vector3.Abs(along) * width * .72f + Vector3.Abs(outwards) * .36f;
        mesh.Box(At(0, 0, .42f), half with { Y = .11f }, .95f, .95f, Stone * .8f, Stone * 1.08f);
    }
}
