/*
 * Generates a beacon tower, wall sections, corner towers, banners and a camp from plain numbers
 * and writes them to the MeshBuilder that the caller passes in; Halo creates and returns its own.
 * The usual pattern is to note VertexCount, add shapes, and hand that number to Smooth, so that a
 * group of shapes gets its own angle. The class holds no state, but the mesh does: CastsNoShade,
 * Glow, Bind and pushed transforms affect what is added next. The stone models create one
 * SeededRandom and pass it down through their helpers, so the order of calls is part of the
 * result. Keep, Halo and Holder make separate meshes around the same origin, and the constant Bowl
 * keeps the fire in line with the tower.
 */
namespace Ardo.Builder.World;

/// <summary>The fortress of a territory, for which guilds fight: a beacon tower, walls with battlements, and round corner towers.</summary>
public static class Fortress
{
    /// <summary>Heights of the fire bowl, and of the gallery from which the owner's banners hang.</summary>
    public const float Bowl = 24.3f, Gallery = 12.2f;

    /// <summary>
    /// Takes x and z before y, so Round(0, 0, 12, 5.5f) is a ring of radius 5.5 at height 12 on the
    /// tower's axis.
    /// </summary>
    static Vector3[] Round(float x, float z, float y, float radius, int points = 16, float turn = 0) => Ring(new(x, y, z), radius, radius, points, 2, turn);

    /// <summary>
    /// Draws twice from the generator: once for a tone 20 to 70 percent of the way from stone to
    /// plaster, once for the brightness. An extra call therefore shifts the random values of
    /// whatever is built after it.
    /// </summary>
    static Vector3 Pale(SeededRandom seededRandom) => Mix(Stone, Plaster, seededRandom.Range(.2f, .7f)) * seededRandom.Range(.9f, 1.05f);

    /// <summary>Adds single stones to a round wall whose radius narrows from "wide" to "narrow".</summary>
    static void Stones(MeshBuilder mesh, SeededRandom seededRandom, Vector3 middle, float foot, float top, float wide, float narrow, int count, float size = 1)
    {
        int part = mesh.VertexCount;
        // This is state of the mesh, so it has to be switched off again after the loop, or later
        // walls would be marked as well.
        mesh.CastsNoShade = true;
        for (int i = 0; i < count; i++)
        {
            var d = Direction(seededRandom.Range(0, 360), 0);
            float y = seededRandom.Range(foot, top);
            // Follows the slope of the wall: with foot .3, top 3, wide 6.3 and narrow 5.5, a stone
            // at height 1.65 is halfway up and gets radius 5.9. "top" must differ from "foot",
            // because their difference is the divisor.
            float radius = Lerp(wide, narrow, (y - foot) / (top - foot));
            // The factor .985 sets the stone slightly into the wall, at 5.81 for a radius of 5.9,
            // so that no gap opens behind it.
            Trim.SetStone(mesh, middle + (d * radius * .985f) + new Vector3(0, y, 0), d, seededRandom.Range(.26f, .5f) * size,
                seededRandom.Range(.14f, .24f) * size, .07f,
                Mix(Stone, Plaster, seededRandom.Next() * .7f) * seededRandom.Range(.86f, 1.08f));
        }
        mesh.CastsNoShade = false;
        mesh.Smooth(part, 25);
    }

    /// <summary>
    /// Sets "count" blocks on the edge of a round platform whose floor is at height y. "radius" is
    /// the middle of the blocks, so half their depth, .24 * size, must still fit on the floor: in
    /// Keep, 5.3 + .24 stays within the gallery's 5.6.
    /// </summary>
    static void Battlements(MeshBuilder mesh, SeededRandom seededRandom, Vector3 middle, float y, float radius, int count, float size = 1)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < count; i++)
        {
            // The block is placed at "radius" in front of the origin, so the rotation has to come
            // first to carry it round the circle; the translation then moves it to the tower. The
            // half step puts the first of 18 blocks at 10°, the next at 30°.
            mesh.Push(Matrix4x4.CreateRotationY((i + .5f) * MathF.Tau / count) * Matrix4x4.CreateTranslation(middle + new Vector3(0, y, 0)));
            // Box takes half sizes. Half of a block's share of the circumference is radius * π /
            // count, and .56 of it is stone, the rest gap: radius 5.3 with 18 blocks gives a
            // spacing of 1.85 and blocks 1.04 wide.
            mesh.Box(new(0, .42f * size, radius), new(radius * MathF.PI / count * .56f, .42f * size, .24f * size), .94f, .9f, Stone, Pale(seededRandom));
            mesh.Pop();
        }
        mesh.Smooth(part, 30);
    }

    /// <summary>
    /// Lays a belt of diamonds round a tower as "count" straight pieces with two diamonds each; y
    /// is the middle of the belt's height.
    /// </summary>
    static void Band(MeshBuilder mesh, Vector3 middle, float y, float radius, float high, int count, Vector3 first, Vector3 second)
    {
        for (int i = 0; i < count; i++)
        {
            // Only the ends of a piece lie on the circle. With radius 5.62 and 16 pieces the
            // middles are at about 5.51, so fewer pieces need a larger radius to stay in front of
            // the wall.
            var (a, b) = (Direction(i * 360f / count, 0), Direction((i + 1) * 360f / count, 0));
            var up = middle + new Vector3(0, y, 0);
            Trim.Diamonds(mesh, (b * radius) + up, (a * radius) + up, Unit(a + b), high, first, second, 2);
        }
    }

    /// <summary>Adds a pointed, shingled roof to a round tower.</summary>
    public static void Spire(MeshBuilder mesh, SeededRandom seededRandom, Vector3 foot, float radius, float high, Vector3 color)
    {
        // A row is about .75 high and the number of columns grows with the radius. A turret's
        // roof, radius 1.75 and height 3.6, gets 4 rows of 14 shingles; the minimums keep small
        // roofs round.
        int rows = Math.Max(4, (int)(high / .75f)), columns = Math.Max(8, (int)(radius * 8));
        // Returns a point on the roof: s runs from 0 at the tip to 1 at the eaves, "a" is the
        // angle in radians, and "lift" moves the point off the surface.
        Vector3 At(float s, float a, float lift = 0)
        {
            // The powers bend the slope inwards: at s = .5 the radius is 56 percent of the full
            // one, but the height only 42 percent. The .02 leaves a small opening at the tip,
            // which the gold ornament covers. A negative s would give NaN.
            float r = (radius * ((MathF.Pow(s, .85f) * .98f) + .02f)) + lift;
            // For s above 1, reached by the tips of the lowest row, the height term is held at 0
            // and the point drops by 1.2 per unit of s below the foot instead.
            return foot + new Vector3(MathF.Cos(a) * r,
                (high * MathF.Pow(MathF.Max(0, 1 - s), 1.25f)) + (lift * .5f) - (MathF.Max(0, s - 1) * 1.2f), MathF.Sin(a) * r);
        }
        int part = mesh.VertexCount;
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < columns; i++)
            {
                // A row begins a quarter of a row higher than its share, beneath the row above, so
                // no gaps show between them. Row 0 would begin at a negative s, hence the clamp.
                var (s0, s1) = (MathF.Max(0, (row - .25f) / rows), (row + 1f) / rows);
                // Odd rows are shifted by half a shingle, so the joints of neighbouring rows don't
                // line up.
                float a = (i + (row % 2 * .5f)) * MathF.Tau / columns, b = a + (MathF.Tau / columns);
                var tone = Mix(color, color * new Vector3(1.18f, 1.02f, .82f), seededRandom.Next() * .5f) * seededRandom.Range(.88f, 1.1f);
                float lift = .05f + seededRandom.Range(0, .03f);
                // The tip reaches .05 beyond the end of the row while the side corners stop .03
                // before it, which makes the shingle pointed. It is lifted .02 more than the
                // corners.
                var tip = At(s1 + .05f, (a + b) / 2, lift + .02f);
                // Three triangles fan out from the tip. The upper edge has no lift and a dark
                // colour, the lower edge is raised and bright, so the row above seems to cast a
                // shadow on it.
                mesh.Triangle(At(s0, a), tip, At(s1 - .03f, a, lift), tone * .66f, tone * 1.14f, tone * 1.08f);
                mesh.Triangle(At(s0, a), At(s0, b), tip, tone * .66f, tone * .66f, tone * 1.14f);
                mesh.Triangle(At(s0, b), At(s1 - .03f, b, lift), tip, tone * .66f, tone * 1.08f, tone * 1.14f);
            }
        }
        mesh.Smooth(part, 14);
        int top = mesh.VertexCount;
        // Closes the roof from below with a dark funnel that narrows from .98 to .62 of the
        // radius, since the eaves stand out beyond the wall and are seen from the ground.
        mesh.Loft([Ring(foot - new Vector3(0, .3f, 0), radius * .62f, radius * .62f, 12),
            Ring(foot - new Vector3(0, .06f, 0), radius * .98f, radius * .98f, 12)], [WoodDark, WoodDark]);
        // The gold ornament starts .2 below the tip and ends 1 above it, so the whole roof is high
        // + 1 tall.
        mesh.Loft([Ring(foot + new Vector3(0, high - .2f, 0), .08f, .08f, 6), Ring(foot + new Vector3(0, high + .35f, 0), .17f, .17f, 6),
            Ring(foot + new Vector3(0, high + 1, 0), .01f, .01f, 6)], [Gold * .8f, Gold, Gold * 1.1f]);
        mesh.Smooth(top, 40);
    }

    /// <summary>
    /// Adds an arched window as two plates. "at" is the middle of its lower edge, "half" half its
    /// width and "high" the height of the arch above "at"; the caller smooths the result.
    /// </summary>
    static void Window(MeshBuilder mesh, Vector3 at, Vector3 outwards, float half, float high)
    {
        // "outwards" must be horizontal and of length 1, otherwise "along" is too short and the
        // window gets narrower than "half" says.
        var along = Vector3.Cross(Vector3.UnitY, outwards);
        Vector3[] Shape(float more) =>
        [
            at + (along * (-half - more)) - new Vector3(0, more, 0), at + (along * (half + more)) - new Vector3(0, more, 0),
            .. Enumerable.Range(0, 6)
                .Select(i => at + (along * MathF.Cos(i * MathF.PI / 5) * (half + more))
                    + new Vector3(0, high - half + (MathF.Sin(i * MathF.PI / 5) * (half + more)), 0)),
        ];
        // The frame is a full plate and not a ring. The glass is therefore given .17 against the
        // frame's .14, so that it comes out in front instead of being covered.
        Trim.Slab(mesh, Shape(.16f), outwards, .14f, Ivory * .92f);
        mesh.Glow = .5f;
        Trim.Slab(mesh, Shape(0), outwards, .17f, Glass);
        mesh.Glow = 0;
    }

    /// <summary>
    /// Builds the tower: an octagonal base, a gallery with four turrets, and a fire bowl at the top. The fire is part of a separate model, which is only shown
    /// while a guild owns the territory (see Holder).
    /// </summary>
    public static void Keep(MeshBuilder mesh)
    {
        // The fixed seed gives the same tower at each build.
        var seededRandom = new SeededRandom(21);
        // Half of the 45° between two corners, which puts the sides of the octagon where its
        // corners would be.
        const float Eighth = MathF.PI / 8;
        mesh.Loft(
            [
                Round(0, 0, -3, 7.2f, 8, Eighth), Round(0, 0, .6f, 6.6f, 8, Eighth), Round(0, 0, 3.2f, 5.7f, 8, Eighth), Round(0, 0, 3.5f, 5.9f, 8, Eighth),
                Round(0, 0, 3.7f, 5.3f, 8, Eighth),
            ],
            [StoneDark * .85f, StoneDark, Stone, Ivory * .9f, Ivory * .95f]);
        // Starts at vertex 0, so anything already in the mesh is smoothed along with the base.
        mesh.Smooth(0, 20);
        int body = mesh.VertexCount;
        // Begins at 3.4, below the base's top at 3.7, so the seam is hidden. From 10.6 to 12 the
        // radius grows from 4.2 to 5.5 and forms the overhanging gallery; the upper shaft likewise
        // begins .2 below the gallery's floor.
        mesh.Loft([Round(0, 0, 3.4f, 4.9f), Round(0, 0, 7, 4.4f), Round(0, 0, 10.6f, 4.2f), Round(0, 0, 12, 5.5f), Round(0, 0, 12.6f, 5.6f)],
            [Stone * .92f, Stone * 1.03f, Stone * 1.08f, Stone * 1.15f, Ivory * .95f]);
        mesh.Loft([Round(0, 0, 12.4f, 3.1f), Round(0, 0, 16, 2.75f), Round(0, 0, 21.4f, 2.45f), Round(0, 0, 22.7f, 3.7f), Round(0, 0, 23.3f, 3.8f)],
            [Stone, Stone * 1.06f, Stone * 1.12f, Stone * 1.18f, Ivory]);
        mesh.Smooth(body, 40);
        // The base is an octagon, but Stones expects a round wall. At height .6 the corners are at
        // 6.6 and the middles of the sides at about 6.1, and the stones land at 6.12: visible on
        // the sides, sunk in at the corners.
        Stones(mesh, seededRandom, default, .3f, 3, 6.3f, 5.5f, 30, 1.25f);
        Stones(mesh, seededRandom, default, 3.8f, 10.4f, 4.82f, 4.2f, 60, 1.15f);
        Stones(mesh, seededRandom, default, 13, 21, 3.02f, 2.46f, 44);
        Band(mesh, default, 12.28f, 5.62f, .62f, 16, Coral, Ivory);
        Band(mesh, default, 23, 3.84f, .52f, 12, Coral, Ivory);
        Battlements(mesh, seededRandom, default, 12.6f, 5.3f, 18);
        Battlements(mesh, seededRandom, default, 23.3f, 3.55f, 12, .8f);
        int arches = mesh.VertexCount;
        // Sixteen sloping braces, 22.5° apart, seem to carry the gallery: they run from the shaft
        // at radius 4.2 out to 5.3 just beneath it.
        for (int i = 0; i < 16; i++)
        {
            var d = Direction((i * 22.5f) + 11, 0);
            mesh.Beam((d * 4.2f) + new Vector3(0, 10.5f, 0), (d * 5.3f) + new Vector3(0, 11.7f, 0), .17f, .2f, Vector3.UnitY, Stone, Ivory * .9f);
        }
        mesh.Smooth(arches, 30);
        // The diagonals keep the turrets clear of the lower windows and of the banners in Holder,
        // which are at multiples of 90°.
        foreach (float yaw in new[] { 45f, 135, 225, 315 })
            Turret(mesh, seededRandom, Direction(yaw, 0) * 5.25f);
        int openings = mesh.VertexCount;
        // The third number has to follow the wall's radius at that height. At 7.6, the wall
        // between 4.4 (height 7) and 4.2 (height 10.6) measures about 4.37, so 4.36 fits; a
        // changed wall profile needs new numbers here.
        foreach (var (yaw, y, r) in new[]
        {
            (0f, 7.6f, 4.36f), (90, 7.6f, 4.36f), (180, 7.6f, 4.36f), (270, 7.6f, 4.36f), (20, 15.4f, 2.8f), (150, 17.6f, 2.66f), (265, 16.2f, 2.74f),
            (-20, 19, 2.58f),
        })
            Window(mesh, (Direction(yaw, 0) * r) + new Vector3(0, y, 0), Direction(yaw, 0), y < 10 ? .5f : .36f, y < 10 ? 1.9f : 1.4f);
        mesh.Smooth(openings, 25);
        Stairs(mesh, seededRandom);
        Crown(mesh);
    }

    /// <summary>
    /// Builds a small tower that hangs on the gallery: it grows from a point at height 9.2 to its
    /// full width at 10.8. "at" also serves as the outward direction of the window, so it must be
    /// measured from the axis of the keep and not be zero.
    /// </summary>
    static void Turret(MeshBuilder mesh, SeededRandom seededRandom, Vector3 at)
    {
        int part = mesh.VertexCount;
        mesh.Loft([Round(at.X, at.Z, 9.2f, .15f, 10), Round(at.X, at.Z, 10.8f, 1.15f, 10), Round(at.X, at.Z, 15.2f, 1.1f, 10),
            Round(at.X, at.Z, 15.5f, 1.35f, 10), Round(at.X, at.Z, 15.9f, 1.35f, 10)], [StoneDark, Stone, Stone * 1.12f, Ivory * .95f, Ivory]);
        mesh.Smooth(part, 40);
        Stones(mesh, seededRandom, at, 11.2f, 15, 1.14f, 1.1f, 12, .7f);
        Spire(mesh, seededRandom, at + new Vector3(0, 15.9f, 0), 1.75f, 3.6f, Teal);
        int window = mesh.VertexCount;
        Window(mesh, at + (Unit(at) * 1.1f) + new Vector3(0, 13, 0), Unit(at), .25f, 1);
        mesh.Smooth(window, 25);
    }

    /// <summary>Adds the stairs to the door, which faces +z.</summary>
    static void Stairs(MeshBuilder mesh, SeededRandom seededRandom)
    {
        int part = mesh.VertexCount;
        // The tops rise by .24 per step, from .2 to 1.88, while the boxes move back by .42, half
        // their depth. Each box thus reaches under the next one and no gap shows.
        for (int i = 0; i < 8; i++)
            mesh.Box(new(0, (.22f * i) - .05f, 8.6f - (.42f * i)), new(1.7f, .25f + (.02f * i), .42f), 1, 1, Stone, Pale(seededRandom) * 1.05f);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Loft([RoundedRect(new(side * 2.05f, -.4f, 8.3f), .42f, .42f, .08f, 1), RoundedRect(new(side * 2.05f, 1.2f, 8.3f), .34f, .34f, .08f, 1),
                RoundedRect(new(side * 2.05f, 1.34f, 8.3f), .44f, .44f, .08f, 1)], [StoneDark, Ivory * .9f, Ivory]);
            // The railing runs from the post up to the doorway, at x = 2.05 just outside the
            // steps, which end at 1.7.
            mesh.Beam(new(side * 2.05f, .9f, 8.2f), new(side * 2.05f, 2.5f, 5.2f), .26f, .16f, Vector3.UnitY, Stone, Ivory * .9f);
        }
        // The front of this doorway is at 5.1 + .7 = 5.8, the same z at which the door is placed
        // below.
        mesh.Box(new(0, 2.9f, 5.1f), new(2.1f, 1.6f, .7f), .9f, 1, Stone, Ivory * .92f);
        mesh.Smooth(part, 25);
        mesh.CastsNoShade = true;
        DoorsAndWindows.Door(mesh, new(0, 1.55f, 5.8f), Vector3.UnitZ, 1.5f, 2.5f, Plum);
        mesh.CastsNoShade = false;
        foreach (int side in MeshBuilder.Signs)
            Trim.Lantern(mesh, new(side * 2.05f, 1.78f, 8.3f), 1.9f);
    }

    /// <summary>Adds the open fire bowl, held by copper leaves.</summary>
    static void Crown(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // The rings go up the outside, across the rim at Bowl + .25 from radius 2.9 to 2.6, and
        // down inside to Bowl - .2, which makes the bowl hollow. Holder starts its flames .1 above
        // that floor.
        mesh.Loft(
            [
                Round(0, 0, 23.2f, 1.2f, 16), Round(0, 0, 23.9f, 1.3f, 16), Round(0, 0, Bowl, 2.7f, 16), Round(0, 0, Bowl + .25f, 2.9f, 16),
                Round(0, 0, Bowl + .25f, 2.6f, 16), Round(0, 0, Bowl - .2f, 2, 16),
            ],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh * 1.1f, Gold, Gold * .8f, WoodDark * .6f]);
        mesh.Smooth(part, 35);
        for (int i = 0; i < 8; i++)
        {
            var d = Direction((i * 45) + 22.5f, 0);
            // Long and short leaves alternate: the tips end at about 27.2 and 26.5, and the gem
            // below uses the same formula, .15 higher.
            float high = i % 2 == 0 ? 1.15f : .8f;
            HairLock.Add(mesh, [(d * 2.5f) + new Vector3(0, 23.7f, 0), (d * 3.5f) + new Vector3(0, 24.5f, 0),
                (d * 4.1f) + new Vector3(0, 24.7f + (1.1f * high), 0),
                (d * 4.3f) + new Vector3(0, 24.8f + (2.1f * high), 0)], .8f, .2f, QuarryColors.GreenDark, QuarryColors.GreenLight, d * 60);
            mesh.Gem((d * 4.3f) + new Vector3(0, 24.95f + (2.1f * high), 0), new(.18f, .3f, .18f), Gold, Gold * 1.15f, Gold);
        }
    }

    /// <summary>Builds eight metres of wall along the x axis with its outside towards +z: a walkway behind battlements.</summary>
    public static void Rampart(MeshBuilder mesh, ContentLine line)
    {
        // The seed comes from the content line, so neighbouring sections can differ in their
        // stones; without one it is 1.
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        const float Half = 4, Top = 4.4f;
        // Seven heights make six courses. The lowest is 3 high because most of it lies below the
        // ground level of the model.
        float[] rows = [-2.5f, .5f, 1.3f, 2.1f, 2.9f, 3.65f, Top];
        for (int row = 0; row + 1 < rows.Length; row++)
        {
            // "x" advances by the width of the stone just laid. The .05 ends the loop even if
            // rounding leaves x a little short of Half.
            for (float x = -Half; x < Half - .05f;)
            {
                float wide = MathF.Min(seededRandom.Range(1, 1.9f), Half - x);
                // A remainder under .6 is added to this stone, so no slivers appear at the end. At
                // x = 1.6 a width of 1.9 would leave .5, so the stone becomes 2.4 wide.
                if (Half - x - wide < .6f)
                    wide = Half - x;
                // Half the thickness of the wall, which shrinks from 1.15 in the lowest course to
                // .95 in the highest; the next line makes single stones stand out by up to .03.
                float deep = Lerp(1.15f, .95f, row / 5f);
                deep += seededRandom.Range(-.03f, .03f);
                // The underside is never visible, so it is left out.
                var (left, right) = (x + .015f, x + wide - .015f);
                Vector3[] Outline(float y) => [new(right, y, deep), new(left, y, deep), new(left, y, -deep), new(right, y, -deep)];
                mesh.Loft([Outline(rows[row]), Outline(rows[row + 1] - .012f)], [Pale(seededRandom) * (row == 0 ? .75f : .92f), Pale(seededRandom)], false);
                x += wide;
            }
        }
        mesh.Box(new(0, Top + .08f, 0), new(Half, .1f, 1.22f), 1, 1, Ivory * .9f, Ivory * .97f);
        // The blocks are .64 apart, and the outer ones end .32 before the section does. Two
        // sections side by side therefore continue the same spacing.
        for (int i = 0; i < 5; i++)
            mesh.Box(new(-Half + .8f + (i * 1.6f), Top + .6f, .98f), new(.48f, .46f, .2f), .95f, .9f, Stone, Pale(seededRandom));
        mesh.Smooth(0, 20);
        // The highest course reaches at most .98 outwards, so the diamonds at 1.04 stay in front
        // of it. A thicker wall would swallow them.
        Trim.Diamonds(mesh, new(-Half, 3.98f, 1.04f), new(Half, 3.98f, 1.04f), Vector3.UnitZ, .46f, Coral, Ivory, 12);
        // The ends are swapped because the normal points the other way on the inner side.
        Trim.Diamonds(mesh, new(Half, 3.98f, -1.04f), new(-Half, 3.98f, -1.04f), -Vector3.UnitZ, .46f, Teal, Ivory, 12);
    }

    /// <summary>Builds a round tower that joins two walls.</summary>
    public static void Bastion(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        mesh.Loft([Round(0, 0, -2.5f, 2.9f), Round(0, 0, .5f, 2.6f), Round(0, 0, 5.6f, 2.25f), Round(0, 0, 6.3f, 2.75f), Round(0, 0, 7, 2.8f)],
            [StoneDark * .85f, StoneDark, Stone * 1.08f, Stone * 1.15f, Ivory * .95f]);
        mesh.Smooth(0, 40);
        Stones(mesh, seededRandom, default, .4f, 5.4f, 2.6f, 2.28f, 40);
        Band(mesh, default, 6.66f, 2.8f, .5f, 10, Coral, Ivory);
        int window = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
            Window(mesh, (Direction((i * 90) + 45, 0) * 2.36f) + new Vector3(0, 3.4f, 0), Direction((i * 90) + 45, 0), .3f, 1.2f);
        mesh.Smooth(window, 25);
        // With "open" the tower ends in battlements. Otherwise posts carry a roof, and the room
        // between them holds a lantern.
        if (line.Has("open"))
        {
            Battlements(mesh, seededRandom, default, 7, 2.55f, 10, .9f);
            return;
        }
        int posts = mesh.VertexCount;
        // The posts start .1 below the floor at 7 and end at 8.5, which is also the foot of the
        // roof.
        for (int i = 0; i < 8; i++)
            mesh.Rod((Direction(i * 45, 0) * 2.45f) + new Vector3(0, 6.9f, 0), (Direction(i * 45, 0) * 2.4f) + new Vector3(0, 8.5f, 0), .14f, 4, Wood, false);
        mesh.Smooth(posts, 30);
        Spire(mesh, seededRandom, new(0, 8.5f, 0), 3.3f, 4.6f, palette.Color(line, "roof", "teal"));
        Trim.Lantern(mesh, new(0, 7.9f, 0), 2);
    }

    /// <summary>Builds a banner on a pole, as tall as a house.</summary>
    public static void Standard(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var color = palette.Color(line, "color");
        mesh.Tube([new(0, -.4f, 0), new(0, 3, 0), new(0, 6.9f, 0)], [.12f, .1f, .07f], 7, [WoodDark, Wood, WoodLight]);
        mesh.Beam(new(-.95f, 6.45f, .1f), new(.95f, 6.45f, .1f), .05f, .05f, Vector3.UnitY, Wood);
        mesh.Smooth(0, 40);
        mesh.Gem(new(0, 7.2f, 0), new(.14f, .32f, .14f), Gold, Gold * 1.15f, Gold);
        // The cloth begins just below the middle of the crossbeam, is a little narrower than it,
        // and hangs down to 6.4 - 4.2 = 2.2.
        Cloth(mesh, new(0, 6.4f, .1f), Vector3.UnitZ, .82f, 4.2f, color);
    }

    /// <summary>Builds the camp at which a team respawns: a tent with a banner beside it.</summary>
    public static void Camp(MeshBuilder mesh, ContentLine line)
    {
        var palette = new Palette();
        // The qualifier is needed: inside this class, "Camp" alone means the method and not the
        // type with the tent.
        World.Camp.Tent(mesh, line, palette);
        // Moves the banner to the side of the tent; Standard itself builds around the origin.
        mesh.Push(Matrix4x4.CreateTranslation(-2.5f, 0, 1.1f));
        Standard(mesh, line, palette);
        mesh.Pop();
    }

    /// <summary>Builds the glow around the fire, as quads that the shader turns to the camera.</summary>
    public static MeshBuilder Halo(Vector3 color)
    {
        var mesh = new MeshBuilder();
        (float X, float Y)[] corners = [(-1, -1), (-1, 1), (1, 1), (-1, -1), (1, 1), (1, -1)];
        // Two layers lie over each other: a wide one with strength .8 and a small, stronger one in
        // the middle.
        foreach (var (radius, strength) in new[] { (20f, .8f), (8f, 1) })
        {
            // The counter starts again for each layer, since a quad has six vertices and "corners"
            // has six entries in the order of its two triangles.
            int part = mesh.VertexCount, i = 0;
            var at = new Vector3(0, Bowl + 2.6f, 0);
            // The four corners coincide, so the quad has no size of its own; the shader has to
            // spread it.
            mesh.Quad(at, at, at, at, color);
            // Vertex fields are reused to carry other data: Normal.X holds the radius, Glow and
            // Sway the corner, Shade the strength. Changing one of them means changing the shader
            // too.
            mesh.Each(part, (ref Vertex v) => (v.Normal, (v.Glow, v.Sway), v.Shade) = (new(radius, 0, 0), corners[i++], strength));
        }
        // An invisible triangle that extends the bounding box, so that the glow isn't culled at the edge of the screen.
        int reach = mesh.VertexCount;
        mesh.Triangle(new(-9), new(9), new(9, -9, 9), Vector3.Zero);
        // Replaces the triangle's normal and shade, which would otherwise be read as a radius and
        // a strength.
        mesh.Each(reach, (ref Vertex v) => (v.Normal, v.Shade) = (default, 0));
        return mesh;
    }

    /// <summary>Adds a hanging banner with two tails and a golden diamond, visible from both sides.</summary>
    public static void Cloth(MeshBuilder mesh, Vector3 top, Vector3 outwards, float half, float high, Vector3 color)
    {
        const int Rows = 7;
        // Needs a horizontal "outwards" of length 1. In the function below, x runs from -1 to 1
        // across the cloth and t from 0 to 1 down it; a sine wave, stronger towards the bottom by
        // .05 * t, makes it billow.
        var along = Vector3.Cross(Vector3.UnitY, outwards);
        Vector3 At(float x, float t) =>
            top + (along * x * half) - new Vector3(0, high * t, 0) + (outwards * ((.10f * MathF.Sin((t * 5) + (x * .7f))) + (.05f * t)));
        // The two sides are separate surfaces at the same place, because they need opposite
        // normals and the back is painted darker.
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            for (int i = 0; i < Rows; i++)
            {
                // The seven rows cover the upper 84 percent; the rest is left for the tails.
                var (t0, t1) = (i / (float)Rows * .84f, (i + 1f) / Rows * .84f);
                var paint = (i == 0 ? Gold : Mix(color * 1.08f, color * .88f, i / (float)Rows)) * (side > 0 ? 1 : .82f);
                mesh.Quad(At(-1, t0), At(1, t0), At(1, t1), At(-1, t1), paint);
            }
            // A tail spans from the edge to the middle and ends at 55 percent of the half width,
            // which leaves a notch between the two tips.
            foreach (int tail in MeshBuilder.Signs)
                mesh.Triangle(At(tail, .84f), At(0, .84f), At(tail * .55f, 1), color * (side > 0 ? .86f : .7f));
            // The direction is put through the mesh's transform like the cloth itself, so the
            // sides stay right when a caller has pushed a rotation.
            mesh.FaceTowards(part, Vector3.TransformNormal(outwards * side, mesh.Transform));
            mesh.Smooth(part, 60);
            int sign = mesh.VertexCount;
            var lift = outwards * side * .04f;
            // The diamond is centred at t = .42, half of the .84 above the tails, and held .04 off
            // the cloth so that the two surfaces don't flicker.
            mesh.Quad(At(0, .26f) + lift, At(.5f, .42f) + lift, At(0, .58f) + lift, At(-.5f, .42f) + lift, Gold);
            mesh.FaceTowards(sign, Vector3.TransformNormal(outwards * side, mesh.Transform));
            mesh.Smooth(sign, 60);
        }
    }

    /// <summary>
    /// Builds the tower's fire and banners in the colour of the guild that owns the territory. They are a model of their own at the tower's position, because
    /// they change with the owner.
    /// </summary>
    public static void Holder(MeshBuilder mesh, CreatureRig bones, Vector3 color)
    {
        // Vertices added from here on follow this bone. The rig must provide "fire" and "cloth_1"
        // to "cloth_4".
        mesh.Bind = BoneWeights.To(bones.Bone("fire"));
        int fire = mesh.VertexCount;
        World.Camp.Flames(mesh, new(0, Bowl - .1f, 0), 8, 2.3f);
        // Changes the hue of the flames and keeps their brightness from the core to the tips.
        mesh.Each(fire, (ref Vertex v) =>
        {
            // Reads how hot a spot is from its green channel: 0 up to .45, rising to 1 at full
            // green.
            float heart = SmoothStep(.45f, 1, v.Color.Y);
            // At heart 0 the result is 85 percent of the guild's colour; at heart 1 it is 72
            // percent white over a colour brightened to 1.35. The square keeps the white close to
            // the core.
            v.Color = Mix(color * (.85f + (.5f * heart)), Vector3.One, .72f * heart * heart);
            v.Sway = 0;
        });
        for (int i = 0; i < 4; i++)
        {
            mesh.Bind = BoneWeights.To(bones.Bone($"cloth_{i + 1}"));
            var d = Direction(i * 90, 0);
            // Hangs outside the gallery, whose radius is 5.6, and ends at 12.2 - 6.6 = 5.6, above
            // the doorway's top at 4.5.
            Cloth(mesh, (d * 5.95f) + new Vector3(0, Gallery, 0), d, 1.15f, 6.6f, color);
            int pole = mesh.VertexCount;
            var along = Vector3.Cross(Vector3.UnitY, d);
            // The pole is added while the banner's bone is still bound, so the two move together.
            mesh.Beam((d * 5.9f) + (along * 1.35f) + new Vector3(0, Gallery + .05f, 0), (d * 5.9f) - (along * 1.35f) + new Vector3(0, Gallery + .05f, 0), .08f,
                .08f, Vector3.UnitY, WoodDark);
            mesh.Smooth(pole, 30);
        }
    }
}
