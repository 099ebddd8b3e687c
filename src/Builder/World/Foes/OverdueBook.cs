/*
 * Builds the mesh of a standing, half-open book part by part: the spine, two mirrored halves from
 * Half, the mask and the ribbon. The builder's Bind is running state, so it is set to a bone
 * before the vertices that follow this bone are added. The vertex count noted before a part tells
 * Smooth where the part starts, which is why Smooth runs before the next part is added.
 */
namespace Ardo.Builder.World;

/// <summary>A walking book as tall as a door. It opens like a mouth, with a face in its fold and a red ribbon as its tongue.</summary>
public static class OverdueBook
{
    /// <summary>
    /// Fold is the z of the hinge line. Open is the angle in degrees between a cover and the z
    /// axis, so the two covers stand 76 degrees apart.
    /// </summary>
    const float Bottom = .42f, Top = 2.75f, Wide = 1.7f, Fold = -.5f, Open = 38;

    static readonly Vector3 Leather = Hex(0x6A2F4A);
    static readonly Vector3 Paper = Hex(0xF0E2C0);
    static readonly Vector3 Ribbon = Hex(0xC93A34);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        mesh.Loft([.. new[] { Bottom, Bottom + .15f, 1.55f, Top - .15f, Top }.Select((y, i) => Ring(new(0, y, Fold), i % 2 == 0 ? .22f : .26f, .2f, 10))],
            [Leather * .7f, Gold, Leather, Gold, Leather]);
        mesh.Smooth(0, 40);
        foreach (int side in MeshBuilder.Signs)
            Half(mesh, creature, side);
        mesh.Bind = BoneWeights.To(creature.Bone("face"));
        new Mask
        {
            Center = new(0, 1.75f, -.18f), Size = new(.56f, .68f, .24f), Marks = Teal, Fire = Hex(0xFFC24A), Chin = .7f, Brow = 1, EyeSize = 1.2f, Tilt = 6,
            Angry = true,
        }.Carve(mesh);
        mesh.Bind = BoneWeights.To(creature.Bone("ribbon"));
        int ribbon = mesh.VertexCount;
        mesh.Tube([new(0, 1.12f, -.1f), new(0, 1.02f, .35f), new(0, .72f, .62f), new(0, .42f, .7f)], [.10f, .12f, .12f, .02f], 6,
            [Ribbon * .8f, Ribbon, Ribbon * 1.1f, Ribbon]);
        mesh.Smooth(ribbon, 60);
        return mesh;
    }

    /// <summary>Adds one half of the book: the cover with metal corners, the pages, and a foot.</summary>
    static void Half(MeshBuilder mesh, CreatureRig creature, int side)
    {
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_cover" : "l_cover"));
        // The first vector runs from the hinge to the free edge, the second at a right angle to
        // it, away from the pages. For side 1 they are about (.62, 0, .79) and (.79, 0, -.62), so
        // a negative lift leads to the inside of the book.
        var (along, outwards) = (new Vector3(side * MathF.Sin(Open * Degree), 0, MathF.Cos(Open * Degree)),
            new Vector3(side * MathF.Cos(Open * Degree), 0, -MathF.Sin(Open * Degree)));
        var hinge = new Vector3(side * .16f, 0, Fold);
        Vector3 At(float far, float y, float lift = 0) => hinge + along * far + outwards * lift + new Vector3(0, y, 0);
        Vector3[] Board(float far, float low, float high, float lift) => [At(0, low, lift), At(far, low, lift), At(far, high, lift), At(0, high, lift)];
        int part = mesh.VertexCount;
        Trim.Slab(mesh, Board(Wide - .12f, Bottom + .1f, Top - .1f, -.22f), outwards, .22f, Paper, Paper * .82f);
        // The side of the pages that is visible when the book is open.
        Trim.Slab(mesh, Board(Wide - .12f, Bottom + .1f, Top - .1f, -.2f), -outwards, .05f, Paper, Paper * .82f);
        // The far ends cycle through 1.35, 1.17 and .99, which gives a ragged edge. The lift of
        // -.255 keeps the print just in front of the page side, which starts at -.2 and is .05
        // thick.
        for (int line = 0; line < 7; line++)
            Trim.Slab(mesh, [At(.5f, Top - .5f - line * .25f, -.255f), At(1.35f - line % 3 * .18f, Top - .5f - line * .25f, -.255f),
                At(1.35f - line % 3 * .18f, Top - .56f - line * .25f, -.255f), At(.5f, Top - .56f - line * .25f, -.255f)], -outwards, .01f, Plum);
        Trim.Slab(mesh, Board(Wide, Bottom, Top, 0), outwards, .11f, Leather, Leather * .75f);
        Trim.Slab(mesh, Board(Wide, Bottom, Top, 0), -outwards, .004f, Leather * .6f);
        foreach (float y in new[] { Bottom, Top })
        {
            // The triangle has to reach into the cover: down from Top, up from Bottom. The
            // comparison is exact because y is one of these two constants.
            float inwards = y == Top ? -.42f : .42f;
            Trim.Slab(mesh, [At(Wide + .02f, y, .1f), At(Wide - .42f, y, .1f), At(Wide + .02f, y + inwards, .1f)], outwards, .04f, Gold);
        }
        Trim.Slab(mesh, [At(.55f, 1.35f, .1f), At(.85f, 1.05f, .1f), At(1.15f, 1.35f, .1f), At(.85f, 1.85f, .1f)], outwards, .04f, Gold, Gold * .7f);
        mesh.Smooth(part, 20);
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_foot" : "l_foot"));
        int foot = mesh.VertexCount;
        // The top ring at .55 is higher than the lower edge of the pages at .52, so the leg ends
        // inside the book.
        mesh.Loft([Ring(new(side * .42f, 0, .12f), .17f, .30f, 8), Ring(new(side * .42f, .14f, .10f), .18f, .28f, 8),
            Ring(new(side * .40f, .28f, -.02f), .11f, .12f, 8), Ring(new(side * .38f, .55f, -.05f), .09f, .09f, 8)],
            [WoodDark, Wood, Hex(0x4A5E7A), Hex(0x4A5E7A)]);
        mesh.Smooth(foot, 50);
    }
}
