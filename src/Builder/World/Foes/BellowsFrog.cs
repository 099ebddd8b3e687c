/*
 * Builds the mesh of a foe on the bones of its rig. Build makes the mesh, lofts the bellows from
 * rings stacked upwards, adds the mask, and passes the same mesh to Head and, once per side, to
 * Limbs. Vertices take the bone that mesh.Bind names at that moment, so each of these methods sets
 * it before adding anything.
 */
namespace Ardo.Builder.World;

/// <summary>A frog whose body is a pleated bellows, with a mask on its belly.</summary>
public static class BellowsFrog
{
    static readonly Vector3 Skin = Hex(0x4F9A5C);
    static readonly Vector3 Light = Hex(0xA9CF6A);
    static readonly Vector3 Leather = Hex(0xB0653E);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("barrel")) };
        var rings = new List<Vector3[]>();
        var colors = new List<Vector3>();
        // Adds a ring and its colour together, which keeps the two lists the same length for Loft.
        // Rows must be added from bottom to top.
        void Row(float y, float r, Vector3 color)
        {
            rings.Add(Ring(new(0, y, 0), r, r * .94f, 12));
            colors.Add(color);
        }
        Row(.14f, .25f, WoodDark);
        Row(.16f, .33f, Gold);
        Row(.22f, .345f, Leather * .62f);
        for (int i = 0; i < 4; i++)
        {
            // Makes the middle pleats wider: the bulge is about .019 for the first and last and
            // .046 for the two between, so the outer folds reach .424 and .451.
            float bulge = .05f * MathF.Sin((i + .5f) / 4 * MathF.PI);
            Row(.255f + i * .125f, .325f + bulge, Leather * .62f);
            Row(.315f + i * .125f, .405f + bulge, Leather * 1.1f);
        }
        Row(.74f, .335f, Gold);
        Row(.80f, .325f, Skin);
        Row(.82f, .25f, Skin);
        mesh.Crisp = true;
        mesh.Loft(rings, colors);
        mesh.Crisp = false;
        // Starts at vertex 0, so it must run while the mesh holds nothing but the bellows.
        mesh.Smooth(0, 30);
        new Mask
        {
            Center = new(0, .475f, .32f), Size = new(.235f, .235f, .15f), Marks = Hex(0x3F7F9A), Fire = Hex(0x9FFF6A), Chin = .62f, Brow = .9f,
            EyeHeight = .06f, EyeSize = 1.1f, Angry = false,
        }.Carve(mesh);
        Head(mesh, creature);
        foreach (int side in MeshBuilder.Signs)
            Limbs(mesh, creature, side);
        return mesh;
    }

    static void Head(MeshBuilder mesh, CreatureRig creature)
    {
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        int part = mesh.VertexCount;
        // The lowest point is at .88 - .17 = .71, below the top of the bellows at .82, so the head
        // sits on it without a gap.
        mesh.Blob(2, d => new Vector3(0, .88f, .03f) + d * new Vector3(.36f, .17f, .33f),
            d => Mix(Hex(0xE6E0A6), Skin, SmoothStep(-.5f, .15f, d.Y)));
        mesh.Smooth(part, 60);
        // the nozzle
        part = mesh.VertexCount;
        mesh.Crisp = true;
        // The last two rings narrow within .01 in a dark colour, which closes the tube but looks
        // like an opening.
        mesh.Tube([new(0, .87f, .28f), new(0, .875f, .40f), new(0, .88f, .47f), new(0, .88f, .475f), new(0, .88f, .48f)],
            [.15f, .085f, .108f, .072f, .01f], 9, [Light, Gold, Gold * 1.1f, Hex(0x3A2430), Hex(0x3A2430)], false, true);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
        foreach (int side in MeshBuilder.Signs)
        {
            part = mesh.VertexCount;
            Vector3 eye = new(side * .215f, 1.03f, .08f);
            mesh.Ball(eye, new(.12f, .13f, .12f), 1, Light);
            // Pushed forwards by .055, the pupil ends at .135 and stands .015 out of the eyeball;
            // the highlight in turn reaches .138.
            mesh.Ball(eye + new Vector3(side * .02f, .015f, .055f), new(.078f, .082f, .08f), 1, Hex(0x2A1E28));
            mesh.Ball(eye + new Vector3(side * .045f, .05f, .120f), new(.022f, .022f, .018f), 0, Ivory);
            mesh.Smooth(part, 180);
        }
    }

    static void Limbs(MeshBuilder mesh, CreatureRig creature, int side)
    {
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_arm" : "l_arm"));
        int part = mesh.VertexCount;
        mesh.Tube([P(.30f, .76f, .05f), P(.48f, .62f, .12f), P(.47f, .47f, .26f)], [.062f, .05f, .045f], 6, [Skin, Skin * 1.06f, Light]);
        for (int i = -1; i <= 1; i++)
            mesh.Tube([P(.47f, .48f, .25f), P(.47f + i * .05f, .40f, .31f + .02f * i)], [.035f, .034f], 5, [Light, Light * 1.1f]);
        mesh.Smooth(part, 60);
        mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_foot" : "l_foot"));
        // A new start index, so that the smoothing below leaves the finished arm alone.
        part = mesh.VertexCount;
        mesh.Blob(1, d => P(.34f, .20f, -.06f) + d * new Vector3(.13f, .19f, .22f), d => Mix(Skin * .8f, Skin * 1.1f, (d.Y + 1) / 2));
        mesh.Tube([P(.36f, .06f, -.10f), P(.38f, .05f, .14f)], [.07f, .055f], 6, [Skin * .85f, Light]);
        // The middle toe is the longest, ending at z .33 against .30 for the outer ones.
        for (int i = -1; i <= 1; i++)
            mesh.Tube([P(.38f, .04f, .12f), P(.38f + i * .10f, .03f, .33f - .03f * MathF.Abs(i))], [.05f, .045f], 5,
                [Light, Light * 1.1f]);
        mesh.Smooth(part, 60);
    }
}
