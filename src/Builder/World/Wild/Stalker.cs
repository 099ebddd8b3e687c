/*
 * Builds a tall bird-like monster from a plated body, tail feathers, a bending neck, a masked head
 * and two legs. Build appends these parts to one mesh and sets the current bone for them; Head
 * relies on the bone set just before its call, while Neck and Leg look up their own. Body
 * describes the surface on which the plates of Scales lie.
 */
namespace Ardo.Builder.World;

/// <summary>A tall bird-like monster on thin legs. Its neck has several bones, each of which follows the one before it.</summary>
public static class Stalker
{
    static readonly Vector3 Dark = Hex(0x1F5A68);
    static readonly Vector3 Plumage = Hex(0x2C7F80);
    static readonly Vector3 Bright = Hex(0x4FB39C);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        mesh.Ball(new(0, 1.32f, -.04f), new(.27f, .27f, .38f), 2, Dark);
        mesh.Smooth(0, 180);
        // The plates reach 125 degrees to each side of the back, so the belly shows only the dark
        // ball. Position 0 is at the chest and 1 at the tail, so the tips point backwards.
        new Scales(Body, (u, _) => Unit(new(MathF.Sin(u * Degree), MathF.Cos(u * Degree), -.25f))) { Columns = 8, HalfAngle = 125, Lift = .05f, Overlap = 2.1f }
            .Lay(mesh, Hex(0x1E6670), Bright);
        for (int i = -2; i <= 2; i++)
        {
            float x = i * .10f;
            // The middle feather is the longest and ends at z = -1.02; the outer two end at -.92.
            HairLock.Add(mesh,
                [new(x * .5f, 1.36f, -.36f), new(x * 1.1f, 1.40f, -.56f), new(x * 1.8f, 1.30f, -.80f), new(x * 2.3f, 1.10f, -1.02f + .05f * MathF.Abs(i))],
                .075f, .014f, Plumage, i % 2 == 0 ? CoralLight : Ivory, Vector3.UnitY);
        }
        Neck(mesh, creature);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh);
        foreach (int side in MeshBuilder.Signs)
            Leg(mesh, creature, side);
        return mesh;
    }

    static Vector3 Body(float u, float v)
    {
        float z = Lerp(.30f, -.46f, v);
        // The radius is largest, .33, at z = -.04, and falls to about .22 at the chest and .12 at
        // the tail. The floor of .06 keeps the root from a negative number if the range of z is
        // widened.
        float radius = .30f * MathF.Sqrt(MathF.Max(.06f, 1 - MathF.Pow((z + .04f) / .44f, 2))) + .03f;
        return new(MathF.Sin(u * Degree) * radius, 1.32f + MathF.Cos(u * Degree) * radius, z);
    }

    static void Neck(MeshBuilder mesh, CreatureRig creature)
    {
        int part = mesh.VertexCount;
        // Holds one bone for each of the five points of the tube below, so both lists must keep
        // the same length. The first ring stays on the body, which closes the base of the neck
        // when it bends.
        string[] bones = ["body", "neck_1", "neck_1", "neck_2", "neck_2"];
        mesh.Tube(
            [new(0, 1.42f, .18f), new(0, 1.62f, .34f), new(0, 1.86f, .38f), new(0, 2.08f, .33f), new(0, 2.20f, .36f)], [.13f, .092f, .072f, .070f, .085f], 9,
            [Dark, Plumage, Bright, Hex(0x8FD0B0), Hex(0xC8E4C4)], true, true, null, i => mesh.Bind = BoneWeights.To(creature.Bone(bones[i])));
        mesh.Smooth(part, 70);
    }

    static void Head(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        mesh.Ball(new(0, 2.24f, .36f), new(.115f, .12f, .14f), 2, Plumage);
        mesh.Smooth(part, 180);
        new Mask
        {
            Center = new(0, 2.25f, .42f), Size = new(.115f, .13f, .09f), Marks = Coral, Fire = Hex(0xFFE05A), Chin = .6f, EyeHeight = .15f, EyeSize = 1.1f,
        }.Carve(mesh);
        HairLock.Add(mesh, [new(0, 2.23f, .50f), new(0, 2.19f, .64f), new(0, 2.11f, .80f), new(0, 1.98f, .96f)], .046f, .040f, Mask.Pale, Coral, Vector3.UnitY);
        for (int i = -1; i <= 1; i++)
        {
            HairLock.Add(
                mesh, [new(i * .04f, 2.33f, .32f), new(i * .09f, 2.47f, .24f), new(i * .14f, 2.56f, .10f), new(i * .18f, 2.56f, -.06f)],
                .038f, .010f, Bright, CoralLight, Vector3.UnitY);
        }
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side)
    {
        string name = side > 0 ? "r_" : "l_";
        var hip = new Vector3(side * .13f, 1.20f, -.02f);
        // The knee lies in front of the hip and the ankle behind it, which gives the leg its
        // bird-like bend.
        var (knee, ankle, foot) = (new Vector3(side * .15f, .78f, .12f), new Vector3(side * .15f, .36f, -.10f), new Vector3(side * .15f, .03f, .02f));
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "thigh"));
        mesh.Tube([hip, Vector3.Lerp(hip, knee, .5f), knee], [.11f, .075f, .040f], 7, [Dark, Plumage, Hex(0xD98A4A)]);
        // Without its thin lower legs the monster would seem to float in lower levels of detail.
        mesh.Kept = true;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "calf"));
        mesh.Tube([knee, ankle], [.034f, .028f], 6, [Hex(0xD98A4A), Hex(0xC9703A)], false, false);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "foot"));
        mesh.Tube([ankle, foot], [.030f, .030f], 6, [Hex(0xC9703A), Hex(0xA85432)], false, false);
        // Ends before the toes, so that these may be simplified away. They are still bound to the
        // foot.
        mesh.Kept = false;
        for (int i = -1; i <= 1; i++)
            mesh.Tube([foot, foot + new Vector3(i * .09f, -.01f, .17f - MathF.Abs(i) * .03f)], [.028f, .010f], 5, [Hex(0xA85432), Hex(0x6E3A2E)]);
        mesh.Smooth(part, 70);
    }
}
