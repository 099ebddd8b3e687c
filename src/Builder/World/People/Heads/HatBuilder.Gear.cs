/*
 * Holds the table that leads from a key to the method that builds a hat, the shapes those methods
 * share, and the hats of the armour. Turned lofts a profile of rings, Dome feeds it a rounded cap,
 * and Leaf makes thin two-sided triangles. The hats append to one mesh and set its transform,
 * Crisp and Glow for a while, so Push needs its Pop and both settings must be cleared again.
 * TuckUnderHat stands apart: it works on the mesh of the hair and pulls it below the surface of a
 * cap.
 */
namespace Ardo.Builder.World;

// The hats of the armour that drops in the zones Greywater and Copperdeep.
public sealed partial class HatBuilder
{
    /// <summary>
    /// The table is static, so each entry takes the builder to work on as an argument. Keys are
    /// case-sensitive, and with this form of initialiser a repeated key replaces the earlier entry
    /// without an error.
    /// </summary>
    static readonly Dictionary<string, Action<HatBuilder>> Gear = new()
    {
        ["fin"] = h => h.FinCap(),
        ["heronhood"] = h => h.HeronHood(),
        ["lily"] = h => h.LilyHat(),
        ["mothhood"] = h => h.MothHood(),
        ["boat"] = h => h.BoatHelmet(),
        ["pan"] = h => h.PanHelmet(),
        ["quills"] = h => h.QuillCap(),
        ["chimney"] = h => h.ChimneyHat(),
        ["gogglehood"] = h => h.GoggleHood(),
        ["bell"] = h => h.BellHelmet(),
        ["baker"] = h => h.BakerHat(),
        ["lamp"] = h => h.LampHat(),
        ["heron"] = h => h.HeronHat(),
        ["paperboat"] = h => h.PaperBoat(),
        ["teapot"] = h => h.Teapot(),
        ["nightcap"] = h => h.Nightcap(),
        ["snail"] = h => h.Snail(),
        ["view"] = h => h.HatWithAView(),
        ["cress"] = h => h.CressWreath(),
    };

    /// <summary>
    /// Looked up again at each use, so a change to the person's colours shows in whatever is built
    /// next.
    /// </summary>
    Vector3 B => person.Colors["B"];

    Vector3 M => person.Colors["M"];

    /// <summary>Moves hair inward where a hat covers the whole crown. Hair below the hat's rim stays as it is.</summary>
    public static void TuckUnderHat(MeshBuilder hair) => hair.Each(0, (ref Vertex v) =>
    {
        // Runs from 0 at height 1.505 to 1 at 1.683. With the root below it describes a rounded
        // cap: .190 wide at the bottom and closed at the top.
        float up = Clamp01((v.Position.Y - 1.505f) / .178f);
        float room = .190f * MathF.Sqrt(1 - up * up); // A hat is built as a polygon, whose sides are closer to the head than its corners.
        // The pull fades in between heights 1.47 and 1.52, and the inner Min lets hair move inward
        // but not out. At height 1.594 up is .5 and room .165, so a strand .20 from the axis gets
        // a share of .82. The floor of .001 avoids a division by zero for hair right on the axis.
        float share = Lerp(1, MathF.Min(1, room / MathF.Max(.001f, new Vector2(v.Position.X, v.Position.Z).Length())), SmoothStep(1.47f, 1.52f, v.Position.Y));
        // The share was computed from the old height, before the cap of 1.655 pushes the highest
        // hair down.
        v.Position = new(v.Position.X * share, MathF.Min(v.Position.Y, 1.655f), v.Position.Z * share);
    });

    /// <summary>Adds horizontal rings from the rim upwards, each with its own colour.</summary>
    void Turned(float crease, params (float Y, float Z, float X, float Depth, Vector3 Color)[] rings)
    {
        // The rings are joined in the order given, so they form a profile and not a sorted list.
        // Hats here start at the inner edge, dip to the underside of the rim, and may end by
        // turning down into a hollow.
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft([.. rings.Select(q => Ring(new(0, q.Y, q.Z), q.X, q.Depth, Points))], [.. rings.Select(q => q.Color)], false);
        mesh.Crisp = false;
        mesh.Smooth(part, crease);
    }

    /// <summary>Adds a round cap that reaches down to the forehead.</summary>
    void Dome(Vector3 rim, Func<int, Vector3> paint, float high = .175f)
    {
        const int Rows = 5;
        // Three rings form the rim before the cap begins: the inner edge, the outer edge and the
        // step back in.
        var rings = new List<(float, float, float, float, Vector3)> { (1.490f, -.010f, .213f, .221f, rim * .8f), (1.500f, -.010f, .220f, .228f, rim),
            (1.525f, -.010f, .214f, .222f, rim * .9f) };
        for (int row = 0; row <= Rows; row++)
        {
            // Sine and cosine over a quarter turn give the rounded profile. Row 0 lies at 1.528
            // with a radius of .209; row 5 lies at 1.528 + high with .004, a tiny ring instead of
            // a point. The paint function is asked for rows 0 to 5.
            var (sin, cos) = MathF.SinCos(row / (float)Rows * MathF.PI / 2);
            rings.Add((1.528f + sin * high, -.010f, cos * .205f + .004f, cos * .212f + .004f, paint(row)));
        }
        Turned(50, [.. rings]);
    }

    /// <summary>Adds a thin triangle that is visible from both sides, for fins and wings, with a colour for each corner.</summary>
    void Leaf(Vector3 a, Vector3 b, Vector3 c, Vector3 side, Vector3 colorA, Vector3 colorB, Vector3 colorC)
    {
        // Two copies are set .004 to either side and face opposite ways, so one is in view from
        // each side. The side argument should be a unit vector that points out of the triangle's
        // plane; along the plane the copies would not separate.
        foreach (int facing in MeshBuilder.Signs)
        {
            int face = mesh.VertexCount;
            var lift = side * facing * .004f;
            mesh.Triangle(a + lift, b + lift, c + lift, colorA, colorB, colorC);
            mesh.FaceTowards(face, side * facing);
            mesh.Smooth(face, 10);
        }
    }

    /// <summary>Adds a scaly cap with the dorsal fin of a perch.</summary>
    void FinCap()
    {
        Dome(M, row => A * (row % 2 == 0 ? 1.05f : .86f));
        const int Spines = 7;
        Vector3 At(float i, float high)
        {
            // The angle leads over the head from 56 degrees in front to -78 degrees at the back.
            // Position i may lie between two spines, and the term high * .45 makes tall points
            // lean backwards.
            float a = Lerp(56, -78, i / (Spines - 1)) * Degree;
            return new(0, 1.520f + MathF.Cos(a) * (.178f + high), -.010f + MathF.Sin(a) * (.205f + high) - high * .45f);
        }
        // The fin is highest in the middle: spine 0 gets about .117, spine 3 .190 and spine 6
        // .108.
        float High(int i) => .075f + .115f * MathF.Sin(MathF.PI * (i + .9f) / (Spines + .6f));
        var fin = C;
        for (int i = 0; i < Spines; i++)
        {
            var tip = At(i, High(i));
            if (i + 1 < Spines)
            {
                // The edge of the skin sags between two spines to .62 of the next one's height.
                // Three leaves meet in this dip and fill the gap; the last spine has no neighbour,
                // hence the check above.
                var dip = At(i + .55f, High(i + 1) * .62f);
                // A height of -.02 puts the lower corners beneath the surface of the cap, so no
                // slit shows along the base.
                Leaf(At(i, -.02f), tip, dip, Vector3.UnitX, fin * .75f, fin * 1.15f, fin);
                Leaf(At(i, -.02f), dip, At(i + 1, -.02f), Vector3.UnitX, fin * .75f, fin, fin * .75f);
                Leaf(At(i + 1, -.02f), dip, At(i + 1, High(i + 1)), Vector3.UnitX, fin * .75f, fin, fin * 1.15f);
            }
            // The spine reaches .012 beyond the skin, in the direction in which it already points.
            mesh.Tube([At(i, -.02f), tip + Unit(tip - At(i, 0)) * .012f], [.010f, .003f], 4, [B * .85f, B], false);
        }
        foreach (int side in MeshBuilder.Signs) // the gills, above the ears
        {
            int part = mesh.VertexCount;
            mesh.Ball(new(side * .214f, 1.520f, .015f), new(.018f, .042f, .048f), 0, M * 1.05f);
            mesh.Smooth(part, 70);
        }
    }

    /// <summary>Adds a woven hood with the head of a heron on it.</summary>
    void HeronHood()
    {
        // Columns 0 and 13 get the trim colour. For the rest, the parity of column plus row gives
        // a checkerboard, which looks like weaving.
        Hood((column, row) => column is 0 or 13 ? B : C * ((column + row) % 2 == 0 ? 1.10f : .86f));
        int part = mesh.VertexCount;
        // Width and height both shrink with d.Z, from .100 and .082 at the back to .060 and .054
        // at the bill.
        mesh.Blob(1, d => new Vector3(d.X * (.080f - .020f * d.Z), 1.690f + d.Y * (.068f - .014f * d.Z), .015f + d.Z * .160f),
            d => d.Y > .15f ? A * 1.12f : Ivory * .96f);
        mesh.Smooth(part, 80);
        int bill = mesh.VertexCount;
        mesh.Tube([new(0, 1.688f, .130f), new(0, 1.694f, .260f), new(0, 1.676f, .500f)], [.038f, .024f, .002f], 6, [Gold * .92f, Gold, Gold * 1.12f]);
        mesh.Smooth(bill, 50);
        foreach (int side in MeshBuilder.Signs)
        {
            int eye = mesh.VertexCount;
            mesh.Ball(new(side * .060f, 1.712f, .092f), new(.018f, .020f, .020f), 1, Gold * 1.1f);
            mesh.Ball(new(side * .073f, 1.713f, .098f), new(.009f, .011f, .011f), 0, Hex(0x22202C));
            mesh.Smooth(eye, 80);
            // The last point depends on the side, so the plumes are not mirror images: one ends at
            // z -.48 and the other at -.38.
            HairLock.Add( // the black stripe behind the eye ends in a plume
                mesh, [new(side * .070f, 1.735f, .060f), new(side * .082f, 1.745f, -.080f), new(side * .078f, 1.760f, -.240f),
                    new(side * .060f, 1.700f, -.430f - .05f * side)],
                .030f, .014f, Hex(0x2E3448), Hex(0x4C5A78), new(side, 1, 0));
        }
    }

    /// <summary>Adds a hat with a lily pad as its brim and a bud as its tip.</summary>
    void LilyHat()
    {
        // The two rotations tip the hat back and a little sideways. They apply before the
        // translation, so the whole hat, bud and petals included, turns around the middle of its
        // rim.
        mesh.Push(Matrix4x4.CreateRotationX(-.15f) * Matrix4x4.CreateRotationZ(.06f) * Matrix4x4.CreateTranslation(0, 1.566f, -.014f));
        var (leaf, rim) = (C, C * 1.25f);
        Vector3[] Pad(float y, float radius)
        {
            var ring = Ring(new(0, y, 0), radius, radius, Points);
            for (int i = 0; i < Points; i++)
            {
                // Three waves run around the pad, and their height grows with the radius. The four
                // pad rings thus rise and fall together and keep the leaf's thickness.
                float wave = .022f * MathF.Sin(i * MathF.Tau / Points * 3 + .6f) * radius / .36f;
                // The same corner is pulled in to .62 on each pad ring, which cuts the notch
                // through the upper and the lower side alike. The inner rings do not use Pad, so
                // the opening for the head stays round.
                bool notch = i == 11; // the notch of the lily pad
                ring[i] = new(notch ? ring[i].X * .62f : ring[i].X, ring[i].Y + wave, notch ? ring[i].Z * .62f : ring[i].Z);
            }
            return ring;
        }
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft(
            [
                Ring(new(0, .004f, 0), .206f, .211f, Points), Pad(-.012f, .350f), Pad(.004f, .376f), Pad(.022f, .370f), Pad(.006f, .335f),
                Ring(new(0, .034f, 0), .207f, .212f, Points),
            ],
            [leaf * .55f, rim * .7f, rim, rim * 1.05f, leaf * 1.05f, leaf], false, false);
        (float High, float Ahead, float Wide)[] bud =
        [
            (.030f, 0f, .207f), (.085f, 0, .188f), (.17f, -.012f, .150f), (.27f, -.035f, .108f), (.36f, -.080f, .064f), (.43f, -.145f, .026f),
            (.455f, -.195f, .004f),
        ];
        // The bud starts with the radius of the pad's inner ring, .207, and ends almost in a
        // point. Its middle moves back to -.195 on the way, so the tip droops behind the head.
        mesh.Loft(
            [.. bud.Select(q => Ring(new(0, q.High, q.Ahead), q.Wide, q.Wide, 12))],
            [Gold, A * .95f, A * 1.02f, Mix(A, B, .4f), Mix(A, B, .75f), B, B], false);
        mesh.Crisp = false;
        mesh.Smooth(part, 50);
        for (int i = 0; i < 7; i++) // the petals around the bud
        {
            // The half step puts the petals around the bud at 26, 77 and so on degrees. Their
            // paths open from .190 to .300, and the outwards vector d * 9 turns the flat side away
            // from the bud.
            float a = (i + .5f) * MathF.Tau / 7;
            var d = new Vector3(MathF.Sin(a), 0, MathF.Cos(a));
            HairLock.Add(mesh,
                [
                    d * .190f + new Vector3(0, .030f, 0), d * .232f + new Vector3(0, .105f, 0), d * .258f + new Vector3(0, .175f, 0),
                    d * .300f + new Vector3(0, .225f, 0),
                ],
                .070f, .016f, M * .92f, B * 1.02f, d * 9);
        }
        mesh.Glow = 1;
        mesh.Gem(new(0, .445f, -.235f), new(.032f, .042f, .032f), Hex(0xF4E27A), Hex(0xFFF8C0), Hex(0xFFF0A0));
        mesh.Glow = 0;
        mesh.Pop();
    }

    /// <summary>Adds a tuft of fur on the top of a hood.</summary>
    void Tuft(Vector3 color)
    {
        int part = mesh.VertexCount;
        // A flat ellipsoid, .026 high and more than twice as wide, that covers the crown of the
        // hood.
        mesh.Ball(new(0, 1.676f, -.004f), new(.062f, .026f, .066f), 1, color);
        mesh.Smooth(part, 80);
    }

    /// <summary>Adds a hood with the antennae of a moth.</summary>
    void MothHood()
    {
        Hood((column, row) => column is 0 or 13 ? A : C * (row % 3 == 1 ? .86f : Lerp(.98f, 1.2f, row / 7f)));
        Tuft(B);
        foreach (int side in MeshBuilder.Signs)
        {
            Vector3[] stem = [new(side * .045f, 1.672f, .060f), new(side * .085f, 1.790f, .105f), new(side * .165f, 1.880f, .100f),
                new(side * .265f, 1.905f, .060f)];
            int part = mesh.VertexCount;
            mesh.Tube(stem, [.014f, .011f, .008f, .004f], 5, [C * .7f, C, B, B]);
            mesh.Smooth(part, 60);
            mesh.Glow = .5f;
            for (int i = 0; i < 7; i++)
            {
                // The barbs begin at about a third of the stem, so the part next to the hood stays
                // bare.
                float t = .34f + i * .10f;
                // The stem has three sections, so t * 3 gives the section and the position in it:
                // t .74 becomes 2.22, section 2 at .22. The limit of 2 keeps from + 1 inside the
                // array.
                int from = Math.Min(2, (int)(t * 3));
                var root = Vector3.Lerp(stem[from], stem[from + 1], t * 3 - from);
                var along = Unit(stem[from + 1] - stem[from]);
                // This is the stem's direction turned by a right angle in the plane seen from the
                // front. Multiplying by side mirrors it, so both antennae look alike.
                var across = Unit(new(-along.Y * side, along.X * side, 0));
                // The barbs are longest, close to .062, near t .46 and shrink to about .021 at the
                // last one.
                float length = .062f * MathF.Sin(MathF.PI * (t * .82f + .12f));
                foreach (int up in MeshBuilder.Signs)
                    Leaf(root - along * .014f, root + along * .014f, root + across * up * length + along * .030f, Vector3.UnitZ, B * .92f, B * .92f, A * 1.1f);
            }
            mesh.Glow = 0;
        }
    }

    /// <summary>Adds an upturned rowing boat with its oars, across the head.</summary>
    void BoatHelmet()
    {
        // The hull is built along z. The first rotation turns that length to x, across the head;
        // the tilt and the translation come after it and work in the directions of the head.
        mesh.Push(Matrix4x4.CreateRotationY(90 * Degree) * Matrix4x4.CreateRotationX(-.12f) * Matrix4x4.CreateTranslation(0, 1.512f, -.012f));
        Vector3[] Hull(float y, float half, float length)
        {
            var ring = new Vector3[Points];
            for (int i = 0; i < Points; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
                // The fourth power is near 0 along the sides and 1 at bow and stern, so just the
                // ends drop by the full .030; halfway round, at 45 degrees, it is .0075. On an
                // upturned boat this reads as a raised bow and stern.
                float ends = sin * sin * sin * sin;
                // The power narrows the hull towards its ends while cos keeps the sign: at 45
                // degrees the factor is .655, where an ellipse would have .707.
                ring[i] = new(cos * MathF.Pow(MathF.Abs(cos), .22f) * half, y - .030f * ends, sin * length);
            }
            return ring;
        }
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        // The planks come from pairs of rings at nearly the same height, such as .232 and .222
        // around .073: each pair makes a small ledge, and the darker colour shades it.
        mesh.Loft(
            [
                Hull(-.004f, .218f, .300f), Hull(-.008f, .256f, .384f), Hull(.018f, .258f, .388f), Hull(.022f, .242f, .364f), Hull(.074f, .232f, .340f),
                Hull(.072f, .222f, .328f), Hull(.126f, .194f, .290f), Hull(.123f, .184f, .278f), Hull(.170f, .124f, .220f), Hull(.192f, .022f, .170f),
            ],
            [C * .45f, A * .9f, A, C * .72f, C * 1.05f, C * .62f, C * 1.0f, C * .62f, C * 1.08f, C], false);
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
        int keel = mesh.VertexCount;
        (float Y, float Z)[] half = [(-.035f, .402f), (.046f, .352f), (.100f, .294f), (.146f, .220f), (.186f, .110f)];
        // The front half is listed once and then repeated in reverse with z negated, so the keel
        // is symmetric and has eleven points.
        Vector3[] path = [.. half.Select(q => new Vector3(0, q.Y, q.Z)), new(0, .196f, 0), .. half.Reverse().Select(q => new Vector3(0, q.Y, -q.Z))];
        // The keel keeps its thickness of .026 up to |z| .34 and thins to .014 at .40, which
        // leaves narrow ends.
        mesh.Tube(path, [.. path.Select(q => .026f - .012f * SmoothStep(.34f, .40f, MathF.Abs(q.Z)))], 4, [.. path.Select(_ => B)]);
        mesh.Smooth(keel, 40);
        foreach (int side in MeshBuilder.Signs)
        {
            int oar = mesh.VertexCount;
            var (a, b) = (new Vector3(side * .262f, .020f, .20f), new Vector3(side * .266f, .085f, -.30f));
            mesh.Rod(a, b, .011f, 5, WoodLight);
            mesh.Gem(b + new Vector3(0, .010f, -.05f), new(.012f, .036f, .080f), M, M * 1.1f, M);
            mesh.Smooth(oar, 50);
        }
        mesh.Pop();
    }

    /// <summary>Adds a saucepan as a helmet, with its handle towards the back.</summary>
    void PanHelmet()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.10f) * Matrix4x4.CreateTranslation(0, 1.500f, -.010f));
        Turned(45, (.000f, 0, .212f, .218f, M * .6f), (-.004f, 0, .240f, .246f, M), (.016f, 0, .242f, .248f, M * 1.12f), (.020f, 0, .226f, .232f, A * .96f),
            (.090f, 0, .224f, .230f, A * 1.05f),
            (.150f, 0, .214f, .220f, M), (.168f, 0, .206f, .212f, M * 1.1f), (.196f, 0, .172f, .178f, M * .9f), (.204f, 0, .070f, .074f, M * .8f));
        int part = mesh.VertexCount;
        Vector3[] path = [new(.05f, .062f, -.215f), new(.075f, .085f, -.33f), new(.105f, .130f, -.47f), new(.130f, .180f, -.60f)];
        // Each piece is lengthened by 4 percent, so it runs into the next one and the bend shows
        // no gap. The first piece has the colour of the metal, the other two that of the grip.
        for (int i = 0; i < 3; i++)
            mesh.Beam(path[i], path[i] + (path[i + 1] - path[i]) * 1.04f, .028f - .003f * i, .011f, Vector3.UnitY, i == 0 ? M * .9f : C, null, .4f);
        mesh.Smooth(part, 40);
        int ring = mesh.VertexCount;
        // Nine angles for eight steps: the last equals the first, so the tube returns to its start
        // and forms a closed ring at the end of the handle.
        float[] turns = [.. Enumerable.Range(0, 9).Select(i => i * MathF.Tau / 8)];
        mesh.Tube([.. turns.Select(a => new Vector3(.137f + MathF.Cos(a) * .028f, .193f + MathF.Sin(a) * .010f, -.630f + MathF.Sin(a) * .030f))],
            [.. turns.Select(_ => .008f)], 5, [.. turns.Select(_ => M)], false, false);
        foreach (float x in (ReadOnlySpan<float>)[.025f, .075f])
            mesh.Ball(new(x, .070f, -.230f), new(.014f), 0, M * 1.15f);
        mesh.Smooth(ring, 70);
        mesh.Pop();
    }

    /// <summary>Adds a cap in the shape of a jackdaw's head: black, with a grey nape and copper quills.</summary>
    void QuillCap()
    {
        Dome(M, row => row == 0 ? A : A * (1 + .10f * row));
        int part = mesh.VertexCount;
        // The beak starts inside the cap at z .185 and narrows to .003. It brightens strongly
        // towards the tip to stand out from the cap.
        mesh.Tube([new(0, 1.548f, .185f), new(0, 1.560f, .275f), new(0, 1.530f, .385f)], [.062f, .042f, .003f], 6, [A * 1.5f, A * 1.9f, A * 2.4f], false);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Ball(new(side * .118f, 1.590f, .150f), new(.026f, .028f, .022f), 1, Hex(0xE6F0F4));
            mesh.Ball(new(side * .124f, 1.592f, .168f), new(.011f, .013f, .010f), 0, Hex(0x16141C));
        }
        mesh.Smooth(part, 70);
        foreach (var (rise, length) in new[] { (1f, 1f), (.70f, .86f), (.40f, .70f) }) // copper pen nibs, pointing up
        {
            // A smaller rise gives a lower and flatter quill. For the first, t 1 lies at height
            // 2.005 and z -.32; for the third, at about 1.754 and -.31. The factor .55 + .45 * t
            // holds back the movement in z at first, so a quill climbs before it bends backwards.
            Vector3 At(float t) => new(
                .190f + .050f * t, 1.535f + .030f * rise + (.20f + .24f * rise) * length * t,
                .040f * rise - .02f - (.34f + .16f * (1 - rise)) * length * t * (.55f + .45f * t));
            HairLock.Add(mesh, [At(0), At(.35f), At(.72f), At(1)], .040f, .011f, M * .8f, M * 1.22f, Vector3.UnitX * 3);
        }
        int clasp = mesh.VertexCount;
        // Sits over the roots of the three quills, which start close together, and hides where
        // they enter the cap.
        mesh.Ball(new(.205f, 1.545f, .015f), new(.018f, .028f, .040f), 0, M * 1.15f);
        mesh.Smooth(clasp, 60);
    }

    /// <summary>Adds a wide hat whose tip is a smoking brick chimney.</summary>
    void ChimneyHat()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.16f) * Matrix4x4.CreateRotationZ(.07f) * Matrix4x4.CreateTranslation(0, 1.566f, -.014f));
        // The brim rises and falls twice around the head. The wave grows with the radius, so it
        // flattens towards the inner ring and the four brim rings stay roughly parallel.
        static Vector3[] Brim(float y, float radius) =>
            [.. Ring(new(0, y, 0), radius, radius, Points)
                .Select(p => p + new Vector3(0, .050f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 2 + .8f) * radius / .36f, 0))];
        int part = mesh.VertexCount;
        mesh.Crisp = true;
        mesh.Loft(
            [
                Ring(new(0, .004f, 0), .206f, .211f, Points), Brim(-.020f, .335f), Brim(-.022f, .372f), Brim(-.002f, .374f), Brim(.012f, .340f),
                Ring(new(0, .036f, 0), .207f, .212f, Points),
            ],
            [C * .6f, M * .9f, M * 1.05f, M, C * 1.2f, C], false, false);
        (float Y, float Z, float R)[] rows = [(.034f, 0, .208f), (.095f, 0, .184f), (.155f, -.006f, .158f), (.215f, -.016f, .134f), (.275f, -.032f, .112f),
            (.330f, -.056f, .094f), (.385f, -.086f, .080f)];
        for (int i = 0; i + 1 < rows.Length; i++)
        {
            // The bricks of every second row are offset by half a brick.
            var (a, b) = (rows[i], rows[i + 1]);
            // The course ends .008 below the next row and .006 further out, which leaves room for
            // the ledge of mortar.
            var (low, high) = (Ring(new(0, a.Y, a.Z), a.R, a.R, Points), Ring(new(0, b.Y - .008f, b.Z), b.R + .006f, b.R + .006f, Points));
            for (int k = 0; k < Points; k++)
            {
                int l = (k + 1) % Points;
                // A brick is two faces wide. In odd rows the pairs shift by one face, so k 1 and 2
                // share a brick, and the remainder of 9 gives k 17 the same brick as k 0.
                int brick = (k + i % 2) / 2 % 9;
                // Within a row the shade changes between two values: .86 and 1.04 in row 0, .95
                // and 1.13 in row 1.
                mesh.Quad(low[k], high[k], high[l], low[l], A * (.86f + .09f * ((brick * 2 + i) % 4)));
            }
            // This ring is computed exactly like the low ring of the next course, so the courses
            // join without a gap.
            var next = Ring(new(0, b.Y, b.Z), b.R, b.R, Points);
            for (int k = 0; k < Points; k++)
                mesh.Quad(high[k], next[k], next[(k + 1) % Points], high[(k + 1) % Points], Plaster * .8f);
        }
        mesh.Crisp = false;
        mesh.Smooth(part, 40);
        // The pot widens to a lip at .416. Its last ring turns down to .396 in bright orange, so
        // one looks into a glowing opening.
        Turned(45, (.380f, -.084f, .084f, .084f, M), (.392f, -.092f, .104f, .102f, M * 1.1f), (.416f, -.104f, .104f, .102f, M * .9f),
            (.420f, -.106f, .084f, .082f, Hex(0x3A2A2C)), (.396f, -.096f, .060f, .060f, Hex(0xFFA040)));
        int smoke = mesh.VertexCount;
        // The puffs rise and drift back as the list goes on. The sine of y * 30 moves them
        // sideways by at most .015: the first by about .014, the second by -.005.
        foreach (var (y, z, size) in new[] { (.462f, -.135f, .052f), (.535f, -.205f, .068f), (.600f, -.310f, .058f), (.650f, -.410f, .038f) })
            mesh.Blob(1, d => new Vector3(.015f * MathF.Sin(y * 30), y, z) + d * new Vector3(size, size * .88f, size),
                d => Mix(Hex(0x8E849C), Hex(0xE8E0E4), Clamp01(.5f + .6f * d.Y)));
        mesh.Smooth(smoke, 80);
        mesh.Pop();
    }

    /// <summary>Adds a sooty hood with goggles on the forehead.</summary>
    void GoggleHood()
    {
        Hood((column, row) => column is 0 or 13 ? A * .9f : C * Lerp(.85f, 1.3f, row / 7f));
        Tuft(C * 1.3f);
        int part = mesh.VertexCount;
        // The strap is an open band of two rings around the hood, at the height where the lenses
        // sit.
        mesh.Loft([Ring(new(0, 1.558f, .012f), .176f, .200f, Points), Ring(new(0, 1.592f, .020f), .160f, .186f, Points)], [M * .45f, M * .55f], false, false);
        mesh.Smooth(part, 60);
        foreach (int side in MeshBuilder.Signs)
        {
            // Each lens is built facing +z, then turned 19 degrees outward and moved to its side.
            // The push is made anew for each side, so its Pop belongs inside the loop.
            mesh.Push(Matrix4x4.CreateRotationY(side * 19 * Degree) * Matrix4x4.CreateTranslation(side * .072f, 1.580f, .205f));
            int lens = mesh.VertexCount;
            Vector3[] Round(float z, float radius) =>
                [.. Enumerable.Range(0, 10).Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 10) * radius, MathF.Sin(i * MathF.Tau / 10) * radius, z))];
            mesh.Crisp = true;
            // The profile goes from the back of the frame to its front edge and then .008 back in,
            // so the last colour forms a sunken glass.
            mesh.Loft([Round(-.02f, .054f), Round(.030f, .058f), Round(.034f, .044f), Round(.026f, .042f)], [M * .75f, M * 1.15f, M * .6f, A * 1.1f], false);
            mesh.Crisp = false;
            // Faces are turned away from a point behind the lens on its axis. That point goes
            // through the transform because the positions it is compared with already have.
            mesh.FaceTowards(lens, p => p - Vector3.Transform(new(0, 0, -.04f), mesh.Transform));
            mesh.Smooth(lens, 40);
            mesh.Gem(new(-.012f, .014f, .028f), new(.010f, .014f, .003f), Ivory, Ivory, Ivory);
            mesh.Pop();
        }
    }

    /// <summary>Adds a helmet made of a bell, with the loop by which the bell used to hang.</summary>
    void BellHelmet()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.12f) * Matrix4x4.CreateTranslation(0, 1.505f, -.012f));
        // The second and third rings flare to about .29 for the lip of the bell, while the first
        // stays at .214 to fit the head.
        Turned(38, (.002f, 0, .214f, .220f, M * .45f), (-.012f, 0, .286f, .292f, M * .9f), (.006f, 0, .292f, .298f, M * 1.12f),
            (.030f, 0, .258f, .264f, A * .95f), (.066f, 0, .232f, .238f, M),
            (.082f, 0, .228f, .234f, A), (.150f, 0, .212f, .218f, A * 1.08f), (.205f, 0, .178f, .184f, M), (.218f, 0, .170f, .176f, A * 1.1f),
            (.252f, 0, .106f, .110f, A * 1.16f), (.264f, 0, .040f, .042f, M));
        int part = mesh.VertexCount;
        // The loop runs from -35 over 90 to 215 degrees. Its ends come down to about .273, so with
        // a radius of .019 the tube touches the top of the bell.
        float[] turns = [.. Enumerable.Range(0, 9).Select(i => Lerp(-35, 215, i / 8f) * Degree)];
        mesh.Tube([.. turns.Select(a => new Vector3(MathF.Cos(a) * .062f, .305f + MathF.Sin(a) * .056f, 0))], [.. turns.Select(_ => .019f)], 6,
            [.. turns.Select((_, i) => M * (1 + .02f * i))]);
        mesh.Smooth(part, 60);
        for (int i = 0; i < 10; i++) // a row of diamonds, like on all bells of the game
        {
            // The half step puts the first diamond at 18 degrees. The sizes swap with sine and
            // cosine to keep each one thin in the direction that points out of the bell: there
            // about .017 in x and .027 in z.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 10);
            mesh.Gem(new(cos * .222f, .116f, sin * .228f), new(.012f + .016f * MathF.Abs(sin), .026f, .012f + .016f * MathF.Abs(cos)), M, M * 1.1f, M);
        }
        mesh.Pop();
    }
}
