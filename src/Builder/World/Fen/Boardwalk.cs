/*
 * Builds wooden platforms over water and tells other code how high their floor is. One class
 * covers two shapes: with a line it is a walkway, without one it is a round deck, and Build and
 * Floor choose by that. Way and Round both place boards through Lay and posts through Post.
 * Variation comes from Noise.Cell with a seed made from size and place, so the detail levels of
 * one platform agree with each other.
 */
namespace Ardo.Builder.World;

/// <summary>A wooden walkway on posts above the water, either along a line or as a round deck, with lanterns beside it.</summary>
public sealed class Boardwalk
{
    const float Board = .44f;
    /// <summary>
    /// Divided by the board spacing this gives 11 / .44 = 25 boards for each piece of a walkway.
    /// </summary>
    const float PieceLength = 11;

    static readonly Vector3 Old = Hex(0x9C8468);
    static readonly Vector3 New = Hex(0xC79B68);

    /// <summary>
    /// Null means a round deck.
    /// </summary>
    readonly Curve? line;
    readonly Vector2 middle;
    readonly float half; // half the width of a walkway, or the radius of a round deck
    readonly int seed;

    /// <summary>Height of the boards.</summary>
    public float Top { get; }

    Boardwalk(Curve? line, Vector2 middle, float half, float top)
    {
        (this.line, this.middle, this.half, Top) = (line, middle, half, top);
        // The same size and place give the same seed, and so the same boards. A half width of 1.5
        // at (4, 5) gives 15 + 4 + 15 = 34.
        seed = (int)(half * 10 + middle.X + middle.Y * 3);
    }

    public static Boardwalk Walk(Curve line, float wide, float top) => new(line, line.Points[0], wide / 2, top);

    public static Boardwalk Deck(float x, float z, float radius, float top) => new(null, new(x, z), radius, top);

    /// <summary>
    /// Returns the standing height, slightly above the boards, or null at the edge and beyond. It
    /// uses the nominal width, so the random overhang of single boards does not count.
    /// </summary>
    public float? Floor(float x, float z)
    {
        float distance = line?.Distance(x, z, half + 1) ?? Vector2.Distance(new(x, z), middle);
        return distance < half ? Top + .02f : null;
    }

    /// <summary>Builds the meshes, each in three levels of detail. A long walkway is split into pieces of a few metres.</summary>
    public List<MeshBuilder[]> Build(Terrain terrain, Func<Vector2, bool> free) => line == null ? [Versions(mesh => Round(mesh, terrain, free))]
        : Way(terrain, free);

    static MeshBuilder[] Versions(Action<MeshBuilder> build) =>
        MeshBuilder.Versions(mesh =>
        {
            // Light is baked last, when all the vertices of this version exist.
            build(mesh);
            Lamplight.Bake(mesh);
        });

    List<MeshBuilder[]> Way(Terrain terrain, Func<Vector2, bool> free)
    {
        var steps = Steps(line!.Points, Board);
        int each = (int)(PieceLength / Board);
        var pieces = new List<MeshBuilder[]>();
        // Neighbouring pieces share a step, so no board is missing between them. With 61 steps the
        // pieces cover 0 to 25, 25 to 50 and 50 to 60. A line shorter than one board has a single
        // step and gives no pieces.
        for (int from = 0; from + 1 < steps.Count; from += each)
        {
            // A copy for the lambda, which would otherwise capture the loop variable that keeps
            // changing.
            int first = from;
            pieces.Add(Versions(mesh =>
            {
                int last = Math.Min(first + each, steps.Count - 1);
                int part = mesh.VertexCount;
                // At the coarsest level one wide board stands for up to four; the end is clamped
                // to the last step of the piece.
                int stride = mesh.ByDetail(1, 1, 4);
                for (int i = first; i < last; i += stride)
                {
                    var (a, b) = (steps[i], steps[Math.Min(i + stride, last)]);
                    // Leaves out boards where the ground reaches the walkway.
                    if (terrain.Height(a.X, a.Y) > Top - .02f)
                        continue;
                    Lay(mesh, (a + b) / 2, Vector2.Normalize(b - a), half, Vector2.Distance(a, b) / 2, i);
                }
                mesh.Smooth(part, 20);
                // Runs over single steps, not strides, so the posts stand in the same places at
                // each level of detail. Since i counts along the whole line, the spacing of seven
                // boards, about 3.08, carries on across pieces.
                for (int i = first; i < last; i++)
                {
                    if (i % 7 == 3 && i + 1 < steps.Count)
                        Posts(mesh, terrain, free, steps[i], Vector2.Normalize(steps[i + 1] - steps[i]), i / 7);
                }
            }));
        }
        return pieces;
    }

    /// <summary>Returns evenly spaced points along a line.</summary>
    static List<Vector2> Steps(IReadOnlyList<Vector2> points, float apart)
    {
        var steps = new List<Vector2> { points[0] };
        // Distance still to go until the next step, carried around corners. For (0,0), (1,0),
        // (1,1) and .44 the first leg gives x = .44 and .88 with .12 left over, so the next step
        // comes .32 into the second leg. A remainder at the end of the line is dropped.
        float left = apart;
        for (int i = 0; i + 1 < points.Count; i++)
        {
            var (at, to) = (points[i], points[i + 1]);
            while (Vector2.Distance(at, to) is var way && way >= left)
            {
                at += (to - at) / way * left;
                steps.Add(at);
                left = apart;
            }
            left -= Vector2.Distance(at, to);
        }
        return steps;
    }

    /// <summary>Adds a board across the walkway, light on top and dark at its ends.</summary>
    void Lay(MeshBuilder mesh, Vector2 at, Vector2 along, float reach, float wide, int number)
    {
        // Draws from the board's number, with a different salt for each property, so colour and
        // sideways shift do not depend on the order of calls.
        float Chance(int salt) => Noise.Cell(number, seed, salt);
        float turn = (Chance(1) - .5f) * .09f;
        along = mesh.Detail == 2 ? along : Vector2.Transform(along, Matrix3x2.CreateRotation(turn));
        var across = new Vector2(-along.Y, along.X);
        // The coarsest level drops turn and lift, because its wide boards would show them as large
        // steps.
        float lift = mesh.Detail == 2 ? 0 : (Chance(2) - .5f) * .05f;
        float more = mesh.Detail == 2 ? .04f : Chance(3) * .22f;
        float shift = (Chance(4) - .5f) * .12f;
        // Converts board coordinates to world space: x runs across the walkway, z along it, and y
        // is measured from the top.
        Vector3 At(float x, float z, float y) => new(at.X + across.X * (x + shift) + along.X * z, Top + lift + y, at.Y + across.Y * (x + shift) + along.Y * z);
        var color = Mix(Old, New, Chance(5)) * (.9f + .18f * Chance(6));
        float x = reach + more;
        // Trims both long edges by .022, which leaves a gap of about .044 between neighbours. The
        // coarsest boards have no gap.
        float z = wide - (mesh.Detail == 2 ? 0 : .022f);
        int top = mesh.VertexCount;
        mesh.Quad(At(-x, -z, 0), At(-x, z, 0), At(x, z, 0), At(x, -z, 0), color, color * 1.05f, color * 1.05f, color);
        mesh.FaceTowards(top, Vector3.UnitY);
        var dark = color * .5f;
        foreach (int side in MeshBuilder.Signs)
        {
            int edge = mesh.VertexCount;
            mesh.Quad(At(side * x, -z, 0), At(side * x, z, 0), At(side * x, z, -.09f), At(side * x, -z, -.09f), color * .72f, color * .72f, dark, dark);
            mesh.FaceTowards(edge, new Vector3(across.X, 0, across.Y) * side);
            // The end faces are built at each level, the long front and back faces only at the
            // finest.
            if (mesh.Detail > 0)
                continue;
            int front = mesh.VertexCount;
            mesh.Quad(At(-x, side * z, 0), At(x, side * z, 0), At(x, side * z, -.09f), At(-x, side * z, -.09f), color * .6f, color * .6f, dark, dark);
            mesh.FaceTowards(front, new Vector3(along.X, 0, along.Y) * side);
        }
    }

    /// <summary>Adds two posts with a beam between them. Some posts carry a lantern.</summary>
    void Posts(MeshBuilder mesh, Terrain terrain, Func<Vector2, bool> free, Vector2 at, Vector2 along, int number)
    {
        var across = new Vector2(-along.Y, along.X);
        if (terrain.Height(at.X, at.Y) > Top - .25f)
            return;
        // Every fourth pair carries one lantern, and the side alternates: pair 2 has it on side
        // -1, pair 6 on side 1. A post is left out where the place is not free.
        foreach (int side in MeshBuilder.Signs)
        {
            var place = at + across * side * (half + .12f);
            if (free(place))
                Post(mesh, terrain, place, -across * side, number * 2 + side, number % 4 == 2 && side == (number / 4 % 2 == 0 ? -1 : 1));
        }
        if (mesh.Detail > 0)
            return;
        int part = mesh.VertexCount;
        Vector3 End(int side) => new(at.X + across.X * side * (half + .1f), Top - .18f, at.Y + across.Y * side * (half + .1f));
        mesh.Beam(End(-1), End(1), .07f, .09f, Vector3.UnitY, WoodDark);
        mesh.Smooth(part, 30);
    }

    void Post(MeshBuilder mesh, Terrain terrain, Vector2 at, Vector2 inwards, int number, bool lantern)
    {
        float Chance(int salt) => Noise.Cell(number, seed + 5, salt);
        int part = mesh.VertexCount;
        // Sinks the foot .3 into the ground, but in deep water it stops 1.6 below the surface
        // before that. With water at 0, ground at -.5 gives -.8 and ground at -3 gives -1.9.
        float foot = MathF.Max(terrain.Height(at.X, at.Y), terrain.Water - 1.6f) - .3f;
        var (wet, dry) = (Hex(0x3F4A48), Wood * (.9f + .25f * Chance(1)));
        Vector3 At(float inside, float y) => new(at.X + inwards.X * inside, y, at.Y + inwards.Y * inside);
        int points = mesh.ByDetail(7, 5, 4);
        if (lantern)
        {
            // A lantern post first leans slightly outwards and then bends in over the boards, so
            // the lantern hangs below its tip. It is complete here and gets no cap.
            mesh.Tube(
                [
                    At(0, foot), At(0, terrain.Water + .15f), At(-.05f, Top + 1.3f), At(-.02f, Top + 2.2f), At(.16f, Top + 2.75f), At(.55f, Top + 2.86f),
                    At(.74f, Top + 2.72f),
                ],
                [.12f, .11f, .085f, .07f, .06f, .045f, .03f], points, [wet, wet, dry, dry, dry, dry, dry]);
            mesh.Smooth(part, 50);
            Trim.Lantern(mesh, At(.72f, Top + 2.36f), 1.25f);
            return;
        }
        float high = .28f + .55f * Chance(2);
        float lean = (Chance(3) - .5f) * .14f;
        mesh.Tube([At(0, foot), At(0, terrain.Water + .12f), At(lean, Top + high)], [.125f, .12f, .10f], points, [wet, wet, dry]);
        mesh.Smooth(part, 50);
        if (mesh.Detail > 0)
            return;
        int cap = mesh.VertexCount;
        mesh.Loft([Ring(At(lean, Top + high), .115f, .115f, 7), Ring(At(lean, Top + high + .05f), .06f, .06f, 7)], [Mix(dry, Ivory, .5f), Ivory * .92f]);
        mesh.Smooth(cap, 40);
    }

    /// <summary>Adds the boards of a round deck, cut to a slightly uneven circle.</summary>
    void Round(MeshBuilder mesh, Terrain terrain, Func<Vector2, bool> free)
    {
        int part = mesh.VertexCount;
        float board = mesh.ByDetail(Board, Board, Board * 4);
        int row = 0;
        for (float z = -half + board / 2; z < half; z += board, row++)
        {
            float reach = MathF.Sqrt(MathF.Max(0, half * half - z * z));
            // Splits a row into boards of roughly 3.4. A chord of 8 gives two boards with half
            // length 2, centred at -2 and 2.
            int parts = Math.Max(1, (int)MathF.Round(reach * 2 / 3.4f));
            float length = reach / parts;
            for (int i = 0; i < parts; i++)
            {
                var at = middle + new Vector2(-reach + length * (2 * i + 1), z);
                // The boards run along x because the walking direction passed here is z.
                // Multiplying the row by 9 keeps the numbers of different rows apart for up to
                // nine boards in a row.
                Lay(mesh, at, Vector2.UnitY, length - (parts > 1 ? .10f : 0), board / 2, row * 9 + i);
            }
        }
        mesh.Smooth(part, 20);
        // A dark surface below the boards, which is visible through the gaps.
        int dark = mesh.VertexCount;
        // Lies at .12 below the top, just under the lowest board edges: .09 thick plus at most
        // .025 of random lift downwards.
        var rim = Ring(new(middle.X, Top - .12f, middle.Y), half * .98f, half * .98f, 20);
        for (int i = 0; i < rim.Length; i++)
            mesh.Triangle(new(middle.X, Top - .12f, middle.Y), rim[i], rim[(i + 1) % rim.Length], WoodDark * .6f);
        mesh.FaceTowards(dark, Vector3.UnitY);
        mesh.Smooth(dark, 30);
        // The number of posts grows with the radius: 4 gives 8 posts, 45 degrees apart. Posts 1, 6
        // and so on carry lanterns.
        int posts = (int)(half * 2.2f);
        for (int i = 0; i < posts; i++)
        {
            var d = Direction(i * 360f / posts + 8, 0);
            var at = middle + new Vector2(d.X, d.Z) * (half + .05f);
            if (free(at))
                Post(mesh, terrain, at, -new Vector2(d.X, d.Z), i, i % 5 == 1);
        }
    }
}
