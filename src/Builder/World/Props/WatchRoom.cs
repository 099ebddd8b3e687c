/*
 * Builds the top room of a beacon by adding its parts to a shared MeshBuilder, mostly from points
 * given as yaw, distance from the centre and height. Build is the way in: it makes a private
 * instance and runs the part methods in a fixed order. Floor and Hat draw from one generator with
 * a constant seed, so an extra draw in Floor also changes the board tones in Hat. The part methods
 * note mesh.VertexCount before they add geometry and hand it to Smooth, FaceTowards or Each, so
 * that those calls start at the new vertices.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The room at the top of a beacon: a lamp on a stone base, a floor of stone slabs, a railing, and a wooden roof on six posts. The camera looks in from +z,
/// where the railing has an opening. The floor is at y = 0.
/// </summary>
public sealed class WatchRoom
{
    const float Rail = 2.45f, Eaves = 3.05f;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom = new(4);

    WatchRoom(MeshBuilder mesh) => this.mesh = mesh;

    /// <summary>
    /// With lit set, the room gets the flame, two light sources and a warm, glowing mirror dish.
    /// The remaining geometry is the same either way.
    /// </summary>
    public static void Build(MeshBuilder mesh, bool lit)
    {
        var room = new WatchRoom(mesh);
        room.Floor();
        room.Balustrade();
        for (int i = 0; i < 6; i++)
            room.Post(i * 60);
        room.Hat();
        room.Lamp(lit);
        room.Belongings();
        if (lit)
            mesh.Lamps.AddRange([(new(0, 1.4f, 0), 2.1f), (new(0, .5f, 1.5f), .5f)]); // the second light is the reflection from the floor
    }

    /// <summary>
    /// Yaw is in degrees, with 0 towards +z, the side of the opening.
    /// </summary>
    static Vector3 At(float yaw, float radius, float y) => Direction(yaw, 0) * radius + new Vector3(0, y, 0);

    /// <summary>Adds rings of stone slabs around the lamp, each slab in a tone of its own, with a border of diamonds.</summary>
    void Floor()
    {
        int part = mesh.VertexCount;
        mesh.Loft([Ring(new(0, -.5f, 0), 2.5f, 2.5f, 36), Ring(new(0, -.035f, 0), 2.72f, 2.72f, 36)], [StoneDark * .6f, StoneDark * .45f]);
        (float From, float To, int Count)[] rings = [(.05f, .62f, 7), (.65f, 1.22f, 11), (1.25f, 1.85f, 16), (2.13f, 2.7f, 22)];
        foreach (var (from, to, count) in rings)
        {
            // The gap is an angle that shrinks with the outer radius, so the joints are equally
            // wide at the outer edge of the rings: 1.1 degrees at radius 1 is about .019 on either
            // side of a joint. The random turn keeps the joints of neighbouring rings from lining
            // up.
            float step = 360f / count, gap = 1.1f / to, turn = seededRandom.Range(0, step);
            for (int i = 0; i < count; i++)
            {
                float a = turn + i * step + gap, b = turn + (i + 1) * step - gap;
                // The fifth corner, halfway along the outer edge and 1% further out, rounds that
                // edge. Slabs start at -.035 and are about .035 thick, which puts their tops
                // within .006 of y = 0.
                Trim.Slab(mesh, [At(a, from, -.035f), At(b, from, -.035f), At(b, to, -.035f), At((a + b) / 2, to * 1.01f, -.035f), At(a, to, -.035f)],
                    Vector3.UnitY, .035f + seededRandom.Range(-.006f, .006f),
                    Mix(Stone, Plaster, seededRandom.Next() * .55f) * seededRandom.Range(.84f, 1.04f));
            }
        }
        // The border fills the space that the rings leave between 1.85 and 2.13. Its 30 pieces are
        // an even number, so the two colours still alternate where the circle closes.
        for (int i = 0; i < 30; i++)
        {
            var (a, b) = (At(i * 12, 1.99f, 0), At(i * 12 + 12, 1.99f, 0));
            Trim.Diamonds(mesh, a with { Y = -.02f }, b with { Y = -.02f }, Vector3.UnitY, .2f, i % 2 == 0 ? Coral : Teal, Ivory, 1);
        }
        mesh.Smooth(part, 25);
    }

    void Balustrade()
    {
        int part = mesh.VertexCount;
        for (int side = 0; side < 6; side++)
        {
            // the opening at the top of the stairs
            if (side == 5)
                continue;
            // A side spans 60 degrees from one post to the next. Side 5 would run from 330 to 390,
            // which is centred on yaw 0.
            float left = 30 + side * 60;
            Vector3[] Bow(float y) => [.. Enumerable.Range(0, 7).Select(i => At(left + i * 10, Rail, y))];
            foreach (var (y, radius, color) in new[] { (.92f, .065f, WoodLight), (.2f, .045f, Wood) })
                mesh.Tube(Bow(y), [.. Enumerable.Repeat(radius, 7)], 8, [.. Enumerable.Repeat(color, 7)], up: Vector3.UnitY);
            // The odd steps place six balusters at 5, 15 and so on up to 55 degrees, clear of the
            // posts. Their ends at .2 and .88 lie inside the two rails, which hide them; move the
            // rails and these heights together.
            for (int i = 1; i < 12; i += 2)
            {
                Vector3[] Round(float y, float radius) => Ring(At(left + i * 5, Rail, y), radius, radius, 8);
                mesh.Loft([Round(.2f, .025f), Round(.34f, .055f), Round(.46f, .03f), Round(.56f, .028f), Round(.7f, .05f), Round(.88f, .025f)],
                    [Wood, Coral, Ivory, Ivory, Coral, Wood], false, false);
            }
        }
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a post on a stone base, with two curved braces that support the roof.</summary>
    void Post(float yaw)
    {
        // Shifts the posts to 30, 90 and so on up to 330 degrees, where the sides of the railing
        // meet, and leaves yaw 0 free.
        yaw += 30;
        int part = mesh.VertexCount;
        Vector3 outwards = Direction(yaw, 0);
        mesh.Beam(At(yaw, Rail, -.02f), At(yaw, Rail, .3f), .17f, .17f, outwards, StoneDark, Stone);
        mesh.Beam(At(yaw, Rail, .3f), At(yaw, Rail, Eaves), .095f, .095f, outwards, Wood * .95f, WoodLight * .95f);
        mesh.Beam(At(yaw, Rail, 1.0f), At(yaw, Rail, 1.07f), .13f, .13f, outwards, Gold, Gold);
        foreach (int side in MeshBuilder.Signs)
        {
            // The brace leaves the post upwards and then bends sideways, because the angle grows
            // with the square of t while the height follows a sine. At t = .4 it is only 2.7
            // degrees aside but already at 2.68; at t = 1 it is 17 degrees aside and meets the
            // eaves at 3.05.
            Vector3[] brace = [.. Enumerable.Range(0, 6).Select(i => i / 5f)
                .Select(t => At(yaw + side * 17 * t * t, Rail - .04f * t, Lerp(2.15f, Eaves, MathF.Sin(t * MathF.PI / 2))))];
            mesh.Tube(brace, [.. brace.Select(_ => .055f)], 6, [.. brace.Select(_ => Wood)]);
        }
        mesh.Smooth(part, 40);
    }

    void Hat()
    {
        int part = mesh.VertexCount;
        // The 37th point repeats the first at 360 degrees and closes the circle.
        Vector3[] beam = [.. Enumerable.Range(0, 37).Select(i => At(i * 10, Rail, Eaves + .08f))];
        mesh.Tube(beam, [.. beam.Select(_ => .12f)], 6, [.. beam.Select(_ => Wood)], false, false, Vector3.UnitY);
        for (int i = 0; i < 36; i++)
            Trim.Diamonds(mesh, At(i * 10 + 10, Rail - .125f, Eaves + .08f), At(i * 10, Rail - .125f, Eaves + .08f), -Direction(i * 10 + 5, 0), .15f,
                i % 2 == 0 ? Coral : Teal, Ivory, 2);
        // Returns a point of the roof, which gets steeper towards its tip. Its boards are visible from below.
        static Vector3 Roof(float yaw, float t) => At(yaw, Lerp(3.1f, .12f, t), Eaves - .12f + 2.5f * MathF.Pow(t, 1.35f));
        for (int i = 0; i < 12; i++)
        {
            // The rafters follow the same curve as the boards, .05 lower, and thin from .085 to
            // .045 as they converge. The curve itself runs from radius 3.1 at height 2.93 to
            // radius .12 at 5.43; halfway it has climbed only to about 3.91.
            Vector3[] rafter = [.. Enumerable.Range(0, 6).Select(k => Roof(i * 30, k / 5f) - new Vector3(0, .05f, 0))];
            mesh.Tube(rafter, [.. rafter.Select((_, k) => .085f - .008f * k)], 6, [.. rafter.Select(_ => Wood * .9f)]);
        }
        int boards = mesh.VertexCount;
        for (int i = 0; i < 36; i++)
        {
            // One tone for all five quads of a strip makes it read as a single board from eaves to
            // tip.
            var tone = Wood * seededRandom.Range(.56f, .72f);
            for (int k = 0; k < 5; k++)
                mesh.Quad(Roof(i * 10, k / 5f), Roof(i * 10 + 10, k / 5f), Roof(i * 10 + 10, (k + 1) / 5f), Roof(i * 10, (k + 1) / 5f), tone);
        }
        // Starts at the boards, so that the beam and the rafters, which are seen from several
        // sides, keep their own facing.
        mesh.FaceTowards(boards, -Vector3.UnitY);
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds the lamp: a copper bowl with a wick, and a mirror that directs the light towards the sea.</summary>
    void Lamp(bool lit)
    {
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 16);
        int part = mesh.VertexCount;
        mesh.Loft([Round(0, .40f), Round(.1f, .38f), Round(.16f, .25f), Round(.6f, .18f), Round(.7f, .28f), Round(.76f, .28f)],
            [StoneDark, Stone, Stone, Stone * 1.05f, Stone * 1.1f, Stone * 1.1f]);
        // The profile climbs the outside of the bowl, crosses the rim at .99 and goes back down to
        // .94, which gives the bowl an inner side around the wick.
        mesh.Loft([Round(.76f, .14f), Round(.82f, .26f), Round(.92f, .36f), Round(.99f, .38f), Round(.99f, .32f), Round(.94f, .25f)],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh, Gold, Gold, Hex(0x3A2420)]);
        mesh.Loft([Ring(new(0, .93f, 0), .06f, .06f, 8), Ring(new(0, 1.06f, 0), .045f, .045f, 8), Ring(new(0, 1.11f, 0), .015f, .015f, 8)],
            [Ivory * .8f, Ivory * .7f, WoodDark * .5f]);
        mesh.Smooth(part, 40);
        Mirror(lit);
        if (!lit) return;
        int flame = mesh.VertexCount;
        Camp.Flames(mesh, new(0, 1.07f, 0), .42f, .085f);
        // Calms the flame to 16% of its sway. This has to come right after Flames, while the
        // vertices from this index on are only the flame's.
        mesh.Each(flame, (ref Vertex v) => v.Sway *= .16f);
    }

    /// <summary>Adds the concave mirror behind the flame.</summary>
    void Mirror(bool lit)
    {
        // Tilts the mirror first and then moves it behind the flame, so it turns about its own
        // centre and looks 4 degrees upwards. The points up to Pop are relative to that centre.
        mesh.Push(Matrix4x4.CreateRotationX(-4 * Degree) * Matrix4x4.CreateTranslation(0, 1.42f, -.46f));
        // Ring lies flat, so its Z is used as Y to stand the circle upright, facing along z.
        Vector3[] Round(float z, float radius) => [.. Ring(Vector3.Zero, radius, radius, 24).Select(p => new Vector3(p.X, p.Z, z))];
        int part = mesh.VertexCount;
        Vector3 silver = lit ? Hex(0xFFE9B4) : Hex(0x9FB4C4);
        // The end stays open because a cap across the rim would cover the dish.
        mesh.Loft([Round(-.16f, .1f), Round(-.1f, .34f), Round(.02f, .53f), Round(.07f, .55f), Round(.07f, .49f)],
            [QuarryColors.FreshDark, QuarryColors.FreshDark, QuarryColors.Fresh, Gold, Gold], capEnd: false);
        // Turns the shell away from the mirror's centre, which is taken through mesh.Transform to
        // match the placed vertices. It must run before the dish is added, as the dish has to face
        // the other way.
        mesh.FaceTowards(part, p => p - Vector3.Transform(Vector3.Zero, mesh.Transform));
        int dish = mesh.VertexCount;
        // Glow stays in force for the geometry that follows, so it is set back to 0 before the
        // fork is built.
        mesh.Glow = lit ? .2f : 0;
        mesh.Loft([Round(.065f, .49f), Round(-.01f, .36f), Round(-.06f, .2f), Round(-.075f, .04f)], [silver * .78f, silver * .92f, silver, silver], false);
        mesh.FaceTowards(dish, Vector3.TransformNormal(Vector3.UnitZ, mesh.Transform));
        mesh.Glow = 0;
        mesh.Smooth(part, 40);
        mesh.Pop();
        int fork = mesh.VertexCount;
        // The arms are built after Pop, in room coordinates. They end at height 1.42 and z -.46,
        // the mirror's centre, and at .57 to the side, just outside its rim of .55. Move them
        // along with the mirror.
        foreach (int side in MeshBuilder.Signs)
            mesh.Tube([new(side * .1f, .7f, -.24f), new(side * .42f, .86f, -.44f), new(side * .58f, 1.2f, -.46f), new(side * .57f, 1.42f, -.46f)],
                [.035f, .035f, .03f, .03f], 6,
                [QuarryColors.Fresh, QuarryColors.Fresh, QuarryColors.Fresh, Gold]);
        mesh.Smooth(fork, 60);
    }

    /// <summary>Adds the belongings of the beacon's keeper: a stool, an oil can, a broom and a hook.</summary>
    void Belongings()
    {
        int part = mesh.VertexCount;
        Vector3 stool = At(232, 1.75f, 0);
        mesh.Loft([Ring(stool + new Vector3(0, .46f, 0), .23f, .23f, 14), Ring(stool + new Vector3(0, .52f, 0), .25f, .25f, 14)], [Wood, WoodLight]);
        // The legs spread from .14 under the seat to .22 on the floor, and their tops at .48 end
        // inside the seat.
        for (int i = 0; i < 3; i++)
            mesh.Rod(stool + Direction(i * 120 + 20, 0) * .22f, stool + Direction(i * 120 + 20, 0) * .14f + new Vector3(0, .48f, 0), .03f, 6, Wood);
        Vector3[] Can(float y, float radius) => Ring(At(205, 1.15f, y), radius, radius, 12);
        mesh.Loft([Can(0, .13f), Can(.2f, .14f), Can(.32f, .05f), Can(.37f, .06f)], [QuarryColors.GreenDark, QuarryColors.Green, QuarryColors.Fresh, Gold]);
        // The spout starts at the side of the can and rises to .42, above the can's top at .37.
        mesh.Tube([At(205, 1.0f, .2f), At(200, .85f, .34f), At(199, .8f, .42f)], [.035f, .022f, .016f], 6, [QuarryColors.Green, QuarryColors.Fresh, Gold]);
        mesh.Smooth(part, 40);
    }
}
