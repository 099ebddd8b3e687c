/*
 * Builds the goose as one mesh whose parts follow the bones of a rig. Build adds trunk, neck, head
 * and ribbon, then a lantern or a bell depending on the content line, then the tail and, on each
 * side, a wing and a leg. The mesh carries state between these calls: Bind decides which bone new
 * vertices follow, so a part that moves on its own bone sets it before adding geometry. Parts note
 * VertexCount first and hand that index to Smooth, so that smoothing starts at their own first
 * vertex.
 */
namespace Ardo.Builder.World;

/// <summary>The town's goose, with a bell on a ribbon around its neck. The variant for hide and seek wears a lantern instead.</summary>
public static class Goose
{
    static readonly Vector3 Down = Hex(0xF6EFE0), Shade = Hex(0xB9B2CF), Quill = Hex(0x77709E), Horn = Hex(0xE58A4A), Sky = Hex(0x7FA0CC);

    public static MeshBuilder Build(CreatureRig creature, ContentLine line)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .52f, -.43f), .04f, .035f), (new(0, .49f, -.35f), .13f, .10f), (new(0, .445f, -.16f), .215f, .19f),
                (new(0, .435f, .06f), .24f, .215f), (new(0, .47f, .23f), .205f, .20f), (new(0, .53f, .34f), .13f, .14f),
            ],
            Shade, Down);
        Neck(mesh, creature);
        Head(mesh, creature);
        Ribbon(mesh, creature);
        if (line.Has("lantern"))
            Lantern(mesh, creature);
        else
            Bell(mesh, creature);
        // Lantern and Bell leave Bind on the "bell" bone, so without this line the tail feathers
        // would swing with the bell.
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        // The five feathers fan out and droop towards the sides: the tip for i = 0 is at x 0 and y
        // .67, for i = 2 at x .12 and y .622. In C# -1 % 2 is -1, which is not 0 either, so the
        // colours alternate across the middle.
        for (int i = -2; i <= 2; i++)
            HairLock.Add(mesh, [new(i * .035f, .52f, -.34f), new(i * .055f, .57f, -.47f), new(i * .06f, .67f - .012f * i * i, -.55f)], .05f, .018f, Down,
                i % 2 == 0 ? Shade : Down, Vector3.UnitY);
        foreach (int side in MeshBuilder.Signs)
        {
            Wing(mesh, creature, side);
            Leg(mesh, creature, side);
        }
        return mesh;
    }

    static void Neck(MeshBuilder mesh, CreatureRig creature)
    {
        // Holds one bone for each of the six rings of the tube, read by the ring callback. A ring
        // added to the path needs an entry here too, or the index runs past the end.
        string[] bones = ["body", "neck_1", "neck_1", "neck_2", "neck_2", "head"];
        int part = mesh.VertexCount;
        mesh.Tube(
            [new(0, .51f, .27f), new(0, .64f, .35f), new(0, .77f, .36f), new(0, .88f, .335f), new(0, .97f, .33f), new(0, 1.04f, .35f)],
            [.135f, .098f, .074f, .066f, .066f, .070f], 9,
            [Down, Down, Down, Down, Down, Down], true, true, null, i => mesh.Bind = BoneWeights.To(creature.Bone(bones[i])));
        mesh.Smooth(part, 70);
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, 1.075f, .24f), .045f, .04f), (new(0, 1.085f, .28f), .092f, .088f), (new(0, 1.08f, .37f), .100f, .094f),
                (new(0, 1.06f, .455f), .070f, .064f), (new(0, 1.05f, .49f), .046f, .042f),
            ],
            Down * .94f, Down);
        // The index covers both halves of the beak, so the upper tube and the shorter lower one
        // are smoothed in one go.
        int beak = mesh.VertexCount;
        mesh.Tube([new(0, 1.062f, .455f), new(0, 1.045f, .555f), new(0, 1.020f, .635f), new(0, 1.010f, .655f)], [.056f, .043f, .034f, .012f], 8,
            [Horn, Horn * 1.08f, Horn * 1.1f, Gold]);
        mesh.Tube([new(0, 1.020f, .455f), new(0, 1.012f, .55f), new(0, .998f, .62f)], [.044f, .034f, .010f], 7, [Horn * .8f, Horn * .82f, Horn * .85f]);
        mesh.Smooth(beak, 55);
        // The knob takes its own index because it is smoothed with 180 instead of the beak's 55.
        int knob = mesh.VertexCount;
        mesh.Ball(new(0, 1.112f, .470f), new(.030f, .028f, .034f), 1, Horn * 1.05f);
        mesh.Smooth(knob, 180);
        AnimalFaces.Eyes(mesh, creature, new(.084f, 1.098f, .41f), new(1, .12f, .55f), .026f, .029f, Sky, Shade);
    }

    static void Ribbon(MeshBuilder mesh, CreatureRig creature)
    {
        // The neck rings just below and above the ribbon, at y .64 and .77, also follow "neck_1",
        // so the ribbon stays in place when the neck bends. Its radius of .104 at y .655 clears
        // the neck there, about .095, by less than .01.
        mesh.Bind = BoneWeights.To(creature.Bone("neck_1"));
        int ribbon = mesh.VertexCount;
        mesh.Tube([new(0, .655f, .352f), new(0, .700f, .364f)], [.104f, .095f], 12, [Coral, Coral * 1.08f], true, true, Vector3.UnitX);
        mesh.Smooth(ribbon, 50);
    }

    static void Lantern(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("bell"));
        Trim.Lantern(mesh, new(0, .50f, .54f), .78f);
        // This empties the mesh's whole lamp list, not just the entries of one part, so a part
        // whose lamps should survive has to be added after this call.
        mesh.Lamps.Clear();
    }

    static void Bell(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("bell"));
        int bell = mesh.VertexCount;
        // Crisp stays set on the mesh until it is changed, so it is switched off again right after
        // the tube; otherwise the clapper and the later parts would be built with it too.
        mesh.Crisp = true;
        mesh.Tube(
            [new(0, .672f, .475f), new(0, .655f, .476f), new(0, .625f, .478f), new(0, .585f, .480f), new(0, .572f, .480f)],
            [.012f, .036f, .047f, .060f, .064f], 10,
            [Gold, Gold * 1.1f, Gold, Gold * .95f, Gold * .7f], true, true, Vector3.UnitX);
        mesh.Crisp = false;
        mesh.Smooth(bell, 45);
        // The clapper's centre at y .566 lies just below the bell's rim at .572, so its lower half
        // shows.
        mesh.Ball(new(0, .566f, .480f), new(.018f), 0, WoodDark);
    }

    /// <summary>Adds a folded wing. The tips of the two wings cross above the tail.</summary>
    static void Wing(MeshBuilder mesh, CreatureRig creature, int side)
    {
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_wing" : "l_wing"));
        // Each further feather starts lower and ends further forward: the tip moves from z -.50
        // for i = 0 to -.28 for i = 4. Dividing by 7 stops the colour at 4/7 of the way from Quill
        // to Shade.
        for (int i = 0; i < 5; i++)
            HairLock.Add(mesh,
                [
                    new(side * .205f, .585f - i * .040f, .15f), new(side * (.258f - i * .002f), .555f - i * .050f, -.05f),
                    new(side * .205f, .53f - i * .038f, -.27f), new(side * (.05f + i * .014f), .575f - i * .034f, -.50f + i * .055f),
                ],
                .066f, .022f, Down, Mix(Quill, Shade, i / 7f), new(side * 4, 2, 0));
        // These three shorter feathers reach x .272, beyond the .258 of the long ones, so they lie
        // on top of them.
        for (int i = 0; i < 3; i++)
            HairLock.Add(mesh, [new(side * .20f, .60f - i * .055f, .18f), new(side * .272f, .575f - i * .062f, .03f),
                new(side * .262f, .54f - i * .055f, -.11f)],
                .062f, .022f, Down, Shade * 1.08f, new(side * 4, 2, 0));
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side)
    {
        string name = side > 0 ? "r_" : "l_";
        float x = side * .095f;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "leg"));
        int part = mesh.VertexCount;
        mesh.Tube([new(x, .30f, .02f), new(x, .17f, .03f), new(x, .045f, .02f)], [.062f, .030f, .022f], 7, [Down, Horn, Horn * .9f]);
        mesh.Smooth(part, 70);
        mesh.Bind = BoneWeights.To(creature.Bone(name + "foot"));
        // The foot spreads slightly outwards, by .012 at the toes, and is bound apart from the leg
        // so that it can tilt by itself.
        AnimalFaces.Flap(mesh, [new(x, .030f, -.005f), new(x + side * .006f, .024f, .07f), new(x + side * .012f, .014f, .165f)], [.018f, .050f, .078f], .010f,
            Vector3.UnitY, Horn * .9f, Horn * 1.06f);
    }
}
