/*
 * Builds the puppy as one mesh, part by part, with mesh.Bind set to the bone that the next parts
 * should follow. Build adds the body, the striped tail and the legs, and hands over to Head with
 * the head bone already set. Head then moves on to the ears, the tongue, the find and the hat, so
 * it leaves Bind on the hat. Markings are painted straight after the trunk they belong to, before
 * other parts follow.
 */
namespace Ardo.Builder.World;

/// <summary>A puppy with a watchman's helmet that is too large for it, and a toll bar as its tail.</summary>
public static class GatePuppy
{
    static readonly Vector3 Dark = Hex(0xC08A52), Light = Hex(0xF6D196), Patch = Hex(0x8A5638), Steel = Hex(0xA9B8CC);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        int body = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .27f, -.22f), .045f, .045f), (new(0, .275f, -.18f), .105f, .10f), (new(0, .27f, -.02f), .112f, .105f),
                (new(0, .285f, .12f), .125f, .13f), (new(0, .33f, .20f), .075f, .08f),
            ],
            Dark, Light);
        // The chest turns ivory and the rear of the back gets a patch. The two areas cannot
        // overlap, as one needs z above .12 and the other z below -.06.
        AnimalFaces.Mark(mesh, body, (p, c) => p.Z > .12f && p.Y < .33f ? Ivory : p is { Y: > .30f, Z: < -.06f } ? Patch * 1.15f : c);
        int collar = mesh.VertexCount;
        mesh.Tube([new(0, .365f, .135f), new(0, .395f, .155f)], [.112f, .108f], 12, [Navy, Navy * 1.2f]);
        mesh.Smooth(collar, 50);
        mesh.Gem(new(0, .318f, .262f), new(.030f, .040f, .018f), Gold, Gold * 1.15f, Gold);

        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        Vector3 root = new(0, .33f, -.20f), along = new(0, .36f, -.20f);
        // Each stripe is a tube of its own, a fifth of the tail long, so that coral and ivory meet
        // at a sharp edge instead of blending.
        for (int i = 0; i < 5; i++)
        {
            int part = mesh.VertexCount;
            var color = i % 2 == 0 ? Coral : Ivory;
            mesh.Tube([root + along * (i / 5f), root + along * ((i + 1) / 5f)], [.026f, .026f], 7, [color, color], i == 0, false);
            mesh.Smooth(part, 60);
        }
        int knob = mesh.VertexCount;
        // The centre lies only about .016 beyond the last stripe, so the ball of radius .042
        // covers the open end.
        mesh.Ball(root + along * 1.04f, new(.042f), 1, Gold);
        mesh.Smooth(knob, 180);

        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh, creature);
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
        {
            QuadrupedBody.Leg(mesh, creature, leg, .060f, Light * .94f, Ivory);
            // Paw leaves Bind on the calf bone, so a part added after this loop would have to set
            // its own bone.
            AnimalFaces.Paw(mesh, creature, leg, new(.044f, .030f, .056f), Ivory);
        }
        return mesh;
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        int skull = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .50f, .06f), .07f, .06f), (new(0, .505f, .11f), .14f, .125f), (new(0, .50f, .20f), .152f, .13f),
                (new(0, .485f, .275f), .125f, .105f), (new(0, .455f, .32f), .085f, .07f),
            ],
            Light * .96f, Light);
        // Testing for positive x puts the patch on one side of the face. The muzzle is added
        // afterwards and so keeps its ivory.
        AnimalFaces.Mark(mesh, skull, (p, c) => p is { X: > .02f, Y: > .47f, Z: > .16f } ? Patch * 1.15f : c);
        QuadrupedBody.Trunk(mesh, [(new(0, .445f, .26f), .085f, .062f), (new(0, .44f, .33f), .088f, .062f), (new(0, .44f, .385f), .066f, .048f),
            (new(0, .44f, .40f), .03f, .022f)], Ivory * .97f, Ivory);
        int nose = mesh.VertexCount;
        mesh.Ball(new(0, .475f, .392f), new(.032f, .022f, .020f), 1, Hex(0x3A2A30));
        mesh.Smooth(nose, 180);
        // The muzzle and nose are in the mesh by now, so the eyes settle on the outermost of these
        // surfaces along their normal.
        AnimalFaces.Eyes(mesh, creature, new(.080f, .500f, .292f), new(.45f, .12f, 1), .032f, .038f, Hex(0x8A5638), Hex(0x5B3A33));
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_ear" : "l_ear"));
            // Path and widths have to match in number, five each here. The ear is widest at the
            // third point, where it hangs beside the cheek.
            AnimalFaces.Flap(mesh,
                [
                    new(side * .115f, .590f, .15f), new(side * .175f, .55f, .165f), new(side * .192f, .46f, .175f), new(side * .186f, .375f, .18f),
                    new(side * .178f, .35f, .18f),
                ],
                [.040f, .060f, .070f, .056f, .026f], .016f, new(side, .3f, 0), Patch, Patch * 1.25f);
        }
        mesh.Bind = BoneWeights.To(creature.Bone("tongue"));
        HairLock.Add(mesh, [new(0, .405f, .37f), new(0, .385f, .41f), new(0, .345f, .42f)], .030f, .010f, CoralLight, Hex(0xF4A08A), Vector3.UnitZ);
        mesh.Bind = BoneWeights.To(creature.Bone("find"));
        // The place comes from the rig, so the two gems stay at their bone if the rig is changed.
        var find = creature.Bones[creature.Bone("find")].Position;
        mesh.Gem(find, new(.085f, .06f, .055f), Hex(0xD0916A), Hex(0xFFC890), Coral);
        mesh.Gem(find + new Vector3(.05f, .015f, .005f), new(.045f, .05f, .04f), Hex(0xD0916A), Hex(0xFFC890), Coral);
        mesh.Bind = BoneWeights.To(creature.Bone("hat"));
        // Tilts the helmet about its own origin, backwards and towards positive x, and only then
        // lifts it onto the head. In the other order the tilt would also shift it.
        mesh.Push(Matrix4x4.CreateRotationX(-16 * Degree) * Matrix4x4.CreateRotationZ(-8 * Degree) * Matrix4x4.CreateTranslation(0, .590f, .148f));
        int hat = mesh.VertexCount;
        (float Y, float Radius, Vector3 Color)[] rings =
        [
            (.010f, .150f, Steel * .55f), (-.020f, .205f, Steel * .7f), (-.008f, .212f, Gold), (.022f, .162f, Steel),
            (.030f, .158f, Navy), (.060f, .154f, Navy),
            (.066f, .150f, Steel), (.125f, .118f, Steel * 1.08f), (.165f, .060f, Steel * 1.16f), (.175f, .008f, Steel * 1.2f),
        ];
        mesh.Crisp = true;
        // The profile starts inside the brim, which is widest at .212 against about .15 for the
        // skull, so the helmet looks too large.
        mesh.Loft([.. rings.Select(r => Ring(new(0, r.Y, 0), r.Radius, r.Radius * 1.04f, 12))], [.. rings.Select(r => r.Color)], false, false);
        mesh.Crisp = false;
        mesh.Smooth(hat, 40);
        // Added before Pop, so that the knob tilts with the helmet.
        mesh.Gem(new(0, .20f, 0), new(.026f, .045f, .026f), Gold, Gold * 1.15f, Gold);
        mesh.Pop();
    }
}
