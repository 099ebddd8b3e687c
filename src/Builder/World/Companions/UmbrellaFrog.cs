/*
 * Assembles an upright frog with boots and umbrella and ties its parts to the bones of a
 * CreatureRig. Build lofts the body, then adds the head, a leg and an arm for each side, and the
 * umbrella last. Head works with the bone that Build has set, while Leg, Arm and Umbrella choose
 * their own. Body and limbs use fixed coordinates, but the umbrella takes its place from two bones
 * of the rig.
 */
namespace Ardo.Builder.World;

/// <summary>A frog that walks upright in boots and carries a paper umbrella.</summary>
public static class UmbrellaFrog
{
    /// <summary>
    /// Must stay even, because the panels alternate between two colours and an odd count would put
    /// two equal ones side by side. Ten panels cover 36 degrees each.
    /// </summary>
    const int Panels = 10;

    static readonly Vector3 Skin = Hex(0x3C9A86), Bright = Hex(0x8CCB6A), Belly = Hex(0xFFECB4), Boot = Hex(0xE9B44A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        int body = mesh.VertexCount;
        (float Y, float Z, float X, float Deep)[] rings =
            [(.075f, 0, .07f, .06f), (.10f, 0, .13f, .12f), (.17f, .005f, .158f, .15f), (.245f, 0, .135f, .125f), (.30f, 0, .12f, .11f)];
        mesh.Loft([.. rings.Select(r => Ring(new(0, r.Y, r.Z), r.X, r.Deep, 14))], [.. rings.Select(_ => Skin)]);
        mesh.Smooth(body, 70);
        // Paints a belly patch on the front and shades the rest by height, from .85 at the ground
        // to 1.1 at height .3, so the lower body looks darker.
        AnimalFaces.Mark(mesh, body, (p, c) => p.Z > .045f && MathF.Abs(p.X) < .10f ? Belly : c * Lerp(.85f, 1.1f, p.Y / .3f));
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh, creature);
        foreach (int side in MeshBuilder.Signs)
        {
            Leg(mesh, creature, side);
            Arm(mesh, creature, side);
        }
        Umbrella(mesh, creature);
        return mesh;
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        int head = mesh.VertexCount;
        (float Y, float Z, float X, float Deep)[] rings =
        [
            (.265f, .01f, .10f, .09f), (.29f, .02f, .165f, .145f), (.335f, .025f, .205f, .175f), (.342f, .025f, .203f, .173f), (.39f, .01f, .178f, .150f),
            (.435f, -.01f, .125f, .10f), (.45f, -.01f, .05f, .04f),
        ];
        mesh.Loft([.. rings.Select(r => Ring(new(0, r.Y, r.Z), r.X, r.Deep, 16))], [.. rings.Select(_ => Skin)]);
        mesh.Smooth(head, 70);
        // The tests run from the bottom up. Below .333 lies the pale throat, or darker skin
        // further back. The thin band up to .341 becomes the dark line of the mouth, which is why
        // two rings sit close together at .335 and .342. Above it the skin brightens between .36
        // and .46.
        AnimalFaces.Mark(mesh, head, (p, c) =>
            p.Y < .333f ? p.Z > .03f ? Belly : Skin * .9f : p.Y < .341f && p.Z > -.02f ? Hex(0x1F5A5C) : Mix(Skin, Bright, SmoothStep(.36f, .46f, p.Y)));
        foreach (int side in MeshBuilder.Signs)
        {
            int ball = mesh.VertexCount;
            // The eye bulges are added after the recolouring, so they keep their own mixed colour.
            mesh.Ball(new(side * .102f, .445f, .055f), new(.062f, .062f, .058f), 1, Mix(Skin, Bright, .6f));
            mesh.Smooth(ball, 180);
            AnimalFaces.Oval(mesh, new(side * .155f, .372f, .128f), Unit(new(side * .75f, .2f, 1)), .028f, .017f, CoralLight);
        }
        AnimalFaces.Eyes(mesh, creature, new(.112f, .455f, .113f), new(.24f, .16f, 1), .036f, .038f, Boot, Hex(0x1F5A5C));
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side)
    {
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_leg" : "l_leg"));
        // The leg ends at height .05, inside the boot, whose opening is at .095 and wider than the
        // leg there, so the lower end stays hidden.
        mesh.Tube([new(side * .07f, .13f, 0), new(side * .08f, .05f, .01f)], [.045f, .034f], 7, [Skin, Skin * .9f]);
        (float Y, float X, float Deep, float Z, Vector3 Color)[] boot =
            [(0, .052f, .082f, .028f, WoodDark), (.012f, .055f, .086f, .028f, Boot), (.042f, .050f, .070f, .018f, Boot), (.062f, .044f, .046f, .003f, Boot),
                (.095f, .048f, .048f, 0, Boot * 1.1f)];
        // The centres move from z = .028 at the sole to 0 at the top, so the toe reaches forward
        // to .11 while the shaft stays under the leg.
        mesh.Loft([.. boot.Select(r => Ring(new(side * .08f, r.Y, r.Z), r.X, r.Deep, 10))], [.. boot.Select(r => r.Color)]);
        mesh.Smooth(part, 50);
    }

    static void Arm(MeshBuilder mesh, CreatureRig creature, int side)
    {
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_arm" : "l_arm"));
        // The right arm holds the umbrella, the left one hangs down.
        Vector3 shoulder = new(side * .125f, .245f, .01f);
        // Only the shoulder is mirrored; elbow and hand are written out with their signs because
        // the arms differ. The right hand rises from the elbow to .235, the left one drops to .12.
        var (elbow, hand) = side > 0 ? (new Vector3(.215f, .175f, .03f), new Vector3(.27f, .235f, .06f))
            : (new Vector3(-.19f, .185f, .02f), new Vector3(-.205f, .12f, .06f));
        mesh.Tube([shoulder, elbow, hand], [.036f, .026f, .022f], 7, [Skin, Skin * 1.05f, Bright]);
        mesh.Ball(hand, new(.032f), 0, Bright);
        mesh.Smooth(part, 80);
    }

    static void Umbrella(MeshBuilder mesh, CreatureRig creature)
    {
        // Stick and canopy are placed from the bones, not from the hand in Arm. Whoever moves that
        // hand has to keep it in line with the umbrella bone.
        var hand = creature.Bones[creature.Bone("umbrella")].Position;
        var top = creature.Bones[creature.Bone("canopy")].Position;
        mesh.Bind = BoneWeights.To(creature.Bone("umbrella"));
        int stick = mesh.VertexCount;
        // The first three points curl below and in front of the hand to form the hooked handle;
        // the last one ends just above the top of the canopy.
        mesh.Tube(
            [hand + new Vector3(0, -.085f, .055f), hand + new Vector3(0, -.115f, .03f), hand + new Vector3(0, -.09f, 0), hand, top + new Vector3(0, .02f, 0)],
            [.010f, .013f, .013f, .012f, .010f], 6,
            [WoodLight, Wood, Wood, WoodDark, WoodDark]);
        mesh.Smooth(stick, 70);
        mesh.Gem(top + new Vector3(0, .05f, 0), new(.020f, .05f, .020f), Gold, Gold * 1.2f, Gold);
        mesh.Bind = BoneWeights.To(creature.Bone("canopy"));
        int canopy = mesh.VertexCount;
        (float Out, float Down)[] ribs = [(0, 0), (.16f, .022f), (.30f, .085f), (.385f, .17f)];
        // Gives a point on the canopy: whole values of k lie on a rib, halves lie between two ribs
        // and are pulled inwards. At the hem a rib point has radius .385 and drop .17, a point in
        // between about .347 and .146, which makes the edge scalloped.
        Vector3 At(float k, int ring)
        {
            var (radius, down) = ribs[ring];
            bool between = k % 1 != 0;
            var d = Direction(k * 360 / Panels, 0);
            return top + d * radius * (between ? ring == 3 ? .90f : .965f : 1) - new Vector3(0, between && ring == 3 ? down * .86f : down, 0);
        }
        for (int i = 0; i < Panels; i++)
        {
            var color = i % 2 == 0 ? Coral : Ivory;
            foreach (float half in new[] { 0, .5f })
            {
                for (int ring = 0; ring < 3; ring++)
                {
                    var tone = color * (ring == 2 ? 1.04f : .97f);
                    var (a, b, c, d) = (At(i + half, ring), At(i + half, ring + 1), At(i + half + .5f, ring + 1), At(i + half + .5f, ring));
                    // Ring 0 has radius 0, so a and d are the same point and a triangle is enough.
                    if (ring > 0)
                        mesh.Quad(a, b, c, d, tone);
                    else
                        mesh.Triangle(a, b, c, tone);
                }
            }
        }
        mesh.FaceTowards(canopy, Vector3.UnitY);
        mesh.Smooth(canopy, 24);
        // Taken before the loop, because the loop itself adds vertices. It copies the outer
        // triangles three vertices at a time, swaps two corners so the copies face down, and
        // lowers them by .006 to keep the two surfaces apart. This has to follow FaceTowards,
        // which settles the order of corners being reversed.
        int outside = mesh.VertexCount - canopy;
        for (int i = 0; i < outside; i += 3)
        {
            var (a, b, c) = (mesh.Vertices[canopy + i], mesh.Vertices[canopy + i + 1], mesh.Vertices[canopy + i + 2]);
            var less = new Vector3(0, -.006f, 0);
            mesh.Triangle(a.Position + less, c.Position + less, b.Position + less, a.Color * new Vector3(.78f, .70f, .74f));
        }
        mesh.Smooth(canopy + outside, 24);
    }
}
