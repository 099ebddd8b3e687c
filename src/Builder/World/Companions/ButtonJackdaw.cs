/*
 * Builds two meshes, one for the grown bird and one for the chick, which share Beak and Leg but
 * expect different bones: the grown form needs "head", "tail" and "button", the chick "beak" and
 * "hat". Beak and Thimble use the Bind that the caller has set, while Wing and Leg choose a bone
 * by side, with the right one at positive x. Both birds look towards +Z and stand at y = 0.
 */
namespace Ardo.Builder.World;

/// <summary>A jackdaw with a coat button in its beak. Its young form is a downy chick with a thimble as a hat.</summary>
public static class ButtonJackdaw
{
    static readonly Vector3 Dark = Hex(0x2B3052), Light = Hex(0x55639C), Hood = Hex(0xB9B2CF), Horn = Hex(0x4A4458), Pale = Hex(0xBFE4EE);
    static readonly Vector3 Down = Hex(0x6E6A94), Fluff = Hex(0xCFC6DC), Foot = Hex(0xE58A4A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .185f, -.19f), .035f, .03f), (new(0, .205f, -.14f), .085f, .075f), (new(0, .245f, -.02f), .125f, .12f),
                (new(0, .295f, .075f), .118f, .118f), (new(0, .36f, .105f), .085f, .08f),
            ],
            Dark, Light * .9f);
        foreach (int i in (int[])[-1, 0, 1])
            HairLock.Add(mesh, [new(i * .045f, .30f, .165f), new(i * .05f, .22f, .135f), new(i * .03f, .15f, .07f)], .05f, .018f, Light,
                Light * 1.2f, Vector3.UnitZ);
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        // The term with i * i shortens the outer feathers, so the tail ends in a curve: the middle
        // tip is at z = -.37, the outermost at about -.32.
        for (int i = -2; i <= 2; i++)
            HairLock.Add(mesh, [new(i * .018f, .205f, -.15f), new(i * .034f, .185f, -.26f), new(i * .05f, .16f, -.37f + .012f * i * i)], .034f, .010f, Dark,
                i % 2 == 0 ? Light : Dark * 1.3f, Vector3.UnitY);

        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        int head = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .44f, -.035f), .055f, .05f), (new(0, .445f, .01f), .108f, .10f), (new(0, .445f, .08f), .115f, .105f),
                (new(0, .435f, .145f), .085f, .075f), (new(0, .43f, .175f), .045f, .04f),
            ],
            Dark, Light);
        // Colours the back of the head by the centre of each face. It comes before the hood's
        // flaps, because it would recolour what follows.
        AnimalFaces.Mark(mesh, head, (p, c) => p.Z < .055f ? Hood : c);
        // The three flaps overlap down the nape. The outer two face partly sideways, and a last
        // width of .004 draws each almost to a point.
        for (int i = -1; i <= 1; i++)
            AnimalFaces.Flap(mesh, [new(i * .058f, .45f, -.018f), new(i * .070f, .375f, -.052f), new(i * .064f, .29f, -.074f)], [.044f, .046f, .004f], .014f,
                new(i * .5f, 0, -1), Hood, Hood * .86f);
        AnimalFaces.Eyes(mesh, creature, new(.083f, .462f, .128f), new(1, .16f, .72f), .028f, .031f, Pale, Hood);
        // Eyes has put Bind back, so the beak still follows the head.
        Beak(mesh, new(0, .432f, .16f), new(0, .408f, .285f), .036f, Horn);
        mesh.Bind = BoneWeights.To(creature.Bone("button"));
        // The button's upper edge reaches about y = .45, past the beak's tip at .408, so that the
        // beak seems to hold it.
        AnimalFaces.Button(mesh, new(0, .372f, .285f), Unit(new(0, .1f, 1)), .082f, Coral);

        foreach (int side in MeshBuilder.Signs)
        {
            Wing(mesh, creature, side);
            Leg(mesh, creature, side, .045f, .16f, WoodDark);
        }
        return mesh;
    }

    public static MeshBuilder BuildYoung(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        int ball = mesh.VertexCount;
        // The colour changes with the direction from the centre, from Down underneath to Fluff on
        // top.
        mesh.Blob(2, d => new Vector3(0, .195f, 0) + d * new Vector3(.135f, .145f, .13f), d => Mix(Down, Fluff, SmoothStep(-.7f, .8f, d.Y)));
        mesh.Smooth(ball, 180);
        for (int row = 0; row < 2; row++)
        {
            for (int i = 0; i < 9; i++)
            {
                // Tufts stand 40 degrees apart, and the second row is turned by 20 so that it
                // fills the gaps of the first.
                float yaw = (i + row * .5f) * 40;
                // Keeps the upper row away from the face: at 20, 60, 300 and 340 degrees the
                // cosine is above .4, so five of the nine tufts remain.
                if (row > 0 && MathF.Cos(yaw * Degree) > .4f)
                    continue;
                var d = Direction(yaw, row * 32 - 30);
                // Starts slightly inside the ball, whose radii are larger, so that the roots of
                // the tufts stay hidden.
                var from = new Vector3(0, .195f, 0) + d * new Vector3(.12f, .13f, .115f);
                HairLock.Add(mesh, [from, from + d * .06f + new Vector3(0, -.035f, 0)], .046f, .022f, Mix(Down, Fluff, .2f + row * .22f),
                    Mix(Down, Fluff, .5f + row * .25f), d * 3);
            }
        }
        AnimalFaces.Eyes(mesh, creature, new(.058f, .245f, .108f), new(.45f, .30f, 1), .029f, .035f, Hex(0x6E4472), Down * .7f);
        // Unlike the grown bird's, the chick's beak has a bone of its own.
        mesh.Bind = BoneWeights.To(creature.Bone("beak"));
        Beak(mesh, new(0, .205f, .10f), new(0, .190f, .215f), .047f, Gold);
        mesh.Bind = BoneWeights.To(creature.Bone("hat"));
        Thimble(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_wing" : "l_wing"));
            foreach (int i in (int[])[0, 1, 2])
                HairLock.Add(mesh, [new(side * .115f, .215f - i * .018f, .03f - i * .02f), new(side * (.175f - i * .01f), .165f - i * .02f, -.01f - i * .025f)],
                    .036f, .014f, Down, Fluff, new(side * 3, 1, 0));
            Leg(mesh, creature, side, .05f, .08f, Foot);
        }
        return mesh;
    }

    /// <summary>
    /// Builds an upper and a lower half as two tapering tubes. The beak has to point towards +Z,
    /// because the lower half is shortened along that axis: with a tip at z = .285 it ends at .271,
    /// and the upper half overhangs it.
    /// </summary>
    static void Beak(MeshBuilder mesh, Vector3 root, Vector3 tip, float thick, Vector3 color)
    {
        int part = mesh.VertexCount;
        foreach (int half in MeshBuilder.Signs)
        {
            var up = new Vector3(0, thick * .30f * half, 0);
            mesh.Tube([root + up, Vector3.Lerp(root, tip, .55f) + up * 1.1f, tip + up * .4f - new Vector3(0, 0, half < 0 ? .014f : 0)],
                [thick * .82f, thick * .58f, .004f], 6, [color * (half > 0 ? 1.1f : .8f), color * (half > 0 ? 1.15f : .85f), color * 1.2f]);
        }
        mesh.Smooth(part, 50);
    }

    static void Thimble(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        Vector3 steel = Hex(0xB9C6D6);
        // The order matters: the thimble tilts about its own opening and is then moved to the
        // head. The opening ends up at y = .312, below the top of the ball at .34, so the hat sits
        // over the down.
        mesh.Push(Matrix4x4.CreateRotationZ(-13 * Degree) * Matrix4x4.CreateRotationX(-8 * Degree) * Matrix4x4.CreateTranslation(.018f, .312f, -.005f));
        (float Y, float Radius, Vector3 Color)[] rings =
            [(.012f, .070f, steel * .5f), (0, .084f, steel * .6f), (.004f, .094f, Gold), (.022f, .092f, Gold), (.026f, .080f, steel),
                (.062f, .075f, steel * .9f), (.098f, .068f, steel * 1.05f), (.128f, .052f, steel * 1.12f), (.138f, .02f, steel * 1.16f)];
        mesh.Crisp = true;
        // The profile starts inside the opening, passes under the golden brim and climbs to the
        // closed top.
        mesh.Loft([.. rings.Select(r => Ring(new(0, r.Y, 0), r.Radius, r.Radius, 10))], [.. rings.Select(r => r.Color)], false, true);
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
        mesh.Pop();
    }

    /// <summary>Adds a folded wing. The flight clips turn it outwards.</summary>
    static void Wing(MeshBuilder mesh, CreatureRig creature, int side)
    {
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_wing" : "l_wing"));
        Vector3 P(float y, float z, float x = .128f) => new(side * x, y, z);
        // Five long feathers lie one below the other, and each lower one is shorter: the tips go
        // from z = -.27 to about -.10.
        for (int i = 0; i < 5; i++)
            HairLock.Add(mesh, [P(.335f - i * .020f, .07f, .122f), P(.315f - i * .032f, -.06f, .142f - i * .002f),
                P(.265f - i * .030f, -.27f + i * .042f, .10f)],
                .036f, .012f, Dark * 1.1f, Light, new(side * 4, 2, 0));
        // Three shorter, lighter feathers cover the roots of the long ones. Their middle is at x =
        // .152 instead of .142, which keeps them on the outside.
        foreach (int i in (int[])[0, 1, 2])
            HairLock.Add(mesh, [P(.345f - i * .030f, .09f, .122f), P(.325f - i * .036f, .0f, .152f), P(.285f - i * .032f, -.10f, .140f)], .036f, .014f, Light,
                Light * 1.35f, new(side * 4, 2, 0));
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side, float x, float hip, Vector3 color)
    {
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_leg" : "l_leg"));
        int part = mesh.VertexCount;
        mesh.Tube([new(side * x, hip, .0f), new(side * x, .012f, .015f)], [.016f, .011f], 5, [color, color]);
        // The tips have a radius of .006 at a height of .006, so the toes just touch the ground.
        foreach (int i in (int[])[-1, 0, 1])
            mesh.Tube([new(side * x, .014f, .012f), new(side * x + i * .034f, .006f, .075f - MathF.Abs(i) * .012f)], [.013f, .006f], 4, [color, color * .9f]);
        mesh.Tube([new(side * x, .014f, .015f), new(side * x, .006f, -.03f)], [.012f, .006f], 4, [color, color * .9f]);
        mesh.Smooth(part, 70);
    }
}
