/*
 * Builds the mesh of one boss and ties its vertices to the bones of the rig. Build runs the
 * methods for the single parts one after another, then those for leg and arm once per side. They
 * share the mesh, whose Bind setting names the bone for the vertices added next, so a part sets
 * Bind before it adds anything. Coat, back and neck are one tube across three bones, while bell
 * and clapper have separate bones and can swing apart from each other.
 */
namespace Ardo.Builder.World;

/// <summary>A watchman who is bent like a street lamp. A bell hangs from his neck, with his mask as its clapper.</summary>
public sealed class Bellman(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Coat = Hex(0x3C4470);
    static readonly Vector3 Lining = Hex(0xC9503E);
    static readonly Vector3 Bronze = Hex(0xC98A3E);
    static readonly Vector3 Shine = Hex(0xF2C46A);
    static readonly Vector3 Green = Hex(0x5FA694);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var man = new Bellman(creature);
        man.Back();
        man.Bell();
        man.Clapper();
        foreach (int side in MeshBuilder.Signs)
        {
            man.Leg(side);
            man.Arm(side);
        }
        return man.mesh;
    }

    /// <summary>Adds the coat, the back and the neck, which form one long curve.</summary>
    void Back()
    {
        (Vector3 At, float R, Vector3 Color, string Bone)[] rows =
        [
            (new(0, .92f, -.04f), .50f, Lining, "body"), (new(0, 1.02f, -.04f), .46f, Coat * .9f, "body"),
                (new(0, 1.50f, -.03f), .30f, Coat, "body"), (new(0, 1.62f, -.04f), .29f, Gold, "body"),
                (new(0, 1.70f, -.05f), .30f, Coat * 1.05f, "back"),
            (new(0, 2.20f, -.16f), .36f, Coat * 1.12f, "back"), (new(0, 2.66f, -.14f), .35f, Coat * 1.2f, "back"),
                (new(0, 2.98f, .08f), .26f, Lining, "back"), (new(0, 3.10f, .26f), .20f, Lining * 1.1f, "neck"),
                (new(0, 3.16f, .36f), .11f, Hex(0x8A7A9A), "neck"),
            (new(0, 3.24f, .66f), .085f, Hex(0x9A8AA6), "neck"), (new(0, 3.16f, .94f), .08f, Hex(0x9A8AA6), "neck"),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The callback sets the bone ring by ring, so the tube passes from body to back to neck
        // without a seam. The whole path has x = 0, which makes UnitX perpendicular to it
        // everywhere.
        mesh.Tube([.. rows.Select(r => r.At)], [.. rows.Select(r => r.R)], 10, [.. rows.Select(r => r.Color)], true, true, Vector3.UnitX,
            i => mesh.Bind = To(rows[i].Bone));
        mesh.Crisp = false;
        mesh.Smooth(part, 35);
        // Needed because the tube has left Bind at one of its own bones.
        mesh.Bind = To("tails");
        foreach (int side in MeshBuilder.Signs)
        {
            // tails of the coat
            HairLock.Add(mesh, [new(side * .17f, 1.24f, -.30f), new(side * .20f, .92f, -.50f), new(side * .22f, .66f, -.58f),
                new(side * .20f, .42f, -.62f)], .22f, .07f, Coat, Coat * 1.2f, new(0, 0, -6));
        }
        mesh.Bind = To("back");
        // The buttons follow the front of the tube: at y 2.20 that is -.16 + .36 = .20, and the
        // button at 2.24 sits at .205.
        for (int i = 0; i < 4; i++)
            mesh.Gem(new(.10f, 1.84f + i * .20f, .245f - .02f * i), new(.045f, .045f, .035f), Gold, Gold * 1.15f, Gold);
    }

    void Bell()
    {
        // The outline below runs down the outside, turns at the lip, where two rows share y 2.08
        // with radii .66 and .58, and goes up again inside. This makes the bell hollow, with a
        // thick rim.
        mesh.Bind = To("bell");
        (float Y, float R, Vector3 Color)[] rows =
        [
            (3.06f, .08f, Green), (3.02f, .26f, Green), (2.94f, .34f, Bronze), (2.72f, .38f, Shine), (2.66f, .385f, Bronze),
                (2.40f, .46f, Bronze * .94f), (2.24f, .55f, Green), (2.14f, .64f, Shine), (2.08f, .66f, Bronze),
                    (2.08f, .58f, Bronze * .55f),
                (2.30f, .44f, Bronze * .4f), (2.70f, .30f, Bronze * .3f),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft([.. rows.Reverse().Select(r => Ring(new(0, r.Y, .98f), r.R, r.R, 14))], [.. rows.Reverse().Select(r => r.Color)], false,
            true);
        mesh.Crisp = false;
        mesh.Smooth(part, 32);
        mesh.Tube([new(0, 3.22f, .86f), new(0, 3.27f, .98f), new(0, 3.20f, 1.12f), new(0, 3.04f, 1.12f)], [.05f, .05f, .05f, .05f], 6,
            [Bronze, Shine, Bronze, Bronze]);
        mesh.Rod(new(0, 3.0f, .98f), new(0, 3.22f, .98f), .06f, 6, Shine);
        mesh.Smooth(part, 32);
        for (int i = 0; i < 12; i++)
        {
            var d = Direction(i * 30, 0);
            int patch = mesh.VertexCount;
            Vector3 At(float turn, float y, float r) => new Vector3(0, y, .98f) + Direction(i * 30 + turn, 0) * r;
            // The radii follow the slope of the bell slightly outside it: at 2.52 its wall is at
            // .425 and the patch at .437.
            mesh.Quad(At(0, 2.60f, .410f), At(9, 2.52f, .437f), At(0, 2.44f, .464f), At(-9, 2.52f, .437f), i % 2 == 0 ? Ivory : Coral);
            mesh.FaceTowards(patch, d);
            mesh.Smooth(patch, 60);
        }
    }

    void Clapper()
    {
        mesh.Bind = To("clapper");
        int part = mesh.VertexCount;
        mesh.Rod(new(0, 2.80f, .98f), new(0, 2.00f, .98f), .07f, 6, Hex(0x8A7A9A));
        // The ball reaches from 2.17 down to 1.63 and so hangs out below the rim at 2.08. Its
        // radius of .25 leaves room to swing within the opening of .58.
        mesh.Ball(new(0, 1.90f, .96f), new(.25f, .27f, .24f), 1, Hex(0x5C5070));
        mesh.Smooth(part, 60);
        // Added after Smooth, so that call does not touch the mask's edges.
        new Mask
        {
            Center = new(0, 1.86f, 1.08f), Size = new(.27f, .34f, .17f), Marks = Coral, Fire = Hex(0xFFD05A), Chin = .44f, Brow = .95f, EyeHeight = .0f,
            EyeSize = 1.1f, Tilt = 10, Angry = false,
        }.Carve(mesh);
    }

    void Leg(int side)
    {
        mesh.Bind = To(side > 0 ? "r_leg" : "l_leg");
        int part = mesh.VertexCount;
        float x = side * .17f;
        mesh.Tube([new(x, 1.52f, 0), new(x * 1.05f, .80f, .06f), new(x * 1.1f, .12f, 0)], [.10f, .075f, .065f], 7,
            [Hex(0x5C5070), Hex(0x6E6284), Hex(0x5C5070)]);
        // The lowest ring lies at y 0 and is shifted forwards by .10, which forms the toe.
        mesh.Loft([Ring(new(x * 1.1f, 0, .10f), .105f, .24f, 8), Ring(new(x * 1.1f, .07f, .09f), .105f, .23f, 8),
            Ring(new(x * 1.1f, .20f, .0f), .085f, .09f, 8), Ring(new(x * 1.1f, .26f, 0), .10f, .10f, 8)],
            [WoodDark * .8f, WoodDark, WoodDark, Lining]);
        mesh.Smooth(part, 45);
    }

    void Arm(int side)
    {
        // Mirrors a point for the left arm, so both arms share one set of numbers.
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        string name = side > 0 ? "r_" : "l_";
        mesh.Bind = To(name + "arm");
        int part = mesh.VertexCount;
        mesh.Tube([P(.30f, 2.62f, -.10f), P(.46f, 2.36f, -.12f), P(.52f, 1.96f, -.08f)], [.15f, .12f, .10f], 8,
            [Coat * 1.2f, Coat * 1.12f, Coat]);
        mesh.Bind = To(name + "fore");
        // Starts at 1.99, above the end of the upper arm at 1.96, and is slightly thinner there,
        // so the overlap helps to keep the elbow closed when it bends.
        mesh.Tube([P(.52f, 1.99f, -.08f), P(.54f, 1.62f, .03f), P(.54f, 1.42f, .09f)], [.095f, .115f, .145f], 8,
            [Coat, Coat * 1.1f, Lining]);
        mesh.Tube([P(.54f, 1.44f, .08f), P(.54f, 1.26f, .13f)], [.07f, .085f], 6, [Ivory, Ivory]);
        for (int i = 0; i < 3; i++)
            mesh.Tube([P(.54f + (i - 1) * .05f, 1.28f, .13f), P(.54f + (i - 1) * .07f, 1.06f, .19f)], [.034f, .024f], 5,
                [Ivory, Ivory * .94f]);
        mesh.Smooth(part, 45);
    }
}
