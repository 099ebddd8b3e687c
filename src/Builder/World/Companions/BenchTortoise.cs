/*
 * Builds the whole tortoise as one mesh and ties its parts to bones through mesh.Bind, which holds
 * for what is added after it is set. Shell and Bench use the body bone that Build sets, while Neck
 * and Leg choose their own bones. The animal looks towards +Z, with the tail at negative z. In
 * Neck the order matters, because the markings and the eyes work on a head that is already in the
 * mesh.
 */
namespace Ardo.Builder.World;

/// <summary>A tortoise with a shingled roof as its shell, which carries a park bench for two and a lamp.</summary>
public static class BenchTortoise
{
    static readonly Vector3 Dark = Hex(0xA0703E), Light = Hex(0xE9C27C), Iron = Hex(0x34507E);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        // Shell and Bench do not set a bone, so they have to come before Bind moves on to the
        // tail.
        Shell(mesh);
        Bench(mesh);
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        HairLock.Add(mesh, [new(0, .40f, -.88f), new(0, .36f, -1.04f), new(0, .26f, -1.16f)], .08f, .05f, Light * .9f, Light, Vector3.UnitY);
        Neck(mesh, creature);
        foreach (var (leg, x, z) in new[] { ("fr", .50f, .52f), ("fl", -.50f, .52f), ("hr", .50f, -.52f), ("hl", -.50f, -.52f) })
            Leg(mesh, creature.Bone(leg), x, z);
        return mesh;
    }

    /// <summary>
    /// Turns an angle u around the shell, in degrees from +Z, and a height v into a point. v = 0 is
    /// 12 degrees from the top, at y = 1.01, and v = 1 is just below the widest part: u = 0, v = 1
    /// gives about (0, .35, .97).
    /// </summary>
    static Vector3 Dome(float u, float v)
    {
        float a = Lerp(12, 97, v) * Degree;
        return new(MathF.Sin(u * Degree) * MathF.Sin(a) * .80f, .42f + MathF.Cos(a) * .60f, MathF.Cos(u * Degree) * MathF.Sin(a) * .98f);
    }

    static void Shell(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        (float Y, float Wide, Vector3 Color)[] rings =
        [
            (.24f, .50f, Ivory * .8f), (.28f, .74f, Ivory * .85f), (.34f, .83f, Gold * .8f), (.40f, .85f, Gold), (.44f, .80f, Teal * .6f),
            (.66f, .72f, Teal * .6f), (.86f, .54f, Teal * .6f),
            (.98f, .30f, Teal * .6f), (1.00f, .10f, Teal * .6f),
        ];
        // This closed body lies beneath the shingles, and its dark teal shows wherever they leave
        // a gap. The factor 1.22 makes the shell longer than it is wide.
        mesh.Loft([.. rings.Select(r => Ring(new(0, r.Y, 0), r.Wide, r.Wide * 1.22f, 18))], [.. rings.Select(r => r.Color)]);
        mesh.Smooth(part, 45);
        // The normals point away from a centre at y = .30. It lies below the lowest point of the
        // dome, so even the bottom shingles lean slightly upwards.
        new Scales(Dome, (u, v) => Unit(Dome(u, v) - new Vector3(0, .30f, 0))) { Rows = 4, Columns = 14, HalfAngle = 180, Lift = .045f, Overlap = 1.6f }
            .Lay(mesh, Hex(0x56B0A4), Hex(0x2A7E80));
    }

    static void Bench(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 3; i++)
            mesh.Box(new(0, 1.415f, .13f - i * .135f), new(.62f, .022f, .058f), 1, 1, Wood, i == 1 ? WoodLight * 1.08f : WoodLight);
        // The back leans away with height: the slat at 1.60 has z = -.33 and the one at 1.77 about
        // -.37. The diamonds at z = -.40 therefore lie behind the upper slat, and their normal is
        // tilted to suit.
        foreach (float y in (float[])[1.60f, 1.77f])
            mesh.Beam(new(-.62f, y, -.33f - (y - 1.6f) * .25f), new(.62f, y, -.33f - (y - 1.6f) * .25f), .072f, .020f, -Vector3.UnitZ,
                WoodLight, WoodLight * 1.06f);
        mesh.Box(new(0, 1.045f, .42f), new(.58f, .020f, .13f), 1, 1, Wood, WoodLight);
        mesh.Smooth(part, 35);
        Trim.Diamonds(mesh, new(-.56f, 1.77f, -.40f), new(.56f, 1.77f, -.40f), Unit(new(0, .2f, -1)), .12f, Coral, Ivory, 7);
        foreach (int side in MeshBuilder.Signs)
        {
            int iron = mesh.VertexCount;
            float x = side * .56f;
            // One bent tube forms the front post and the armrest, and ends near the back slats.
            mesh.Tube([new(x, .86f, .20f), new(x, 1.38f, .20f), new(x, 1.60f, .24f), new(x, 1.66f, .14f), new(x, 1.63f, -.31f)],
                [.028f, .026f, .024f, .026f, .024f], 6, [Iron, Iron, Iron * 1.2f, Iron * 1.3f, Iron]);
            mesh.Tube([new(x, .86f, -.22f), new(x, 1.38f, -.25f), new(x, 1.88f, -.42f)], [.028f, .028f, .020f], 6, [Iron, Iron, Iron * 1.2f]);
            mesh.Tube([new(x, 1.375f, -.23f), new(x, 1.375f, .21f)], [.022f, .022f], 5, [Iron, Iron]);
            mesh.Tube([new(side * .42f, .90f, .40f), new(side * .42f, 1.03f, .42f)], [.025f, .025f], 5, [Iron, Iron]);
            mesh.Smooth(iron, 60);
            mesh.Gem(new(x, 1.61f, .27f), new(.034f), Gold, Gold * 1.1f, Gold);
            mesh.Gem(new(x, 1.90f, -.425f), new(.030f, .055f, .030f), Gold, Gold * 1.1f, Gold);
        }
        int post = mesh.VertexCount;
        // The post curves forwards so that its end at z = -.06 comes out above the lantern, which
        // hangs at the same x and z.
        mesh.Tube([new(-.66f, .60f, -.34f), new(-.66f, 2.20f, -.34f), new(-.66f, 2.42f, -.30f), new(-.66f, 2.47f, -.16f), new(-.66f, 2.38f, -.06f)],
            [.035f, .026f, .022f, .020f, .016f], 6, [Iron, Iron * 1.1f, Iron * 1.2f, Iron * 1.2f, Gold]);
        mesh.Smooth(post, 60);
        Trim.Lantern(mesh, new(-.66f, 2.14f, -.06f), .82f);
    }

    static void Neck(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("neck"));
        int neck = mesh.VertexCount;
        mesh.Tube([new(0, .46f, .62f), new(0, .50f, .92f), new(0, .62f, 1.12f), new(0, .74f, 1.22f)], [.20f, .165f, .145f, .14f], 10,
            [Light * .8f, Light * .88f, Light * .92f, Light]);
        mesh.Smooth(neck, 60);
        int scarf = mesh.VertexCount;
        // The radius of about .20 exceeds the neck's, which is below .165 here, so the scarf
        // stands clear of the skin.
        mesh.Tube([new(0, .52f, .985f), new(0, .60f, 1.075f)], [.205f, .195f], 12, [Coral, CoralLight], true, true);
        mesh.Smooth(scarf, 50);
        foreach (int i in (int[])[0, 1])
            HairLock.Add(mesh, [new(.12f, .56f, 1.16f), new(.18f + i * .05f, .42f, 1.20f), new(.17f + i * .08f, .27f + i * .04f, 1.17f)], .055f, .022f, Coral,
                i == 0 ? CoralLight : Gold, Vector3.UnitZ * 3);

        // From here on the parts follow the head, apart from the discs of the eyes.
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        int head = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .80f, 1.10f), .08f, .07f), (new(0, .81f, 1.15f), .165f, .15f), (new(0, .81f, 1.27f), .185f, .165f),
                (new(0, .785f, 1.40f), .155f, .135f), (new(0, .755f, 1.49f), .10f, .09f), (new(0, .745f, 1.52f), .05f, .045f),
            ],
            Light, Light);
        // Has to run while the head is the last part in the mesh, or the mouth and brows would be
        // recoloured too. Faces with a centre below .75 become ivory, and those above get lighter
        // up to .95.
        AnimalFaces.Mark(mesh, head, (p, c) => p.Y < .75f ? Ivory : c * Lerp(.9f, 1.08f, SmoothStep(.75f, .95f, p.Y)));
        int mouth = mesh.VertexCount;
        mesh.Tube([new(.165f, .78f, 1.36f), new(.105f, .742f, 1.475f), new(0, .738f, 1.532f), new(-.105f, .742f, 1.475f), new(-.165f, .78f, 1.36f)],
            [.004f, .008f, .008f, .008f, .004f], 4, [Dark * .6f, Dark * .6f, Dark * .6f, Dark * .6f, Dark * .6f]);
        mesh.Smooth(mouth, 60);
        AnimalFaces.Eyes(mesh, creature, new(.128f, .845f, 1.385f), new(.80f, .30f, .85f), .036f, .040f, Teal, Dark * .6f);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 2; i++)
                HairLock.Add(mesh, [new(side * (.075f + i * .05f), .915f - i * .015f, 1.37f - i * .03f),
                    new(side * (.12f + i * .06f), .935f - i * .02f, 1.42f - i * .03f), new(side * (.18f + i * .05f), .90f - i * .02f, 1.42f - i * .05f)], .036f,
                    .022f, Ivory, Ivory, Vector3.UnitY * 2);
        }
    }

    static void Leg(MeshBuilder mesh, int bone, float x, float z)
    {
        mesh.Bind = BoneWeights.To(bone);
        int part = mesh.VertexCount;
        // Spreads the feet: front feet go .05 forwards, hind feet .03 back, and both .03 outwards.
        // For "fr" with x = .50 and z = .52 the foot stands at (.53, 0, .57).
        float side = MathF.Sign(x), out1 = side * .03f, ahead = z > 0 ? .05f : -.03f;
        mesh.Tube(
            [new(x - side * .08f, .42f, z * .9f), new(x + out1, .26f, z + ahead), new(x + out1, .06f, z + ahead), new(x + out1, 0, z + ahead)],
            [.16f, .155f, .145f, .16f], 9,
            [Light * .8f, Light * .85f, Light * .9f, Dark]);
        // The claws point to +Z on hind legs as well. The middle one reaches .205 ahead of the
        // foot's centre, the outer ones .175.
        for (int i = -1; i <= 1; i++)
            mesh.Tube([new(x + out1 + i * .085f, .045f, z + ahead + .12f), new(x + out1 + i * .09f, .015f, z + ahead + .205f - MathF.Abs(i) * .03f)],
                [.042f, .012f], 5, [Ivory, Ivory * .9f]);
        mesh.Smooth(part, 60);
    }
}
