/*
 * Builds animated props for the mini-games, with their vertices tied to the bones of a rig. Bind
 * and Glow are settings of the mesh that apply to shapes added afterwards, so each method sets
 * them before the shapes they are meant for, and the order of the steps decides what moves and
 * what shines. Hider picks one object, with Kettle as its local helper, and adds feet on bones of
 * their own.
 */
namespace Ardo.Builder.World;

/// <summary>Objects of the mini-games: the dance floor, and the disguises for hide and seek.</summary>
public static class MiniGameProps
{
    /// <summary>Builds a dance floor for one player: a round plate with a star, and a lantern on a spring that moves with the beat.</summary>
    public static void DanceSpot(MeshBuilder mesh, CreatureRig bones, Vector3 color)
    {
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 24);
        // The plate is added before any bone is chosen here, so it keeps the binding the mesh came
        // with. Its inner ring stays open because the floor disc below covers it.
        mesh.Loft([Round(-.05f, 1.12f), Round(.05f, 1.08f), Round(.06f, 1.0f), Round(.045f, .98f)], [WoodDark, Gold * .9f, Gold, WoodLight], capEnd: false);
        mesh.Smooth(0, 25);
        int floor = mesh.VertexCount;
        for (int i = 0; i < 24; i++)
        {
            // Each triangle spans 15 degrees and the colour changes after three of them, which
            // gives eight fields of 45 degrees.
            var (a, b) = (Direction(i * 15, 0), Direction((i * 15) + 15, 0));
            mesh.Triangle(new(0, .05f, 0), a with { Y = .05f }, b with { Y = .05f }, color * .55f, i / 3 % 2 == 0 ? color * .7f : Ivory * .9f,
                i / 3 % 2 == 0 ? color * .7f : Ivory * .9f);
        }
        mesh.FaceTowards(floor, Vector3.UnitY);
        mesh.Smooth(floor, 20);
        mesh.Bind = BoneWeights.To(bones.Bone("star"));
        mesh.Glow = 1;
        int star = mesh.VertexCount;
        for (int i = 0; i < 8; i++)
        {
            // Even points are long (.82) and odd ones short (.5). Neighbours share a shoulder: the
            // right one of point 0 and the left one of point 1 both lie at 22.5 degrees, so the
            // star has no gaps.
            var (tip, left, right) = (Direction(i * 45, 0) * (i % 2 == 0 ? .82f : .5f), Direction((i * 45) - 22.5f, 0) * .26f,
                Direction((i * 45) + 22.5f, 0) * .26f);
            var up = new Vector3(0, .07f, 0);
            mesh.Triangle(up, left + up, tip + up, Mix(color, Ivory, .75f), Mix(color, Ivory, .3f), color * 1.1f);
            mesh.Triangle(up, tip + up, right + up, Mix(color, Ivory, .75f), color * 1.1f, Mix(color, Ivory, .3f));
        }
        mesh.FaceTowards(star, Vector3.UnitY);
        mesh.Smooth(star, 20);
        // Ends the glow here, or the post and the cord would shine as well.
        mesh.Glow = 0;
        mesh.Bind = BoneWeights.To(bones.Bone("post"));
        int post = mesh.VertexCount;
        mesh.Tube([new(0, -.1f, -1.35f), new(0, 1.1f, -1.5f), new(0, 2.1f, -1.4f), new(0, 2.55f, -1.05f), new(0, 2.5f, -.75f)],
            [.07f, .055f, .045f, .035f, .025f], 7, [WoodDark, Wood, Wood, WoodLight, Gold]);
        mesh.Smooth(post, 45);
        // Cord and lantern share a bone so that they move as one. The cord starts exactly at the
        // tip of the post.
        mesh.Bind = BoneWeights.To(bones.Bone("lantern"));
        int cord = mesh.VertexCount;
        mesh.Rod(new(0, 2.5f, -.75f), new(0, 2.3f, -.75f), .012f, 4, WoodDark);
        mesh.Smooth(cord, 45);
        Trim.Lantern(mesh, new(0, 1.98f, -.75f), 1.25f);
    }

    /// <summary>Builds a disguise: an everyday object with two feet under it.</summary>
    public static void Hider(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        // Must come before the switch: the object builders get no rig and rely on the binding
        // already set in the mesh.
        mesh.Bind = BoneWeights.To(bones.Bone("body"));
        switch (line.Setting("as"))
        {
            case "barrel": StreetProps.Barrel(mesh); break;
            case "crate": StreetProps.Crate(mesh, line, new Palette()); break;
            case "kettle": Kettle(mesh); break;
            case "salt": BlueSalt.Build(mesh, line); break;
            default: throw line.Error("unknown disguise: \"as\" must be barrel, crate, kettle or salt");
        }
        // Empties the whole list, including lamps that were in the mesh before this call.
        mesh.Lamps.Clear();
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(bones.Bone(side > 0 ? "r_foot" : "l_foot"));
            int foot = mesh.VertexCount;
            float x = side * .17f;
            mesh.Tube([new(x, .30f, 0), new(x, .10f, 0)], [.05f, .055f], 7, [Hex(0xE8B48C), Hex(0xE8B48C)]);
            // The shoe's centre lies as high as its half height, .075, so its sole rests at y = 0.
            // It is moved towards +z, which makes that the front.
            mesh.Ball(new(x, .075f, .05f), new(.09f, .075f, .15f), 1, side > 0 ? Coral : Teal);
            mesh.Smooth(foot, 70);
        }
    }

    /// <summary>
    /// Builds a crumb from three overlapping balls in different shades. Offsets and radii are all
    /// multiplied by "size", so the shape stays the same and its lowest point is at .01 times the
    /// size. With "gold" it glows at half strength.
    /// </summary>
    public static void Crumb(MeshBuilder mesh, CreatureRig bones, ContentLine line)
    {
        var (color, size) = (new Palette().Color(line, "color"), line.Number("size", 1));
        mesh.Bind = BoneWeights.To(bones.Bone("body"));
        mesh.Glow = line.Has("gold") ? .5f : 0;
        int part = mesh.VertexCount;
        mesh.Ball(new(0, .13f * size, 0), new Vector3(.17f, .11f, .14f) * size, 1, Mix(color, Ivory, .55f));
        mesh.Ball(new(.09f * size, .16f * size, .03f * size), new Vector3(.10f, .09f, .11f) * size, 1, Mix(color, Ivory, .4f));
        mesh.Ball(new(-.07f * size, .10f * size, -.05f * size), new Vector3(.13f, .09f, .11f) * size, 1, color * .8f);
        mesh.Smooth(part, 60);
        mesh.Glow = 0;
    }

    /// <summary>
    /// Stacks rings from the base to the lid, widest (.52) at y = .38. The spout begins at z = .45,
    /// inside the body, so no gap shows. The handle's ends at y = .66 and z = .36 or -.36 lie right
    /// on the wall, half way between the rings of .42 and .30.
    /// </summary>
    static void Kettle(MeshBuilder mesh)
    {
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 14);
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                Round(.02f, .34f), Round(.12f, .47f), Round(.38f, .52f), Round(.62f, .42f), Round(.70f, .30f), Round(.74f, .32f), Round(.86f, .16f),
                Round(.90f, .05f),
            ],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh * 1.08f, QuarryColors.Green, QuarryColors.GreenDark, QuarryColors.Green,
                QuarryColors.GreenLight, QuarryColors.GreenLight]);
        mesh.Ball(new(0, .96f, 0), new(.07f), 1, Gold);
        mesh.Tube([new(0, .30f, .45f), new(0, .42f, .66f), new(0, .64f, .76f)], [.11f, .075f, .06f], 8,
            [QuarryColors.Fresh, QuarryColors.Fresh, QuarryColors.GreenLight]);
        mesh.Smooth(part, 40);
        QuarryColors.Handle(mesh, new(0, .66f, -.36f), new(0, .66f, .36f), new(0, .55f, 0), .035f, QuarryColors.GreenDark);
    }
}
