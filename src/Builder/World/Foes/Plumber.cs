/*
 * Builds the mesh of a crab made of pipes around a boiler that lies along the x axis, with z
 * pointing forward. Build creates one instance and calls its part methods, which add to the same
 * mesh and bind their vertices to the bones that move them. Bind, Glow and Crisp are running state
 * on the mesh, so a part sets its bone first and switches glow and crispness off again after use.
 * Pipe, Collar, Jaw and Teeth bind nothing themselves and use the bone their caller has set.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The boss "Plumber": a long crab made of pipes, with a wrench as one claw, taps as eyes, and a glass of water whose level shows when he floods the room.
/// </summary>
public sealed class Plumber(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Copper = Hex(0xC8764A);
    static readonly Vector3 Bright = Hex(0xF4B27A);
    static readonly Vector3 Deep = Hex(0x7A4440);
    static readonly Vector3 Green = Hex(0x5CB49A);
    static readonly Vector3 GreenDark = Hex(0x2F7A74);
    static readonly Vector3 Steel = Hex(0x9FB0BE);
    static readonly Vector3 SteelDark = Hex(0x55667C);
    static readonly Vector3 Rubber = Hex(0xB4503E);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var plumber = new Plumber(creature);
        plumber.Boiler();
        plumber.Glass();
        plumber.Wheel();
        plumber.Dial();
        plumber.Head();
        foreach (int side in MeshBuilder.Signs)
        {
            plumber.Eye(side);
            for (int i = 0; i < 4; i++)
                plumber.Leg(side, i);
        }
        plumber.Wrench();
        plumber.Plunger();
        return plumber.mesh;
    }

    /// <summary>Adds a pipe through the given points, with a collar at each of them.</summary>
    void Pipe(float radius, Vector3 color, Vector3 collar, params Vector3[] points)
    {
        int part = mesh.VertexCount;
        mesh.Tube(points, [.. points.Select(_ => radius)], 6, [.. points.Select(_ => color)], false, false);
        mesh.Smooth(part, 62);
        // The first point gets no collar, since it lies inside the part that the pipe comes out of.
        for (int i = 1; i < points.Length; i++)
        {
            // A collar at a bend takes the direction from the point before to the point after,
            // which halves the turn between both segments. At the last point the index is limited,
            // so the last segment alone gives the direction.
            var along = Unit(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            Collar(points[i], along, radius, collar);
        }
    }

    /// <summary>
    /// Adds a short sleeve centred on a point. Its size follows the pipe: for a radius of .24 it is
    /// about .32 in radius and .20 long.
    /// </summary>
    void Collar(Vector3 at, Vector3 along, float radius, Vector3 color)
    {
        int part = mesh.VertexCount;
        mesh.Tube([at - along * radius * .42f, at + along * radius * .42f], [radius * 1.34f, radius * 1.34f], 6, [color * .9f, color]);
        mesh.Smooth(part, 30);
    }

    void Boiler()
    {
        mesh.Bind = To("body");
        (float X, float R, Vector3 Color)[] rows =
        [
            (-2.30f, .30f, Deep), (-2.22f, .62f, GreenDark), (-1.98f, .86f, Green), (-1.36f, 1.00f, Green), (-1.30f, 1.14f, Bright), (-1.08f, 1.14f, Bright),
            (-1.02f, 1.04f, Copper),
            (0, 1.10f, Copper * 1.04f), (1.02f, 1.04f, Copper), (1.08f, 1.14f, Bright), (1.30f, 1.14f, Bright), (1.36f, 1.00f, Green), (1.98f, .86f, Green),
            (2.22f, .62f, GreenDark), (2.30f, .30f, Deep),
        ];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The rings stand across the x axis around height 1.75 and are pressed to .92 in height.
        // Angle 0 points forward, along z.
        mesh.Loft([.. rows.Select(r => Enumerable.Range(0, 12).Select(i => (i + .5f) * MathF.Tau / 12)
            .Select(a => new Vector3(r.X, 1.75f + MathF.Sin(a) * r.R * .92f, MathF.Cos(a) * r.R)).ToArray())], [.. rows.Select(r => r.Color)]);
        mesh.Crisp = false;
        // Outwards is measured from a line along x that ends at 1.9 on both sides. Beyond 2.1 the
        // x of the point is added once more, so that the end faces clearly look along the axis: at
        // x = 2.3 the x part becomes .4 + 2.3 = 2.7.
        mesh.FaceTowards(part, p => (p - new Vector3(Math.Clamp(p.X, -1.9f, 1.9f), 1.75f, 0)) + new Vector3(MathF.Abs(p.X) > 2.1f ? p.X : 0, 0, 0));
        mesh.Smooth(part, 26);
        // bolts around both collars
        foreach (float x in new[] { -1.19f, 1.19f })
        {
            for (int i = 0; i < 6; i++)
            {
                // The angles run from -60 to 110 degrees, from below the front to just past the
                // top, so the back of the boiler gets no bolts.
                float a = (i * 34 - 60) * Degree;
                mesh.Gem(new(x, 1.75f + MathF.Sin(a) * 1.07f, MathF.Cos(a) * 1.16f), new(.07f, .09f, .09f), Deep, Bright, Deep);
            }
        }
        // Three chimneys of different lengths on his back, one of them corked.
        for (int i = 0; i < 3; i++)
        {
            // The heights are 3.35, 4.10 and 3.75 from left to right in x.
            float x = -.95f + i * .95f, high = 3.35f + (i == 1 ? .75f : i * .2f);
            Pipe(.19f, i == 1 ? Green : Copper, Bright, new(x, 2.2f, -.75f), new(x, high - .35f, -1.18f), new(x + .04f, high, -1.12f));
            if (i != 2)
                continue;
            int cork = mesh.VertexCount;
            mesh.Tube([new(x + .04f, high, -1.12f), new(x + .05f, high + .34f, -1.1f)], [.15f, .19f], 7, [WoodLight, WoodLight * 1.15f]);
            mesh.Smooth(cork, 40);
        }
    }

    /// <summary>Adds the water glass below his chin. A high level warns players to stand on higher ground.</summary>
    void Glass()
    {
        // The glass has a bone of its own, so the water can change without moving the pipes that
        // hold it. Those are bound to the body further down.
        mesh.Bind = To("glass");
        int part = mesh.VertexCount;
        mesh.Glow = .85f;
        // The colour depends mainly on height: it is the dark one at the bottom and close to the
        // light one at the top, where d.Y = 1 gives a mix of about .95.
        mesh.Blob(2, d => new Vector3(0, .98f, .86f) + d * new Vector3(.62f, .56f, .54f),
            d => Mix(Hex(0x14708C), Hex(0x6CD8DC), SmoothStep(-.6f, .9f, d.Y * .7f + d.Z * .3f)));
        mesh.Smooth(part, 180);
        mesh.Glow = 0;
        mesh.Bind = To("body");
        foreach (int side in MeshBuilder.Signs)
            Pipe(.11f, GreenDark, Bright, new(side * .95f, 1.3f, .55f), new(side * .78f, .86f, .86f), new(side * .5f, .72f, .95f));
    }

    /// <summary>
    /// Adds the hand wheel on his back and its hub. Both are centred on x 0 and z -.1, so they have
    /// to be moved together.
    /// </summary>
    void Wheel()
    {
        mesh.Bind = To("wheel");
        Plumbing.Valve(mesh, new(0, 3.02f, -.1f), Vector3.UnitY, .92f, Coral, Bright);
        int part = mesh.VertexCount;
        mesh.Tube([new(0, 2.7f, -.1f), new(0, 3.16f, -.1f)], [.24f, .16f], 7, [Deep, Bright]);
        mesh.Smooth(part, 40);
    }

    /// <summary>Adds the pressure gauge.</summary>
    void Dial()
    {
        mesh.Bind = To("body");
        var at = new Vector3(-1.66f, 2.1f, .93f);
        var outwards = Unit(new Vector3(-.12f, .34f, 1));
        var side = Unit(Vector3.Cross(Vector3.UnitY, outwards));
        // This needs no Unit, since both factors have length 1 and stand at a right angle.
        var up = Vector3.Cross(outwards, side);
        // Gives a point on the face of the gauge: the angle counts in degrees from up towards
        // positive x, r is the distance from the centre, and lift the height above the face.
        Vector3 On(float a, float r, float lift) => at + (side * MathF.Sin(a * Degree) + up * MathF.Cos(a * Degree)) * r + outwards * lift;
        int part = mesh.VertexCount;
        Trim.Slab(mesh, [.. Enumerable.Range(0, 12).Select(i => On(i * 30, .52f, -.12f))], outwards, .2f, Bright, Deep);
        Trim.Slab(mesh, [.. Enumerable.Range(0, 12).Select(i => On(i * 30, .43f, .05f))], outwards, .05f, Ivory);
        for (int i = 0; i < 6; i++)
        {
            var color = i < 3 ? Teal : i < 4 ? Gold : Coral;
            int mark = mesh.VertexCount;
            // Six marks of 34 degrees, with gaps of 6, cover the scale from -120 to 120. Their
            // lift of .115 keeps them above the ivory disc, which starts at .05 and is .05 thick.
            float a = -120 + i * 40;
            mesh.Quad(On(a + 3, .39f, .115f), On(a + 37, .39f, .115f), On(a + 37, .27f, .115f), On(a + 3, .27f, .115f), color);
            mesh.FaceTowards(mark, outwards);
        }
        mesh.Smooth(part, 25);
        mesh.Bind = To("needle");
        int needle = mesh.VertexCount;
        // The needle is modelled pointing to -90 degrees, inside the first teal mark, and lies
        // above the marks at .14.
        mesh.Triangle(On(-160, .07f, .14f), On(-20, .07f, .14f), On(-90, .37f, .14f), Hex(0x2A1A26));
        mesh.FaceTowards(needle, outwards);
        mesh.Smooth(needle, 20);
    }

    void Head()
    {
        mesh.Bind = To("head");
        new Mask
        {
            Center = new(0, 1.98f, .98f), Size = new(.80f, .92f, .46f), Wood = Hex(0xF4DAA8), Marks = Hex(0x1C5A66), Fire = Hex(0x3CD6DC), Chin = .56f,
            Brow = 1.02f, EyeHeight = .06f, EyeSize = 1.5f, Tilt = 3, Angry = false,
        }.Carve(mesh);
        // a beard of small pipes
        for (int i = -2; i <= 2; i++)
        {
            // The middle pipe hangs lowest, at 1.02, and the outer two end at 1.28, which gives
            // the beard a point.
            float low = 1.02f + .13f * MathF.Abs(i);
            int part = mesh.VertexCount;
            mesh.Tube([new(i * .17f, 1.5f, 1.12f), new(i * .19f, low + .12f, 1.42f), new(i * .19f, low, 1.42f)], [.075f, .085f, .1f], 6,
                [Deep, i % 2 == 0 ? Copper : Green, Bright]);
            mesh.Smooth(part, 50);
        }
    }

    /// <summary>Adds an eye: a tap on a stalk, from which water runs when he is angry.</summary>
    void Eye(int side)
    {
        // Both eyes share the numbers below, since P mirrors x by the side.
        mesh.Bind = To(side > 0 ? "r_eye" : "l_eye");
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        Pipe(.13f, Copper, Bright, P(.72f, 2.5f, .42f), P(.84f, 3.25f, .42f));
        int part = mesh.VertexCount;
        mesh.Tube([P(.84f, 3.2f, .3f), P(.84f, 3.34f, .46f), P(.84f, 3.36f, .86f), P(.84f, 3.2f, 1.0f), P(.84f, 3.04f, 1.0f)], [.16f, .19f, .17f, .16f, .2f], 7,
            [Copper, Copper, Bright, Bright, Gold]);
        mesh.Smooth(part, 55);
        mesh.Glow = 1;
        mesh.Gem(P(.84f, 2.96f, 1.0f), new(.12f, .17f, .12f), Hex(0x5AE0E8), Hex(0xC8FFFA), Hex(0x9CF4F0));
        mesh.Glow = 0;
        int grip = mesh.VertexCount;
        mesh.Rod(P(.84f, 3.42f, .5f), P(.84f, 3.74f, .5f), .055f, 5, Gold);
        mesh.Rod(P(.52f, 3.74f, .5f), P(1.16f, 3.74f, .5f), .075f, 6, Coral);
        mesh.Smooth(grip, 50);
    }

    /// <summary>Adds a leg, with a knee above his back and a plunger as its foot.</summary>
    void Leg(int side, int i)
    {
        mesh.Bind = To($"{(side > 0 ? "r" : "l")}_leg{i + 1}");
        // The legs start at z 1.0, .33, -.34 and -1.01. The factors on the next points grow from
        // .7 at the hip to 2.2 at the foot, so the legs spread out like a fan: the first goes from
        // .7 to 2.2.
        float z = 1.0f - i * .67f;
        Vector3 P(float x, float y, float along) => new(side * x, y, along);
        var color = i % 2 == 0 ? Green : Copper;
        float high = 2.62f + (i is 1 or 2 ? .3f : 0);
        Pipe(.21f, color, Bright, P(1.72f, 1.45f, z * .7f), P(2.72f, high, z * 1.5f), P(3.02f, high - .14f, z * 1.72f), P(3.42f, .42f, z * 2.2f));
        int foot = mesh.VertexCount;
        Vector3[] Round(float y, float r) => Ring(P(3.44f, y, z * 2.22f), r, r, 9);
        // The rings narrow from the wide rubber cup to a handle, whose top at .52 reaches into the
        // end of the pipe at .42.
        mesh.Loft([Round(0, .46f), Round(.07f, .47f), Round(.24f, .36f), Round(.36f, .15f), Round(.52f, .14f)],
            [Rubber * .6f, Rubber, Rubber * 1.1f, Rubber * 1.05f, WoodLight]);
        mesh.Smooth(foot, 40);
    }

    /// <summary>Adds his right claw, a large wrench.</summary>
    void Wrench()
    {
        mesh.Bind = To("r_arm");
        Pipe(.24f, Copper, Bright, new(1.35f, 1.5f, .75f), new(2.15f, 1.9f, 1.5f), new(2.25f, 1.95f, 1.95f));
        mesh.Bind = To("r_fore");
        int part = mesh.VertexCount;
        // Coordinates of the wrench count from the end of the arm pipe. Jaw and Teeth receive this
        // function, so their outlines need just height and length.
        Vector3 P(float y, float z) => new(2.25f, 1.95f + y, 1.95f + z);
        mesh.Beam(P(0, -.15f), P(.04f, 1.5f), .17f, .30f, Vector3.UnitY, Coral * .85f, Coral, .3f);
        mesh.Beam(P(.02f, 1.42f), P(.04f, 1.78f), .23f, .40f, Vector3.UnitY, Steel, Steel, .3f);
        mesh.Smooth(part, 30);
        Trim.Diamonds(mesh, P(0, .05f) + new Vector3(.175f, 0, 0), P(.04f, 1.4f) + new Vector3(.175f, 0, 0), Vector3.UnitX, .24f, Ivory, Gold, 5);
        // The lower jaw is fixed to the handle, only the upper one moves.
        Jaw([(-.40f, 1.6f), (-.62f, 1.9f), (-.62f, 2.9f), (-.42f, 3.08f), (-.22f, 2.9f), (-.26f, 2.1f), (-.1f, 1.78f)], SteelDark * 1.25f, P);
        Teeth(P, -.24f, .13f);
        // From here on the vertices follow the moving jaw, including its teeth and the screw.
        mesh.Bind = To("jaw");
        Jaw([(.34f, 1.5f), (.16f, 1.8f), (.34f, 2.12f), (.30f, 2.84f), (.48f, 3.2f), (.88f, 3.0f), (1.0f, 2.2f), (.74f, 1.6f)], Steel, P);
        Teeth(P, .31f, -.13f);
        int screw = mesh.VertexCount;
        mesh.Rod(P(.42f, 1.44f) - new Vector3(.34f, 0, 0), P(.42f, 1.44f) + new Vector3(.34f, 0, 0), .2f, 8, Gold);
        mesh.Smooth(screw, 40);
    }

    /// <summary>
    /// Adds a plate .5 thick from an outline in height and length. Its sides are fans of triangles
    /// around the average of the corners, so the outline must be one whose corners can be reached
    /// from there in a straight line.
    /// </summary>
    void Jaw((float Y, float Z)[] outline, Vector3 color, Func<float, float, Vector3> at)
    {
        const float Thick = .5f;
        Vector3[] corners = [.. outline.Select(p => at(p.Y, p.Z) - new Vector3(Thick / 2, 0, 0))];
        var middle = Average(corners);
        int part = mesh.VertexCount;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            var across = new Vector3(Thick, 0, 0);
            mesh.Triangle(middle, a, b, color * .95f);
            mesh.Triangle(middle + across, a + across, b + across, color * 1.04f);
            // An edge whose middle is higher than the centre is tinted as lit from above, a lower
            // one as in shade.
            mesh.Quad(a, b, b + across, a + across, color * (a.Y + b.Y > middle.Y * 2 ? 1.18f : .72f));
        }
        var heart = middle + new Vector3(Thick / 2, 0, 0);
        // The side faces lie .25 from the heart in x, over the limit of .245, and the factor 20
        // makes them face along x. For the rim x is dropped, so it faces away from the heart
        // within the plane of the outline.
        mesh.FaceTowards(part, p => (p - heart) * new Vector3(MathF.Abs(p.X - heart.X) > Thick * .49f ? 20 : 0, 1, 1));
        mesh.Smooth(part, 25);
    }

    /// <summary>
    /// Adds four ridges across a jaw, made of two slopes that meet at the tip. The bases are .18
    /// long, the same as the step, so they touch. A positive up gives teeth that stand, a negative
    /// one teeth that hang, and its sign also turns the faces.
    /// </summary>
    void Teeth(Func<float, float, Vector3> at, float y, float up)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < 4; i++)
        {
            float z = 2.2f + i * .18f;
            mesh.Quad(at(y, z - .09f) - new Vector3(.2f, 0, 0), at(y + up, z) - new Vector3(.2f, 0, 0), at(y + up, z) + new Vector3(.2f, 0, 0),
                at(y, z - .09f) + new Vector3(.2f, 0, 0), Ivory * .9f);
            mesh.Quad(at(y, z + .09f) - new Vector3(.2f, 0, 0), at(y + up, z) - new Vector3(.2f, 0, 0), at(y + up, z) + new Vector3(.2f, 0, 0),
                at(y, z + .09f) + new Vector3(.2f, 0, 0), Ivory * .75f);
        }
        mesh.FaceTowards(part, new Vector3(0, up, 0));
        mesh.Smooth(part, 10);
    }

    /// <summary>
    /// Adds his left claw, a plunger. The stick starts .1 inside the arm pipe and ends at 1.2,
    /// inside the rubber cup that begins at 1.1, so both joints stay closed.
    /// </summary>
    void Plunger()
    {
        mesh.Bind = To("l_arm");
        Pipe(.21f, Green, Bright, new(-1.35f, 1.5f, .75f), new(-2.0f, 1.75f, 1.35f), new(-2.05f, 1.75f, 1.7f));
        mesh.Bind = To("l_fore");
        int part = mesh.VertexCount;
        Vector3 P(float z) => new(-2.05f, 1.75f, 1.7f + z);
        mesh.Tube([P(-.1f), P(1.2f)], [.10f, .09f], 6, [Wood, WoodLight]);
        mesh.Tube([P(1.1f), P(1.28f), P(1.42f), P(1.72f), P(1.84f)], [.16f, .2f, .42f, .62f, .60f], 10, [Rubber, Rubber, Rubber * 1.1f, Rubber, Rubber * .7f]);
        mesh.Smooth(part, 40);
    }
}
