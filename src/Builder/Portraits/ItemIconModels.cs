/*
 * Builds small models from a name and two colours. Make looks the name up in a table, runs the
 * shape method on a new instance, whose mesh collects all the parts, and copies the vertices into
 * a ModelGeometry. The shape methods place their parts with the helpers at the end, such as Turned
 * for lathed bodies, Hoop for rings and Line for cords. A part that is to be smoothed starts by
 * reading VertexCount, because Smooth takes that number as the part's beginning; read later, it
 * would miss vertices.
 */
using Ardo.Builder.World;
using HairLock = Ardo.Builder.World.HairLock;

namespace Ardo.Builder.Portraits;

/// <summary>Models of small items that are only used to render their icons. They face +z and are about one unit high.</summary>
public sealed class ItemIconModels
{
    /// <summary>
    /// The instance is a parameter, so the table can be static while the mesh belongs to one call
    /// of Make. What the two colours paint depends on the entry, and "ball" ignores the second. A
    /// new shape needs an entry here, which also adds it to Names.
    /// </summary>
    static readonly Dictionary<string, Action<ItemIconModels, Vector3, Vector3>> s_all = new()
    {
        ["ring"] = (t, metal, stone) => t.Ring(metal, stone),
        ["necklace"] = (t, metal, stone) => t.Necklace(metal, stone),
        ["earrings"] = (t, metal, stone) => t.Earrings(metal, stone),
        ["bracelet"] = (t, metal, stone) => t.Bracelet(metal, stone),
        ["ball"] = (t, yarn, _) => t.BallOfThread(yarn),
        ["spool"] = (t, yarn, wood) => t.Spool(yarn, wood),
        ["bow"] = (t, ribbon, knot) => t.Bow(ribbon, knot),
        ["stick"] = (t, bark, leaf) => t.Stick(bark, leaf),
        ["hairpin"] = (t, metal, stone) => t.Hairpin(metal, stone),
        ["peg"] = (t, wood, tip) => t.Peg(wood, tip),
        ["shingle"] = (t, clay, edge) => t.Shingle(clay, edge),
        ["jar"] = (t, inside, lid) => t.Jar(inside, lid),
        ["heap"] = (t, earth, leaf) => t.Heap(earth, leaf),
        ["thimble"] = (t, metal, rim) => t.Thimble(metal, rim),
        ["pie"] = (t, crust, filling) => t.Pie(crust, filling),
        ["onion"] = (t, skin, sprout) => t.Onion(skin, sprout),
        ["pod"] = (t, pod, peas) => t.Pod(pod, peas),
        ["bean"] = (t, light, leaf) => t.Bean(light, leaf),
    };

    readonly MeshBuilder m_mesh = new();

    public static IEnumerable<string> Names => s_all.Keys;

    /// <summary>
    /// Returns null for a name that is not in the table, so a caller can try names without checking
    /// them first.
    /// </summary>
    public static ModelGeometry? Make(string name, uint first, uint second)
    {
        if (!s_all.TryGetValue(name, out var make)) return null;
        var work = new ItemIconModels();
        make(work, Hex(first), Hex(second));
        var corners = work.m_mesh.Vertices;
        // The vertices come three to a triangle and are not shared, so the corner list just counts
        // up from 0. The shade travels as the fourth component of the colour, where Camera reads
        // it too.
        return new ModelGeometry([.. corners.Select(v => v.Position)], [.. corners.Select(v => v.Normal)],
            [.. corners.Select(v => new Vector4(v.Color, v.Shade))],
            [.. Enumerable.Range(0, corners.Count)], [], [], []);
    }

    void Ring(Vector3 metal, Vector3 stone)
    {
        Turn(-16, 24, () => Hoop(Vector3.Zero, .36f, .36f, .058f, metal));
        // The setting and the stone need the same angles as the hoop above. If only one of the two
        // calls changes, the stone no longer sits on the ring.
        Turn(-16, 24, () =>
        {
            Round(new(0, .39f, 0), new(.13f, .07f, .11f), metal * .92f);
            m_mesh.Gem(new(0, .53f, 0), new(.17f, .15f, .15f), stone * .82f, Mix(stone, Vector3.One, .55f), stone);
        });
    }

    void Necklace(Vector3 metal, Vector3 stone)
    {
        const int Beads = 15;
        for (int i = 0; i < Beads; i++)
        {
            // Runs from -1 at the left end to 1 at the right. Bead 7 has t = 0 and hangs lowest,
            // at y = -.34; the end beads reach .44. The root in the next line draws the ends in,
            // from .52 to about .48.
            float t = i * 2f / (Beads - 1) - 1;
            Round(new(t * .52f * MathF.Pow(1 - .16f * t * t, .5f), -.34f + .78f * MathF.Pow(MathF.Abs(t), 2.1f), 0), new(.052f),
                i % 2 == 0 ? metal : metal * .86f);
        }
        // Its top, at -.38, reaches just above the bottom of the lowest bead at -.392, so the
        // pendant does not float. Moving the curve means moving this and the gem.
        Round(new(0, -.44f, .02f), new(.07f, .06f, .06f), metal * 1.05f);
        m_mesh.Gem(new(0, -.64f, .03f), new(.13f, .18f, .08f), stone * .85f, Mix(stone, Vector3.One, .35f), stone * 1.1f);
    }

    void Earrings(Vector3 metal, Vector3 stone)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            // Hangs one earring .12 lower than the other.
            float lower = side > 0 ? -.07f : .05f;
            var at = new Vector3(side * .25f, lower, 0);
            float[] along = [.. Enumerable.Range(0, 9).Select(i => i / 8f)];
            int part = m_mesh.VertexCount;
            // The hook follows an arc of 3.9 radians, about 223 degrees, and thickens from .024 to
            // .038 towards the end that meets the ball below. Multiplying by side mirrors it for
            // the other ear.
            m_mesh.Tube([.. along.Select(t => at + new Vector3(MathF.Sin(t * 3.9f - .2f) * .11f * side, .40f + MathF.Cos(t * 3.9f - .2f) * .13f, 0))],
                [.. along.Select(t => .024f + .014f * t)], 7, [.. along.Select(_ => metal)]);
            m_mesh.Smooth(part, 60);
            Round(at + new Vector3(0, .20f, 0), new(.07f), metal * 1.05f);
            Hoop(at + new Vector3(0, -.10f, 0), .17f, .22f, .034f, metal);
            m_mesh.Gem(at + new Vector3(0, -.10f, 0), new(.11f, .16f, .09f), stone * .85f, Mix(stone, Vector3.One, .4f), stone * 1.1f);
            Round(at + new Vector3(0, -.37f, 0), new(.045f, .055f, .045f), metal);
        }
    }

    void Bracelet(Vector3 metal, Vector3 stone)
    {
        Turn(34, -10, () =>
        {
            int part = m_mesh.VertexCount;
            // The profile of the band goes up the outside and back down the inside. The last row
            // repeats the height and radius of the first, which closes the inner wall, but with a
            // darker colour, so the inside looks shaded.
            const int Points = 40;
            (float Y, float Radius, float Light)[] rows =
                [(-.15f, .47f, .8f), (-.15f, .53f, 1.1f), (-.08f, .55f, .85f), (.08f, .55f, 1), (.15f, .53f, 1.15f), (.15f, .47f, .9f), (-.15f, .47f, .55f)];
            m_mesh.Crisp = true;
            m_mesh.Loft([.. rows.Select(r => Rings.Ring(new(0, r.Y, 0), r.Radius, r.Radius * .86f, Points))], [.. rows.Select(r => metal * r.Light)],
                false, false);
            // Crisp stays set on the mesh until it is cleared, so leaving it on would affect the
            // parts that follow.
            m_mesh.Crisp = false;
            m_mesh.Smooth(part, 40);
            foreach (int i in new[] { -2, -1, 0, 1, 2 })
            {
                // Angle 0 points to the viewer, and the stones lie 33 degrees apart, from -66 to
                // 66. The factors .56 and .49 follow the oval of the band, whose outer radii are
                // .55 and about .47.
                var (sin, cos) = MathF.SinCos(i * 33 * Degree);
                float size = i == 0 ? 1 : .72f;
                m_mesh.Gem(new(sin * .56f, 0, cos * .49f), new Vector3(.085f, .12f, .07f) * size, stone * .85f, Mix(stone, Vector3.One, .4f), stone * 1.1f);
            }
        });
    }

    void BallOfThread(Vector3 yarn)
    {
        Round(Vector3.Zero, new(.43f), yarn * .62f, 3);
        for (int i = 0; i < 15; i++)
        {
            // The ball has five windings of thread in each of three directions.
            var (way, place) = (i / 5, i % 5 - 2);
            // The root shrinks the outer windings so that they lie on a ball of radius .45. For
            // place 2 the offset is .25 and the radius about .376, and both together give a
            // distance of about .45 from the centre.
            Turn(way * 58 - 30, way * 64 + 12, () =>
                Hoop(new(0, 0, place * .125f), .45f * MathF.Sqrt(1 - place * place * .075f), null, .052f, yarn * (.9f + .07f * ((i * 3) % 4))));
        }
        float[] along = [.. Enumerable.Range(0, 10).Select(i => i / 9f)];
        Line([.. along.Select(t => new Vector3(.1f + t * .62f, -.46f + .07f * MathF.Sin(t * 7), .18f))], .04f, yarn * 1.05f);
    }

    void Spool(Vector3 yarn, Vector3 wood) => Turn(18, 24, () =>
    {
        Turned((-.52f, .34f, wood * .8f), (-.42f, .34f, wood), (-.36f, .2f, wood * .7f));
        // The thread reaches from -.38 to .38 and the wooden ends begin at .36 on either side, so
        // the parts overlap and leave no gap.
        Turned((-.38f, .26f, yarn * .8f), (-.28f, .31f, yarn), (.28f, .31f, yarn), (.38f, .26f, yarn * .8f));
        for (int i = 0; i < 8; i++)
        {
            int at = i;
            // Hoop builds in the xy plane. A quarter turn lays the winding flat around the spool,
            // and 5 degrees more give it a slant. The z offset thereby becomes the height, from
            // about .30 down to -.30. Pop has to come before the upper end is added, or that would
            // slant as well.
            m_mesh.Push(Matrix4x4.CreateRotationX((90 + 5) * Degree));
            Hoop(new(0, 0, at * .086f - .30f), .315f, null, .036f, yarn * (at % 2 == 0 ? 1.1f : .88f));
            m_mesh.Pop();
        }
        Turned((.36f, .2f, wood * .7f), (.42f, .34f, wood), (.52f, .34f, wood * 1.12f));
        Line([new(.3f, -.25f, .1f), new(.44f, -.3f, .16f), new(.52f, -.46f, .16f), new(.64f, -.54f, .16f)], .035f, yarn);
    });

    void Bow(Vector3 ribbon, Vector3 knot)
    {
        foreach (int side in MeshBuilder.Signs)
        {
            Vane([new(side * .06f, -.02f, 0), new(side * .20f, -.24f, .03f), new(side * .30f, -.44f, 0), new(side * .34f, -.62f, .02f)], .11f,
                ribbon * .8f, ribbon);
            Loop(side, .0f, ribbon);
        }
        Round(new(0, .02f, .08f), new(.12f, .13f, .10f), knot);

        void Loop(int side, float deep, Vector3 color)
        {
            int part = m_mesh.VertexCount;
            (float X, float High)[] rows = [(.04f, .06f), (.20f, .17f), (.38f, .235f), (.54f, .22f), (.62f, .12f)];
            // Joins ellipses that stand across the x axis, from the knot outwards. They grow to a
            // half height of .235 and close to .12, while the colour brightens from .72 to 1.12.
            m_mesh.Loft([.. rows.Select(r => Outline(r.X * side, .06f + r.X * .16f, r.High, .085f, deep))],
                [.. rows.Select((_, i) => color * (.72f + .1f * i))]);
            m_mesh.Smooth(part, 70);
            // The rows run to the right for one side and to the left for the other, which reverses
            // the winding. Turning the faces away from the middle of the loop makes both sides
            // come out alike.
            m_mesh.FaceTowards(part, p => p - new Vector3(side * .33f, .1f, deep));
        }

        static Vector3[] Outline(float x, float y, float high, float thick, float deep) =>
            [.. Enumerable.Range(0, 10).Select(i => i * MathF.Tau / 10).Select(a => new Vector3(x, y + MathF.Cos(a) * high, deep + MathF.Sin(a) * thick))];
    }

    void Stick(Vector3 bark, Vector3 leaf)
    {
        int part = m_mesh.VertexCount;
        // The twig below starts inside this branch. Both are added before the one call of Smooth,
        // whose part begins ahead of the branch.
        m_mesh.Tube([new(-.5f, -.48f, 0), new(-.28f, -.22f, .02f), new(-.02f, .02f, 0), new(.2f, .28f, .03f), new(.5f, .48f, 0)],
            [.085f, .078f, .085f, .062f, .045f], 8, [bark * .8f, bark, bark * 1.1f, bark, bark * 1.25f]);
        m_mesh.Tube([new(.0f, .04f, 0), new(-.08f, .24f, .03f), new(-.1f, .42f, 0)], [.05f, .042f, .03f], 7, [bark, bark * 1.05f, bark * 1.3f]);
        m_mesh.Smooth(part, 60);
        Vane([new(.26f, .26f, .06f), new(.40f, .14f, .08f), new(.54f, .06f, .06f), new(.68f, .04f, .05f)], .19f, leaf * .8f, leaf * 1.15f);
    }

    void Hairpin(Vector3 metal, Vector3 stone)
    {
        // A single path goes up one leg, around the bend at the upper right and down the other
        // leg. The gem sits on that bend.
        Line([new(-.46f, -.50f, 0), new(-.20f, -.22f, 0), new(-.13f, -.02f, 0), new(.08f, .12f, 0), new(.24f, .30f, 0), new(.36f, .36f, 0), new(.40f, .26f, 0),
            new(.32f, .15f, 0), new(.16f, 0, 0), new(.06f, -.12f, 0), new(-.10f, -.34f, 0), new(-.22f, -.56f, 0)], .045f, metal);
        m_mesh.Gem(new(.42f, .40f, .05f), new(.13f, .13f, .08f), stone * .85f, Mix(stone, Vector3.One, .4f), stone * 1.1f);
    }

    /// <summary>
    /// Colours blend from ring to ring, so a clear border needs two rings close together: -.40 and
    /// -.38 switch from the tip's colour to the wood's within .02.
    /// </summary>
    void Peg(Vector3 wood, Vector3 tip) => Turn(8, 38, () =>
        Turned((-.62f, .03f, tip * .8f), (-.40f, .12f, tip), (-.38f, .14f, wood * .8f), (.14f, .18f, wood), (.18f, .25f, tip), (.30f, .25f, tip * 1.1f),
            (.34f, .16f, wood * .9f), (.46f, .22f, wood * 1.1f), (.58f, .15f, wood * 1.25f)));

    void Shingle(Vector3 clay, Vector3 edge) => Turn(-14, 14, () =>
    {
        int part = m_mesh.VertexCount;
        (float X, float Y)[] outline = [(-.36f, .54f), (.36f, .54f), (.38f, -.12f), (.20f, -.42f), (0, -.60f), (-.20f, -.42f), (-.38f, -.12f)];
        Vector3[] At(float size, float z) => [.. outline.Select(p => new Vector3(p.X * size, p.Y * size, z))];
        m_mesh.Crisp = true;
        // The outline is swept from the back to the front and then shrunk to .86 for a bevel. The
        // last two rings have the same z, so between them only the colour changes, from .9 to 1.1.
        m_mesh.Loft([At(1, -.07f), At(1, .03f), At(.86f, .08f), At(.84f, .08f)], [clay * .5f, edge, clay * .9f, clay * 1.1f]);
        m_mesh.Crisp = false;
        m_mesh.Smooth(part, 20);
        Round(new(0, .34f, .09f), new(.055f, .055f, .03f), clay * .4f);
    });

    void Jar(Vector3 inside, Vector3 lid) => Turn(14, 0, () =>
    {
        // The rings at .14 and .16 mark the level of the contents: below them the wall has the
        // colour of the inside, above them it fades to ivory.
        Turned((-.54f, .28f, inside * .7f), (-.50f, .36f, inside * .8f), (-.20f, .41f, inside), (.14f, .38f, inside * 1.1f),
            (.16f, .375f, Mix(inside, Ivory, .6f)),
            (.26f, .28f, Mix(inside, Ivory, .75f)), (.34f, .27f, Ivory));
        Turned((.32f, .33f, lid * .75f), (.36f, .35f, lid), (.46f, .34f, lid * 1.1f), (.54f, .22f, lid * 1.2f));
        int part = m_mesh.VertexCount;
        m_mesh.Box(new(0, -.16f, .40f), new(.17f, .14f, .012f), 1, 1, Ivory);
        m_mesh.Smooth(part, 30);
    });

    void Heap(Vector3 earth, Vector3 leaf)
    {
        (float X, float Y, float Z, float Size)[] clods =
        [
            (-.34f, -.30f, 0, .25f), (.34f, -.30f, 0, .25f), (0, -.28f, .14f, .30f), (-.17f, -.08f, -.02f, .25f), (.19f, -.06f, 0, .24f), (0, .12f, 0, .21f),
        ];
        // Three clods below, two above them and one on top. The remainder gives the factors 0, 2,
        // 4, 1, 3, 0, so that clods which touch differ in brightness.
        foreach (var (clod, i) in clods.Select((c, i) => (c, i)))
            Round(new(clod.X, clod.Y, clod.Z), new(clod.Size, clod.Size * .85f, clod.Size), earth * (.8f + .09f * (i * 2 % 5)), 2);
        foreach (int side in MeshBuilder.Signs)
            Vane([new(0, .26f, .06f), new(side * .10f, .42f, .08f), new(side * .24f, .52f, .08f), new(side * .40f, .50f, .06f)], .17f, leaf * .8f,
                leaf * 1.15f);
    }

    void Thimble(Vector3 metal, Vector3 rim) => Turn(16, -12, () =>
    {
        Turned((-.46f, .40f, rim * .8f), (-.42f, .42f, rim), (-.34f, .39f, metal * .85f), (.24f, .31f, metal), (.42f, .22f, metal * 1.1f),
            (.48f, .10f, metal * 1.2f));
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 14; i++)
            {
                // Odd rows are shifted by half a step, 360 / 28 degrees, so the dents are
                // staggered.
                var (sin, cos) = MathF.SinCos((i + row % 2 * .5f) * MathF.Tau / 14);
                // Follows the slope of the wall, which narrows from .39 at y = -.34 to .31 at .24.
                // At the lowest row, y = -.2, the wall is at about .371. If the profile changes,
                // these numbers must change too, or the dents sink in or float.
                float radius = .372f - row * .021f;
                Round(new(sin * radius, -.2f + row * .14f, cos * radius), new(.026f), metal * .55f, 0);
            }
    });

    void Pie(Vector3 crust, Vector3 filling) => Turn(38, 10, () =>
    {
        Turned((-.22f, .42f, crust * .7f), (0, .54f, crust * .9f), (.06f, .60f, crust * 1.1f), (.12f, .56f, crust * 1.15f), (.13f, .48f, crust));
        Turned((.04f, .47f, filling * .8f), (.12f, .46f, filling), (.17f, .02f, filling * 1.1f));
        for (int i = -1; i <= 1; i++)
        {
            // Half the length of a strip inside a circle of radius .5, where .0676 is the square
            // of the spacing .26. The middle strip gets .5, the outer ones about .43.
            float half = MathF.Sqrt(.25f - i * i * .0676f);
            int part = m_mesh.VertexCount;
            m_mesh.Beam(new(i * .26f, .17f, -half), new(i * .26f, .17f, half), .062f, .035f, Vector3.UnitY, crust * 1.1f);
            m_mesh.Beam(new(-half, .19f, i * .26f), new(half, .19f, i * .26f), .062f, .035f, Vector3.UnitY, crust * 1.2f);
            m_mesh.Smooth(part, 40);
        }
    });

    void Onion(Vector3 skin, Vector3 sprout) => Turn(10, 10, () =>
    {
        Turned((-.50f, .08f, skin * .7f), (-.46f, .24f, skin * .85f), (-.28f, .42f, skin), (-.06f, .46f, skin * 1.08f), (.14f, .36f, skin * 1.05f),
            (.28f, .18f, skin * .95f), (.40f, .09f, Mix(skin, sprout, .6f)), (.48f, .07f, sprout));
        for (int i = 0; i < 9; i++)
        {
            // The ribs repeat the profile above with radii about .005 larger, so they lie on the
            // skin. Both lists have to change together.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            (float High, float Out)[] rib = [(-.44f, .27f), (-.27f, .425f), (-.06f, .465f), (.14f, .365f), (.28f, .185f)];
            Line([.. rib.Select(p => new Vector3(sin * p.Out, p.High, cos * p.Out))], .014f, skin * .72f);
        }
        foreach (int side in MeshBuilder.Signs)
            Vane([new(0, .42f, 0), new(side * .05f, .56f, .02f), new(side * .14f, .70f, .02f), new(side * .28f, .80f, 0)], .11f, sprout * .9f, sprout * 1.2f);
    });

    void Pod(Vector3 pod, Vector3 peas)
    {
        float[] along = [.. Enumerable.Range(0, 11).Select(i => i / 5f - 1)];
        // A rising line that sags by .16 in the middle. The tube, the peas and the stalk all take
        // their places from it, so they bend together.
        static Vector3 At(float t) => new(t * .62f, t * .42f - .16f * (1 - t * t), 0);
        int part = m_mesh.VertexCount;
        // The radius is .217 in the middle and .012 at the ends. Max keeps a rounding error from
        // putting a negative number under the root.
        m_mesh.Tube([.. along.Select(At)], [.. along.Select(t => .205f * MathF.Sqrt(MathF.Max(0, 1 - t * t)) + .012f)], 14,
            [.. along.Select(t => pod * (.85f + .1f * t))]);
        m_mesh.Smooth(part, 70);
        // The peas shrink from .125 in the middle to .077 at the ends. They are moved forwards by
        // .12, so they stick out of the pod: at t = .6 they reach .197, and the pod .176.
        for (int i = -2; i <= 2; i++)
            Round(At(i * .30f) + new Vector3(-.035f, .05f, .12f), new(.125f - .012f * i * i), peas * (1 + .03f * i));
        Line([At(.98f), new(.72f, .50f, 0), new(.76f, .62f, 0)], .035f, pod * .8f);
    }

    void Bean(Vector3 light, Vector3 leaf) => Turn(8, 14, () =>
    {
        Turned((-.58f, .04f, leaf), (-.50f, .14f, light * .8f), (-.28f, .31f, light), (0, .35f, Mix(light, Ivory, .5f)), (.22f, .25f, light),
            (.30f, .15f, light * .85f));
        for (int i = 0; i < 6; i++)
        {
            // One rib and one leaf share each of the six angles. The half step puts no leaf
            // straight to the front. The ribs' radii stay up to .015 outside the body's profile.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 6);
            (float High, float Out)[] rib = [(-.50f, .15f), (-.28f, .325f), (0, .365f), (.22f, .265f), (.30f, .15f)];
            Line([.. rib.Select(p => new Vector3(sin * p.Out, p.High, cos * p.Out))], .022f, leaf * .8f);
            Vane([new(0, .34f, 0), new(sin * .16f, .32f, cos * .16f), new(sin * .28f, .24f, cos * .28f), new(sin * .36f, .12f, cos * .36f)], .14f,
                leaf * .85f, leaf * 1.2f);
        }
        Line([new(0, .30f, 0), new(.02f, .48f, 0), new(.12f, .62f, 0)], .04f, leaf * .8f);
    });

    void Turn(float forwards, float sideways, Action build)
    {
        // Tips the shape first, then leans it: a positive forwards brings the top towards the
        // viewer, a positive sideways moves it to the right. build runs at once, between Push and
        // Pop, so parts added after the call are upright again.
        m_mesh.Push(Matrix4x4.CreateRotationX(forwards * Degree) * Matrix4x4.CreateRotationZ(-sideways * Degree));
        build();
        m_mesh.Pop();
    }

    void Round(Vector3 center, Vector3 radii, Vector3 color, int steps = 2)
    {
        int part = m_mesh.VertexCount;
        m_mesh.Ball(center, radii, steps, color);
        m_mesh.Smooth(part, 70);
    }

    /// <summary>Adds a closed ring in the xy plane. Without radiusY it is a circle.</summary>
    void Hoop(Vector3 center, float radiusX, float? radiusY, float thick, Vector3 color)
    {
        const int Points = 36;
        int part = m_mesh.VertexCount;
        // One more ring than there are points, because the last has to fall on the first to close
        // the hoop. It starts at the top; ring 9 of 36 is a quarter turn on, at the far right.
        m_mesh.Loft([.. Enumerable.Range(0, Points + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            var outwards = new Vector3(sin, cos, 0);
            var place = center + new Vector3(sin * radiusX, cos * (radiusY ?? radiusX), 0);
            return Enumerable.Range(0, 8).Select(k => k * MathF.Tau / 8)
                .Select(a => place + (outwards * MathF.Cos(a) + Vector3.UnitZ * MathF.Sin(a)) * thick).ToArray();
        })], [.. Enumerable.Repeat(color, Points + 1)], false, false);
        // The rings run clockwise as seen by the viewer. Without the flip, the triangles would
        // face into the tube.
        m_mesh.FlipTriangles(part);
        m_mesh.Smooth(part, 70);
    }

    /// <summary>Adds a lathed shape: rings around the y axis, each with a colour of its own.</summary>
    void Turned(params (float Y, float Radius, Vector3 Color)[] rings)
    {
        // The calls list their rings from the bottom up, and Loft joins each to the next, so a
        // ring out of order would fold the surface. With 28 points the sides meet at about 13
        // degrees, well below the 42 given to Smooth, while sharp bends in the profile can keep
        // their edges.
        int part = m_mesh.VertexCount;
        m_mesh.Loft([.. rings.Select(r => Rings.Ring(new(0, r.Y, 0), r.Radius, r.Radius, 28))], [.. rings.Select(r => r.Color)]);
        m_mesh.Smooth(part, 42);
    }

    void Line(Vector3[] path, float thick, Vector3 color)
    {
        int part = m_mesh.VertexCount;
        m_mesh.Tube(path, [.. path.Select(_ => thick)], 8, [.. path.Select(_ => color)]);
        m_mesh.Smooth(part, 80);
    }

    /// <summary>
    /// Makes leaves and ribbon ends from the shape of a lock of hair. The colour goes from root to
    /// tip along the path, so a path has to begin where the piece is attached.
    /// </summary>
    void Vane(Vector3[] path, float width, Vector3 root, Vector3 tip) => HairLock.Add(m_mesh, path, width, .03f, root, tip, Vector3.UnitZ * 9);
}
