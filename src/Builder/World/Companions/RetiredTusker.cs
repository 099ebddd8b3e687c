/*
 * Builds the tusker with its shingles, blanket, armchair, stool and slippers. Build goes through
 * the bones in turn, body first, then tail, head and legs, and each change of Bind has to come
 * before the parts that follow that bone. The Body table shapes the trunk and, through Back, also
 * the surface on which the shingles lie. The blanket and the slippers repeat measurements from the
 * trunk and the shared leg, so these have to be changed together.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A tusker as a tame vehicle. It has corks on its tusks, slippers, an armchair on its back, and a pale patch where wild tuskers wear a mask.
/// </summary>
public static class RetiredTusker
{
    static readonly Vector3 Dark = Hex(0x7A5660), Light = Hex(0xB98F80), Beard = Hex(0xF3E6D2), Cork = Hex(0xDDB07A);

    /// <summary>
    /// Rows run from rear to front, with X as half the width and Half as half the height. Back
    /// searches for the first row at or beyond a given z, so Z must keep rising, and two rows with
    /// the same Z would divide by zero.
    /// </summary>
    static readonly (float Z, float Y, float X, float Half)[] Body =
    [
        (-.84f, .74f, .10f, .12f), (-.74f, .75f, .28f, .29f), (-.44f, .77f, .385f, .39f), (0, .80f, .42f, .43f), (.34f, .83f, .39f, .42f),
        (.62f, .80f, .28f, .33f), (.74f, .77f, .20f, .25f),
    ];

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh, [.. Body.Select(s => (new Vector3(0, s.Y, s.Z), s.X, s.Half))], Dark, Light);
        // The shingles leave out the part of the back that the blanket covers.
        Shingles(mesh, .66f, .30f, Hex(0xA58C94), Hex(0xC4AEA8));
        // The first colour here equals the last one of the front band, so the gradient carries on
        // behind the blanket.
        Shingles(mesh, -.44f, -.78f, Hex(0xC4AEA8), Hex(0xDCC9B8));
        Blanket(mesh);
        Armchair.Build(mesh, new(0, 1.25f, -.10f));
        Armchair.Stool(mesh, new(0, 1.275f, .375f));
        // The blanket, chair and stool have to be added before this line, or they would wag with
        // the tail.
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        HairLock.Add(mesh, [new(0, .82f, -.80f), new(0, .90f, -.93f), new(0, .80f, -1.04f), new(0, .66f, -1.05f)], .05f, .04f, Light, Beard, -Vector3.UnitZ);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh, creature);
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
            Leg(mesh, creature, leg);
        return mesh;
    }

    /// <summary>
    /// Here u is an angle in degrees from the top of the back, and v runs from 0 to 1 between the
    /// two z values. The normal ignores the body's slope along z.
    /// </summary>
    static void Shingles(MeshBuilder mesh, float from, float to, Vector3 first, Vector3 last) =>
        new Scales((u, v) => Back(u, Lerp(from, to, v)), (u, _) => new(MathF.Sin(u * Degree), MathF.Cos(u * Degree), 0))
        {
            Rows = 2, Columns = 6, HalfAngle = 76, Lift = .05f,
        }
            .Lay(mesh, first, last);

    static Vector3 Back(float u, float z)
    {
        // For z .66 this finds the row at .74, so the row before it is .62 and t is a third. The
        // clamp makes sure that there is a row before the found one.
        int i = Math.Clamp(Array.FindIndex(Body, b => b.Z >= z), 1, Body.Length - 1);
        var (a, b) = (Body[i - 1], Body[i]);
        float t = (z - a.Z) / (b.Z - a.Z);
        // The factors 1.02 and 1.03 put the shingles just outside the trunk instead of level with
        // it.
        return new(MathF.Sin(u * Degree) * Lerp(a.X, b.X, t) * 1.02f, Lerp(a.Y, b.Y, t) + MathF.Cos(u * Degree) * Lerp(a.Half, b.Half, t) * 1.03f, z);
    }

    static void Blanket(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // Gives 11 points of an arc across the back, from -reach to +reach in radians. With 1.62,
        // about 93 degrees, the hem ends just past the widest part. The .80, .42 and .43 are those
        // of the Body row at z 0, and "grow" is the gap above it.
        Vector3[] Over(float z, float grow, float reach) =>
            [.. Enumerable.Range(0, 11).Select(i => (i / 5f - 1) * reach)
                .Select(a => new Vector3(MathF.Sin(a) * (.42f + grow), .80f + MathF.Cos(a) * (.43f + grow), z))];
        void Strip(Vector3[] front, Vector3[] back, Vector3 color)
        {
            for (int i = 0; i + 1 < front.Length; i++)
                mesh.Quad(front[i], front[i + 1], back[i + 1], back[i], color);
        }
        // The strips share their border arcs, so no gap opens between them. Together they run from
        // z .27 to -.43, between the shingles that end at .30 and start again at -.44.
        Strip(Over(.27f, .055f, 1.62f), Over(.21f, .055f, 1.62f), Gold);
        Strip(Over(.21f, .055f, 1.62f), Over(-.37f, .05f, 1.62f), Teal);
        Strip(Over(-.37f, .05f, 1.62f), Over(-.43f, .045f, 1.62f), Gold);
        // The facing is worked out for each place, pointing away from the body's axis at y .8.
        mesh.FaceTowards(part, p => new(p.X, p.Y - .8f, 0));
        mesh.Smooth(part, 50);
        // The diamonds sit at x .485 because the blanket reaches .475 at its widest.
        foreach (int side in MeshBuilder.Signs)
            Trim.Diamonds(mesh, new(side * .485f, .86f, -.33f), new(side * .485f, .86f, .18f), new(side, 0, 0), .12f, Ivory, Coral, 4);
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        int part = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .80f, .58f), .21f, .25f), (new(0, .79f, .70f), .235f, .25f), (new(0, .765f, .82f), .215f, .23f), (new(0, .72f, .92f), .175f, .185f),
                (new(0, .68f, 1.02f), .14f, .14f), (new(0, .655f, 1.14f), .115f, .11f), (new(0, .655f, 1.17f), .085f, .08f),
            ],
            Dark * 1.05f, Light);
        // Runs after Trunk, which would otherwise paint over the marks, and before further parts
        // are added, so that only the head is repainted. The pale patch narrows towards the snout:
        // it is .17 to each side at z .8 and .12 at z 1.0.
        AnimalFaces.Mark(mesh, part,
            (p, c) => p.Z > 1.13f ? Hex(0xD89A8C)
                : p.Z is > .70f and < 1.04f && p.Y > .80f - (p.Z - .7f) * .22f && MathF.Abs(p.X) < .17f - (p.Z - .8f) * .25f ? Hex(0xE6C3A6) : c);
        AnimalFaces.Eyes(mesh, creature, new(.118f, .895f, .875f), new(.55f, .50f, .85f), .038f, .040f, Hex(0xC98A48), Dark * .7f);
        foreach (int side in MeshBuilder.Signs)
        {
            AnimalFaces.Oval(mesh, new(side * .042f, .665f, 1.174f), Vector3.UnitZ, .018f, .026f, Hex(0x5A3640), 6);
            Vector3[] tusk = [new(side * .11f, .61f, 1.03f), new(side * .21f, .59f, 1.13f), new(side * .27f, .69f, 1.19f), new(side * .265f, .83f, 1.17f)];
            int tube = mesh.VertexCount;
            mesh.Tube(tusk, [.040f, .040f, .034f, .026f], 7, [Mask.Pale * .86f, Mask.Pale * .95f, Mask.Pale, Mask.Pale]);
            mesh.Smooth(tube, 60);
            int cork = mesh.VertexCount;
            // The cork is placed from the tusk's last point, so it follows when the tusk changes.
            // It starts .035 below the tip and is wider than the tusk there, .050 against .026, so
            // the tip disappears inside.
            mesh.Tube(
                [
                    tusk[3] + new Vector3(0, -.035f, .005f), tusk[3] + new Vector3(0, .03f, 0), tusk[3] + new Vector3(0, .035f, 0),
                    tusk[3] + new Vector3(0, .07f, -.01f), tusk[3] + new Vector3(0, .095f, -.015f),
                ],
                [.050f, .050f, .068f, .068f, .044f], 8, [Cork * .72f, Cork * .8f, Cork, Cork, Cork * 1.1f]);
            mesh.Smooth(cork, 40);
            HairLock.Add(mesh, [new(side * .15f, .95f, .74f), new(side * .27f, .99f, .70f), new(side * .36f, .93f, .68f), new(side * .40f, .82f, .69f)], .085f,
                .025f, Light * .9f, Light * 1.15f, new(0, 2, 2));
            // The three tufts start at x .055, .10 and .145 and spread to 1.55 times that at the
            // tips.
            for (int i = 0; i < 3; i++)
            {
                float x = side * (.055f + .045f * i);
                HairLock.Add(mesh, [new(x, .965f - i * .012f, .80f), new(x * 1.25f, 1.01f - i * .018f, .86f), new(x * 1.55f, .995f - i * .028f, .94f)], .038f,
                    .024f, Beard, Ivory, new(0, 3, 0));
            }
            // Each further lock starts .07 further back along the jaw and ends .02 higher, so the
            // beard is longest at the front.
            for (int i = 0; i < 3; i++)
                HairLock.Add(mesh, [new(side * (.05f + .03f * i), .60f, 1.11f - i * .07f), new(side * (.07f + .045f * i), .52f, 1.13f - i * .08f),
                    new(side * (.05f + .045f * i), .40f + i * .02f, 1.08f - i * .08f)], .052f, .03f, Beard, Ivory, Vector3.UnitZ * 2);
        }
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, string name)
    {
        QuadrupedBody.Leg(mesh, creature, name, .15f, Light * .82f, Dark);
        var (thigh, calf) = (creature.Bones[creature.Bone(name + "_thigh")].Position, creature.Bones[creature.Bone(name + "_calf")].Position);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "_calf"));
        int part = mesh.VertexCount;
        (float Y, float X, float Deep, float Z, Vector3 Color)[] slipper =
        [
            (0, .105f, .145f, .035f, WoodDark), (.02f, .115f, .155f, .035f, Coral), (.085f, .105f, .125f, .02f, Coral), (.12f, .092f, .095f, 0, Coral * 1.05f),
            (.125f, .108f, .110f, 0, Ivory), (.165f, .108f, .110f, 0, Ivory), (.175f, .075f, .075f, 0, Ivory * .9f),
        ];
        mesh.Crisp = true;
        // The centre uses the calf's x and the thigh's z + .01, the same place at which
        // QuadrupedBody.Leg puts the foot. With a thickness of .15 the foot has a radius of .078,
        // so the sole ring of .105 by .145 encloses it.
        mesh.Loft([.. slipper.Select(r => Ring(new(calf.X, r.Y, thigh.Z + .01f + r.Z), r.X, r.Deep, 10))], [.. slipper.Select(r => r.Color)]);
        mesh.Crisp = false;
        mesh.Smooth(part, 45);
        int pompon = mesh.VertexCount;
        // At z + .155 the pompon's centre touches the front of the slipper: the ring at y .085
        // reaches .01 + .02 + .125.
        mesh.Ball(new(calf.X, .10f, thigh.Z + .155f), new(.035f), 0, Ivory);
        mesh.Smooth(pompon, 180);
    }
}
