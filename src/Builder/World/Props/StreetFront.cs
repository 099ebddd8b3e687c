/*
 * Builds the front of a house around a window centred on x = 0, and separately the shutter for
 * such a window. Build reads the measures and colours into a short-lived instance, whose methods
 * add the wall, stones, timber, window frame, eaves and lamp in turn. Foot, Eave and the flower
 * box draw from one shared random sequence, so a change in their order or in the number of draws
 * alters all that follows. The methods note the vertex count first, so that smoothing leaves
 * earlier pieces alone.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The street side of a house around an open window, for scenes at night. The wall faces +z. The shutter is a separate object, whose origin is at its left
/// edge.
/// </summary>
public sealed class StreetFront
{
    /// <summary>
    /// Sill and Lintel bound the opening in height and Eaves ends the wall. Wall is the z of the
    /// plaster's surface, from which most other depths are measured.
    /// </summary>
    const float Sill = 1.02f, Lintel = 2.16f, Eaves = 2.74f, Wall = .24f;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom;
    /// <summary>
    /// The first number of "wide" is negated, so 2 and 3 give a wall from x = -2 to 3. "open" is
    /// half the width of the window, which spans -open to open.
    /// </summary>
    readonly float left, right, open;
    readonly Vector3 wall, accent, roof;

    StreetFront(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        this.mesh = mesh;
        seededRandom = new((int)line.Number("seed", 1));
        (left, right, open) = (-line.Numbers("wide", 2)[0], line.Numbers("wide")[1], line.Number("open"));
        (wall, accent, roof) = (palette.Color(line, "wall"), palette.Color(line, "accent"), palette.Color(line, "roof"));
    }

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var front = new StreetFront(mesh, line, palette);
        front.Plaster();
        front.Foot();
        front.Timber();
        front.Frame();
        front.Eave();
        DoorsAndWindows.FlowerBox(mesh, new(0, Sill - .02f, Wall), Vector3.UnitZ, front.open * 2, front.seededRandom);
        front.Light(line.Number("lamp"));
    }

    /// <summary>Builds a shutter. Both sides are painted, since it turns around when it opens.</summary>
    public static void Shutter(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        // Here "open" is the full width of the shutter, not half a width as in StreetFront's
        // field.
        var (wide, color) = (line.Number("open"), palette.Color(line, "accent"));
        const float High = Lintel - Sill - .1f;
        // The panel starts at x = 0, so that it turns around its left edge, and is .008 narrower
        // at each end. Its height is 2.16 - 1.02 - .1 = 1.04.
        mesh.Box(new(wide / 2, High / 2, 0), new(wide / 2 - .008f, High / 2, .025f), 1, 1, color * .9f, color * 1.05f);
        foreach (int side in MeshBuilder.Signs)
        {
            foreach (float y in new[] { .1f, High - .1f })
                mesh.Beam(new(.03f, y, side * .03f), new(wide - .03f, y, side * .03f), .05f, .012f, Vector3.UnitY, color * .72f);
            Trim.Diamonds(mesh, new(wide / 2, .22f, side * .026f), new(wide / 2, High - .22f, side * .026f), new(0, 0, side), wide * .42f, Ivory, Gold, 3);
        }
        mesh.Smooth(0, 30);
        mesh.Each(0, (ref Vertex v) => v.Glow = .15f); // lit by the lantern beside it
    }

    void Plaster()
    {
        int part = mesh.VertexCount;
        // The shade depends on the height above the ground, not on the piece, so the four pieces
        // match in colour where they meet.
        Vector3 At(float y) => wall * Lerp(.84f, 1.02f, y / Eaves);
        // Cells are at least .4 wide, because the count is rounded down: a piece 1.5 wide gets 3
        // columns of .5. A piece narrower than .4 still gets one.
        void Piece(float a, float b, float low, float high)
        {
            // The wall is divided into a grid, so that the light of the lantern can fade along it.
            int count = Math.Max(1, (int)((b - a) / .4f)), rows = Math.Max(1, (int)((high - low) / .4f));
            for (int i = 0; i < count; i++)
            {
                for (int k = 0; k < rows; k++)
                {
                    var (x0, x1) = (Lerp(a, b, i / (float)count), Lerp(a, b, (i + 1f) / count));
                    var (y0, y1) = (Lerp(low, high, k / (float)rows), Lerp(low, high, (k + 1f) / rows));
                    mesh.Quad(new(x0, y0, Wall), new(x1, y0, Wall), new(x1, y1, Wall), new(x0, y1, Wall), At(y0), At(y0), At(y1), At(y1));
                }
            }
        }
        // Two pieces of full height flank the window, and two short ones fill the space below the
        // sill and above the lintel.
        Piece(left, -open, 0, Eaves);
        Piece(open, right, 0, Eaves);
        Piece(-open, open, 0, Sill);
        Piece(-open, open, Lintel, Eaves);
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 30);
    }

    void Foot()
    {
        int part = mesh.VertexCount;
        for (float x = left + .1f; x < right - .1f; x += .36f)
        {
            // The upper row is shifted by .17, about half the step of .36, so that its joints
            // don't line up with the lower ones. Each stone takes four random numbers, in the
            // order of the arguments.
            for (int row = 0; row < 2; row++)
                Trim.SetStone(mesh, new(x + row * .17f, .12f + row * .22f, Wall), Vector3.UnitZ, seededRandom.Range(.16f, .2f), seededRandom.Range(.09f, .12f),
                    .05f,
                    Mix(Stone, WorldColors.Plaster, seededRandom.Next() * .5f) * seededRandom.Range(.82f, 1.02f));
        }
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds the timber frame: posts at the corners, a beam, and curved braces.</summary>
    void Timber()
    {
        int part = mesh.VertexCount;
        foreach (var (x, side) in new[] { (left + .1f, 1), (right - .1f, -1) })
        {
            mesh.Beam(new(x, .1f, Wall + .03f), new(x, Eaves, Wall + .03f), .1f, .07f, Vector3.UnitX, Wood * .85f, Wood);
            // The brace ends at least .34 before the window and is left out if that leaves .3 or
            // less. With open = .8, a post at x = 1.6 gets a reach of .46, and one at 1.4 gets
            // none (.26).
            float reach = MathF.Min(.8f, MathF.Abs(x) - open - .34f);
            if (reach > .3f)
                mesh.Tube([new(x, 1.5f, Wall), new(x + side * reach * .35f, 2.05f, Wall), new(x + side * reach, Eaves - .1f, Wall)],
                    [.07f, .065f, .06f], 6, [Wood, Wood, Wood]);
        }
        mesh.Beam(new(left, .62f, Wall + .02f), new(right, .62f, Wall + .02f), .075f, .06f, Vector3.UnitY, Wood * .9f);
        mesh.Beam(new(left, Eaves - .06f, Wall + .06f), new(right, Eaves - .06f, Wall + .06f), .11f, .1f, Vector3.UnitY, Wood);
        mesh.Smooth(part, 40);
        // The diamonds come after the smoothing and lie .01 in front of the plaster.
        Trim.Diamonds(mesh, new(left + .22f, Eaves - .3f, Wall + .01f), new(right - .22f, Eaves - .3f, Wall + .01f), Vector3.UnitZ, .17f, accent, Ivory);
    }

    void Frame()
    {
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * (open + .04f), Sill - .05f, .14f), new(side * (open + .04f), Lintel + .05f, .14f), .065f, .16f, Vector3.UnitX,
                WoodLight * .9f, WoodLight);
        mesh.Beam(new(-open - .16f, Lintel + .05f, .16f), new(open + .16f, Lintel + .05f, .16f), .18f, .07f, Vector3.UnitY, WoodLight);
        mesh.Beam(new(-open - .14f, Sill - .03f, .16f), new(open + .14f, Sill - .03f, .16f), .2f, .05f, Vector3.UnitY, WoodLight * 1.05f);
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds the eaves: three rows of pointed shingles above the ends of the beams.</summary>
    void Eave()
    {
        int part = mesh.VertexCount;
        for (float x = left + .3f; x < right - .2f; x += .55f)
            mesh.Beam(new(x, Eaves + .08f, 0), new(x, Eaves + .02f, .8f), .06f, .07f, Vector3.UnitY, WoodDark, WoodLight);
        int boards = mesh.VertexCount;
        mesh.Quad(new(left, Eaves + .1f, Wall - .1f), new(right, Eaves + .1f, Wall - .1f), new(right, Eaves + .14f, 1), new(left, Eaves + .14f, 1),
            WoodDark, WoodDark, Wood * .7f, Wood * .7f);
        mesh.FaceTowards(boards, -Vector3.UnitY);
        // Each row lies .34 higher and .27 further back than the one in front. A shingle rises .42
        // and runs back .34, so it reaches beneath the next row.
        for (int row = 2; row >= 0; row--)
        {
            float y = Eaves + .08f + row * .34f, z = .98f - row * .27f;
            // The middle row starts .17 further left, and its first shingle is then cut off at the
            // wall's edge, which leaves .16 of it. The limit of .05 on the right prevents very
            // thin slivers.
            for (float x = left - (row % 2 == 0 ? 0 : .17f); x < right - .05f; x += .34f)
            {
                var tint = roof * seededRandom.Range(.9f, 1.1f);
                var (a, b, up) = (new Vector3(MathF.Max(x, left), y, z), new Vector3(MathF.Min(x + .33f, right), y, z), new Vector3(0, .42f, -.34f));
                int shingle = mesh.VertexCount;
                mesh.Quad(a, b, b + up, a + up, tint * 1.08f, tint * 1.08f, tint * .7f, tint * .7f);
                mesh.Triangle(a, b, (a + b) / 2 - up * .32f, tint * 1.08f, tint * 1.08f, tint * 1.2f);
                mesh.FaceTowards(shingle, new Vector3(0, .4f, 1));
                int below = mesh.VertexCount;
                // The same shape again in dark wood, turned down and back for the view from the
                // street below.
                mesh.Quad(a, b, b + up, a + up, WoodDark * .8f);
                mesh.Triangle(a, b, (a + b) / 2 - up * .32f, WoodDark * .8f);
                mesh.FaceTowards(below, new Vector3(0, -1, -.6f));
            }
        }
        mesh.Smooth(part, 12);
    }

    void Light(float x)
    {
        int part = mesh.VertexCount;
        mesh.Tube([new(x, 2.16f, Wall), new(x, 2.36f, .44f), new(x, 2.32f, .66f)], [.028f, .024f, .018f], 6, [WoodDark, WoodDark, WoodDark]);
        mesh.Smooth(part, 60);
        Trim.Lantern(mesh, new(x, 2.02f, .66f), 1.05f);
        mesh.Lamps.Add((new(0, 1.9f, 3.4f), 1.5f)); // light from the houses on the other side of the street
    }
}
