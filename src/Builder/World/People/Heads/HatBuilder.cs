/*
 * Builds the mesh of one head covering in the coordinates of the resting body. Build makes a
 * private worker, lets the "hat" setting of the recipe pick one method, and returns the mesh which
 * that method filled. The methods append to this shared mesh and then orient or smooth what they
 * added, starting from a remembered vertex count, or from 0 when nothing came before. Crisp, Glow
 * and the pushed matrix are also state of the mesh, so each method resets them after use.
 * TuckUnderHood works on a separate hair mesh and shares HoodWidth with the hood, so that both
 * follow one outline.
 */
namespace Ardo.Builder.World;

/// <summary>Builds hats, hoods, headbands and helmets. The recipe of a head selects one by name.</summary>
public sealed partial class HatBuilder
{
    /// <summary>
    /// Rings joined by one Loft use this same count, which gives a corner every 20 degrees.
    /// </summary>
    const int Points = 18;

    /// <summary>
    /// Binding to the head bone makes the hat follow the head without bending.
    /// </summary>
    readonly MeshBuilder mesh = new() { Bind = BoneWeights.To(Skeleton.Head) };
    readonly Person person;

    HatBuilder(Person person) => this.person = person;

    public static MeshBuilder Build(Person person, ContentLine hat)
    {
        var work = new HatBuilder(person);
        // The names listed here win over equal names in Gear. "none" gives an empty mesh, not
        // null, while an unknown name raises an error on the recipe line.
        switch (hat.Setting("hat"))
        {
            case "headband": work.Headband(); break;
            case "feathers": work.Feathers(); break;
            case "witch": work.WitchHat(); break;
            case "hood": work.Hood(); break;
            case "helmet": work.CrestedHelmet(); break;
            case "straw": work.StrawHat(); break;
            case "none": break;
            case var name when Gear.TryGetValue(name, out var make): make(work); break;
            default: throw hat.Error("unknown hat");
        }
        return work.mesh;
    }

    Vector3 A => person.Colors["A"];

    Vector3 C => person.Colors["C"];

    /// <summary>Adds a band around the head. "tucked" moves it forward, so that the hair covers it at the back.</summary>
    void Band(float low, float high, Vector3 color, float tucked = 0)
    {
        // The centre moves forward by "tucked" and the depth shrinks by the same amount, so the
        // front stays put and only the back moves. For the lower ring, .014 leaves the front at z
        // = .198 but brings the back from -.206 to -.178.
        mesh.Loft([Ring(new(0, low, tucked - .004f), .198f, .202f - tucked, Points), Ring(new(0, high, tucked - .004f), .197f, .201f - tucked, Points)],
            [color * .9f, color * 1.07f], false, false);
        mesh.Smooth(0, 60);
    }

    void Headband()
    {
        Band(1.518f, 1.552f, A, .014f);
        // Band has already smoothed its own vertices, so the diamond starts a new range with its
        // own angle.
        int part = mesh.VertexCount;
        mesh.Quad(new(-.036f, 1.535f, .206f), new(0, 1.497f, .212f), new(.036f, 1.535f, .206f), new(0, 1.573f, .206f), Gold);
        mesh.FaceTowards(part, Vector3.UnitZ);
        mesh.Smooth(part, 20);
    }

    void Feathers()
    {
        Band(1.512f, 1.536f, C);
        // "rise" lowers the later feathers and "length" shortens them. The tip of the first ends
        // at z = -.43, that of the third at -.27.
        foreach (var (rise, length, color) in new[] { (1f, 1f, Coral), (.86f, .78f, Ivory * .97f), (.72f, .6f, Hex(0xB4C458)) })
        {
            HairLock.Add(
                mesh,
                [
                    new(.198f, 1.51f, .030f * rise), new(.232f, 1.575f + .05f * rise, -.06f),
                    new(.246f, 1.60f + .14f * rise * length, -.20f * length - .04f), new(.225f, 1.61f + .18f * rise * length, -.40f * length - .03f),
                ],
                .036f, .009f, color * .85f, color * 1.1f, Vector3.UnitX);
        }
        // Counted after the feathers, so that only the ball over their roots is smoothed here.
        int part = mesh.VertexCount;
        mesh.Ball(new(.205f, 1.520f, .035f), new(.018f, .026f, .026f), 1, Gold);
        mesh.Smooth(part, 60);
    }

    /// <summary>Adds a wide witch's hat with a light at its bent tip.</summary>
    void WitchHat()
    {
        var cloth = A * .86f;
        // The rotations come first, so the hat tilts about its own origin and is then lifted onto
        // the head. Up to Pop, heights are therefore measured from the base of the hat.
        mesh.Push(Matrix4x4.CreateRotationX(-.16f) * Matrix4x4.CreateRotationZ(.07f) * Matrix4x4.CreateTranslation(0, 1.566f, -.014f));
        // Doubling the angle gives two high and two low places around the brim. The wave grows
        // with the radius, to about .057 at radius .376.
        static Vector3[] Brim(float y, float radius) =>
            [.. Ring(new(0, y, 0), radius, radius, Points)
                .Select(p => p + new Vector3(0, .055f * MathF.Sin(MathF.Atan2(p.Z, p.X) * 2 + .8f) * radius / .36f, 0))];
        static Vector3[] Cone(float y, float z, float x, float depth) => Ring(new(0, y, z), x, depth, Points);
        mesh.Crisp = true;
        // The rings run from the head opening out along the underside of the brim, back over its
        // top and up the cone. Near the end the height falls from .430 to .385 while z runs back
        // to -.300, which bends the tip. Each of the 13 rings needs its colour at the same place
        // in the second list.
        mesh.Loft(
            [
                Cone(.004f, 0, .206f, .211f), Brim(-.020f, .340f), Brim(-.022f, .376f), Brim(-.004f, .378f), Brim(.010f, .345f),
                Cone(.036f, 0, .207f, .212f), Cone(.086f, 0, .190f, .194f), Cone(.175f, -.010f, .140f, .144f), Cone(.275f, -.030f, .096f, .098f),
                Cone(.370f, -.075f, .062f, .062f), Cone(.430f, -.150f, .038f, .036f), Cone(.425f, -.245f, .022f, .018f), Cone(.385f, -.300f, .010f, .010f),
            ],
            [
                Hex(0x2F9C94) * .8f, Gold * .9f, Gold * 1.05f, Gold, cloth * 1.05f, Gold, cloth * .95f, cloth * 1.02f, cloth * 1.08f,
                cloth * 1.12f, cloth * 1.16f, Gold, Gold,
            ],
            false);
        mesh.Crisp = false;
        mesh.Smooth(0, 50);
        // Matches the end of the last ring, so the rod and light must move along if that ring
        // does.
        var tip = new Vector3(0, .385f, -.302f);
        mesh.Rod(tip, tip - new Vector3(0, .045f, 0), .004f, 3, Gold, false);
        mesh.Glow = 1;
        mesh.Gem(tip - new Vector3(0, .095f, 0), new(.030f, .052f, .030f), Hex(0x7FE8D8), Hex(0xC8FFF0), Hex(0x9FF0E0));
        mesh.Glow = 0;
        mesh.Pop();
    }

    /// <summary>Presses hair flat where a hood covers it. The fringe, and hair that hangs out below, stay as they are.</summary>
    public static void TuckUnderHood(MeshBuilder hair) => hair.Each(0, (ref Vertex v) =>
    {
        // The cap presses hair down below the crown of the hood at 1.670. The fringe returns
        // before anything is written and so keeps its real height.
        var p = v.Position with { Y = MathF.Min(v.Position.Y, 1.65f) };
        // The second test spares a wedge of about 48 degrees to either side of the front. The
        // first also keeps negative heights out of HoodWidth, where the power would give NaN.
        if (p.Y < 1.21f || p.Z > MathF.Abs(p.X) * .9f)
            return;
        // The height is scaled as in Hood, from 1.21 over .46, and hair may fill 80 % of the half
        // width. At y = 1.44 the room is about .156, so a vertex .2 from the axis is scaled by
        // .78, while one closer in stays.
        float room = HoodWidth((p.Y - 1.21f) / .46f) * .208f * .8f;
        float share = MathF.Min(1, room / MathF.Max(new Vector2(p.X, p.Z).Length(), .001f));
        v.Position = new(p.X * share, p.Y, p.Z * share);
    });

    /// <summary>Returns the relative width of a hood at a height, from the neck (0) to the crown (1).</summary>
    static float HoodWidth(float t) => MathF.Pow(MathF.Max(0, 1 - MathF.Pow(t, 3.2f) * .94f), .6f) * (t < .25f ? .84f + .64f * t : 1);

    /// <summary>Adds a hood with a dark inside, which leaves the face free.</summary>
    void Hood(Func<int, int, Vector3>? paint = null)
    {
        const int Columns = 14;
        const int Rows = 7;
        var cloth = C * 1.15f;
        static Vector3 At(float around, float t, float size)
        {
            // 0 degrees is the front, so 54 to 306 leaves 108 degrees open for the face.
            float a = Lerp(54, 306, around) * Degree;
            float narrow = HoodWidth(t) * size;
            // Above t = .8 the rim rises to a peak of .02 at the middle of the back, and above .6
            // the hood leans forward, by .024 at the top.
            return new(
                MathF.Sin(a) * .208f * narrow, Lerp(1.21f, 1.670f, t) + (t > .8f ? .02f * (1 - MathF.Abs(around - .5f) * 2) : 0),
                MathF.Cos(a) * .216f * narrow - .012f * size + (t > .6f ? .06f * (t - .6f) : 0));
        }
        void Layer(float size, int facing, Func<int, int, Vector3> paint)
        {
            int part = mesh.VertexCount;
            for (int i = 0; i < Columns; i++)
            {
                for (int row = 0; row < Rows; row++)
                {
                    var (a0, a1, t0, t1) = (i / (float)Columns, (i + 1f) / Columns, row / (float)Rows, (row + 1f) / Rows);
                    // The upper edge asks for row + 1, so "paint" must accept rows 0 to 7 although
                    // columns end at 13.
                    var (k0, k1) = (paint(i, row), paint(i, row + 1));
                    mesh.Quad(At(a0, t0, size), At(a0, t1, size), At(a1, t1, size), At(a1, t0, size), k0, k1, k1, k0);
                }
            }
            // The direction points away from the middle of the head; a facing of -1 turns the
            // lining inwards.
            mesh.FaceTowards(part, p => (p - new Vector3(0, 1.42f, 0)) * facing);
        }
        Layer(1, 1, paint ?? ((column, row) => column is 0 or Columns - 1 ? A : cloth * Lerp(.8f, 1.15f, row / (float)Rows)));
        Layer(.98f, -1, (_, _) => cloth * .4f);
        mesh.Smooth(0, 60);
    }

    /// <summary>Adds a helmet with cheek plates and a crest of upright diamonds.</summary>
    void CrestedHelmet()
    {
        const int Rows = 6;
        var rings = new List<Vector3[]> { Ring(new(0, 1.478f, -.010f), .212f, .220f, Points) };
        var colors = new List<Vector3> { Gold };
        for (int row = 0; row <= Rows; row++)
        {
            // A quarter circle from rim to crown: row 3 is 45 degrees, with height 1.639 and half
            // width .150. The added .004 keeps the top ring from shrinking to a point.
            float a = row / (float)Rows * MathF.PI / 2;
            rings.Add(Ring(new(0, 1.515f + MathF.Sin(a) * .175f, -.010f), MathF.Cos(a) * .206f + .004f, MathF.Cos(a) * .213f + .004f, Points));
            colors.Add(A * Lerp(.90f, 1.12f, row / (float)Rows));
        }
        mesh.Crisp = true;
        mesh.Loft(rings, colors, false);
        mesh.Crisp = false;
        mesh.Smooth(0, 50);
        // The angles go from front to back in steps of 24 degrees, and the middle diamonds are the
        // tallest.
        for (int i = 0; i < 6; i++)
            CrestDiamond(Lerp(58, -62, i / 5f) * Degree, .105f + .030f * MathF.Sin(i / 5f * MathF.PI));
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Beam(new(side * .200f, 1.50f, .02f), new(side * .165f, 1.345f, .055f), .040f, .012f, new(side, 0, 0), A * .95f, Gold);
        mesh.Smooth(part, 50);
    }

    void CrestDiamond(float a, float height)
    {
        var up = new Vector3(0, MathF.Cos(a), MathF.Sin(a));
        var along = new Vector3(0, -up.Z, up.Y) * .048f;
        // The lower corner lies .7 of the height below this centre, which sinks it .28 of the
        // height into the dome and leaves no gap.
        var center = new Vector3(0, 1.515f, -.010f) + up * (.175f + height * .42f);
        Vector3[] corners = [center + up * height, center + along, center - up * height * .7f, center - along];
        Vector3[] paint = [Gold * 1.15f, Gold, Gold * .85f, Gold * .95f];
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
        {
            // Each side is a flat pyramid over the same four corners; the remainder joins the last
            // corner to the first.
            for (int i = 0; i < 4; i++)
                mesh.Triangle(center + new Vector3(side * .014f, 0, 0), corners[i], corners[(i + 1) % 4], Gold * 1.08f, paint[i], paint[(i + 1) % 4]);
        }
        mesh.FaceTowards(part, p => new(p.X, 0, 0));
        mesh.Smooth(part, 10);
    }

    void StrawHat()
    {
        mesh.Push(Matrix4x4.CreateRotationX(-.08f) * Matrix4x4.CreateTranslation(0, 1.57f, -.01f));
        static Vector3[] Round(float y, float x, float z) => Ring(new(0, y, 0), x, z, Points);
        mesh.Crisp = true;
        // As on the witch's hat, the rings go out under the brim, back over it and up the crown,
        // with one colour each. The fourth, where the crown begins, takes the cloth colour as a
        // hat band.
        mesh.Loft(
            [
                Round(.006f, .200f, .205f), Round(-.008f, .30f, .30f), Round(.006f, .302f, .302f), Round(.028f, .200f, .205f),
                Round(.060f, .192f, .196f), Round(.125f, .13f, .135f),
            ],
            [Hex(0x8A6A40), Hex(0x9A7A48), Hex(0xE2C07A), A, Hex(0xE8CC8C), Hex(0xF0D89A)], false);
        mesh.Crisp = false;
        mesh.Smooth(0, 50);
        mesh.Pop();
    }
}
