/*
 * Builds a standing heron that looks towards +z and returns it as a new mesh. Build makes trunk,
 * back and wings on the body bone, then calls Neck, Head and Legs. Neck and Legs set Bind
 * themselves, while Head uses the bone that Build has set just before, so the order of those lines
 * counts. Trunk, neck and head have fixed coordinates, but the legs take their joints from the
 * rig, so its rest pose has to agree with the body.
 */
namespace Ardo.Builder.World;

/// <summary>A grey heron with a light neck and a dark plume that moves on a bone of its own.</summary>
public static class Heron
{
    static readonly Vector3 Coat = Hex(0x5C7C96);
    static readonly Vector3 Shadow = Hex(0x3A4E70);
    static readonly Vector3 Leg = Hex(0xD98A4A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .96f, -.42f), .05f, .06f), (new(0, 1.00f, -.2f), .15f, .16f), (new(0, 1.02f, .05f), .185f, .20f), (new(0, 1.06f, .24f), .12f, .13f),
                (new(0, 1.08f, .30f), .03f, .04f),
            ],
            Ivory * .92f, Coat);
        HairLock.Add(mesh, [new(0, 1.17f, .26f), new(0, 1.245f, .10f), new(0, 1.16f, -.2f), new(0, .98f, -.62f)], .15f, .03f, Coat * 1.06f,
            Mix(Coat, Shadow, .5f), Vector3.UnitY);
        // Folded wings: rows of long feathers that meet above the tail.
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 5; i++)
            {
                // Runs from 0 for the top feather to 1 for the lowest. The tips lie .04 from the
                // middle on both sides, so the wings close above the tail, and the lowest feather
                // ends .07 further forward than the top one.
                float t = i / 4f;
                HairLock.Add(mesh,
                    [
                        new(side * (.13f + .03f * (1 - t)), 1.16f - .11f * t, .18f - .05f * t), new(side * (.19f - .02f * t), 1.10f - .12f * t, -.08f),
                        new(side * (.12f - .02f * t), 1.00f - .08f * t, -.40f), new(side * .04f, .93f - .04f * t, -.66f + .07f * t),
                    ],
                    .085f, .022f, i % 2 == 0 ? Coat : Coat * 1.12f, i == 4 ? Shadow : Mix(Coat, Shadow, .7f), new Vector3(side, .6f, 0));
            }
        }
        Neck(mesh, creature);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh);
        foreach (int side in MeshBuilder.Signs)
            Legs(mesh, creature, side);
        return mesh;
    }

    static void Neck(MeshBuilder mesh, CreatureRig creature)
    {
        int part = mesh.VertexCount;
        // One bone per point of the tube. The first ring stays with the body; the last moves with
        // neck_2, and its centre lies within the head, which hides the seam.
        string[] bones = ["body", "neck_1", "neck_1", "neck_2", "neck_2"];
        mesh.Tube(
            [new(0, 1.08f, .20f), new(0, 1.22f, .37f), new(0, 1.42f, .36f), new(0, 1.60f, .26f), new(0, 1.74f, .30f)], [.12f, .078f, .058f, .055f, .062f], 8,
            [Ivory * .9f, Ivory, Ivory, Ivory, Ivory], true, true, null, i => mesh.Bind = BoneWeights.To(creature.Bone(bones[i])));
        mesh.Smooth(part, 70);
        // The callback has left Bind on neck_2, but the breast feathers belong to the body.
        mesh.Bind = BoneWeights.To(creature.Bone("body"));
        for (int i = -1; i <= 1; i++)
            HairLock.Add(mesh, [new(i * .05f, 1.16f, .30f), new(i * .07f, 1.04f, .39f), new(i * .06f, .88f, .36f)], .04f, .014f, Ivory, Ivory * .9f,
                Vector3.UnitZ);
    }

    static void Head(MeshBuilder mesh)
    {
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, 1.79f, .19f), .03f, .03f), (new(0, 1.80f, .24f), .075f, .072f), (new(0, 1.79f, .34f), .072f, .066f),
                (new(0, 1.77f, .43f), .036f, .034f),
            ],
            Ivory * .95f, Ivory);
        foreach (int side in MeshBuilder.Signs)
            HairLock.Add(mesh, [new(side * .055f, 1.83f, .37f), new(side * .066f, 1.865f, .26f), new(side * .04f, 1.86f, .12f), new(side * .02f, 1.80f, -.06f)],
                .035f, .014f, Shadow, Shadow * .8f, new Vector3(side, 1, 0));
        // Two strands, .03 apart at the root and .1 at the tip, the second hanging .05 lower. They
        // follow the head bone, like the rest of this method.
        for (int i = 0; i < 2; i++)
            HairLock.Add(mesh, [new(i * .03f - .015f, 1.85f, .18f), new(i * .05f - .025f, 1.86f, .02f), new(i * .08f - .04f, 1.78f - .05f * i, -.16f),
                new(i * .1f - .05f, 1.64f - .05f * i, -.27f)], .022f, .010f, Shadow, Shadow * .7f, Vector3.UnitY);
        HairLock.Add(mesh, [new(0, 1.785f, .40f), new(0, 1.775f, .50f), new(0, 1.75f, .66f), new(0, 1.715f, .84f)], .034f, .034f, Gold, CoralLight,
            Vector3.UnitY);
        QuadrupedBody.Eyes(mesh, new(.062f, 1.80f, .36f), .019f);
    }

    static void Legs(MeshBuilder mesh, CreatureRig creature, int side)
    {
        string name = side > 0 ? "r_" : "l_";
        Vector3 Rest(string bone) => creature.Bones[creature.Bone(name + bone)].Position;
        var (hip, knee, ankle) = (Rest("thigh"), Rest("calf"), Rest("foot"));
        var foot = new Vector3(ankle.X, .02f, ankle.Z + .03f);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "thigh"));
        mesh.Tube([hip + new Vector3(0, .06f, 0), Vector3.Lerp(hip, knee, .5f), knee], [.075f, .05f, .026f], 7, [Ivory * .9f, Ivory * .85f, Leg]);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "calf"));
        // Starts where the thigh tube ends and with the same radius, .026. The knee is the calf
        // bone's own position, so the joint stays closed when that bone turns.
        mesh.Tube([knee, ankle], [.026f, .021f], 6, [Leg, Leg * .92f]);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "foot"));
        mesh.Tube([ankle, foot], [.022f, .022f], 6, [Leg * .92f, Leg * .8f]);
        // The middle toe reaches .14 ahead, the outer ones .11. They drop to y = .01, so that the
        // tips, of radius .008, stay just above 0.
        for (int i = -1; i <= 1; i++)
            mesh.Tube([foot, foot + new Vector3(i * .07f, -.01f, .14f - MathF.Abs(i) * .03f)], [.02f, .008f], 5, [Leg * .8f, Leg * .6f]);
        mesh.Smooth(part, 70);
    }
}
