/*
 * Models a round stone tower that leans and stands in water. Build pushes the tilt, adds wall,
 * openings, lantern posts and nest under it, and pops it before the roof and the lamp, whose
 * coordinates therefore stay upright. Wall, set stones, paint rings and arches ask Radius how far
 * out the wall is at a height, so a change to Profile carries them along. Parts note VertexCount
 * before they add geometry, so that smoothing or recolouring can start there; that step has to
 * come before the next part is added.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The beacon tower of the fen zone, which leans and has half sunk. Its fire is out, a heron nests in its top, and its roof lies in the water beside it. The
/// water surface is at y = 0.
/// </summary>
public static class DrownedBeacon
{
    /// <summary>
    /// In degrees. Build turns about the origin at water level, so at gallery height the axis is
    /// 15.2 * sin 10.5° = 2.8 towards +x, while the foot stays in place.
    /// </summary>
    const float Lean = 10.5f;
    const float Gallery = 15.2f;

    static readonly (float Y, float Radius)[] Profile =
        [(-4, 3.5f), (0, 3.15f), (2.6f, 2.7f), (8, 2.2f), (Gallery - 1.5f, 1.95f), (Gallery - .6f, 2.8f), (Gallery + .25f, 2.95f)];

    public static void Build(MeshBuilder mesh)
    {
        mesh.Push(Matrix4x4.CreateRotationX(-3 * Degree) * Matrix4x4.CreateRotationZ(-Lean * Degree));
        Tower(mesh);
        Openings(mesh);
        Lantern(mesh);
        Nest(mesh, new(0, Gallery + 2.1f, 0));
        mesh.Pop();
        FallenRoof(mesh);
        // A faint light in the water beside the tower.
        mesh.Lamps.Add((new(1.2f, .1f, -5.6f), 6));
    }

    /// <summary>
    /// Finds the first section whose upper end reaches y and interpolates there: y = 5.3 lies
    /// halfway between 2.6 and 8, which gives 2.45. Above the last entry the radius stays at 2.95.
    /// The heights in Profile must rise strictly, because their gaps are divided by.
    /// </summary>
    static float Radius(float y)
    {
        for (int i = 0; i + 1 < Profile.Length; i++)
        {
            if (y <= Profile[i + 1].Y)
                return Lerp(Profile[i].Radius, Profile[i + 1].Radius, (y - Profile[i].Y) / (Profile[i + 1].Y - Profile[i].Y));
        }
        return Profile[^1].Radius;
    }

    /// <summary>Returns the colour of the stone by height: dark and mossy near the water, lighter above.</summary>
    static Vector3 Tone(float y)
    {
        var wet = Hex(0x3E5650);
        var moss = Hex(0x6F8F5A);
        var dry = Mix(StoneDark, Stone, SmoothStep(2, 9, y)) * Lerp(.95f, 1.12f, Clamp01(y / Gallery));
        // At .5 the mix still equals wet, so the colour has no step there. Dry stone sets in at
        // 1.2 and has fully taken over at 4.2.
        return y < .5f ? wet : Mix(Mix(wet, moss, SmoothStep(.5f, 1.3f, y)), dry, SmoothStep(1.2f, 4.2f, y));
    }

    static void Tower(MeshBuilder mesh)
    {
        int points = mesh.ByDetail(16, 12, 9);
        // Holds every Profile height, so the wall keeps all its kinks; .5, 1.2 and 4.5 lie on
        // straight stretches and only give Tone more places to change colour.
        float[] rows = [-4, 0, .5f, 1.2f, 2.6f, 4.5f, 8, Gallery - 1.5f, Gallery - .6f, Gallery + .25f];
        mesh.Loft([.. rows.Select(y => Ring(new(0, y, 0), Radius(y), Radius(y), points))], [.. rows.Select(Tone)]);
        mesh.Smooth(0, 40);
        int stones = mesh.VertexCount;
        // The fixed seed repeats the same layout in each build. An extra draw inside the loop
        // would shift all the stones after it.
        var seededRandom = new SeededRandom(16);
        for (int i = 0; i < (mesh.Detail == 0 ? 84 : 0); i++)
        {
            float y = seededRandom.Range(.2f, Gallery - 2);
            var d = Direction(seededRandom.Range(0, 360), 0);
            Trim.SetStone(
                mesh, d * Radius(y) * .985f + new Vector3(0, y, 0), d, seededRandom.Range(.24f, .46f), seededRandom.Range(.13f, .21f), .07f,
                Mix(Tone(y), Mix(Stone, Plaster, seededRandom.Next() * .6f), .55f) * seededRandom.Range(.88f, 1.1f));
        }
        mesh.Smooth(stones, 25);
        for (int i = 0; i < 12; i++)
        {
            // Gaps where the painted band has come off.
            if (i is 4 or 5 or 9)
                continue;
            var (a, b) = (Direction(i * 30, 0) * 3, Direction(i * 30 + 30, 0) * 3);
            var up = new Vector3(0, Gallery - .2f, 0);
            Trim.Diamonds(mesh, b + up, a + up, Unit(a + b), .6f, Coral, Ivory, 2);
        }
        foreach (float y in new[] { 6.1f, 12 })
        {
            for (int i = 0; i < 14; i++)
            {
                // A weathered ring of paint.
                var (a, b) = (Direction(i * 360 / 14f, 0), Direction((i + 1) * 360 / 14f, 0));
                int ring = mesh.VertexCount;
                // Follows the taper with a small gap: at 6.1 the wall radius 2.376 becomes 2.434.
                Vector3 At(Vector3 d, float up) => d * (Radius(y + up) * 1.012f + .03f) + new Vector3(0, y + up, 0);
                var color = Mix(Coral, Stone, .12f + .3f * Noise.Cell(i, (int)y)) * .96f;
                mesh.Quad(At(a, -.62f), At(b, -.62f), At(b, .62f), At(a, .62f), color * .88f, color * .88f, color * 1.08f, color * 1.08f);
                // Vertices are stored with the transform applied, so the outward direction has to
                // be turned by it too.
                mesh.FaceTowards(ring, Vector3.TransformNormal(a + b, mesh.Transform));
                mesh.Smooth(ring, 40);
                if (i % 5 != 3)
                    Trim.Diamonds(mesh, At(b, 0) + (a + b) * .02f, At(a, 0) + (a + b) * .02f, Unit(a + b), .72f, Ivory, Ivory, 1);
            }
        }
        int battlements = mesh.VertexCount;
        for (int i = 0; i < 12; i++)
        {
            if (i is 3 or 4 or 5 or 8)
                continue;
            var d = Direction(i * 30 + 15, 0);
            mesh.Push(Matrix4x4.CreateRotationY((i * 30 + 15) * Degree));
            mesh.Box(new(0, Gallery + .5f, 2.62f), new(.52f, .34f, .24f), .94f, .9f, Stone, Mix(Stone, Plaster, .6f));
            mesh.Pop();
        }
        mesh.Smooth(battlements, 30);
    }

    /// <summary>Adds the door, half under water, and the windows of the staircase.</summary>
    static void Openings(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        mesh.CastsNoShade = true;
        void Arch(float yaw, float y, float half, float high, Vector3 color, Vector3 rim)
        {
            var d = Direction(yaw, 0);
            var along = Vector3.Cross(Vector3.UnitY, d);
            Vector3[] Shape(float more)
            {
                var points = new List<Vector3> { new(-half - more, 0, 0), new(half + more, 0, 0) };
                for (int i = 0; i <= 5; i++)
                    points.Add(new(MathF.Cos(i * MathF.PI / 5) * (half + more), high - half + MathF.Sin(i * MathF.PI / 5) * (half + more), 0));
                // Each point takes the wall radius at its own height, so the shape follows the
                // taper. The .93 puts its back inside the curved wall even at the door's rim: at y
                // = 0 that is 2.93, against 2.97 for the wall 1.05 from the middle.
                return [.. points.Select(p => along * p.X + new Vector3(0, y + p.Y, 0) + d * (Radius(y + p.Y) * .93f))];
            }
            Trim.Slab(mesh, Shape(.2f), d, .22f, rim);
            // The outline of the rim has no hole, so the filling must be thicker, .25 against .22,
            // to show in front of it.
            Trim.Slab(mesh, Shape(0), d, .25f, color, rim * .6f);
        }
        var dark = Hex(0x2C3350);
        Arch(186, -1.1f, .85f, 2.75f, Hex(0x3B2E48), Mix(Stone, Plaster, .45f));
        Arch(168, 4.3f, .36f, 1.35f, dark, Mix(Stone, Plaster, .5f));
        Arch(214, 7.8f, .34f, 1.3f, dark, Mix(Stone, Plaster, .5f));
        Arch(172, 10.8f, .32f, 1.25f, dark, Mix(Stone, Plaster, .5f));
        Arch(20, 6, .36f, 1.35f, dark, Mix(Stone, Plaster, .5f));
        Arch(90, 9, .36f, 1.35f, dark, Mix(Stone, Plaster, .5f));
        mesh.CastsNoShade = false;
        mesh.Smooth(part, 25);
    }

    /// <summary>Adds the remains of the lantern room: broken posts that carry the nest.</summary>
    static void Lantern(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 6; i++)
        {
            var foot = Direction(i * 60 + 10, 0) * 2.05f;
            // The nest's underside is about 1.57 above the gallery where the posts end, so those
            // of 1.9 reach into it. Post 2 stops short at 1, and post 4 goes through and stands
            // 1.9 above the nest's rim at 2.7.
            float high = i == 2 ? 1 : i == 4 ? 4.6f : 1.9f;
            mesh.Beam(foot + new Vector3(0, Gallery + .2f, 0), foot * (i == 4 ? 1.12f : .94f) + new Vector3(0, Gallery + high, 0), .15f, .15f, foot,
                Wood * .8f, WoodLight);
        }
        mesh.Loft([Ring(new(0, Gallery + .2f, 0), .5f, .5f, 8), Ring(new(0, Gallery + .9f, 0), .4f, .4f, 8), Ring(new(0, Gallery + 1.5f, 0), 1.25f, 1.25f, 8)],
            [StoneDark, Stone, Hex(0xB5764A)]);
        mesh.Smooth(part, 30);
    }

    /// <summary>Adds the heron's nest, with twigs that stick out on all sides.</summary>
    static void Nest(MeshBuilder mesh, Vector3 at)
    {
        int part = mesh.VertexCount;
        int points = mesh.ByDetail(14, 10, 8);
        Vector3[] Round(float y, float r) => Ring(at + new Vector3(0, y, 0), r, r, points);
        mesh.Loft([Round(-.75f, 1.3f), Round(-.3f, 2.6f), Round(.45f, 3.05f), Round(.6f, 2.7f), Round(.2f, 1.7f)],
            [WoodDark, Hex(0x6E4E38), Hex(0x9A7248), Hex(0xB98E58), Hex(0x8A6444)]);
        mesh.Smooth(part, 40);
        int twigs = mesh.VertexCount;
        var seededRandom = new SeededRandom(31);
        for (int i = 0; i < mesh.ByDetail(46, 26, 14); i++)
        {
            float a = i * 360f / mesh.ByDetail(46, 26, 14) + seededRandom.Range(-6, 6);
            var d = Direction(a, 0);
            var along = Vector3.Cross(Vector3.UnitY, d);
            // Starts within the nest and ends up to 4 from its middle. The shift along the rim,
            // from -.9 to as much as 1.3, lays the twigs aslant instead of straight out.
            var from = at + d * seededRandom.Range(2.3f, 2.9f) + along * -.9f + new Vector3(0, seededRandom.Range(-.35f, .3f), 0);
            var to = at + d * seededRandom.Range(3, 4) + along * seededRandom.Range(.5f, 1.3f) + new Vector3(0, seededRandom.Range(-.3f, 1), 0);
            mesh.Tube([from, to], [mesh.ByDetail(.06f, .07f, .09f), .02f], 4, [WoodDark, Mix(Wood, Hex(0xCDB070), seededRandom.Next())], false, false);
        }
        mesh.Smooth(twigs, 60);
    }

    static void FallenRoof(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // The translation comes last, so the turns leave the middle of the base at this spot. The
        // tip, 4.2 up the axis, ends near (4.8, 2.6, -.5), tilted back towards the tower and above
        // the water.
        mesh.Push(Matrix4x4.CreateRotationX(24 * Degree) * Matrix4x4.CreateRotationZ(28 * Degree) * Matrix4x4.CreateTranslation(6.6f, -.75f, -2.2f));
        Vector3[] Round(float y, float r) => Ring(new(0, y, 0), r, r, mesh.ByDetail(12, 10, 8));
        mesh.Loft([Round(0, 2.9f), Round(.2f, 3.05f), Round(1.6f, 1.55f), Round(3.5f, .16f), Round(4.2f, .02f)],
            [WoodDark, Teal * .6f, Teal * .9f, Teal * 1.1f, Gold]);
        mesh.Pop();
        mesh.Smooth(part, 26);
        // Needs the smoothed normals, in world directions: the green sets in at an upward normal
        // of .55 and reaches 70% at .9.
        mesh.Each(part, (ref Vertex v) => v.Color = Mix(v.Color, Hex(0x84A44C), SmoothStep(.55f, .9f, v.Normal.Y) * .7f));
    }
}
