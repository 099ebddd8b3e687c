/*
 * Builds a gabled roof from a curved surface that At describes with two coordinates, s down the
 * slope and u along the ridge. Shingles, underside, boards and ridge all take their points from
 * At, so a change to the curve moves them together. Build handles each slope in turn: Shingles
 * must run before Underside, because it leaves the lower edges of the last row in eaves, which
 * Underside closes and then empties. The boards and the ridge follow once both slopes exist.
 */
namespace Ardo.Builder.World;

/// <summary>A roof with rows of pointed shingles. Its ridge sags in the middle and extends beyond the gables.</summary>
public sealed class Roof
{
    /// <summary>Exponent of the roof's curve: the height above the eaves is proportional to (1 - s) to this power, with s = 0 at the ridge.</summary>
    public const float Curve = 1.28f;

    /// <summary>
    /// Holds the edges of one slope at a time, and only at Detail 0, since coarser shingles have no
    /// tips.
    /// </summary>
    readonly List<(Vector3 Left, Vector3 Tip, Vector3 Right)> eaves = [];

    /// <summary>
    /// The point below the middle of the ridge, at the height of the eaves.
    /// </summary>
    public required Vector3 Center { get; init; }
    public required float HalfWidth { get; init; }
    public required float HalfLength { get; init; }
    public required float Height { get; init; }
    public required Vector3 Color { get; init; }
    /// <summary>
    /// Distance from the wall to the eaves; the gable ends get three quarters of it. House repeats
    /// the default .62 in its own formulas, so both must change together.
    /// </summary>
    public float Overhang { get; init; } = .62f;
    /// <summary>
    /// How much further the ridge reaches out than the eaves at each end.
    /// </summary>
    public float Prow { get; init; } = .70f;
    /// <summary>
    /// Height of the ridge's ends above its middle. At the eaves 40 % of it is left.
    /// </summary>
    public float Sag { get; init; } = .30f;
    public int Rows { get; init; } = 8;

    float Reach => HalfWidth + Overhang;

    float Length => HalfLength + Overhang * .75f;

    /// <summary>
    /// Returns a point of the roof: "s" runs from the ridge (0) to the eaves (1), "u" along the ridge (-1 to 1). "lift" is the distance above the surface.
    /// </summary>
    Vector3 At(int side, float s, float u, float lift = 0)
    {
        // Stops at 0 because tips and undersides go past s = 1, where a negative base would make
        // Pow return NaN. Beyond the eaves the surface falls in a straight line instead.
        float left = MathF.Max(0, 1 - s);
        float y = Height * MathF.Pow(left, Curve) - MathF.Max(0, s - 1) * Height * .35f + Sag * u * u * (1 - s * .6f);
        // The ends slant outwards towards the ridge. With Prow = .70, u = 1 reaches .70 beyond
        // Length at s = 0, .23 at s = .5 and nothing extra at s = 1.
        float z = u * (Length + Prow * MathF.Pow(left, 1.6f));
        // Derivative of the curve, from which the normal for "lift" is made. The minimum of .02
        // keeps the normal tilted at the eaves, where the slope would drop to 0 and the normal
        // would point straight up.
        float slope = Height * Curve * MathF.Pow(MathF.Max(left, .02f), Curve - 1);
        return Center + new Vector3(side * Reach * s, y, z) + Unit(new(side * slope, Reach, 0)) * lift;
    }

    public void Build(MeshBuilder mesh, SeededRandom seededRandom)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            Shingles(mesh, seededRandom, side);
            Underside(mesh, side);
        }
        foreach (int end in MeshBuilder.Signs)
            GableBoards(mesh, end);
        int ridge = mesh.VertexCount;
        Vector3[] path = [.. Enumerable.Range(0, 9).Select(i => At(1, 0, i / 4f - 1, .03f))];
        mesh.Tube(path, [.. path.Select(_ => .115f)], 6, [.. path.Select(_ => Color * .72f)]);
        mesh.Smooth(ridge, 50);
    }

    void Shingles(MeshBuilder mesh, SeededRandom seededRandom, int side)
    {
        // The minimum matters for coarse models: a Length of 4.5 gives 18 columns at Detail 0 and
        // 12 at Detail 1, but 0 at Detail 2, which becomes 2.
        int columns = Math.Max(mesh.Detail == 2 ? 2 : 4, (int)(2 * Length / mesh.ByDetail(.50f, .75f, 9f)));
        int rows = mesh.Detail == 2 ? 6 : Rows;
        int part = mesh.VertexCount;
        mesh.Kept = mesh.Detail > 0;
        for (int row = 0; row < rows; row++)
        {
            // Runs one column further, because odd rows are shifted by half a shingle and need a
            // half one at both ends. With 4 columns, row 1 starts with 0 to .125 and ends with
            // .875 to 1. In even rows the extra shingle has no width and is skipped below.
            for (int column = 0; column <= columns; column++)
            {
                float shift = mesh.Detail == 2 ? 0 : row % 2 * .5f;
                float from = MathF.Max(0, (column - shift) / columns);
                float to = MathF.Min(1, (column + 1 - shift) / columns);
                if (to - from >= .001f)
                    Shingle(mesh, seededRandom, side, row, rows, from * 2 - 1, to * 2 - 1);
            }
        }
        mesh.Kept = false;
        // The straight line from ridge to eaves is close enough to tell outside from inside. The
        // check is needed because the two slopes mirror each other and so wind in opposite ways.
        var slope = Unit(new(side * Height, Reach, 0));
        mesh.FaceTowards(part, slope);
        mesh.Smooth(part, 12);
    }

    /// <summary>Adds a shingle, dark where the next row covers it and light at its tip. Each one has a tint of its own.</summary>
    void Shingle(MeshBuilder mesh, SeededRandom seededRandom, int side, int row, int rows, float from, float to)
    {
        // Starts a quarter of a row higher, under the row above. With 8 rows, row 3 covers s =
        // .344 to .5.
        float top = row == 0 ? 0 : (row - mesh.ByDetail(.25f, .25f, 0)) / rows;
        float bottom = (row + 1f) / rows;
        float light = seededRandom.Range(.88f, 1.10f);
        var color = Mix(Color, Color * new Vector3(1.18f, 1.02f, .82f), seededRandom.Next() * .55f) * light;
        // The lower edge lies higher than the upper one, which is at .01, so each row rests on the
        // next. The random part is drawn only at Detail 0.
        float lift = .055f + (mesh.Detail > 0 ? 0 : seededRandom.Range(0, .03f));
        var (a, b) = (At(side, top, from, .01f), At(side, top, to, .01f));
        // Lower levels of detail have no tips, so their shingles are longer. Otherwise the sky would show between two rows.
        float end = bottom + mesh.ByDetail(-.03f, .25f / rows, .05f / rows);
        var (c, d) = (At(side, end, to, lift), At(side, end, from, lift));
        var bright = color * 1.14f;
        if (mesh.Detail > 0)
        {
            var dark = color * (mesh.Detail == 1 ? .80f : .9f);
            mesh.Quad(a, b, c, d, dark, dark, bright, bright);
            return;
        }
        // With 8 rows the tip of row 3 reaches s = .555, over the next row. The limit of 1.06
        // keeps the last row from hanging too far when there are few rows.
        var tip = At(side, MathF.Min(1.06f, bottom + .44f / rows), (from + to) / 2, lift + .012f);
        mesh.Triangle(a, tip, d, color * .66f, bright * 1.03f, bright * .96f);
        mesh.Triangle(a, b, tip, color * .66f, color * .66f, bright * 1.03f);
        mesh.Triangle(b, c, tip, color * .66f, bright * .96f, bright * 1.03f);
        // Only the last row shows its lower edge, so only it gets a thickness of .09.
        if (row < rows - 1)
            return;
        var down = new Vector3(0, -.09f, 0);
        mesh.Quad(d, tip, tip + down, d + down, color * .45f);
        mesh.Quad(tip, c, c + down, tip + down, color * .45f);
        eaves.Add((d + down, tip + down, c + down));
    }

    void Underside(MeshBuilder mesh, int side)
    {
        int part = mesh.VertexCount;
        int steps = mesh.Detail == 0 ? 5 : 3;
        float end = mesh.Detail == 2 ? 1 : 1.02f;
        for (int i = 0; i < steps; i++)
        {
            for (int k = 0; k < 4; k++)
            {
                var (s0, s1, u0, u1) = (i * end / steps, (i + 1) * end / steps, k / 2f - 1, (k + 1) / 2f - 1);
                mesh.Quad(At(side, s0, u0, -.05f), At(side, s0, u1, -.05f), At(side, s1, u1, -.05f), At(side, s1, u0, -.05f), WoodDark);
            }
        }
        // The undersides of the lowest shingles, which extend beyond the wall.
        foreach (var (a, tip, b) in eaves)
            mesh.Triangle(a, tip, b, Color * .4f);
        // Without this the second slope would add the triangles of the first one again.
        eaves.Clear();
        mesh.FaceTowards(part, -Vector3.UnitY);
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds boards with diamonds along the edge of the gable, and a golden finial.</summary>
    void GableBoards(MeshBuilder mesh, int end)
    {
        int part = mesh.VertexCount;
        int steps = mesh.Detail == 0 ? 7 : 4;
        var outwards = new Vector3(0, 0, end);
        var down = new Vector3(0, -.26f, 0);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < steps; i++)
            {
                // "end" serves as u as well as the direction, so the boards follow the slanted and
                // raised end of the roof.
                var a = At(side, i / (float)steps, end, .06f) + outwards * .05f;
                var b = At(side, (i + 1f) / steps, end, .06f) + outwards * .05f;
                Vector3[] board = [a, b, b + down, a + down];
                var ivory = Mix(Ivory, WoodLight, .12f);
                mesh.Kept = mesh.Detail > 0;
                // Coarser models get the front alone, without the sides of the board.
                if (mesh.Kept)
                    Trim.Front(mesh, board, outwards, .06f, ivory);
                else
                    Trim.Slab(mesh, board, outwards, .06f, ivory, WoodLight * .8f);
                // Middle of the board, as half of "down" lowers it from the upper edge. The .065
                // puts the diamond .005 in front of the board's face, so the two don't flicker.
                var center = (a + b + down) / 2 + outwards * .065f;
                int diamond = mesh.VertexCount;
                var up = new Vector3(0, .085f, 0);
                mesh.Quad(center - (b - a) * .36f, center + up, center + (b - a) * .36f, center - up, i % 2 == 0 ? Color * .95f : Coral);
                mesh.FaceTowards(diamond, outwards);
                mesh.Kept = false;
            }
        }
        // The finial starts .32 below this point, so its post is rooted in the boards where the
        // two slopes meet.
        var top = At(1, 0, end) + new Vector3(0, .02f, end * .10f);
        Vector3[] Round(float y, float radius) => Ring(top + new Vector3(0, y, 0), radius, radius, 6);
        mesh.Loft([Round(-.32f, .05f), Round(.02f, .075f), Round(.20f, .14f), Round(.50f, .01f)], [WoodDark, Wood, Gold, Gold * 1.1f]);
        mesh.Smooth(part, 30);
    }
}
