/*
 * Builds a leaning brick tower from a profile of heights and radii, then adds bricks, copper
 * hoops, a mouth, two eyes and a lid. RadiusAt reads the same profile, so bricks, hoops and eyes
 * follow the wall when the profile changes. The mouth has fixed depths and must be adjusted by
 * hand. Bricks and mouth draw from one random sequence, so the order and number of draws affect
 * the look of everything after them.
 */
namespace Ardo.Builder.World;

/// <summary>A bottle-shaped brick kiln with a face: its open mouth and half-closed eyes glow.</summary>
public static class Kiln
{
    /// <summary>
    /// Heights must rise from entry to entry, because RadiusAt searches them in this order.
    /// </summary>
    static readonly (float Y, float Radius)[] Shape =
        [(-1, 2.55f), (0, 2.45f), (.5f, 2.40f), (1.5f, 2.46f), (2.7f, 2.28f), (3.7f, 1.82f), (4.7f, 1.26f), (5.8f, .90f), (6.9f, .74f),
            (7.2f, .96f), (7.5f, .92f)];

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        // Above height 3 the centre moves 0.05 along x for each unit of height, so the chimney
        // leans. At the top, 7.5, the shift is 0.225. The bricks repeat this formula, and the lid
        // uses 0.22.
        static Vector3[] Round(float y, float radius, int points = 16) => Ring(new(.05f * MathF.Max(0, y - 3), y, 0), radius, radius, points);
        var (brick, soot) = (Hex(0xA8686A), Hex(0x57415F));
        // Two blends follow the height: from stone to brick between 0.2 and 1.4, then from brick
        // to soot between 4 and 7.
        mesh.Loft([.. Shape.Select(s => Round(s.Y, s.Radius))],
            [.. Shape.Select(s => Mix(Mix(QuarryColors.StoneMiddle * .8f, brick, SmoothStep(.2f, 1.4f, s.Y)), soot, SmoothStep(4, 7, s.Y)))]);
        mesh.Smooth(0, 40);
        int bricks = mesh.VertexCount;
        for (int i = 0; i < 46; i++)
        {
            float y = seededRandom.Range(.5f, 5.6f);
            // Angles from 30 to 330 keep a sector of 60 degrees around angle 0 free of these
            // bricks.
            var d = Direction(seededRandom.Range(30, 330), 0);
            Trim.SetStone(mesh, d * RadiusAt(y) * .985f + new Vector3(.05f * MathF.Max(0, y - 3), y, 0), d, seededRandom.Range(.16f, .26f), .10f, .05f,
                Mix(brick, Hex(0xD09A82), seededRandom.Next()) * seededRandom.Range(.85f, 1.05f));
        }
        mesh.Smooth(bricks, 20);
        int hoops = mesh.VertexCount;
        // The hoops take their radii from the wall at their own heights and stand 0.04 to 0.10
        // outside it, so they narrow with the chimney.
        foreach (var (y, up) in new[] { (2.62f, .24f), (4.35f, .2f), (5.75f, .18f) })
            mesh.Loft([Round(y, RadiusAt(y) + .05f), Round(y + .02f, RadiusAt(y) + .10f), Round(y + up, RadiusAt(y + up) + .10f),
                Round(y + up + .02f, RadiusAt(y + up) + .04f)], [QuarryColors.GreenDark, QuarryColors.Green, QuarryColors.Green, QuarryColors.GreenDark]);
        mesh.Smooth(hoops, 30);
        Mouth(mesh, seededRandom);
        foreach (int side in MeshBuilder.Signs)
            Eye(mesh, side);
        Hat(mesh);
        mesh.Lamps.Add((new(0, 1.1f, 3.3f), 2.1f));
    }

    /// <summary>
    /// Finds the first segment that ends at or above y and interpolates in it. For y = 5 that is
    /// the one from 4.7 to 5.8, which gives about 1.16. Callers stay between 0.5 and 5.93, well
    /// inside the profile.
    /// </summary>
    static float RadiusAt(float y)
    {
        int i = 1;
        while (i < Shape.Length - 1 && Shape[i].Y < y)
            i++;
        var (a, b) = (Shape[i - 1], Shape[i]);
        return Lerp(a.Radius, b.Radius, (y - a.Y) / (b.Y - a.Y));
    }

    /// <summary>Adds the mouth: an arch of protruding wedge stones with glowing embers inside, and a stone sill.</summary>
    static void Mouth(MeshBuilder mesh, SeededRandom seededRandom)
    {
        const float Foot = .62f, Half = .72f, Front = 3.0f, Back = 2.2f;
        int part = mesh.VertexCount;
        Vector3 At(float a, float radius, float z) => new(MathF.Cos(a) * radius, Foot + .30f + MathF.Sin(a) * radius * 1.05f, z);
        for (int i = 0; i < 9; i++)
        {
            // The arch reaches 0.22 radians below the horizontal on both sides. Each of the nine
            // stones loses 0.015 at either end, which leaves joints of 0.03. Stone 4 is the middle
            // one at the top and reaches further out.
            var (a, b) = (Lerp(-.22f, MathF.PI + .22f, i / 9f) + .015f, Lerp(-.22f, MathF.PI + .22f, (i + 1) / 9f) - .015f);
            float outer = Half + (i == 4 ? .52f : .40f);
            Vector3[] Side(float z) => [At(a, Half, z), At(a, outer, z), At(b, outer, z), At(b, Half, z)];
            var (front, back) = (Side(Front + seededRandom.Range(0, .07f)), Side(Back - .3f));
            var color = Mix(QuarryColors.StoneMiddle, QuarryColors.StoneHigh, seededRandom.Next() * .8f);
            int stone = mesh.VertexCount;
            mesh.Quad(front[0], front[1], front[2], front[3], color * 1.05f);
            // Joins each front edge to the matching back edge, where the remainder leads from
            // corner 3 back to 0. The back gets no face, as it lies behind the surface of the
            // wall.
            for (int k = 0; k < 4; k++)
                mesh.Quad(front[k], front[(k + 1) % 4], back[(k + 1) % 4], back[k], color * .9f);
            var middle = (front[0] + front[2] + back[0] + back[2]) / 4;
            // Turns each face away from the middle of its stone, so the order of the corners above
            // does not matter.
            mesh.FaceTowards(stone, p => p - middle);
        }
        mesh.Box(new(0, Foot - .14f, 2.75f), new(1.25f, .16f, .55f), .96f, .96f, QuarryColors.StoneMiddle, QuarryColors.StoneHigh);
        mesh.Box(new(0, Foot - .6f, 2.6f), new(1.05f, .4f, .45f), .96f, .96f, QuarryColors.StoneLow, QuarryColors.StoneMiddle);
        mesh.Smooth(part, 20);
        // The wall has no hole. The fire is a flat fan at z = 2.55, just in front of the wall,
        // whose radius here is at most 2.46, and behind the front of the arch at 3.0.
        int fire = mesh.VertexCount;
        mesh.Glow = 1;
        for (int i = 0; i < 10; i++)
        {
            var (a, b) = (Lerp(-.3f, MathF.PI + .3f, i / 10f), Lerp(-.3f, MathF.PI + .3f, (i + 1) / 10f));
            mesh.Triangle(new(0, Foot + .25f, Back + .35f), At(a, Half + .02f, Back + .35f), At(b, Half + .02f, Back + .35f), Hex(0xFFE09A),
                Hex(0xFF8A3A), Hex(0xFF8A3A));
        }
        // Closes the fan along the bottom, between the two ends of the arch.
        mesh.Triangle(new(0, Foot + .25f, Back + .35f), At(MathF.PI + .3f, Half + .02f, Back + .35f), At(-.3f, Half + .02f, Back + .35f), Hex(0xFFE09A),
            Hex(0xFFB050), Hex(0xFFB050));
        mesh.FaceTowards(fire, Vector3.UnitZ);
        // Whole-number division puts four embers in the first row and three in a second one, 0.12
        // higher. Ember 5, for example, is at x = -0.17 and z = 2.84.
        for (int i = 0; i < 7; i++)
            mesh.Ball(new(-.5f + i % 4 * .33f, Foot + .06f + i / 4 * .12f, 2.72f + i % 2 * .12f), new(.17f, .13f, .15f), 0,
                i % 3 == 0 ? Hex(0xFFC060) : Hex(0xF0602C));
        mesh.Glow = 0;
        mesh.Smooth(fire, 30);
    }

    static void Eye(MeshBuilder mesh, int side)
    {
        var at = new Vector3(side * .78f, 3.02f, 0);
        // Solves the circle of the wall for z at this x and height, which gives about 1.97 after
        // sinking the eye by 0.02. Max keeps the root valid if the eye is moved further out than
        // the wall.
        at.Z = MathF.Sqrt(MathF.Max(0, RadiusAt(at.Y) * RadiusAt(at.Y) - at.X * at.X)) - .02f;
        // Using less of x turns the eyes more to the front, and the fixed y tilts them up a
        // little.
        var outwards = Unit(new Vector3(at.X * .7f, .42f, at.Z));
        var along = Unit(Vector3.Cross(Vector3.UnitY, outwards));
        var up = Vector3.Cross(outwards, along);
        // Both ends of the range get a point. Full discs therefore stop at 9/10 of a turn, which
        // gives ten different points instead of repeating the first.
        Vector3[] Disc(float radius, float from, float to, int steps, float lift) =>
            [.. Enumerable.Range(0, steps + 1).Select(i => Lerp(from, to, i / (float)steps))
                .Select(a => at + outwards * lift + (along * MathF.Cos(a) + up * MathF.Sin(a) * .82f) * radius)];
        int part = mesh.VertexCount;
        Trim.Slab(mesh, Disc(.47f, 0, MathF.Tau * 9 / 10, 9, 0), outwards, .14f, QuarryColors.GreenDark, QuarryColors.Fresh);
        mesh.Glow = 1;
        // This slab is thicker than the copper one around it and the lid is thicker still, so each
        // shows in front of the one before.
        Trim.Slab(mesh, Disc(.34f, 0, MathF.Tau * 9 / 10, 9, 0), outwards, .16f, Hex(0xFFA04A));
        mesh.Glow = 0;
        // the eyelids, which are lower on the outer side
        Trim.Slab(mesh, Disc(.44f, -.12f * side + .12f, MathF.PI - .12f * side - .12f, 6, .02f), outwards, .22f, QuarryColors.Green, QuarryColors.GreenDark);
        mesh.Smooth(part, 20);
    }

    /// <summary>Adds a slightly tilted copper lid on three legs above the chimney.</summary>
    static void Hat(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // Tilts the lid around its own origin first and then moves it to the top of the leaning
        // chimney.
        mesh.Push(Matrix4x4.CreateRotationZ(-9 * Degree) * Matrix4x4.CreateTranslation(.22f, 7.5f, 0));
        for (int i = 0; i < 3; i++)
            mesh.Rod(Direction(i * 120 + 20, 0) * .72f - new Vector3(0, .3f, 0), Direction(i * 120 + 20, 0) * .9f + new Vector3(0, .75f, 0),
                .06f, 5, QuarryColors.FreshDark);
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 12);
        mesh.Loft([Round(.72f, .2f), Round(.62f, 1.35f), Round(.74f, 1.36f), Round(1.2f, .72f), Round(1.75f, .13f), Round(1.8f, .2f), Round(2.05f, .02f)],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Green, QuarryColors.Green * 1.05f, QuarryColors.GreenLight, Gold, Gold]);
        mesh.Pop();
        mesh.Smooth(part, 40);
        // Starts at the first vertex of the lid, so the rest of the kiln keeps its colours.
        QuarryColors.Weather(mesh, part);
    }
}
