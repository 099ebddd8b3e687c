/*
 * Builds the mesh of a kettle-shaped crab with a single MeshBuilder. Bind, Glow and Crisp are
 * state on that builder, so Build sets them ahead of the vertices they are meant for and switches
 * Glow and Crisp off again afterwards. The vertex count is saved before a part is added, and
 * Smooth and FaceTowards then start from that index. Leg runs last, three times per side, and the
 * rig must have bones under the names looked up here.
 */
namespace Ardo.Builder.World;

/// <summary>A crab whose body is a copper kettle, with a mask as its lid.</summary>
public static class KettleCrab
{
    static readonly Vector3 Copper = Hex(0xCB7442);
    static readonly Vector3 Bright = Hex(0xF2AC72);
    static readonly Vector3 Deep = Hex(0x84443A);
    static readonly Vector3 Green = Hex(0x5FA694);

    public static MeshBuilder Build(CreatureRig creature)
    {
        // The profile below climbs the outside from y .30 to the rim at .90, then turns back down
        // to .80 with a smaller radius, which gives the open pot an inner wall.
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        (float Y, float R, Vector3 Color)[] pot =
        [
            (.30f, .30f, Hex(0x4C4258)), (.36f, .42f, Deep), (.50f, .53f, Copper), (.66f, .545f, Copper * 1.08f), (.80f, .46f, Bright),
                (.84f, .47f, Green), (.89f, .47f, Green * 1.1f), (.90f, .39f, Deep), (.80f, .36f, Deep * .7f),
        ];
        mesh.Crisp = true;
        mesh.Loft([.. pot.Select(r => Ring(new(0, r.Y, 0), r.R, r.R, 12))], [.. pot.Select(r => r.Color)], true, false);
        mesh.Crisp = false;
        mesh.Smooth(0, 32);
        for (int i = 0; i < 12; i++)
        {
            int patch = mesh.VertexCount;
            // The patches must stay outside the copper or they would sink into it: at y .65 the
            // pot's radius is about .544, and the patch's top corner lies at .558.
            Vector3 At(float turn, float y) => Direction(i * 30 + 15 + turn, 0) * (y > .58f ? .558f : .552f) + new Vector3(0, y, 0);
            mesh.Quad(At(0, .65f), At(6, .58f), At(0, .51f), At(-6, .58f), i % 2 == 0 ? Ivory : Green);
            mesh.FaceTowards(patch, Direction(i * 30 + 15, 0));
            mesh.Smooth(patch, 60);
        }
        mesh.Bind = BoneWeights.To(creature.Bone("tea"));
        mesh.Glow = 1;
        int tea = mesh.VertexCount;
        // The rim's corners reach .375, a little more than the inner wall's radius of about .363
        // at this height, so they end inside the copper.
        for (int i = 0; i < 10; i++)
            mesh.Triangle(new(0, .84f, 0), new Vector3(0, .81f, 0) + Direction(i * 36, 0) * .375f,
                new Vector3(0, .81f, 0) + Direction(i * 36 + 36, 0) * .375f, Hex(0xFFF0B8), Hex(0xFF9A3A), Hex(0xFF9A3A));
        mesh.FaceTowards(tea, Vector3.UnitY);
        mesh.Smooth(tea, 60);
        mesh.Glow = 0;
        mesh.Bind = BoneWeights.To(creature.Bone("body"));
        int spout = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Tube([new(0, .48f, .42f), new(0, .52f, .64f), new(0, .68f, .80f), new(0, .82f, .88f), new(0, .84f, .89f)],
            [.17f, .125f, .085f, .088f, .05f], 8, [Copper, Copper * 1.06f, Bright, Gold, Hex(0x3A2430)]);
        mesh.Crisp = false;
        mesh.Smooth(spout, 40);
        mesh.Bind = BoneWeights.To(creature.Bone("handle"));
        int handle = mesh.VertexCount;
        // The angle runs from -5 to 185 degrees, so both ends dip just below y .80. At i = 4 it is
        // 90 degrees, which puts the top of the arch at (0, 1.40, -.22), leaning back.
        mesh.Tube([.. Enumerable.Range(0, 9).Select(i => (i / 8f * 190 - 5) * Degree).Select(a => new Vector3(MathF.Cos(a) * .50f,
            .80f + MathF.Sin(a) * .60f, -.10f - .12f * MathF.Sin(a)))],
            [.030f, .030f, .034f, .055f, .058f, .055f, .034f, .030f, .030f], 6,
                [Green, Green, Green, WoodLight, WoodLight, WoodLight, Green, Green, Green]);
        mesh.Smooth(handle, 60);
        mesh.Bind = BoneWeights.To(creature.Bone("lid"));
        int lid = mesh.VertexCount;
        mesh.Loft([Ring(new(0, .885f, 0), .36f, .36f, 12), Ring(new(0, .91f, 0), .43f, .43f, 12), Ring(new(0, .95f, 0), .40f, .40f, 12)],
            [Deep, Copper, Bright]);
        mesh.Smooth(lid, 32);
        int dome = mesh.VertexCount;
        // Clamping d.Y at 0 presses the lower half of the blob flat onto y .93, inside the lid.
        mesh.Blob(1, d => new Vector3(0, .93f, -.10f) + new Vector3(d.X, MathF.Max(d.Y, 0), d.Z) * new Vector3(.36f, .30f, .28f),
            d => Mix(Copper, Bright, d.Y));
        // Turn and position repeat the Tilt and Center of the mask below, so that this backing
        // lies right behind it. Change both together. Pop has to come before Carve, or the mask
        // would be moved by this matrix as well.
        mesh.Push(Matrix4x4.CreateRotationX(-52 * Degree) * Matrix4x4.CreateTranslation(0, 1.10f, .04f));
        mesh.Blob(1, d => new Vector3(0, -.02f, -.03f) + d * new Vector3(.33f, .32f, .07f), _ => Mask.Pale * .6f);
        mesh.Pop();
        mesh.Smooth(dome, 40);
        new Mask
        {
            Center = new(0, 1.10f, .04f), Size = new(.37f, .345f, .20f), Marks = Teal, Fire = Hex(0xFFB23A), Chin = .74f, Brow = 1, EyeHeight = .02f,
            EyeSize = 1.15f, Tilt = -52, Angry = true,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 3; i++)
                Leg(mesh, creature, side, i);
        }
        return mesh;
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side, int i)
    {
        // Bone names count from 1 while i counts from 0: side 1 and i = 2 give "r_leg_3", at 48 +
        // 84 = 132 degrees.
        mesh.Bind = BoneWeights.To(creature.Bone($"{(side > 0 ? "r" : "l")}_leg_{i + 1}"));
        var d = Direction(side * (48 + i * 42), 0);
        int part = mesh.VertexCount;
        Vector3 At(float reach, float y) => d * reach + new Vector3(0, y, 0);
        mesh.Tube([At(.40f, .46f), At(.68f, .66f), At(.80f, .70f)], [.075f, .062f, .070f], 6, [Deep, Copper, Bright]);
        // The shin starts at almost the same point and radius as the thigh ends, which closes the
        // knee. It tapers to a tip at y .02.
        mesh.Tube([At(.79f, .71f), At(.90f, .40f), At(.99f, .02f)], [.070f, .052f, .014f], 6, [Copper, Copper * .9f, Hex(0x4C4258)]);
        mesh.Smooth(part, 45);
    }
}
