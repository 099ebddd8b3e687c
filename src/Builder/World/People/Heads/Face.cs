/*
 * Builds a head as one mesh: first the solid parts, then flat shapes painted just in front of
 * them. Build runs the steps in a fixed order, because they share the mesh's current bone weights
 * and tint mark, and a step takes over what the one before it left. The vertex count taken between
 * the two groups lets the painted shapes get normals of their own. Oval and Stripe make the
 * painted shapes, and HeadShape puts their points on the curve of the face.
 */
namespace Ardo.Builder.World;

/// <summary>Builds the skull, neck and ears, and a face made of flat shapes a few millimetres above the skin.</summary>
public sealed class Face
{
    readonly MeshBuilder mesh = new();
    readonly Person person;
    readonly Vector3 skin;

    Face(Person person)
    {
        this.person = person;
        skin = person.Skin;
    }

    public static MeshBuilder Build(Person person)
    {
        var face = new Face(person);
        face.mesh.Mark = TintedPart.Skin;
        face.Head();
        face.Neck();
        face.Ears();
        face.Nose();
        int painted = face.mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            face.Cheek(side);
            face.Eye(side);
            face.Lid(side);
            face.Brow(side);
            if (person.Old)
                face.Lines(side);
        }
        face.Mouth();
        // The normal depends on the position alone, as on a rounded ball, so the flat shapes show
        // no facets and neighbours are lit alike. Halving the height keeps the normals facing
        // mostly forwards: the mouth at 1.337 gets only -.05 for Y before scaling.
        face.mesh.Each(painted, (ref Vertex v) => v.Normal = Unit(new(v.Position.X * .9f, (v.Position.Y - 1.44f) * .5f, v.Position.Z + .02f)));
        // This starts at 0 to darken the neck and chin too, and must run after all parts are
        // added. A vertex at exactly 1.30 gets 1.
        face.mesh.Each(0, (ref Vertex v) => v.Shade = v.Position.Y < 1.262f ? .62f : v.Position.Y < 1.30f ? .82f : 1);
        return face.mesh;
    }

    void Head()
    {
        mesh.Bind = BoneWeights.To(Skeleton.Head);
        // The colour runs from a darker, redder skin at 1.26 and below to the plain skin at 1.37,
        // with an even mix at 1.315.
        mesh.Loft(
            [.. HeadShape.Rings.Select(r => Ring(new(0, r.Y, r.Forward), r.X, r.Z, 14, 2.15f, MathF.PI / 14))],
            [.. HeadShape.Rings.Select(r => Mix(skin * new Vector3(.86f, .76f, .76f), skin, SmoothStep(1.26f, 1.37f, r.Y)))]);
        // Starting at 0 is right only because the head is the first part in the mesh.
        mesh.Smooth(0, 80);
    }

    void Neck()
    {
        int part = mesh.VertexCount;
        // The last argument sets the bone for a ring by its index: the lowest follows the chest,
        // the next the neck, the top one the head. The neck thus bends between them without a gap.
        mesh.Loft(
            [Ring(new(0, 1.17f, -.008f), .062f, .060f, 8), Ring(new(0, 1.225f, -.006f), .050f, .050f, 8), Ring(new(0, 1.30f, 0), .052f, .054f, 8)],
            [skin * .90f, skin * .80f, skin * .72f], false, false,
            i => mesh.Bind = BoneWeights.To(i switch { 0 => Skeleton.Chest, 1 => Skeleton.Neck, _ => Skeleton.Head }));
        // The loft leaves the bone of some ring behind. The ears and the face rely on the head's.
        mesh.Bind = BoneWeights.To(Skeleton.Head);
        mesh.Smooth(part, 80);
    }

    void Ears()
    {
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Ball(new(side * .158f, 1.425f, -.012f), new(.020f, .036f, .026f), 1, skin * new Vector3(.97f, .86f, .84f));
        mesh.Smooth(part, 180);
    }

    /// <summary>Adds a small nose. A realistic one would give these simple faces a staring look.</summary>
    void Nose()
    {
        int part = mesh.VertexCount;
        var (top, tip) = (HeadShape.Face(0, 1.425f, .001f), HeadShape.Face(0, 1.385f, .016f));
        var (left, right) = (HeadShape.Face(-.015f, 1.379f), HeadShape.Face(.015f, 1.379f));
        // Nothing here calls FaceTowards, so the order of the corners decides which way a triangle
        // faces. That is why the left side lists them in mirrored order.
        mesh.Triangle(top, tip, right, skin, skin * 1.05f, skin * .97f);
        mesh.Triangle(top, left, tip, skin, skin * .97f, skin * 1.05f);
        mesh.Triangle(left, right, tip, skin * .90f, skin * .90f, skin * .94f);
        mesh.Smooth(part, 80);
    }

    /// <summary>Adds a reddish cheek that blends into the skin.</summary>
    void Cheek(int side)
    {
        // The mark must be set again, because on the second side the brow or wrinkles of the first
        // have left it at None.
        mesh.Mark = TintedPart.Skin;
        var warm = Hex(0xE8604C);
        Oval(side * .086f, 1.370f, .027f, .018f, 8, .0042f, .0055f, Mix(skin, warm, .34f), _ => Mix(skin, warm, .03f));
    }

    /// <summary>Adds an eye without any white: an oval that is dark at the top and has the colour of the iris below, with one highlight.</summary>
    void Eye(int side)
    {
        var (x, y, width, height) = EyeShape(side);
        var dark = Mix(person.Iris, Hex(0x21161E), .82f);
        mesh.Bind = BoneWeights.To(Skeleton.Eyes);
        mesh.Mark = TintedPart.Iris;
        // The rim is dark above the middle and turns to the bright iris below. For a young woman,
        // with the eye at 1.420 and .040 high, it is all iris below 1.390 and all dark above
        // 1.422.
        Oval(x, y, width, height, 10, .004f, .0045f, dark, p => Mix(person.Iris * 1.35f, dark, SmoothStep(y - height * .75f, y + height * .05f, p.Y)));
        mesh.Mark = TintedPart.None;
        var glint = Hex(0xFFFDF6);
        // The offset of -.008 is not multiplied by the side, so both eyes have the highlight on
        // the same side, as from one lamp. Its lift of .0075 keeps it in front of the eye at
        // .0045.
        Oval(x - .008f, y + height * .42f, .0085f, .0105f, 6, .0075f, .0075f, glint, _ => glint);
        mesh.Bind = BoneWeights.To(Skeleton.Head);
    }

    (float X, float Y, float Width, float Height) EyeShape(int side) =>
        (side * .063f, person.Old ? 1.415f : 1.420f, person.Female ? .0285f : .0262f, (person.Female ? .040f : .034f) * (person.Old ? .78f : 1));

    /// <summary>Adds the line above the eye, which gets thicker outwards.</summary>
    void Lid(int side)
    {
        var (x, y, width, height) = EyeShape(side);
        mesh.Mark = TintedPart.None;
        Stripe(4, Mix(person.Hair * .35f, Hex(0x2A1A20), .6f), (t, across) =>
        {
            // Multiplied by the side, u grows outwards on both eyes. The line reaches further out
            // (1.18) than in (-1.08), and its thickness grows from .0041 to .0108. The root stays
            // above zero over this range.
            float u = Lerp(-1.08f, 1.18f, t);
            float arch = MathF.Sqrt(Clamp01(1 - u * u * .62f));
            return HeadShape.Face(x + side * u * width, y + height * (arch - .02f) + across * .0090f * (.45f + .75f * t), .0065f);
        });
    }

    void Brow(int side)
    {
        var (x, y, width, height) = EyeShape(side);
        float thick = (person.Female ? .0075f : .011f) * (person.Old ? 1.4f : 1);
        float lower = person.Female ? 0 : .004f;
        mesh.Mark = TintedPart.Hair;
        Stripe(3, Mix(person.Hair, Hex(0x3A2226), .35f), (t, across) =>
        {
            float arch = MathF.Sin((t * .8f + .12f) * MathF.PI);
            return HeadShape.Face(
                x + side * Lerp(-.85f, 1.25f, t) * width * 1.05f, y + height + .026f + arch * .009f - lower + across * thick * (1 - .55f * t), .0062f);
        });
        // Mouth sets no mark and takes this one, so without the reset a young person's mouth would
        // be tinted as hair.
        mesh.Mark = TintedPart.None;
    }

    /// <summary>Adds wrinkles under and beside the eye, and from the nose to the corner of the mouth.</summary>
    void Lines(int side)
    {
        var (x, y, width, height) = EyeShape(side);
        var color = Mix(skin * .80f, Hex(0x9A4A3C), .22f);
        mesh.Mark = TintedPart.None;
        Stripe(3, color, (t, across) =>
            HeadShape.Face(x + side * Lerp(-.7f, 1, t) * width, y - height - .010f - MathF.Sin(t * MathF.PI) * .006f - across * .0042f, .0058f));
        // Two lines fan out beside the eye, from .006 to .014 above and below its middle. The
        // factor 1 - t brings them to a point.
        foreach (int up in MeshBuilder.Signs)
            Stripe(1, color, (t, across) =>
                HeadShape.Face(x + side * (width * 1.5f + t * .017f), y + up * (.006f + t * .008f) - across * .0042f * (1 - t), .0058f));
        Stripe(2, color, (t, across) =>
            HeadShape.Face(side * (Lerp(.028f, .044f, t) + across * .0042f), Lerp(1.372f, 1.330f, t), .0058f));
    }

    /// <summary>Adds a small smile. The line is thick enough to stay unbroken in a picture without anti-aliasing.</summary>
    void Mouth() =>
        Stripe(4, Mix(skin * .62f, Hex(0xA8403C), .55f), (t, across) =>
        {
            // From -1 to 1 across the mouth, u² lifts the corners by .0052 and thins the line from
            // .0074 in the middle to .0026 at the ends.
            float u = t * 2 - 1;
            return HeadShape.Face(u * .021f, 1.337f + u * u * .0052f - (1 - across) * .0074f * (1 - u * u * .65f), .0035f);
        });

    void Oval(float x, float y, float width, float height, int points, float rimLift, float lift, Vector3 middle, Func<Vector3, Vector3> rim)
    {
        var center = HeadShape.Face(x, y, lift);
        Vector3 At(int i)
        {
            float a = i * MathF.Tau / points;
            return HeadShape.Face(x + MathF.Cos(a) * width, y + MathF.Sin(a) * height, rimLift);
        }
        int part = mesh.VertexCount;
        for (int i = 0; i < points; i++)
            mesh.Triangle(center, At(i), At(i + 1), middle, rim(At(i)), rim(At(i + 1)));
        mesh.FaceTowards(part, Vector3.UnitZ);
    }

    /// <summary>Adds a painted line. "at" returns the points by their relative position along and across the line, from 0 to 1.</summary>
    void Stripe(int steps, Vector3 color, Func<float, float, Vector3> at)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < steps; i++)
        {
            var (t0, t1) = (i / (float)steps, (i + 1f) / steps);
            mesh.Quad(at(t0, 0), at(t1, 0), at(t1, 1), at(t0, 1), color);
        }
        // Shapes mirrored by the side have their corners in the opposite order, so the quads are
        // turned to the front afterwards.
        mesh.FaceTowards(part, Vector3.UnitZ);
    }
}
