/*
 * Builds three independent props into a given mesh: a boost plate, a tied parcel and a war flag.
 * Moving parts are bound to named bones of the rig by setting mesh.Bind before they are added, so
 * the rig must have these names for the clips to move them. Glow is switched on only around the
 * parts that shine and set back to 0 after them. Boost and WarFlag smooth from vertex 0, so they
 * expect a mesh that holds nothing else yet.
 */
namespace Ardo.Builder.World;

/// <summary>Objects of races and guild wars. Their clips make them appear, idle and disappear.</summary>
public static class EventProps
{
    static readonly Vector3 Ember = Hex(0xFF9A3C), Flame = Hex(0xFFD070);

    /// <summary>Builds a speed boost: a plate in the road with three arrows that light up one after another towards +z.</summary>
    public static void Boost(MeshBuilder mesh, CreatureRig bones)
    {
        // The profiles run up the outer side, inwards over the golden rim and down to .045, which
        // leaves a sunken dark panel for the arrows.
        mesh.Loft(
            [
                RoundedRect(new(0, -.05f, 0), 1.45f, 1.6f, .3f, 2), RoundedRect(new(0, .07f, 0), 1.38f, 1.53f, .3f, 2),
                RoundedRect(new(0, .07f, 0), 1.22f, 1.37f, .24f, 2), RoundedRect(new(0, .045f, 0), 1.2f, 1.35f, .24f, 2),
            ],
            [WoodDark, Gold, Gold, Navy * .8f], false);
        mesh.Smooth(0, 20);
        for (int i = 0; i < 3; i++)
        {
            // A bone for each arrow lets a clip treat the three separately.
            mesh.Bind = BoneWeights.To(bones.Bone($"arrow_{i + 1}"));
            mesh.Glow = 1;
            int part = mesh.VertexCount;
            // The arrows start at -.82, -.16 and .50. With their own reach of -.30 to .62 they
            // fill the plate evenly from -1.12 to 1.12.
            float z = -.82f + (i * .66f);
            Vector3 At(float x, float far) => new(x, .10f, z + far);
            var color = Mix(Coral, Flame, i * .42f);
            foreach (int side in MeshBuilder.Signs)
                mesh.Quad(At(0, .62f), At(side * .92f, .06f), At(side * .92f, -.30f), At(0, .22f), Mix(color, Ivory, .3f), color, color, color);
            // The two halves of an arrow are mirrored and wind in opposite directions; this turns
            // both upwards.
            mesh.FaceTowards(part, Vector3.UnitY);
            mesh.Smooth(part, 20);
            mesh.Glow = 0;
        }
    }

    /// <summary>Builds a box with a random race item: a paper lantern tied up like a parcel.</summary>
    public static void Parcel(MeshBuilder mesh, CreatureRig bones)
    {
        const float Half = .46f;
        mesh.Bind = BoneWeights.To(bones.Bone("box"));
        // The parcel is built around the bone's position, so the box turns about its own middle.
        var middle = bones.Bones[bones.Bone("box")].Position;
        int paper = mesh.VertexCount;
        mesh.Glow = 1;
        mesh.Box(middle, new(Half), .94f, .94f, Ember, Flame);
        mesh.Glow = 0;
        mesh.Smooth(paper, 20);
        int frame = mesh.VertexCount;
        foreach (int x in MeshBuilder.Signs)
        {
            foreach (int z in MeshBuilder.Signs)
            {
                // The upright edges lean inwards, to .95 of Half at the top.
                mesh.Beam(middle + new Vector3(x * Half, -Half, z * Half), middle + new Vector3(x * Half * .95f, Half, z * Half * .95f), .055f, .055f,
                    Vector3.UnitX, Teal * .85f, Teal);
                mesh.Ball(middle + new Vector3(x * Half, -Half, z * Half), new(.09f), 1, Gold);
                mesh.Ball(middle + new Vector3(x * Half * .95f, Half, z * Half * .95f), new(.09f), 1, Gold);
            }
            foreach (int y in MeshBuilder.Signs)
            {
                mesh.Beam(middle + new Vector3(x * Half, y * Half, -Half), middle + new Vector3(x * Half, y * Half, Half), .05f, .05f, Vector3.UnitY, Teal);
                // Here the sign x is used for z, so the two beams of this loop give the eight
                // level edges in four passes.
                mesh.Beam(middle + new Vector3(-Half, y * Half, x * Half), middle + new Vector3(Half, y * Half, x * Half), .05f, .05f, Vector3.UnitY, Teal);
            }
        }
        foreach (int side in MeshBuilder.Signs)
        {
            // The ribbon's centre is .02 outside the paper and it is .02 thick to both sides, so
            // it touches the paper and stands out by .04.
            mesh.Box(middle + new Vector3(side * (Half + .02f), 0, 0), new(.02f, Half, .085f), 1, 1, Coral);
            mesh.Box(middle + new Vector3(0, 0, side * (Half + .02f)), new(.085f, Half, .02f), 1, 1, Coral);
        }
        mesh.Box(middle + new Vector3(0, Half + .02f, 0), new(Half, .02f, .085f), 1, 1, CoralLight);
        mesh.Box(middle + new Vector3(0, Half + .02f, 0), new(.085f, .02f, Half), 1, 1, CoralLight);
        mesh.Smooth(frame, 35);
        // From here on the parts follow the bow's bone and can move apart from the box.
        mesh.Bind = BoneWeights.To(bones.Bone("bow"));
        var knot = middle + new Vector3(0, Half + .06f, 0);
        int bow = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            // The first tube is a loop that returns close to the knot, the second a loose end that
            // falls forwards.
            mesh.Tube([knot, knot + new Vector3(side * .22f, .20f, .05f), knot + new Vector3(side * .36f, .08f, .02f),
                knot + new Vector3(side * .04f, .01f, 0)], [.035f, .085f, .085f, .03f], 6, [Coral, CoralLight, Coral, Coral * .8f]);
            mesh.Tube([knot, knot + new Vector3(side * .12f, .02f, .22f), knot + new Vector3(side * .2f, -.08f, .42f)], [.035f, .05f, .02f], 5,
                [Coral, Coral, CoralLight]);
        }
        mesh.Ball(knot, new(.075f), 1, CoralLight);
        mesh.Smooth(bow, 60);
    }

    /// <summary>Builds a flag on a mast, in the colour of the team that has captured the place.</summary>
    public static void WarFlag(MeshBuilder mesh, CreatureRig bones, Vector3 color)
    {
        // The fixed seed gives the same ring of stones on each call. Stones and mast keep the Bind
        // that the mesh has on entry.
        var seededRandom = new SeededRandom(4);
        for (int i = 0; i < 9; i++)
        {
            var d = Direction(i * 40, 0);
            mesh.Ball(d * .78f + new Vector3(0, .1f, 0), new(.3f, .24f, .26f), 1,
                Mix(Stone, Plaster, seededRandom.Next() * .6f) * seededRandom.Range(.85f, 1.02f));
        }
        mesh.Smooth(0, 40);
        int part = mesh.VertexCount;
        mesh.Tube([new(0, -.2f, 0), new(0, .5f, 0), new(0, 5.6f, 0)], [.16f, .11f, .07f], 8, [WoodDark, Wood, WoodLight]);
        for (int i = 0; i < 3; i++)
            mesh.Tube([new(0, .9f + (i * .34f), 0), new(0, 1.06f + (i * .34f), 0)], [.125f, .125f], 8, [color, color * 1.08f]);
        mesh.Smooth(part, 45);
        mesh.Gem(new(0, 5.85f, 0), new(.13f, .28f, .13f), Gold, Gold * 1.15f, Gold);
        // One bone for each of the six cross-sections of the cloth, two in a row per bone, so the
        // cloth bends in three parts.
        int[] joints = [bones.Bone("cloth_1"), bones.Bone("cloth_1"), bones.Bone("cloth_2"), bones.Bone("cloth_2"), bones.Bone("cloth_3"),
            bones.Bone("cloth_3")];
        Vector3[] Edge(int i)
        {
            // The cloth narrows from .86 to .58 and sinks with the square of i, by .03 at i = 1
            // and .48 at i = 4. The last section closes to a tip: its middle reaches z = 2.87,
            // while its upper and lower points are pulled back to 2.32.
            float z = .07f + (i * .56f), half = i == 5 ? .02f : .86f - (.07f * i);
            Vector3 middle = new(0, 4.55f - (.03f * i * i), z), thick = new(.012f, 0, 0);
            return [middle + thick, middle + new Vector3(0, half, i == 5 ? -.55f : 0), middle - thick, middle - new Vector3(0, half, i == 5 ? .55f : 0)];
        }
        int cloth = mesh.VertexCount;
        mesh.Crisp = true;
        // The callback sets the bone for section i while the loft is built, so one surface can be
        // bound to several bones.
        mesh.Loft([.. Enumerable.Range(0, 6).Select(Edge)], [color * .92f, color, color * 1.05f, color, Ivory, Ivory], false, false,
            i => mesh.Bind = BoneWeights.To(joints[i]));
        mesh.Crisp = false;
        // The direction is taken from the side of x = 0 on which a point lies, so both faces of
        // the thin cloth look outwards.
        mesh.FaceTowards(cloth, p => new(p.X, 0, 0));
        mesh.Smooth(cloth, 40);
        mesh.Bind = BoneWeights.To(bones.Bone("cloth_2"));
        foreach (int side in MeshBuilder.Signs)
        {
            int sign = mesh.VertexCount;
            // The golden sign lies .035 from the middle, clear of the cloth's .012. It is bound to
            // cloth_2, like the sections at z = 1.19 and 1.75 around its centre, so it moves with
            // them.
            Vector3 At(float y, float z) => new(side * .035f, 4.5f + y, 1.25f + z);
            mesh.Quad(At(.46f, 0), At(0, .34f), At(-.46f, 0), At(0, -.34f), Gold);
            mesh.FaceTowards(sign, new Vector3(side, 0, 0));
            mesh.Smooth(sign, 20);
        }
    }
}
