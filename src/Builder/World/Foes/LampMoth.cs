/*
 * Builds the mesh of a moth with a lantern tail, appending to one MeshBuilder. Build adds the
 * body, fur, head, feelers, legs and back mask itself, then calls Tail, and last Wing for a fore
 * and a hind wing per side. Bind, Glow and Crisp stay in force on the builder until changed, so
 * Tail and Wing set their own bone and put Glow back to 0. Saved vertex counts mark where a part
 * begins for Smooth and FaceTowards.
 */
namespace Ardo.Builder.World;

/// <summary>A moth with a lantern as its tail. Its mask is on its back, so that it faces the player when the moth bows.</summary>
public static class LampMoth
{
    static readonly Vector3 Fur = Hex(0xE9DCC0);
    static readonly Vector3 Slate = Hex(0x4A5A8C);
    static readonly Vector3 Mist = Hex(0xB4C4E4);

    /// <summary>
    /// Outline points are (outwards, forwards) from the wing's root, for one side; Wing mirrors
    /// them. The list begins and ends at X 0 and is not closed, because that gap lies along the
    /// root.
    /// </summary>
    static readonly Vector2[] Fore = [new(0, .10f), new(.22f, .34f), new(.52f, .48f), (new(.84f, .44f)), new(.80f, .24f), new(.62f, .04f),
        new(.40f, -.08f), new(.16f, -.10f), new(0, -.06f)];
    static readonly Vector2[] Hind = [new(0, .06f), new(.28f, .02f), new(.52f, -.10f), new(.58f, -.30f), new(.44f, -.46f),
        new(.34f, -.44f),
        new(.26f, -.62f), new(.16f, -.40f), new(0, -.12f)];

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        mesh.Blob(2, d => new Vector3(0, 1.20f, .08f) + d * new Vector3(.17f, .16f, .21f),
            d => Mix(Slate, Fur, SmoothStep(-.6f, .3f, d.Y)));
        mesh.Smooth(0, 60);
        // Nine locks stand in a circle around the Z axis. Their distance from it grows from .09 to
        // .21 as they come forward, so they flare into a collar behind the head.
        for (int i = 0; i < 9; i++)
        {
            var d = new Vector3(MathF.Cos(i * MathF.Tau / 9), MathF.Sin(i * MathF.Tau / 9), 0);
            HairLock.Add(mesh, [new Vector3(0, 1.20f, .18f) + d * .09f, new Vector3(0, 1.20f, .27f) + d * .15f,
                new Vector3(0, 1.19f, .29f) + d * .21f],
                .07f, .03f, Fur, Ivory, Vector3.UnitZ * 4);
        }
        int head = mesh.VertexCount;
        mesh.Ball(new(0, 1.19f, .33f), new(.10f, .10f, .10f), 1, Slate);
        mesh.Smooth(head, 180);
        World.QuadrupedBody.Eyes(mesh, new(.075f, 1.21f, .38f), .045f);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(mesh, [new(side * .04f, 1.27f, .35f), new(side * .14f, 1.42f, .46f), new(side * .28f, 1.46f, .58f),
                new(side * .38f, 1.40f, .66f)], .05f, .012f, Slate, Gold, new(0, 0, 4));
            // The second pair of legs is the first one moved back by .14.
            for (int i = 0; i < 2; i++)
                mesh.Tube([new(side * .07f, 1.08f, .14f - i * .14f), new(side * .15f, .96f, .18f - i * .14f),
                    new(side * .12f, .86f, .13f - i * .14f)], [.020f, .016f, .008f], 4, [Slate, Slate, WoodDark]);
        }
        // This range starts at the head again, so it takes in the eyes, feelers and legs added
        // since.
        mesh.Smooth(head, 60);
        new Mask
        {
            Center = new(0, 1.315f, .03f), Size = new(.165f, .20f, .10f), Marks = Coral, Fire = Hex(0xFFD05A), Chin = .5f, Brow = .92f, EyeHeight = .10f,
            EyeSize = 1.2f, Tilt = -78,
        }.Carve(mesh);
        Tail(mesh, creature);
        foreach (int side in MeshBuilder.Signs)
        {
            Wing(mesh, BoneWeights.To(creature.Bone(side > 0 ? "r_wing" : "l_wing")), side, Fore, new(.06f, 1.25f, .10f), .06f, new(.56f, .26f),
                .085f);
            Wing(mesh, BoneWeights.To(creature.Bone(side > 0 ? "r_hind" : "l_hind")), side, Hind, new(.06f, 1.22f, -.02f), 0, new(.38f, -.22f),
                .06f);
        }
        return mesh;
    }

    /// <summary>Adds the tail, a glowing lantern.</summary>
    static void Tail(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Tube([new(0, 1.19f, -.08f), new(0, 1.18f, -.14f), new(0, 1.17f, -.17f)], [.09f, .125f, .13f], 8, [Slate, Teal, Gold]);
        mesh.Tube([new(0, 1.11f, -.50f), new(0, 1.10f, -.54f), new(0, 1.08f, -.62f)], [.125f, .11f, .02f], 8, [Gold, Teal, Gold]);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
        mesh.Glow = 1;
        int glass = mesh.VertexCount;
        // The glass starts and ends at the centres where the two caps stop, but with smaller radii
        // (.115 against .13, .11 against .125), so its open ends are tucked into the caps.
        mesh.Tube([new(0, 1.17f, -.17f), new(0, 1.14f, -.32f), new(0, 1.11f, -.50f)], [.115f, .165f, .11f], 8,
            [Hex(0xFFA94A), Hex(0xFFE28A), Hex(0xFFB85A)]);
        mesh.Smooth(glass, 40);
        mesh.Glow = 0;
        int ribs = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
        {
            // .785 is about 45 degrees, which puts the four ribs on the diagonals. Their offsets
            // are .01 larger than the glass radii, so they lie on the glass and not in it.
            var d = new Vector3(MathF.Cos(i * MathF.PI / 2 + .785f), MathF.Sin(i * MathF.PI / 2 + .785f), 0);
            mesh.Tube([new Vector3(0, 1.17f, -.17f) + d * .125f, new Vector3(0, 1.14f, -.32f) + d * .175f,
                new Vector3(0, 1.11f, -.50f) + d * .12f],
                [.014f, .014f, .014f], 3, [Teal, Teal, Teal]);
        }
        mesh.Smooth(ribs, 40);
    }

    /// <summary>Adds a wing with a light area inside a dark edge, and a glowing spot in it. Its upper and lower faces are both coloured.</summary>
    static void Wing(MeshBuilder mesh, BoneWeights bone, int side, Vector2[] outline, Vector3 root, float lift, Vector2 window, float size)
    {
        mesh.Bind = bone;
        // Height grows in proportion to p.X, so a wing is a flat, sloping plane. That lets fixed
        // values of "up" separate the layers everywhere. With lift .06 the outermost fore wing
        // point, X .84, is raised by about .14.
        Vector3 At(Vector2 p, float up = 0) => root + new Vector3(side * p.X, lift * p.X * 2 + up + .05f * p.X, p.Y);
        var middle = new Vector2(outline.Average(p => p.X), outline.Average(p => p.Y));
        // Points on the root line stay where they are, so the dark edge narrows to nothing there
        // and the light field meets the body. Others move towards the middle: in Fore, (.84, .44)
        // with share .74 becomes about (.72, .37).
        Vector2 In(Vector2 p, float share) => p.X == 0 ? p : Vector2.Lerp(middle, p, share);
        foreach (int face in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            for (int i = 0; i + 1 < outline.Length; i++)
            {
                var (a, b) = (outline[i], outline[i + 1]);
                var (c, d) = (In(a, .74f), In(b, .74f));
                var field = face > 0 ? Mist : Mist * .86f;
                mesh.Triangle(At(middle, face * .006f), At(c, face * .006f), At(d, face * .006f), Ivory, field, field);
                // The edge band slopes from .006 at the light field to .002 at the outline, so the
                // upper and lower faces come close together at the rim without sharing a plane.
                mesh.Quad(At(c, face * .006f), At(a, face * .002f), At(b, face * .002f), At(d, face * .006f),
                    i % 2 == 0 ? Slate : Slate * 1.16f);
            }
            // Mirroring by side and building both faces from the same corner order reverses some
            // of the windings. This turns the face's triangles up or down as needed.
            mesh.FaceTowards(part, new Vector3(0, face, 0));
            mesh.Smooth(part, 20);
            part = mesh.VertexCount;
            // The dark diamond at .010 and the glowing one at .014 must both stay above the field
            // at .006, or the layers would cut into each other. The glowing one is smaller, which
            // leaves a dark border around it.
            Vector3 Spot(float x, float y, float up) => At(window + new Vector2(x, y) * size, face * up);
            mesh.Quad(Spot(0, 1.5f, .010f), Spot(1.2f, 0, .010f), Spot(0, -1.5f, .010f), Spot(-1.2f, 0, .010f), Plum);
            mesh.Glow = 1;
            mesh.Quad(Spot(0, 1, .014f), Spot(.8f, 0, .014f), Spot(0, -1, .014f), Spot(-.8f, 0, .014f), Hex(0xFFC45A));
            mesh.Glow = 0;
            mesh.FaceTowards(part, new Vector3(0, face, 0));
            mesh.Smooth(part, 60);
        }
    }
}
