/*
 * Turns a clothed human mesh into a raider by appending a head and bare feet to it. Both methods
 * change the mesh they are given and smooth only their own vertices, so the body stays as it was.
 * They leave Bind on the last bone they used.
 */
namespace Ardo.Builder.World;

/// <summary>Adds the head of a raider to a human body: a large mask, horns and a mane of straw.</summary>
public static class Raider
{
    public static void AddHead(MeshBuilder mesh, Person person)
    {
        mesh.Bind = BoneWeights.To(Skeleton.Head);
        int skull = mesh.VertexCount;
        mesh.Ball(new(0, 1.42f, -.03f), new(.15f, .165f, .15f), 2, person.Skin * .8f);
        mesh.Smooth(skull, 180);
        new Mask
        {
            Center = new(0, 1.44f, .07f), Size = new(.215f, .27f, .13f), Marks = Coral, Fire = Hex(0x9FFF6A),
            Chin = .40f, Brow = 1.05f, EyeHeight = .12f, Tilt = 4,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(
                mesh, [new(side * .16f, 1.60f, .02f), new(side * .26f, 1.72f, -.02f), new(side * .27f, 1.86f, -.03f), new(side * .19f, 1.97f, -.01f)],
                .045f, .03f, WoodDark, Mask.Pale, new(side, 0, 0));
            HairLock.Add(
                mesh, [new(side * .13f, 1.42f, -.04f), new(side * .24f, 1.46f, -.08f), new(side * .34f, 1.44f, -.12f)],
                .06f, .02f, person.Skin, person.Skin * 1.1f, Vector3.UnitZ);
        }
        // Seven strands start between x = -.15 and .15 and spread by 2.2 towards their ends, so
        // the outermost reach .33.
        for (int i = -3; i <= 3; i++)
        {
            float x = i * .05f;
            HairLock.Add(
                mesh, [new(x, 1.62f, -.02f), new(x * 1.5f, 1.72f, -.10f), new(x * 2, 1.66f, -.24f), new(x * 2.2f, 1.46f, -.32f)],
                .045f, .012f, Hex(0xC9A45C) * .8f, Hex(0xE8CE84), -Vector3.UnitZ);
        }
    }

    public static void AddFeet(MeshBuilder mesh, Person person)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            int bone = side > 0 ? Skeleton.RightFoot : Skeleton.LeftFoot;
            // Taken from the skeleton, so that the foot stays under its bone if the rest pose
            // changes.
            float x = Skeleton.Rest(bone).X;
            mesh.Bind = BoneWeights.To(bone);
            int part = mesh.VertexCount;
            // One tube makes ankle, heel and toes: it runs down to the sole and then forwards. The
            // first ring is bound to the bone before the foot, the calf, so the upper edge stays
            // with the leg when the foot turns.
            mesh.Tube(
                [new(x, .25f, -.01f), new(x, .14f, -.02f), new(x, .06f, -.01f), new(x, .035f, .10f), new(x + side * .01f, .02f, .19f)],
                [.042f, .046f, .052f, .058f, .034f], 7,
                [person.Skin * .78f, person.Skin * .8f, person.Skin * .85f, person.Skin * .9f, person.Skin],
                ring: i => mesh.Bind = BoneWeights.To(i == 0 ? bone - 1 : bone));
            mesh.Smooth(part, 70);
        }
    }
}
