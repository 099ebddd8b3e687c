/*
 * Builds the grown fox and its young form from the same shapes; the flag changes only the two coat
 * colours and the size of the tail. The parts are added bone by bone, from body to tail to head,
 * by setting mesh.Bind before each group, and the legs come last. The fox looks towards +Z.
 */
namespace Ardo.Builder.World;

/// <summary>A small fox with a bright tip on its tail.</summary>
public static class Fox
{
    /// <param name="young">Whether to build the pet's young form, which is grey-brown and has a short tail.</param>
    public static MeshBuilder Build(CreatureRig creature, bool young)
    {
        Vector3 dark = young ? Hex(0x5A4640) : Hex(0xB4512E), light = young ? Hex(0x9A7C68) : Hex(0xF0904A);
        // Scales the height and length of the tail but not its width. The middle lock ends at y =
        // .62, z = -.50 on the grown fox and at about y = .49, z = -.37 on the young one.
        float brush = young ? .55f : 1;
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .31f, -.21f), .035f, .04f), (new(0, .31f, -.18f), .085f, .085f), (new(0, .30f, 0), .092f, .09f), (new(0, .32f, .15f), .088f, .10f),
                (new(0, .35f, .22f), .05f, .06f),
            ],
            dark, light);
        for (int i = 0; i < 3; i++)
            HairLock.Add(mesh, [new((i - 1) * .045f, .36f, .20f), new((i - 1) * .05f, .29f, .245f), new((i - 1) * .03f, .22f, .215f)], .045f, .018f,
                Ivory * .95f,
                Ivory, Vector3.UnitZ);

        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        // Three locks make up the brush, one raised in the middle and one on either side. The
        // first argument of At draws them together at the root and the tip and spreads them in
        // between.
        foreach (var (x, y) in new[] { (0f, .03f), (-.03f, 0f), (.03f, 0f) })
        {
            Vector3 At(float aside, float up, float back) => new(x * aside, .33f + up * brush, -.20f - back * brush);
            HairLock.Add(mesh, [At(.3f, 0, 0), At(1, .05f + y, .14f), At(1, .15f + y, .26f), At(.4f, .29f + y, .30f)], .085f, .06f, light, Ivory,
                -Vector3.UnitZ);
        }

        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        QuadrupedBody.Trunk(mesh, [(new(0, .47f, .12f), .05f, .05f), (new(0, .47f, .17f), .115f, .105f), (new(0, .455f, .26f), .10f, .088f),
            (new(0, .425f, .35f), .042f, .036f), (new(0, .42f, .39f), .022f, .02f)], Ivory * .96f, light);
        int nose = mesh.VertexCount;
        mesh.Ball(new(0, .43f, .395f), new(.018f), 0, Hex(0x3A2A30));
        mesh.Smooth(nose, 180);
        QuadrupedBody.Eyes(mesh, new(.082f, .485f, .275f), .021f);
        foreach (int side in MeshBuilder.Signs)
        {
            // The first lock rises to y = .71 as an ear, the second spreads out to x = .17 as a
            // tuft on the cheek.
            HairLock.Add(mesh, [new(side * .06f, .53f, .18f), new(side * .09f, .61f, .17f), new(side * .10f, .71f, .16f)], .052f, .022f, light,
                WoodDark, Vector3.UnitZ);
            HairLock.Add(mesh, [new(side * .08f, .43f, .24f), new(side * .13f, .42f, .20f), new(side * .17f, .44f, .15f)], .045f, .02f, Ivory,
                Ivory, Vector3.UnitZ);
        }
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
            QuadrupedBody.Leg(mesh, creature, leg, .042f, light * .92f, Hex(0x4A3038));
        return mesh;
    }
}
