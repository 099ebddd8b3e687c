/*
 * Builds a small creature as one mesh whose parts follow different bones of the rig. Build adds
 * the body, mask, feet, stone and arms in turn, then hands the mesh to Cap for the hat. The mesh's
 * Bind is shared state: new vertices follow whatever it holds, so it is set before a part that
 * moves differently. A part's first vertex index is noted before its shape is added, because
 * Smooth works from that index to the end of the mesh.
 */
namespace Ardo.Builder.World;

/// <summary>A knee-high creature under a red cap that ends in a kettle's whistle. It holds a stone.</summary>
public static class Capling
{
    static readonly Vector3 Red = Hex(0xC93A34);
    static readonly Vector3 Coat = Hex(0x4A5E7A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        mesh.Loft(
            [
                Ring(new(0, .07f, 0), .13f, .12f, 10), Ring(new(0, .16f, 0), .185f, .17f, 10), Ring(new(0, .30f, 0), .17f, .16f, 10),
                Ring(new(0, .42f, -.01f), .12f, .11f, 10),
            ],
            [Coat * .7f, Coat, Coat * 1.1f, Coat * 1.1f]);
        mesh.Smooth(0, 60);
        new Mask
        {
            Center = new(0, .305f, .10f), Size = new(.155f, .165f, .10f), Marks = Teal, Fire = Hex(0xFFC24A), Chin = .6f, Brow = .9f, EyeHeight = -.02f,
            EyeSize = 1.25f, Tilt = -4, Angry = false,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_foot" : "l_foot"));
            int foot = mesh.VertexCount;
            mesh.Loft([Ring(new(side * .085f, 0, .04f), .058f, .092f, 8), Ring(new(side * .085f, .05f, .035f), .060f, .090f, 8),
                Ring(new(side * .08f, .11f, 0), .04f, .04f, 8)], [WoodDark, Wood, Wood]);
            mesh.Smooth(foot, 50);
        }
        mesh.Bind = BoneWeights.To(creature.Bone("stone"));
        int stone = mesh.VertexCount;
        mesh.Blob(1, d => new Vector3(0, .125f, .215f) + d * new Vector3(.105f, .085f, .080f) * (.9f + .2f * Noise.At(d * 2)),
            d => d.Y > .4f ? Hex(0x8FA06A) : Mix(StoneDark, Stone, (d.Y + 1) / 2));
        mesh.Smooth(stone, 25);
        foreach (int side in MeshBuilder.Signs)
        {
            int arm = mesh.VertexCount;
            // The arms must stay joined to both the body and the stone, so Bind changes along the
            // tube. The third argument is 1 at the shoulder, .5 at the elbow and 0 at the hand,
            // which moves wholly with the stone.
            mesh.Tube([new(side * .165f, .24f, .02f), new(side * .185f, .16f, .12f), new(side * .115f, .115f, .245f)],
                [.042f, .038f, .034f], 6,
                [Coat * 1.1f, Coat * 1.2f, Plum], true, true, null,
                i => mesh.Bind = new(creature.Bone("body"), creature.Bone("stone"), 1 - i / 2f));
            mesh.Smooth(arm, 60);
        }
        Cap(mesh, creature);
        return mesh;
    }

    static void Cap(MeshBuilder mesh, CreatureRig creature)
    {
        // Rows 0 to 4, up to height .58, follow "cap" and the rest follow "tip", so the faces
        // between .58 and .74 stretch when the tip bends. The first row lies higher than the wider
        // second one, which hollows the underside of the brim.
        var (cap, tip) = (BoneWeights.To(creature.Bone("cap")), BoneWeights.To(creature.Bone("tip")));
        (float Y, float R, float Z, Vector3 Color)[] rows =
        [
            (.375f, .150f, .00f, Red * .5f), (.355f, .265f, .01f, Ivory), (.385f, .275f, .01f, Ivory), (.44f, .235f, .00f, Red),
                (.58f, .165f, -.02f, Red * 1.06f),
            (.74f, .100f, -.05f, Red * 1.12f), (.88f, .055f, -.11f, Red * 1.18f), (.96f, .030f, -.18f, Gold),
                (1.00f, .042f, -.22f, Gold * 1.1f),
                (1.03f, .020f, -.25f, WoodDark),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft([.. rows.Select(r => Ring(new(0, r.Y, r.Z), r.R, r.R, 10))], [.. rows.Select(r => r.Color)], true, true,
            i => mesh.Bind = i < 5 ? cap : tip);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
        // The loft leaves Bind at "tip", so it is set back before the patches are added.
        mesh.Bind = cap;
        for (int i = 0; i < 9; i++)
        {
            var (a, d) = (i * 40f + 20, Direction(i * 40f + 20, 0));
            int patch = mesh.VertexCount;
            // The patches lie about .01 outside the cap so that the two surfaces don't flicker
            // through each other. At height .54 the cap's radius is about .185 and the patch's is
            // .198. A change to the cap's rows needs new radii here.
            Vector3 At(float turn, float y, float r) => Direction(a + turn, 0) * r + new Vector3(0, y, -.005f);
            mesh.Quad(At(0, .54f, .198f), At(9, .485f, .224f), At(0, .43f, .250f), At(-9, .485f, .224f), i % 2 == 0 ? Gold : Ivory);
            mesh.FaceTowards(patch, d);
            mesh.Smooth(patch, 60);
        }
    }
}
