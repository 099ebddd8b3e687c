/*
 * Builds a tall boss as one mesh, part by part, from fixed coordinates with the floor at y = 0.
 * Build creates an instance because the mesh and the bone lookup live in the base class, runs the
 * part methods once, with Arm run per side, and returns the mesh. The methods share the mesh's
 * Bind, Glow and Crisp settings, which stay in force until changed. Hence a method sets Bind
 * before it adds shapes, and puts Glow and Crisp back once a shape that uses them is done.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Cellarer", a tall, thin collector of darkness: his belly is a jar, his hat a cork, and he carries a large ring of keys.</summary>
public sealed class Cellarer(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Cloth = Hex(0x34386E);
    static readonly Vector3 Dark = Hex(0x1E1E48);
    static readonly Vector3 Light = Hex(0x6A74B8);
    static readonly Vector3 Brass = Hex(0xE9B44A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var cellarer = new Cellarer(creature);
        cellarer.Coat();
        cellarer.Jar();
        cellarer.Head();
        foreach (int side in MeshBuilder.Signs)
            cellarer.Arm(side);
        cellarer.Keys();
        cellarer.Lamp();
        cellarer.Rack();
        return cellarer.mesh;
    }

    /// <summary>Adds the coat, which reaches to the floor and has a torn hem.</summary>
    void Coat()
    {
        (float Y, float X, float Z, Vector3 Color)[] rows =
            [(0, 1.25f, 1.05f, Dark), (.5f, 1.12f, .94f, Dark), (1.5f, .84f, .72f, Cloth), (2.5f, .66f, .58f, Cloth), (3.3f, .78f, .56f, Cloth * 1.12f),
                (3.9f, .92f, .52f, Light * .8f), (4.2f, .62f, .42f, Cloth), (4.35f, .3f, .28f, Dark)];
        int part = mesh.VertexCount;
        // The bone is chosen by the height of the row: 0 and .5 follow "hem", 1.5 and 2.5 follow
        // "body", and 3.3 upwards follows "chest". The coat therefore bends between these rows
        // instead of moving as one stiff piece.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, -.1f), r.X, r.Z, 14))], [.. rows.Select(r => r.Color)], false, true,
            i => mesh.Bind = To(rows[i].Y < 1.2f ? "hem" : rows[i].Y < 2.6f ? "body" : "chest"));
        mesh.Smooth(part, 40);
        mesh.Bind = To("hem");
        for (int i = 0; i < 14; i++)
        {
            var d = Direction(i * 360f / 14, 0);
            // The tatters start on the coat's row at height .5, whose radii 1.12 and .94 and
            // offset -.1 are repeated here, and end just above the floor. The remainders by 2 and
            // 3 vary the reach in x and z, so a pattern of lengths repeats only after six tatters.
            HairLock.Add(mesh, [new Vector3(d.X * 1.12f, .52f, -.1f + d.Z * .94f), new Vector3(d.X * 1.34f, .2f, -.1f + d.Z * 1.14f),
                new Vector3(d.X * (1.62f + .25f * (i % 2)), .03f, -.1f + d.Z * (1.42f + .25f * (i % 3)))], .26f, .08f, Dark, i % 3 == 0 ? Light : Cloth, d * 3);
        }
        // collar
        mesh.Bind = To("chest");
        foreach (int side in MeshBuilder.Signs)
            HairLock.Add(mesh, [new(side * .16f, 3.72f, .44f), new(side * .62f, 4.2f, .34f), new(side * .82f, 4.92f, .0f)], .36f, .08f, Light,
                Light * 1.2f, new(0, 0, 3));
    }

    /// <summary>Adds the glowing jar of stars that is his belly.</summary>
    void Jar()
    {
        mesh.Bind = To("jar");
        (float Y, float R)[] rows = [(1.62f, .40f), (1.72f, .60f), (2.1f, .74f), (2.6f, .74f), (2.95f, .56f), (3.06f, .44f)];
        int part = mesh.VertexCount;
        mesh.Glow = .9f;
        // The centre at z = .52 lies near the front of the coat, so the back half of the jar sinks
        // into it. The colour darkens upwards: SmoothStep gives 0 at the lowest row, about .26 at
        // height 2.1 and 1 from 2.9 on.
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, .52f), r.R, r.R, 12))],
            [.. rows.Select(r => Mix(Hex(0x3A5CE0), Hex(0x10165A), SmoothStep(1.7f, 2.9f, r.Y)))]);
        mesh.Smooth(part, 60);
        int stars = mesh.VertexCount;
        for (int i = 0; i < 12; i++)
        {
            // Spreads the stars over the front without random numbers. For i = 3 the angle is 141
            // - 100 = 41 degrees and the height 1.9 + 3 * .09 = 2.17. The angles stay between -100
            // and 88 degrees, where 0 faces forwards. The radius .76 used below is just over the
            // jar's widest, .74, so the stars sit on the glass.
            float a = (i * 47 % 200 - 100) * Degree, y = 1.9f + i * 31 % 10 * .09f;
            mesh.Gem(new(MathF.Sin(a) * .76f, y, .52f + MathF.Cos(a) * .76f), new(i % 4 == 0 ? .075f : .04f), Hex(0xD8ECFF), Hex(0xFFFFFF), Hex(0xFFF4C0));
        }
        // Without this the cork, the straps and the parts built later would glow too.
        mesh.Glow = 0;
        mesh.Smooth(stars, 10);
        mesh.Bind = To("cork");
        int cork = mesh.VertexCount;
        mesh.Loft([Ring(new(0, 3.0f, .52f), .38f, .38f, 10), Ring(new(0, 3.26f, .52f), .44f, .44f, 10)], [WoodLight * .85f, WoodLight * 1.15f]);
        mesh.Smooth(cork, 40);
        mesh.Bind = To("chest");
        int straps = mesh.VertexCount;
        foreach (float y in new[] { 1.98f, 2.74f })
        {
            // Nine points run from -115 to 115 degrees, with the fifth at the very front, so the
            // strap is open at the back. Its radius of .78 clears the jar's .74. The straps follow
            // "chest" and stay in place when the jar's own bone moves.
            Vector3[] path = [.. Enumerable.Range(0, 9).Select(i => (i / 8f * 230 - 115) * Degree)
                .Select(a => new Vector3(MathF.Sin(a) * .78f, y, .52f + MathF.Cos(a) * .78f))];
            mesh.Tube(path, [.. path.Select(_ => .055f)], 5, [.. path.Select(_ => Brass)], up: Vector3.UnitY);
        }
        mesh.Smooth(straps, 50);
    }

    void Head()
    {
        // The dark ball fills the space behind the mask, which sits further forward and is carved
        // after the ball has been smoothed.
        mesh.Bind = To("head");
        int part = mesh.VertexCount;
        mesh.Blob(1, d => new Vector3(0, 4.9f, .12f) + d * new Vector3(.46f, .58f, .44f), _ => Dark);
        mesh.Smooth(part, 180);
        new Mask
        {
            Center = new(0, 4.84f, .36f), Size = new(.48f, .80f, .34f), Marks = Navy, Fire = Hex(0x9CC4FF), Chin = .42f, Brow = .98f, EyeHeight = .14f,
            EyeSize = 1.2f, Tilt = 4, Angry = false,
        }.Carve(mesh);
        int hat = mesh.VertexCount;
        mesh.Loft([Ring(new(0, 5.34f, .08f), .50f, .50f, 11), Ring(new(0, 5.46f, .07f), .52f, .52f, 11), Ring(new(.05f, 6.1f, -.02f), .64f, .64f, 11),
            Ring(new(.06f, 6.18f, -.03f), .58f, .58f, 11)], [WoodLight * .7f, WoodLight * .85f, WoodLight * 1.1f, WoodLight * 1.25f]);
        // The band is about .03 wider than the hat at the same heights, so it lies visibly around
        // it. It is smoothed together with the hat.
        mesh.Loft([Ring(new(0, 5.5f, .07f), .56f, .56f, 11), Ring(new(.01f, 5.66f, .05f), .585f, .585f, 11)], [Coral, Coral], false, false);
        mesh.Smooth(hat, 35);
    }

    void Arm(int side)
    {
        string name = side > 0 ? "r_" : "l_";
        // Mirrors x, so that one set of coordinates serves both arms.
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        mesh.Bind = To(name + "arm");
        int part = mesh.VertexCount;
        mesh.Tube([P(.80f, 3.86f, 0), P(1.24f, 3.3f, .06f), P(1.46f, 2.72f, .1f)], [.30f, .24f, .2f], 8, [Light * .9f, Cloth, Cloth]);
        mesh.Smooth(part, 50);
        mesh.Bind = To(name + "fore");
        part = mesh.VertexCount;
        // The sleeve starts at height 2.78, a little above the upper arm's end at 2.72. The
        // overlap keeps the elbow closed when the two bones turn against each other.
        mesh.Tube([P(1.46f, 2.78f, .1f), P(1.58f, 2.1f, .38f), P(1.64f, 1.66f, .6f)], [.19f, .26f, .38f], 8, [Cloth, Cloth * 1.1f, Light]);
        mesh.Smooth(part, 50);
        // The four fingers have no bones of their own and move stiffly with the forearm.
        for (int i = 0; i < 4; i++)
            HairLock.Add(mesh, [P(1.58f + i * .06f - .09f, 1.68f, .5f + i * .07f), P(1.60f + i * .09f - .13f, 1.3f, .66f + i * .06f),
                P(1.62f + i * .08f - .12f, .92f, .62f + i * .04f)], .09f, .08f, Mask.Pale * .8f, Mask.Pale, new(side, 0, 1));
    }

    /// <summary>Adds a ring of keys as large as a wheel.</summary>
    void Keys()
    {
        mesh.Bind = To("keys");
        Vector3 hand = new(1.62f, 1.2f, .66f);
        int part = mesh.VertexCount;
        // Thirteen points in twelve steps: the last falls on the first and closes the ring. The
        // centre hangs .42 below the hand and the radius is .5, so the top of the ring passes just
        // above the hand.
        Vector3[] ring = [.. Enumerable.Range(0, 13).Select(i => i * MathF.Tau / 12)
            .Select(a => hand + new Vector3(0, MathF.Cos(a) * .5f - .42f, MathF.Sin(a) * .5f))];
        mesh.Tube(ring, [.. ring.Select(_ => .055f)], 5, [.. ring.Select(_ => Brass)], false, false, Vector3.UnitX);
        mesh.Smooth(part, 60);
        for (int i = 0; i < 5; i++)
        {
            // The keys hang from the lower part of the ring, from -.96 to .96 radians around its
            // lowest point. Those further out lean outwards, and odd and even ones are moved to
            // opposite sides in x, which keeps neighbours apart.
            float a = (i - 2) * .48f;
            var from = hand + new Vector3((i % 2 - .5f) * .1f, -.42f - MathF.Cos(a) * .5f, MathF.Sin(a) * .5f);
            var d = Unit(new Vector3(0, -1, MathF.Sin(a) * .7f));
            // Gives the lengths .5, .98, .82, .66 and .5 in turn.
            float length = .5f + .16f * (i * 3 % 4);
            var color = i == 3 ? QuarryColors.Fresh : i % 2 == 0 ? Brass : Hex(0x98A2B4);
            int key = mesh.VertexCount;
            mesh.Rod(from, from + d * length, .045f, 5, color);
            mesh.Box(from + d * length * .9f + new Vector3(0, 0, .09f), new(.03f, .09f, .1f), 1, 1, color, color);
            mesh.Ball(from, new(.05f, .12f, .12f), 0, color);
            mesh.Smooth(key, 50);
        }
    }

    /// <summary>Adds the lamp that he carries, which spreads darkness.</summary>
    void Lamp()
    {
        mesh.Bind = To("lamp");
        var at = new Vector3(-1.62f, .42f, .74f);
        int part = mesh.VertexCount;
        mesh.Tube([at + new Vector3(-.26f, .5f, 0), at + new Vector3(-.2f, .78f, 0), at + new Vector3(.2f, .78f, 0), at + new Vector3(.26f, .5f, 0)],
            [.03f, .03f, .03f, .03f], 4, [Brass, Brass, Brass, Brass]);
        mesh.Crisp = true;
        // Two rings share the height .46 but have radii .22 and .38, which makes the flat
        // underside of the lamp's roof. The rings between base and roof are nearly black and Glow
        // stays 0, so the lamp looks dark inside.
        mesh.Loft([Ring(at + new Vector3(0, -.12f, 0), .30f, .30f, 8), Ring(at, .34f, .34f, 8), Ring(at + new Vector3(0, .02f, 0), .24f, .24f, 8),
            Ring(at + new Vector3(0, .26f, 0), .30f, .30f, 8), Ring(at + new Vector3(0, .46f, 0), .22f, .22f, 8),
            Ring(at + new Vector3(0, .46f, 0), .38f, .38f, 8), Ring(at + new Vector3(0, .66f, 0), .08f, .08f, 8)],
            [Brass, Brass, Dark * .6f, Dark * .4f, Brass, Brass, Brass]);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds the rack of jars on his back.</summary>
    void Rack()
    {
        mesh.Bind = To("chest");
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * .72f, 2.2f, -.72f), new(side * .86f, 4.9f, -.95f), .07f, .07f, Vector3.UnitZ, Wood, WoodLight);
        foreach (float y in new[] { 2.5f, 3.55f, 4.6f })
            mesh.Box(new(0, y, -.98f), new(.92f, .05f, .30f), 1, 1, Wood, WoodLight);
        mesh.Smooth(part, 25);
        for (int i = 0; i < 6; i++)
        {
            // Two rows of three jars: i = 4 gives x = 0 on the upper row. The heights 2.56 and
            // 3.61 are just above the tops of the two lower boards, so they must change along with
            // the boards. The top board stays empty.
            var at = new Vector3(-.56f + i % 3 * .56f, i < 3 ? 2.56f : 3.61f, -1.0f);
            int jar = mesh.VertexCount;
            // The even jars glow. With three in a row this makes a chequered pattern: the outer
            // two below and the middle one above.
            mesh.Glow = i % 2 == 0 ? .7f : 0;
            mesh.Loft([Ring(at, .18f, .18f, 7), Ring(at + new Vector3(0, .12f, 0), .24f, .24f, 7), Ring(at + new Vector3(0, .5f, 0), .24f, .24f, 7),
                Ring(at + new Vector3(0, .64f, 0), .14f, .14f, 7)], [Hex(0x3A5CE0), Hex(0x2A3AA0), Hex(0x1A2070), Hex(0x1A2070)]);
            // The stopper added next must not glow, though it is smoothed together with its jar.
            mesh.Glow = 0;
            mesh.Loft([Ring(at + new Vector3(0, .62f, 0), .15f, .15f, 6), Ring(at + new Vector3(0, .76f, 0), .17f, .17f, 6)], [WoodLight, WoodLight]);
            mesh.Smooth(jar, 50);
        }
    }
}
