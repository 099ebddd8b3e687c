/*
 * Builds a small round monster from a ball of leaves, a mask, two feet and a sprout. Build sets
 * the mesh's current bone before each group of parts, and whatever is added next follows that
 * bone. The rig must therefore have the bones "body", "l_foot", "r_foot" and "sprout".
 */
namespace Ardo.Builder.World;

/// <summary>A monster that looks like a ball of leaves with a sprout on its head. It moves by hopping.</summary>
public static class Mossling
{
    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        Foliage.Grow(mesh, new SeededRandom(3), [(new(0, .50f, 0), .40f), (new(0, .70f, -.06f), .27f)],
            new(Hex(0x2E6A4C), Hex(0x77A944), Hex(0xD3DE62)), .20f, 330, 0, .92f);
        // A negative tilt turns the face upwards. The nose reaches z = .43, just ahead of the
        // leaves at about .40.
        new Mask
        {
            Center = new(0, .47f, .255f), Size = new(.235f, .225f, .15f), Marks = Coral, Fire = Hex(0xFFC24A),
            Chin = .62f, Brow = .86f, EyeHeight = .02f, EyeSize = 1.15f, Tilt = -6, Angry = false,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_foot" : "l_foot"));
            int foot = mesh.VertexCount;
            // The lowest ring stands on the ground at 0. The highest, at .18, ends inside the ball
            // of leaves, so no gap shows.
            mesh.Loft(
                [
                    Ring(new(side * .16f, 0, .05f), .085f, .12f, 8), Ring(new(side * .16f, .06f, .05f), .095f, .125f, 8),
                    Ring(new(side * .15f, .18f, .01f), .06f, .06f, 8),
                ],
                [WoodDark, Wood, Wood]);
            mesh.Smooth(foot, 50);
        }
        Sprout(mesh, creature.Bone("sprout"));
        return mesh;
    }

    static void Sprout(MeshBuilder mesh, int bone)
    {
        mesh.Bind = BoneWeights.To(bone);
        int stalk = mesh.VertexCount;
        // Starts at .90, inside the upper leaves, so the stalk seems to grow out of them.
        mesh.Tube([new(0, .90f, -.04f), new(.02f, 1.04f, -.05f), new(.01f, 1.16f, -.01f)], [.022f, .017f, .012f], 5,
            [Hex(0x4E7A3A), Hex(0x6FA044), Hex(0x8FBC4A)]);
        mesh.Smooth(stalk, 70);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(
                mesh, [new(0, 1.14f, -.01f), new(side * .10f, 1.22f, .01f), new(side * .20f, 1.20f, .02f), new(side * .28f, 1.12f, .03f)],
                .055f, .012f, Hex(0x7FB044), Hex(0xC9DC5C), Vector3.UnitY);
        }
        Greenery.Flower(mesh, new(.01f, 1.20f, 0), Unit(new(0, 1, .4f)), .09f, CoralLight);
    }
}
