/*
 * Builds a fountain with a ribbed shell, a mask, two bowls, winners' steps and planted terraces
 * into one mesh. Build is the way in: it creates an instance, which holds the mesh and a generator
 * with a fixed seed, and runs the parts one after another. Since they share the generator,
 * reordering them or adding a random call changes the stones and flowers of later parts. OnShell
 * defines the shape of the shell for its front, back, rim and gems. The parts around the middle
 * use plain coordinates with +z towards the viewer, while the terraces, their flowers and the
 * candelabra are placed through ColosseumLayout.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The large fountain of the colosseum: a shell in the shape of a breaking wave, with a mask in it. In front of its dry bowls are three steps for the winners.
/// </summary>
public sealed class GreatFountain
{
    /// <summary>
    /// An odd number puts one rib upright in the middle. Eleven ribs of 17.2° span 189.2°, slightly
    /// more than a half circle.
    /// </summary>
    const int Ribs = 11;
    const float RibAngle = 17.2f;
    const float Back = -5.2f;

    static readonly Vector3 Deep = Hex(0x1F6C78), Wave = Hex(0x2FA096), Shallow = Hex(0x8FD6C2), Foam = Hex(0xFFF6E2);
    /// <summary>
    /// The point from which the ribs spread, and from which the rim and the gems take their outward
    /// direction.
    /// </summary>
    static readonly Vector3 Heart = new(0, 5.4f, Back + .4f);

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom = new(12);

    /// <summary>
    /// Private, so that an instance exists only during Build.
    /// </summary>
    GreatFountain(MeshBuilder mesh) => this.mesh = mesh;

    public static void Build(MeshBuilder mesh)
    {
        var fountain = new GreatFountain(mesh);
        fountain.Terraces();
        fountain.Foot();
        fountain.Shell();
        fountain.Bowls();
        fountain.Steps();
        fountain.Face();
        fountain.Flowers();
        foreach (int side in MeshBuilder.Signs)
            fountain.Candelabra(side);
    }

    static Vector3 Up(float y) => new(0, y, 0);

    /// <summary>
    /// Two draws per call, for the tone and for the brightness. The terraces and the foot use it
    /// once or twice per stone, so their number of stones affects what follows.
    /// </summary>
    Vector3 Pale(float from = .3f, float to = .75f) => Mix(Stone, Plaster, seededRandom.Range(from, to)) * seededRandom.Range(.92f, 1.03f);

    /// <summary>Adds terraces with flower beds on both sides, which rise from the arena's wall to the shell.</summary>
    void Terraces()
    {
        foreach (int side in MeshBuilder.Signs)
        {
            // The values are ordered by size and not by distance: on the left "near" is -30, the
            // outer end. This keeps a below b in the loops that follow.
            var (near, far) = side > 0 ? (13f, 30f) : (-30f, -13f);
            ColosseumLayout.Wall(mesh, seededRandom, near, far);
            // Taken after the wall, so that the wall isn't smoothed again with the terraces.
            int part = mesh.VertexCount;
            (float From, float To, float Top)[] beds = [(14.8f, 16.6f, 1.2f), (16.6f, 18.6f, 2.1f), (18.6f, 20.8f, 3.1f)];
            foreach (var (from, to, top) in beds)
            {
                for (int i = 0; i < 3; i++)
                {
                    var (a, b) = (Lerp(near, far, i / 3f), Lerp(near, far, (i + 1) / 3f));
                    // A block reaches .05 under the next row and is .04 shorter at both ends,
                    // which leaves joints of .08. It is 1 high, enough to reach down to the top of
                    // the row in front or below it.
                    ColosseumLayout.Block(mesh, from, to + .05f, a + .04f, b - .04f, top - 1, top, Pale(), true);
                    // Leaves the lowest terrace, at 1.2, as bare stone. The candelabra stand
                    // there.
                    if (top > 1.5f)
                        ColosseumLayout.Sheet(mesh, ColosseumLayout.At(from + .28f, a + .4f, top + .02f), ColosseumLayout.At(from + .28f, b - .4f, top + .02f),
                            ColosseumLayout.At(to - .1f, b - .4f, top + .02f), ColosseumLayout.At(to - .1f, a + .4f, top + .02f), Vector3.UnitY, Hex(0x5E8F48));
                }
            }
            for (int i = 0; i < 3; i++)
                ColosseumLayout.Block(mesh, 20.7f, 21.3f, Lerp(near, far, i / 3f) + .04f, Lerp(near, far, (i + 1) / 3f) - .04f, 2.2f, 3.85f, Pale(), true);
            mesh.Smooth(part, 20);
        }
    }

    /// <summary>Adds the wall that carries the shell, with spirals at its ends.</summary>
    void Foot()
    {
        int part = mesh.VertexCount;
        // Adds a row of stones with a cover slab. "front" must be the larger z, since half the
        // depth is front - back; "grow" is how far the slab sticks out.
        void Tier(float half, float foot, float top, float front, float back, float grow)
        {
            // Rounds down, so stones are at least 1.6 wide: half 4.6 gives 5 stones of 1.84. A
            // "half" below .8 would give none.
            int stones = (int)(half / .8f);
            for (int i = 0; i < stones; i++)
            {
                var (a, b) = (Lerp(-half, half, i / (float)stones), Lerp(-half, half, (i + 1f) / stones));
                mesh.Box(new((a + b) / 2, (foot + top) / 2, (front + back) / 2), new((b - a) / 2 - .02f, (top - foot) / 2, (front - back) / 2), 1, 1,
                    Pale() * .88f, Pale());
            }
            mesh.Box(new(0, top + .10f, (front + back) / 2), new(half + grow, .12f, (front - back) / 2 + grow), 1, 1, Plaster * .9f, Ivory * .98f);
        }
        Tier(4.6f, -.4f, 2.3f, -3.4f, Back - 1.6f, .12f);
        // Begins at 2.4, inside the lower tier's slab, which spans from 2.28 to 2.52, so no gap
        // shows between the tiers.
        Tier(4.1f, 2.4f, 3.5f, -3.7f, Back - 1.4f, .16f);
        // Fills the space from 3.5 to 5.7 behind the mask and carries the centre of the shell at
        // 5.4.
        mesh.Box(new(0, 4.6f, Back - .2f), new(3.3f, 1.1f, .7f), .94f, 1, Plaster * .88f, Plaster);
        mesh.Smooth(part, 20);
        Trim.Diamonds(mesh, new(-4, 2.98f, -3.7f), new(4, 2.98f, -3.7f), Vector3.UnitZ, .62f, Teal, Gold, 13);
        // spirals on which the shell rests
        foreach (int side in MeshBuilder.Signs)
        {
            int scroll = mesh.VertexCount;
            Vector3[] path = [.. Enumerable.Range(0, 22).Select(i =>
            {
                float t = i / 21f;
                // One and a half turns, from -90° at the bottom to 450° at the top. Multiplying x
                // by "side" mirrors the spiral.
                float a = (-90 + (540 * t)) * Degree;
                // The power below 1 shrinks the radius faster in the outer turn. The lowest point
                // is 5.15 - 1.25 = 3.9, and with the tube's radius of .4 it sinks into the slab
                // that ends at 3.72.
                float r = Lerp(1.25f, .12f, MathF.Pow(t, .8f));
                return new Vector3(side * (3.7f + (MathF.Cos(a) * r)), 5.15f + (MathF.Sin(a) * r), Back + .75f);
            })];
            mesh.Tube(path, [.. Enumerable.Range(0, 22).Select(i => Lerp(.40f, .15f, i / 21f))], 7,
                [.. Enumerable.Range(0, 22).Select(i => Mix(Plaster * .95f, Foam, i / 21f))], up: Vector3.UnitZ);
            mesh.Smooth(scroll, 55);
        }
    }

    /// <summary>
    /// Returns a point on the shell. "rib" is the angle as a number of ribs from the middle, "t" the relative distance from the centre, 0 to 1.
    /// </summary>
    static Vector3 OnShell(float rib, float t, float behind = 0)
    {
        // Angle 0 points straight up, which is why x uses the sine and y the cosine.
        float a = rib * RibAngle * Degree;
        // Position across the rib, 0 on its crest and -1 or 1 in the grooves: rib 2.25 gives .5.
        float within = (rib - MathF.Round(rib)) * 2;
        // The ribs have the profile of a half circle. The maximum guards the root against a tiny
        // negative value from rounding, which would give NaN.
        float arch = MathF.Sqrt(MathF.Max(0, 1 - within * within));
        // The edge is longest at the top and scalloped by the ribs: 7.65 on the middle crest, but
        // about 7.22 in the groove beside it.
        float reach = 6.5f + .85f * MathF.Cos(a) + .42f * arch - .12f;
        // Starts at .6 and not at 0, so the strips don't meet in one point. The mask hides the
        // opening.
        float r = Lerp(.6f, reach, t);
        // Curves the shell forwards like a wave: z goes from -.5 at the centre to .75 at the edge
        // of a groove and .98 on a crest. The smooth step lets the ribs fade out near the centre.
        float lean = -.5f + 1.25f * t * t + .36f * arch * SmoothStep(0, .35f, t) * (1 - .35f * t);
        return Heart + new Vector3(MathF.Sin(a) * r, MathF.Cos(a) * r, lean - behind);
    }

    void Shell()
    {
        const int Across = 6, Rows = 9;
        static Vector3 Tone(float rib, float t)
        {
            // 0 on the crest and 1 in the groove, where the colour is darkened from 1.04 to .78 to
            // deepen the relief.
            float groove = MathF.Abs(rib - MathF.Round(rib)) * 2;
            var color = t < .55f ? Mix(Deep, Wave, t / .55f) : Mix(Wave, Shallow, (t - .55f) / .33f);
            return (t > .88f ? Foam : color) * (1.04f - .26f * groove * groove);
        }
        int front = mesh.VertexCount;
        // Ten borders for nine rows. The thin row between .878 and .882 exists for the hard edge
        // of the foam at .88.
        float[] rows = [0, .14f, .28f, .42f, .55f, .67f, .78f, .878f, .882f, 1];
        for (int i = 0; i < Ribs * Across; i++)
        {
            // The small inset keeps both edges of a strip on the same rib. Exactly in a groove, at
            // .5, rounding could assign an edge to the neighbour.
            var (a, b) = (i / (float)Across - Ribs / 2f + .0001f, (i + 1f) / Across - Ribs / 2f - .0001f);
            for (int row = 0; row < Rows; row++)
            {
                var (t0, t1) = (rows[row], rows[row + 1]);
                // Row 7 takes the colour at .878 for both edges and row 8 the one at 1. The foam
                // thus begins in a sharp line instead of fading in across a row.
                var (tone0, tone1) = (row == 8 ? t1 : t0, row == 7 ? t0 : t1);
                mesh.Quad(OnShell(a, t0), OnShell(b, t0), OnShell(b, t1), OnShell(a, t1), Tone(a, tone0), Tone(b, tone0), Tone(b, tone1), Tone(a, tone1));
            }
        }
        mesh.FaceTowards(front, Vector3.UnitZ);
        mesh.Smooth(front, 42);
        int back = mesh.VertexCount;
        // The back is coarser, with two strips per rib, but its edges still fall on crests and
        // grooves, so it follows the front at a distance of .42.
        for (int i = 0; i < Ribs * 2; i++)
        {
            var (a, b) = (i / 2f - Ribs / 2f + .0001f, (i + 1) / 2f - Ribs / 2f - .0001f);
            for (int row = 0; row < 4; row++)
                mesh.Quad(OnShell(a, row / 4f, .42f), OnShell(b, row / 4f, .42f), OnShell(b, (row + 1) / 4f, .42f), OnShell(a, (row + 1) / 4f, .42f),
                    Mix(Deep, Wave, row / 5f) * .9f);
        }
        mesh.FaceTowards(back, -Vector3.UnitZ);
        mesh.Smooth(back, 42);
        int rim = mesh.VertexCount;
        for (int i = 0; i < Ribs * Across; i++)
        {
            // Uses the same strips as the front, so the rim meets its edge point for point while
            // it bridges the .42 to the back.
            var (a, b) = (i / (float)Across - Ribs / 2f + .0001f, (i + 1f) / Across - Ribs / 2f - .0001f);
            mesh.Quad(OnShell(a, 1), OnShell(b, 1), OnShell(b, 1, .42f), OnShell(a, 1, .42f), Foam * .86f);
        }
        // The rim faces away from the centre, a direction that differs for each point, so a
        // function is passed here.
        mesh.FaceTowards(rim, p => p - Heart);
        mesh.Smooth(rim, 42);
        for (int i = 0; i < Ribs; i++)
        {
            // Here Ribs / 2 is a division of integers and gives 5, so the gems sit on the crests
            // -5 to 5. The 5.5 used for the strips would put them in the grooves.
            var tip = OnShell(i - Ribs / 2, 1, .1f);
            mesh.Gem(tip + Unit(tip - Heart) * .22f, new(.2f), Gold, Gold * 1.12f, Gold);
        }
    }

    /// <summary>Adds the mask, with cheeks full of water, and closed lips and eyes.</summary>
    void Face()
    {
        // Rotates first and moves afterwards, so the face tips around its own middle. A positive
        // angle makes it look 8° downwards.
        mesh.Push(Matrix4x4.CreateRotationX(8 * Degree) * Matrix4x4.CreateTranslation(0, 5.95f, Back + 1.45f));
        var half = new Vector3(2.05f, 2.5f, 1.25f);
        // Returns a point on the face by its relative position, −1 to 1 for x and y.
        Vector3 On(float x, float y, float lift = 0)
        {
            // Depth of the ellipsoid at this place. The minimum of .02 keeps points at or beyond
            // the outline valid. The bulge of the cheeks isn't included, so parts placed near them
            // need enough lift of their own.
            float deep = MathF.Sqrt(MathF.Max(.02f, 1 - (x * x) - (y * y)));
            return new Vector3(x * half.X, y * half.Y, deep * half.Z) + (Unit(new(x, y * .8f, deep * 1.6f)) * lift);
        }
        // A bump around |x| = .55, y = -.3, one for either cheek: 1 in the middle and about .37 at
        // a distance of .24.
        static float Cheek(float x, float y) => MathF.Exp(-(((MathF.Abs(x) - .55f) * (MathF.Abs(x) - .55f)) + ((y + .30f) * (y + .30f))) / .058f);
        int part = mesh.VertexCount;
        // The first function gives the position for a direction, the second the colour. The cheeks
        // push out by up to .8, but not on the back half, and the same bump tints them.
        mesh.Blob(
            4, d => (d * half) + new Vector3(0, 0, d.Z > 0 ? .80f * Cheek(d.X, d.Y) : 0),
            d => Mix(Mask.Pale * Lerp(.92f, 1.06f, (d.Y + 1) / 2), Hex(0xFFAE8E), .75f * MathF.Pow(Cheek(d.X, d.Y), 1.5f)));
        mesh.Smooth(part, 180);
        int nose = mesh.VertexCount;
        mesh.Tube([On(0, .30f, -.05f), On(0, .12f, .10f), On(0, -.04f, .26f), On(0, -.13f, .10f)], [.10f, .16f, .23f, .12f], 8,
            [Mask.Pale, Mask.Pale * 1.05f, Mask.Pale * 1.05f, Mask.Pale * .85f], up: Vector3.UnitX);
        mesh.Smooth(nose, 70);
        int lips = mesh.VertexCount;
        // Thirteen points for twelve steps: the last repeats the first, which closes the ring of
        // the lips. The darker ball below fills its middle.
        Vector3[] mouth = [.. Enumerable.Range(0, 13)
            .Select(i => On(0, -.47f, .30f) + new Vector3(MathF.Sin(i * MathF.Tau / 12) * .20f, MathF.Cos(i * MathF.Tau / 12) * .17f, 0))];
        mesh.Tube(mouth, [.. mouth.Select(_ => .135f)], 7, [.. mouth.Select(_ => Coral)], false, false, Vector3.UnitZ);
        mesh.Ball(On(0, -.47f, .26f), new(.16f, .13f, .1f), 1, Coral * .7f);
        mesh.Smooth(lips, 70);
        // a drop of water below the lips
        mesh.Gem(On(0, -.47f, .40f) - new Vector3(0, .42f, 0), new(.10f, .20f, .10f), Hex(0x8FE4EC), Ivory, Hex(0x4FB8CC));
        int painted = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            // The lid sags by .11 in the middle and is thickest there, which reads as a closed
            // eye.
            Vector3[] lid = [.. Enumerable.Range(0, 8).Select(i => On(side * Lerp(.20f, .66f, i / 7f), .20f - (.11f * MathF.Sin(i / 7f * MathF.PI)), .05f))];
            mesh.Tube(lid, [.. Enumerable.Range(0, 8).Select(i => .045f + (.035f * MathF.Sin(i / 7f * MathF.PI)))], 6, [.. lid.Select(_ => Hex(0x2A3A52))]);
            for (int i = 0; i < 3; i++)
            {
                float x = Lerp(.40f, .66f, i / 2f);
                mesh.Tube([On(side * x, .11f + (.05f * i), .05f), On(side * (x + .07f), .02f + (.05f * i), .08f)], [.045f, .012f], 5,
                    [Hex(0x2A3A52), Hex(0x2A3A52)]);
            }
            // The sine runs to 2.4, beyond its peak, so the brow is highest about two thirds of
            // the way out and then drops.
            Vector3[] brow = [.. Enumerable.Range(0, 7).Select(i => On(side * Lerp(.16f, .70f, i / 6f), .36f + (.13f * MathF.Sin(i / 6f * 2.4f)), .05f))];
            mesh.Tube(brow, [.. Enumerable.Range(0, 7).Select(i => Lerp(.15f, .04f, i / 6f))], 6,
                [.. Enumerable.Range(0, 7).Select(i => Mix(Wave, Deep, i / 6f))]);
        }
        mesh.Smooth(painted, 60);
        for (int i = 0; i < 3; i++)
        {
            float y = .86f - (.15f * i), size = .21f - (.03f * i);
            int sign = mesh.VertexCount;
            // Takes "up" from two points on the face, so the diamond leans with the curve of the
            // forehead.
            var (middle, up) = (On(0, y, .04f), On(0, y + .05f, .04f) - On(0, y - .05f, .04f));
            up = Unit(up) * size * 1.2f;
            mesh.Quad(middle + up, middle + new Vector3(size, 0, 0), middle - up, middle - new Vector3(size, 0, 0), i == 1 ? Gold : Wave);
            // The face is built under a rotation, so the direction has to be rotated too.
            mesh.FaceTowards(sign, Vector3.TransformNormal(Vector3.UnitZ, mesh.Transform));
            mesh.Smooth(sign, 20);
        }
        int frame = mesh.VertexCount;
        Vector3[] rim = [.. Enumerable.Range(0, 33)
            .Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 32) * (half.X + .12f), MathF.Cos(i * MathF.Tau / 32) * (half.Y + .12f), -.1f))];
        // Pairs of brighter and darker points alternate along the frame.
        mesh.Tube(rim, [.. rim.Select(_ => .17f)], 6, [.. rim.Select((_, i) => i % 4 < 2 ? Gold : Gold * .88f)], false, false, Vector3.UnitZ);
        mesh.Smooth(frame, 60);
        mesh.Pop();
    }

    /// <summary>Adds two dry bowls with a bucket.</summary>
    void Bowls()
    {
        Vector3[] Round(float y, float radius, int points = 20) => Ring(new(0, y, -3.2f), radius, radius * .92f, points);
        int part = mesh.VertexCount;
        // The profile climbs the outside, crosses the rim near 1.64 and returns inside to 1.36,
        // where a greenish floor closes it. The upper bowl's stem begins at 1.2, below that floor.
        mesh.Loft(
            [Round(-.3f, 2.7f), Round(.3f, 2.9f), Round(.55f, 2.6f), Round(1.25f, 3.25f), Round(1.62f, 3.5f), Round(1.66f, 3.2f), Round(1.36f, 3.05f)],
            [StoneDark, Plaster * .8f, Plaster * .9f, Plaster, Ivory, Ivory, Hex(0x5C9C94)]);
        mesh.Loft(
            [Round(1.2f, .6f, 12), Round(2.3f, .5f, 12), Round(2.7f, 1.25f, 12), Round(3.1f, 1.75f, 12), Round(3.16f, 1.5f, 12), Round(2.9f, 1.3f, 12)],
            [Plaster * .8f, Plaster, Plaster * .95f, Ivory, Ivory, Hex(0x5C9C94)]);
        mesh.Smooth(part, 40);
        for (int i = 0; i < 16; i++)
        {
            // Follows the oval of the bowl: 3.02 * .92 is 2.78. At height .95 the bowl's side is
            // at about 2.97, so the diamonds lie just in front.
            var (a, b) = (Direction(i * 22.5f, 0) * new Vector3(3.02f, 0, 2.78f), Direction(i * 22.5f + 22.5f, 0) * new Vector3(3.02f, 0, 2.78f));
            var at = new Vector3(0, .95f, -3.2f);
            // Leaves out pieces 5 to 10, around 180°, where the bowl runs into the wall of Foot.
            if (i is < 5 or > 10)
                Trim.Diamonds(mesh, b + at, a + at, Unit(a + b), .42f, Coral, Gold, 2);
        }
        int bucket = mesh.VertexCount;
        mesh.Loft([Ring(new(.3f, 3.0f, -2.6f), .2f, .2f, 9), Ring(new(.3f, 3.42f, -2.6f), .27f, .27f, 9), Ring(new(.3f, 3.4f, -2.6f), .23f, .23f, 9),
            Ring(new(.3f, 3.2f, -2.6f), .2f, .2f, 9)], [Hex(0x8FA0B4), Hex(0xC8D4E0), Hex(0xC8D4E0), Hex(0x56627A)]);
        mesh.Smooth(bucket, 40);
    }

    /// <summary>Adds the steps for the winners. Diamonds on each step show its rank.</summary>
    void Steps()
    {
        (float X, float Top, int Count)[] steps = [(0, .92f, 1), (1.75f, .62f, 2), (-1.75f, .42f, 3)];
        // The fewer diamonds, the higher the step: .92 for one, .62 for two, .42 for three.
        foreach (var (x, top, count) in steps)
        {
            int part = mesh.VertexCount;
            mesh.Loft(
                [
                    RoundedRect(new(x, -.2f, 1.25f), .86f, .86f, .2f, 2), RoundedRect(new(x, top - .12f, 1.25f), .83f, .83f, .2f, 2),
                    RoundedRect(new(x, top - .12f, 1.25f), .9f, .9f, .2f, 2), RoundedRect(new(x, top, 1.25f), .88f, .88f, .2f, 2),
                ],
                [Plaster * .75f, Plaster * .95f, Gold * .85f, Gold]);
            mesh.Smooth(part, 30);
            int carpet = mesh.VertexCount;
            // Starts .01 below the step's top and ends .02 above it, so that the two surfaces
            // don't coincide.
            mesh.Loft([RoundedRect(new(x, top - .01f, 1.25f), .76f, .76f, .16f, 2), RoundedRect(new(x, top + .02f, 1.25f), .75f, .75f, .16f, 2)],
                [Coral * .8f, count == 1 ? Coral : Mix(Coral, Ivory, .18f)]);
            mesh.Smooth(carpet, 30);
            for (int i = 0; i < count; i++)
            {
                // Centres the row on the step: three diamonds are at -.34, 0 and .34 from x, two
                // at -.17 and .17.
                float at = x + (i - (count - 1) / 2f) * .34f;
                // Halfway up the front below the gold edge, which is .12 high, plus .02: .42 for
                // the highest step.
                float y = (top - .12f) / 2 + .02f;
                // The front is at 1.25 + .86 = 2.11 at its foot, so 2.115 is just clear of it. The
                // limit of top * .6 shrinks the diamonds on the lowest step to .25, so that they
                // fit under the edge.
                Trim.Diamonds(mesh, new(at - .15f, y, 2.115f), new(at + .15f, y, 2.115f), Vector3.UnitZ, MathF.Min(.34f, top * .6f), Coral, Coral, 1);
            }
        }
    }

    /// <summary>Adds flowers in the dry bowl.</summary>
    void Flowers()
    {
        // Collects centres and radii first; the leaves are grown from the whole list, and the
        // flowers are then set on the same balls.
        var balls = new List<(Vector3, float)>();
        for (int i = 0; i < 9; i++)
        {
            var d = Direction(i * 40 + 20, 0);
            // Skips the back of the bowl, which is against the wall. The radius is drawn only for
            // balls that are kept.
            if (d.Z > -.4f)
                balls.Add((new Vector3(0, 1.5f, -3.2f) + d * new Vector3(2.35f, 0, 2.1f), seededRandom.Range(.42f, .62f)));
        }
        // The two rows follow the middles of the upper terraces, with centres .2 and .3 above
        // their tops at 2.1 and 3.1. The positions from 15.6 to 28 stay within the terraces' 13 to
        // 30.
        foreach (int side in MeshBuilder.Signs)
        {
            for (int i = 0; i < 5; i++)
                balls.Add((ColosseumLayout.At(17.7f, side * (15.6f + i * 3.1f), 2.3f), seededRandom.Range(.5f, .75f)));
            for (int i = 0; i < 5; i++)
                balls.Add((ColosseumLayout.At(19.8f, side * (15.6f + i * 3.1f), 3.4f), seededRandom.Range(.65f, .95f)));
        }
        Foliage.Grow(mesh, seededRandom, balls, LeafColors.Green, .26f, 70, .012f, .8f);
        foreach (var (center, radius) in balls)
        {
            for (int i = 0; i < 4; i++)
            {
                var d = seededRandom.Direction();
                // Turns the random direction upwards and towards +z, so that no blossom ends up
                // below or behind its bush.
                d = Unit(d with { Y = MathF.Abs(d.Y) + .2f, Z = MathF.Abs(d.Z) });
                Greenery.Flower(mesh, center + d * radius * .98f, d, .12f, i % 2 == 0 ? Ivory : Gold);
            }
        }
    }

    /// <summary>Adds a stone post with one large and two small lanterns.</summary>
    void Candelabra(int side)
    {
        // Stands on the bare lowest terrace, which spans 14.8 to 16.6 and has its top at 1.2.
        // These numbers must change together with those in Terraces.
        var foot = ColosseumLayout.At(15.5f, side * 16.5f, 1.2f);
        int part = mesh.VertexCount;
        Vector3[] Round(float y, float radius) => Ring(foot + Up(y), radius, radius, 8);
        mesh.Loft([Round(0, .55f), Round(.3f, .5f), Round(.45f, .3f), Round(2.6f, .2f), Round(2.8f, .36f), Round(2.95f, .36f)],
            [Plaster * .8f, Plaster, Gold, Plaster, Gold, Gold]);
        mesh.Smooth(part, 30);
        Trim.Lantern(mesh, foot + Up(3.55f), 3);
    }
}
