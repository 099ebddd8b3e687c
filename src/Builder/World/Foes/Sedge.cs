/*
 * Builds the toad boss as a single mesh, one body region per method. Build creates the object,
 * runs the region methods on the mesh they share and returns that mesh. A region method sets the
 * bone through mesh.Bind, remembers VertexCount as its start index, adds shapes, and then turns,
 * smooths or recolours from that index on. Bind, Glow, Crisp and the pushed transform stay in
 * force on the mesh until changed, so a method that switches one of the last three puts it back.
 * Trunk is the common measure: Body lofts it and Back interpolates it, so thatch, reeds and stems
 * follow the body when it changes.
 */
namespace Ardo.Builder.World;

/// <summary>The boss "Mother Sedge": a toad as large as a barn, with a thatched back, a boat on it, and a glowing throat.</summary>
public sealed class Sedge(CreatureRig creature) : BossBody(creature)
{
    static readonly Vector3 Dark = Hex(0x2A5560);
    static readonly Vector3 Skin = Hex(0x4B8C78);
    static readonly Vector3 Light = Hex(0x8DBB84);
    static readonly Vector3 Belly = Hex(0xE2DDA8);
    static readonly Vector3 Straw = Hex(0xC9AE62);

    /// <summary>
    /// Cross-sections from chest to rump: position along the body, centre height, half width and
    /// half height. Z must keep falling from entry to entry, because Back takes the first ring at
    /// or behind a given z and blends it with the one before.
    /// </summary>
    static readonly (float Z, float Y, float X, float Half)[] Trunk =
    [
        (1.30f, 1.30f, 1.15f, .72f), (1.00f, 1.42f, 1.56f, 1.04f), (.40f, 1.56f, 1.92f, 1.32f), (-.50f, 1.50f, 2.02f, 1.36f),
        (-1.35f, 1.20f, 1.76f, 1.08f), (-2.05f, .86f, 1.12f, .66f), (-2.40f, .66f, .40f, .24f),
    ];

    /// <summary>
    /// The legs come last and run once per side, with side serving both as the mirror factor for x
    /// and as the choice of the bone. The region methods set their own bone, so their order matters
    /// only for the order of the vertices.
    /// </summary>
    public static MeshBuilder Build(CreatureRig creature)
    {
        var sedge = new Sedge(creature);
        sedge.Body();
        sedge.Thatch();
        sedge.Boat();
        sedge.Head();
        sedge.Jaw();
        sedge.Tongue();
        foreach (int side in MeshBuilder.Signs)
        {
            sedge.FrontLeg(side);
            sedge.HindLeg(side);
        }
        return sedge.mesh;
    }

    /// <summary>Returns a point of the body's cross-section, which has the shape of a gable: straight sides that meet in a ridge.</summary>
    static Vector3 Around(float angle, float x, float y, float half, float z)
    {
        float c = MathF.Cos(angle), s = MathF.Sin(angle);
        // Angle 0 points to +x and 90 degrees to the ridge. The ridge stands 1.10 half heights
        // above the centre, while at 45 degrees the height is only about .70, which gives the
        // straight flanks. The underside is a plain arc, .92 half heights deep.
        float gable = s > 0 ? half * (1.10f * s - .16f * s * MathF.Abs(c)) : half * s * .92f;
        return new(c * x * (s > 0 ? 1 - .20f * s * s : 1), y + gable, z);
    }

    void Body()
    {
        mesh.Bind = To("body");
        int part = mesh.VertexCount;
        mesh.Loft([.. Trunk.Select(t => Enumerable.Range(0, 14).Select(i => Around(i * MathF.Tau / 14, t.X, t.Y, t.Half, t.Z)).ToArray())],
            [.. Trunk.Select(_ => Skin)]);
        // Faces are turned away from a line inside the body. Clamping z to that line's ends makes
        // the faces at chest and rump look forwards and backwards as well as sideways.
        mesh.FaceTowards(part, p => p - new Vector3(0, 1.3f, Math.Clamp(p.Z, -1.9f, 1.1f)));
        mesh.Smooth(part, 40);
        mesh.Each(part, (ref Vertex v) => v.Color = Mix(Dark, Skin, SmoothStep(.5f, 1.9f, v.Position.Y)));
        // a light belly, coloured in whole rows of quads
        for (int i = part; i < part + (Trunk.Length - 1) * 84; i++)
        {
            // This counts on Loft writing six vertices per quad, 14 quads per band, hence the 84
            // above. Quads 9 to 11 span about 231 to 309 degrees, centred on the lowest point at
            // 270. It must come after the height gradient, which would otherwise paint over the
            // belly. With another number of ring points, the 84, the 14 and the range must all
            // change.
            if ((i - part) / 6 % 14 is > 8 and < 12)
                mesh.Vertices[i] = mesh.Vertices[i] with { Color = Belly * .86f };
        }
    }

    /// <summary>
    /// Maps u, in degrees from the ridge and positive towards +x, and v, from 0 at the shoulders to
    /// 1 near the rump, to a point just outside the body. The factors 1.03 and 1.04 keep what is
    /// laid on it clear of the skin.
    /// </summary>
    static Vector3 Back(float u, float v)
    {
        float z = Lerp(.95f, -2.2f, v);
        // For v = 0, z is .95, so the first ring behind it is number 2 at .40 and the blend with
        // ring 1 at 1.00 gives t of about .08. The lower limit of 1 keeps i - 1 a valid index. For
        // v between 0 and 1, z stays inside the rings.
        int i = Math.Clamp(Array.FindIndex(Trunk, t => t.Z <= z), 1, Trunk.Length - 1);
        var (a, b) = (Trunk[i - 1], Trunk[i]);
        float t = (z - a.Z) / (b.Z - a.Z);
        return Around((90 - u) * Degree, Lerp(a.X, b.X, t) * 1.03f, Lerp(a.Y, b.Y, t), Lerp(a.Half, b.Half, t) * 1.04f, z);
    }

    /// <summary>Adds the thatch on her back, and a ridge of reeds that moves with a bone of its own.</summary>
    void Thatch()
    {
        mesh.Bind = To("body");
        new Scales(Back, (u, v) => Unit(new(MathF.Sin(u * Degree), MathF.Cos(u * Degree) + .25f, -.15f)))
        {
            Rows = 6, Columns = 7, HalfAngle = 76, Lift = .13f, Overlap = 1.9f,
        }
            .Lay(mesh, Hex(0x6F8A4A), Straw);
        mesh.Bind = To("reeds");
        // The fixed seed gives the reeds the same shape on each build. Each reed draws twice,
        // first sideways and then upwards, so another draw in between would reshape the ones after
        // it.
        var seededRandom = new SeededRandom(5);
        for (int i = 0; i < 5; i++)
        {
            float v = .05f + i * .18f;
            // The roots go to -7, 0 and 7 degrees in turn, and .08 below the surface so that no
            // open end shows. The factor on the height in the next line makes reeds nearer the
            // rump shorter.
            var root = Back((i % 3 - 1) * 7, v) - new Vector3(0, .08f, 0);
            var lean = new Vector3(seededRandom.Range(-.30f, .30f), seededRandom.Range(.75f, 1.15f) * (1 - .35f * v), -.35f);
            int blade = mesh.VertexCount;
            mesh.Tube([root, root + lean * .5f, root + lean + new Vector3(0, 0, -.12f),
                root + lean * 1.25f + new Vector3(lean.X * .6f, -.10f, -.34f)], [.10f, .13f, .07f, .004f], 3,
                [Hex(0x55803F), Hex(0x7FA548), Hex(0xA9C258), Hex(0xD6DC7A)]);
            mesh.Smooth(blade, 30);
        }
        for (int i = 0; i < 4; i++)
        {
            var root = Back(i % 2 == 0 ? 12 : -14, .12f + i * .17f);
            // Even stems root at 12 degrees and tip .16 towards +x, odd ones root at -14 and tip
            // the other way, so they spread from the ridge. They still use the "reeds" bone set
            // above and move with the blades.
            var top = root + new Vector3((i % 2 * 2 - 1) * -.16f, 1.25f - .12f * i, -.25f);
            int part = mesh.VertexCount;
            mesh.Crisp = true;
            mesh.Tube([root, top - new Vector3(0, .08f, 0), top, top + new Vector3(0, .30f, -.02f), top + new Vector3(0, .36f, -.02f)],
                [.05f, .038f, .09f, .09f, .02f], 4, [Hex(0x6F8A4A), WoodDark, Wood, WoodLight, WoodLight], false);
            mesh.Crisp = false;
            mesh.Smooth(part, 60);
        }
    }

    /// <summary>Adds the boat that is stuck on her back.</summary>
    void Boat()
    {
        mesh.Bind = To("body");
        // Row vectors make the leftmost matrix act first: the boat is scaled, tilted about x, z
        // and y in its own space, and only then moved to its place on the back. Swapping the
        // factors would swing it around the toad's origin.
        var turn = Matrix4x4.CreateRotationX(6 * Degree) * Matrix4x4.CreateRotationZ(-28 * Degree) * Matrix4x4.CreateRotationY(24 * Degree);
        mesh.Push(Matrix4x4.CreateScale(1.1f) * turn * Matrix4x4.CreateTranslation(.98f, 2.82f, -.55f));
        int part = mesh.VertexCount;
        // The keel is above the rim in all five ribs, so the hull lies bottom up. The sixth point
        // closes the open side almost flat.
        Vector3[] Rib(float z, float half, float keel, float rim) =>
            [new(half, rim, z), new(half * .80f, keel * .45f, z), new(0, keel, z), new(-half * .80f, keel * .45f, z), new(-half, rim, z),
                new(0, rim + .02f, z)];
        mesh.Crisp = true;
        mesh.Loft([Rib(-1.32f, .03f, .06f, -.24f), Rib(-.85f, .30f, .32f, -.10f), Rib(0, .43f, .42f, -.02f), Rib(.85f, .32f, .32f, -.08f),
            Rib(1.25f, .22f, .22f, -.10f)], [Coral, Coral, Coral, Coral, Coral]);
        mesh.Crisp = false;
        // The vertices of the hull have already been through the pushed transform, so the point
        // they are turned away from has to go through it too.
        var middle = Vector3.Transform(new(0, .05f, 0), mesh.Transform);
        mesh.FaceTowards(part, p => p - middle);
        mesh.Smooth(part, 25);
        mesh.Tube([new(0, -.20f, -1.40f), new(0, .10f, -1.32f), new(0, .36f, -.85f), new(0, .46f, 0), new(0, .36f, .85f),
            new(0, .20f, 1.28f)],
            [.04f, .055f, .05f, .05f, .05f, .04f], 3, [Ivory, Ivory, WoodLight, WoodLight, WoodLight, WoodLight]);
        foreach (int side in MeshBuilder.Signs)
            mesh.Tube([new(side * .05f, -.24f, -1.34f), new(side * .33f, -.10f, -.85f), new(side * .46f, -.02f, 0),
                new(side * .35f, -.08f, .85f),
                new(side * .24f, -.10f, 1.26f)], [.04f, .055f, .06f, .055f, .045f], 4, [Ivory, Ivory, Ivory, Ivory, Ivory]);
        mesh.Smooth(part, 25);
        // Without this, the head and all later parts would be scaled, tilted and moved like the
        // boat.
        mesh.Pop();
    }

    void Head()
    {
        mesh.Bind = To("head");
        int part = mesh.VertexCount;
        // Holding d.Y at -.42 cuts the ball off flat at a height of about 1.56, which forms the
        // roof of the mouth. The colour test at -.40 paints just that flat part. Jaw does the
        // reverse with .18, giving a flat floor at about 1.52.
        Round(14, 6, d => new Vector3(0, 1.90f, 1.62f) + new Vector3(d.X, MathF.Max(d.Y, -.42f), d.Z) * new Vector3(1.42f,
            .80f,
            .98f), d => d.Y < -.40f ? Hex(0x8E4458) : Mix(Dark, Light, SmoothStep(-.4f, .8f, d.Y)));
        mesh.Smooth(part, 32);
        part = mesh.VertexCount;
        mesh.Tube([.. Lip(1.62f, 1.02f)], [.03f, .07f, .08f, .08f, .08f, .08f, .08f, .07f, .03f], 4,
            [.. Enumerable.Repeat(Light * .92f, 9)]);
        mesh.Smooth(part, 60);
        new Mask
        {
            Center = new(0, 2.15f, 2.19f), Size = new(.98f, .74f, .60f), Marks = Hex(0x3F7F9A), Fire = Hex(0xFFC24A), Chin = .66f, Brow = .92f,
            EyeHeight = .06f, EyeSize = 1.05f, Tilt = -16, Angry = false,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            // Her own eyes are closed; the mask has open ones.
            part = mesh.VertexCount;
            Vector3 eye = new(side * .98f, 2.54f, 1.50f);
            mesh.Blob(1, d => eye + d * new Vector3(.36f, .36f, .36f), d => d.Y > .05f ? Light : Skin);
            mesh.Smooth(part, 40);
            HairLock.Add(mesh, [eye + new Vector3(side * .30f, -.02f, .10f), eye + new Vector3(side * .16f, -.12f, .34f),
                eye + new Vector3(-side * .06f, -.13f, .37f), eye + new Vector3(-side * .22f, -.05f, .29f)], .045f, .03f, Dark * .6f,
                    Dark * .6f,
                new(0, -2, 4));
        }
        Lily(new(.52f, 2.84f, 1.66f), Unit(new(.30f, 1, .45f)));
    }

    /// <summary>Returns nine points along the mouth, from corner to corner.</summary>
    static IEnumerable<Vector3> Lip(float y, float wide) => Enumerable.Range(0, 9).Select(i =>
    {
        float a = (i / 8f * 180) * Degree;
        // The cube confines the lift to the corners: they rise by .22, the points 45 degrees in by
        // about .035, and the middle sinks by .06. Callers pass nine radii and nine colours to
        // match the nine points.
        return new Vector3(MathF.Cos(a) * 1.36f * wide, y - .06f * MathF.Sin(a) + .22f * MathF.Pow(MathF.Abs(MathF.Cos(a)), 3),
            1.56f + MathF.Sin(a) * .98f * wide);
    });

    void Lily(Vector3 at, Vector3 up)
    {
        // The two vectors span the plane of the flower. This needs up to have length 1, or the
        // petals form an ellipse, and not to be parallel to the z axis, where the cross product is
        // zero.
        var side = Unit(Vector3.Cross(up, Vector3.UnitZ));
        var other = Vector3.Cross(up, side);
        for (int ring = 0; ring < 2; ring++)
        {
            for (int i = 0; i < 6 - ring; i++)
            {
                // The outer ring has six petals 60 degrees apart; the inner one has five, 72
                // degrees apart and shifted by half a step. The inner ones are shorter but rise
                // higher, .36 against .20, so the flower looks cupped.
                float a = (i + ring * .5f) * MathF.Tau / (6 - ring);
                var d = side * MathF.Cos(a) + other * MathF.Sin(a);
                float reach = ring == 0 ? .46f : .30f;
                HairLock.Add(mesh, [at, at + d * reach * .6f + up * (.08f + .12f * ring), at + d * reach + up * (.20f + .16f * ring)], .12f,
                    .02f,
                    Hex(0xF3A7A0), Ivory, up * 8);
            }
        }
        mesh.Gem(at + up * .18f, new(.09f, .12f, .09f), Gold, Gold * 1.1f, Gold);
    }

    /// <summary>Adds the lower lip, and below it the glowing throat.</summary>
    void Jaw()
    {
        mesh.Bind = To("jaw");
        int part = mesh.VertexCount;
        mesh.Blob(1, d => new Vector3(0, 1.44f, 1.56f) + new Vector3(d.X, MathF.Min(d.Y, .18f), d.Z) * new Vector3(1.38f, .46f, .96f),
            d => d.Y > .17f ? Hex(0x8E4458) : Mix(Belly * .9f, Light, SmoothStep(-.5f, .2f, d.Y)));
        mesh.Smooth(part, 32);
        part = mesh.VertexCount;
        mesh.Tube([.. Lip(1.47f, 1.01f)], [.03f, .07f, .085f, .085f, .085f, .085f, .085f, .07f, .03f], 4,
            [.. Enumerable.Repeat(Belly, 9)]);
        mesh.Smooth(part, 60);
        // The back of the mouth stretches between the head and the jaw.
        part = mesh.VertexCount;
        Vector3 Inside(int i, float y) => new(1.32f * (i / 3f - 1), y, 1.44f + .10f * MathF.Abs(i / 3f - 1));
        for (int i = 0; i < 6; i++)
            mesh.Quad(Inside(i, 1.68f), Inside(i + 1, 1.68f), Inside(i + 1, 1.48f), Inside(i, 1.48f), Hex(0x5E2A44));
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 60);
        // The limit of 1.6 lies between the strip's two edges, at 1.68 and 1.48, so each upper
        // vertex follows the head and each lower one the jaw.
        mesh.Each(part, (ref Vertex v) => v.Bind = To(v.Position.Y > 1.6f ? "head" : "jaw"));
        mesh.Bind = To("throat");
        part = mesh.VertexCount;
        mesh.Glow = 1;
        // The brightness is full at the front, where d.Z = 1 gives 1.05, and gone at the sides,
        // where d.X = 1 gives -.35. Glow is on for this ball only and is cleared before the tongue
        // is built.
        Round(14, 6, d => new Vector3(0, .97f, 1.90f) + d * new Vector3(.84f, .50f, .66f),
            d => Mix(Hex(0xC4682E), Hex(0xF0C470), SmoothStep(0, 1, d.Z * .9f + .15f - .5f * MathF.Abs(d.X) + .15f * d.Y)));
        mesh.Smooth(part, 180);
        mesh.Glow = 0;
    }

    void Tongue()
    {
        Vector3[] path = [new(0, 1.52f, 1.0f), new(0, 1.54f, 1.30f), new(0, 1.55f, 1.60f), new(0, 1.55f, 1.90f), new(0, 1.55f, 2.06f)];
        // One bone per point of the path; the callback sets it before each ring is added. The root
        // stays with the head, and the last two points share a bone so that the tip keeps its
        // shape. The path, bones, radii and colours must have equal lengths.
        string[] bones = ["head", "tongue_1", "tongue_2", "tongue_3", "tongue_3"];
        int part = mesh.VertexCount;
        mesh.Tube(path, [.16f, .17f, .15f, .19f, .05f], 6, [Hex(0xC8506A), Hex(0xE0637A), Hex(0xE0637A), Hex(0xF58A94), Hex(0xF58A94)],
            false, true,
            null, i => mesh.Bind = To(bones[i]));
        mesh.Smooth(part, 60);
    }

    void FrontLeg(int side)
    {
        mesh.Bind = To(side > 0 ? "r_arm" : "l_arm");
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        int part = mesh.VertexCount;
        mesh.Tube([P(1.34f, 1.50f, .92f), P(1.72f, .98f, 1.12f), P(1.62f, .46f, 1.42f), P(1.60f, .14f, 1.62f)], [.50f, .42f, .30f, .26f],
            8,
            [Skin, Skin * 1.05f, Light * .9f, Light]);
        for (int i = -1; i <= 1; i++)
        {
            // The toes fan out at -20, 14 and 48 degrees on one side and at the mirrored angles on
            // the other. They take the bone set above, and the Smooth call after the loop covers
            // them together with the leg.
            var d = Direction(side * 14 + i * 34, 0);
            Toe(P(1.60f, .13f, 1.62f), d * .60f);
        }
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a flat toe that is widest at its end.</summary>
    void Toe(Vector3 root, Vector3 reach)
    {
        // A horizontal vector at right angles to the toe, so reach must have a horizontal part.
        // The tip lies at 1.05 times reach, a little beyond the length that the caller asks for.
        var side = Unit(new(reach.Z, 0, -reach.X));
        Vector3[] Across(float t, float wide, float high) =>
        [
            root + reach * t + side * wide, root + reach * t + new Vector3(0, high, 0),
            root + reach * t - side * wide, root + reach * t - new Vector3(0, .11f, 0),
        ];
        int toe = mesh.VertexCount;
        mesh.Loft([Across(0, .12f, .12f), Across(.9f, .19f, .05f), Across(1.05f, .08f, 0)], [Light * .95f, Light * 1.1f, Belly], false);
        mesh.FaceTowards(toe, p => p - root - reach * .5f);
    }

    void HindLeg(int side)
    {
        mesh.Bind = To(side > 0 ? "r_hind" : "l_hind");
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        int part = mesh.VertexCount;
        mesh.Blob(1, d => P(1.98f, .98f, -.88f) + d * new Vector3(.62f, .92f, 1.06f), d => Mix(Dark, Light, SmoothStep(-.7f, .9f, d.Y)));
        mesh.Smooth(part, 40);
        part = mesh.VertexCount;
        mesh.Tube([P(2.12f, .30f, -1.3f), P(2.30f, .22f, -.5f), P(2.36f, .16f, .16f)], [.30f, .26f, .20f], 8, [Dark, Skin, Light]);
        for (int i = -1; i <= 1; i++)
        {
            var d = Direction(side * 20 + i * 30, 0);
            Toe(P(2.36f, .13f, .16f), d * .70f);
        }
        mesh.Smooth(part, 50);
    }
}
