/*
 * Builds the two places of the cake game, each showing the cake that the line names in "as". Tray
 * and Door first add their fixed parts, then bind the mesh to the bone "cake" and call Cake, so
 * that the cake can move apart from the rest. The fixed parts keep the binding that the mesh has
 * on entry, and the binding to "cake" remains after the return. ColorOf gives both places the
 * colour of their kind of cake.
 */
namespace Ardo.Builder.World;

/// <summary>Objects of the mini-game "delivery king": the trays from which players take cakes, and the doors to which they deliver them.</summary>
public static class Cakes
{
    const float Table = .72f, Sign = 1.72f;

    static readonly Vector3 Crust = Hex(0xC98A3E), CrustLight = Hex(0xE9B768), CrustDark = Hex(0x96602A), Cream = Hex(0xFFF3DC),
        Berry = Hex(0xC8324A), Plum = Hex(0x6B3F86);

    /// <summary>Builds a small round table with a cloth and a cake on it.</summary>
    public static void Tray(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        int part = mesh.VertexCount;
        mesh.Loft([Round(0, .26f), Round(.05f, .24f), Round(.10f, .06f), Round(Table - .06f, .05f)], [WoodDark, Wood, Wood, WoodLight]);
        mesh.Smooth(part, 40);
        int cloth = mesh.VertexCount;
        // The cloth hangs from .72 down to .52 and widens towards its hem. Its last ring is closed
        // to form the table top under the cake.
        mesh.Loft([Round(Table - .20f, .46f), Round(Table - .04f, .42f), Round(Table, .40f)], [ColorOf(line), ColorOf(line), Ivory], capEnd: true);
        mesh.Smooth(cloth, 40);
        mesh.Bind = BoneWeights.To(bones.Bone("cake"));
        // Slightly above the cloth, since vertices at the same place are merged and move with the same bone.
        Cake(mesh, line, new(0, Table + .002f, 0), 1.25f);
    }

    /// <summary>Builds a doormat, and a post that shows which cake is wanted there.</summary>
    public static void Door(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        int part = mesh.VertexCount;
        mesh.Box(new(0, .03f, .1f), new(.62f, .03f, .42f), low: ColorOf(line) * .7f, high: ColorOf(line));
        mesh.Box(new(0, .065f, .1f), new(.46f, .012f, .28f), low: Ivory, high: Ivory);
        mesh.Rod(new(0, 0, -.42f), new(0, Sign, -.42f), .05f, 7, Wood);
        mesh.Smooth(part, 40);
        // The plate is bound together with the cake and moves with it, while the post stays. Its
        // rings start .02 below the end of the post, which hides the joint.
        mesh.Bind = BoneWeights.To(bones.Bone("cake"));
        int plate = mesh.VertexCount;
        mesh.Loft([Round(Sign - .02f, .12f, -.42f), Round(Sign + .03f, .46f, -.42f), Round(Sign + .06f, .47f, -.42f)], [Gold * .8f, Gold, Ivory]);
        mesh.Smooth(plate, 40);
        // The cake stands .01 below the plate's upper ring. At 1.9 the widest one, the tart, has a
        // radius of .23 * 1.9 = .44 and still fits on the plate of .47.
        Cake(mesh, line, new(0, Sign + .05f, -.42f), 1.9f);
    }

    /// <summary>
    /// Rejects unknown names. Tray and Door call this before Cake, whose own switch has no default
    /// case and would add nothing. A new kind of cake needs a case in both.
    /// </summary>
    static Vector3 ColorOf(ContentLine line) => line.Setting("as") switch
    {
        "bun" => Gold,
        "pie" => Teal,
        "tart" => Coral,
        _ => throw line.Error("unknown cake: \"as\" must be bun, pie or tart"),
    };

    static void Cake(MeshBuilder mesh, ContentLine line, Vector3 at, float size)
    {
        int part = mesh.VertexCount;
        // Scales first and moves second, so "at" isn't scaled: the berry of a bun at .24 ends up
        // 1.25 * .24 = .30 above the cloth.
        mesh.Push(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(at));
        switch (line.Setting("as"))
        {
            case "bun":
                mesh.Ball(new(0, .09f, 0), new(.19f, .11f, .19f), 2, CrustLight);
                mesh.Ball(new(0, .16f, 0), new(.14f, .07f, .14f), 2, Cream);
                mesh.Ball(new(0, .24f, 0), new(.035f), 1, Berry);
                break;
            case "pie":
                // Two rings at height .12 make a flat rim of crust, and the filling rises from its
                // inner edge.
                mesh.Loft([Round(0, .15f), Round(.09f, .21f), Round(.12f, .22f), Round(.12f, .18f), Round(.16f, .08f)],
                    [CrustDark, Crust, CrustLight, Plum, Plum * 1.2f]);
                for (int i = -1; i <= 1; i++)
                {
                    // The outer bars are shorter to stay within the round rim: their ends are
                    // about .18 from the middle, the inner radius of the crust. The two directions
                    // differ by .01 in height, so the bars cross one above the other.
                    float half = i == 0 ? .19f : .16f;
                    mesh.Rod(new(i * .08f, .145f, -half), new(i * .08f, .145f, half), .018f, 5, CrustLight);
                    mesh.Rod(new(-half, .155f, i * .08f), new(half, .155f, i * .08f), .018f, 5, CrustLight);
                }
                break;
            case "tart":
                mesh.Loft([Round(0, .17f), Round(.10f, .23f), Round(.10f, .19f), Round(.13f, .04f)], [CrustDark, CrustLight, Cream, Cream]);
                for (int i = 0; i < 7; i++)
                {
                    (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 7);
                    mesh.Ball(new(sin * .135f, .135f, cos * .135f), new(.04f), 1, Berry);
                }
                mesh.Ball(new(0, .17f, 0), new(.06f, .07f, .06f), 1, Cream);
                break;
        }
        mesh.Pop();
        mesh.Smooth(part, 50);
    }

    static Vector3[] Round(float y, float radius, float z = 0) => Ring(new(0, y, z), radius, radius, 14);
}
