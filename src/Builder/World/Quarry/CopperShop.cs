/*
 * Builds a workshop from stone walls, one of three copper roofs, and fittings such as doors,
 * windows and a counter. Build makes a private instance that holds the mesh, the generator and the
 * settings, and calls the parts in order. Kettle, Bell and Pots share Sheets for the copper
 * surfaces and Rim for the bands, and both of these take their outlines from Round. The walls, the
 * roof, the windows and the goods are fed by one generator in turn, so another roof also changes
 * the draws left for the windows and goods.
 */
namespace Ardo.Builder.World;

/// <summary>A coppersmith's workshop whose roof shows its product: a kettle, a bell, or a stack of pots. Its front faces +z.</summary>
public sealed class CopperShop
{
    const float HalfX = 2.9f, HalfZ = 2.6f, Top = 3.1f;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom;
    readonly Vector3 accent;
    /// <summary>
    /// Multiplies the x of the kettle's spout: -1 puts it on the other side, and smaller values
    /// shorten it.
    /// </summary>
    readonly float spout;

    CopperShop(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        this.mesh = mesh;
        seededRandom = new((int)line.Number("seed", 1));
        accent = palette.Color(line, "accent", "coral");
        spout = line.Number("spout", 1);
    }

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var shop = new CopperShop(mesh, line, palette);
        shop.Walls();
        // Marks where the roof starts, so that Weather begins after the walls. It has to run
        // before the door and windows are added, or it would reach those too.
        int roof = mesh.VertexCount;
        switch (line.Setting("roof"))
        {
            case "kettle": shop.Kettle(); break;
            case "bell": shop.Bell(); break;
            case "pots": shop.Pots(); break;
            default: throw line.Error("unknown roof: use kettle, bell or pots");
        }
        QuarryColors.Weather(mesh, roof);
        mesh.CastsNoShade = true;
        DoorsAndWindows.Door(mesh, new(-1.35f, .08f, HalfZ + .10f), Vector3.UnitZ, 1.15f, 2.1f, shop.accent);
        DoorsAndWindows.Window(mesh, new(1.05f, 1.05f, HalfZ + .10f), Vector3.UnitZ, 1.7f, 1.35f, shop.accent, shop.seededRandom, flowers: false,
            shuttered: false);
        foreach (int side in MeshBuilder.Signs)
            DoorsAndWindows.Window(mesh, new(side * (HalfX + .10f), 1.15f, .2f), new(side, 0, 0), .95f, 1.1f, shop.accent, shop.seededRandom, flowers: false);
        mesh.CastsNoShade = false;
        shop.Counter();
        Trim.Lantern(mesh, new(-.25f, 2.35f, HalfZ + .75f), 1.25f);
    }

    /// <summary>
    /// Returns 20 points around the building's axis, moved by lean along x and slightly flattened
    /// along z. Bell indexes this ring, so the count there must match.
    /// </summary>
    static Vector3[] Round(float y, float radius, float lean = 0, float depth = .93f)
    {
        // a rounded square
        var ring = Ring(new(lean, y, 0), radius, radius * depth, 20, 2.7f, 9 * Degree);
        return ring;
    }

    /// <summary>Adds stone walls that get narrower towards the top.</summary>
    void Walls()
    {
        float y = -1.6f;
        while (y < Top)
        {
            // The first course is a 1.6 high foundation that ends at 0. The last is cut to end at
            // Top + .05: at y = 2.8 a draw of .6 becomes .35. That end lies inside the roofs,
            // which start at least .15 below Top, and the extra .05 makes sure that rounding can't
            // start another course.
            float high = y < 0 ? 1.6f : MathF.Min(seededRandom.Range(.5f, .68f), Top + .05f - y);
            // The walls stand out by .16 at the ground and by less with height, down to 0 at Top.
            float grow = y < 0 ? .22f : Lerp(.16f, 0, y / Top);
            var color = Mix(QuarryColors.StoneMiddle, QuarryColors.StoneHigh, Clamp01(y / Top) * .55f + seededRandom.Range(0, .3f)) * seededRandom.Range(.94f,
                1.05f);
            // Pulling in the lower and upper edge of a course by .05 makes a groove between
            // courses, which the darker edge colours deepen.
            Vector3[] Course(float up, float shrink) => RoundedRect(new(0, up, 0), HalfX + grow - shrink, HalfZ + grow - shrink, .35f, 2);
            mesh.Loft([Course(y, .05f), Course(y + .05f, 0), Course(y + high - .05f, 0), Course(y + high, .05f)],
                [color * .72f, color, color * 1.03f, color * .8f], false, false);
            y += high;
        }
        mesh.Smooth(0, 35);
    }

    /// <summary>Adds a surface of copper sheets over rings, each given by height, radius and age. Older copper is greener.</summary>
    void Sheets((float Y, float Radius, float Years)[] rings, float lean = 0)
    {
        int part = mesh.VertexCount;
        float foot = rings[0].Y;
        // Lean moves a ring sideways in proportion to its height above the first one, so that one
        // stays in place.
        mesh.Loft([.. rings.Select(r => Round(r.Y, r.Radius, lean * (r.Y - foot)))], [.. rings.Select(r => QuarryColors.Aged(r.Years))], false);
        // Each sheet gets a tint of its own, and a few are new.
        for (int i = part; i < mesh.VertexCount; i += 6)
        {
            var tint = Vector3.One * seededRandom.Range(.88f, 1.08f);
            // About 4.5% of the sheets are patches, mixed 60% towards fresh copper.
            bool patch = seededRandom.Next() < .045f;
            for (int k = i; k < Math.Min(i + 6, mesh.VertexCount); k++)
            {
                var v = mesh.Vertices[k];
                v.Color = (patch ? Mix(v.Color, QuarryColors.Fresh, .6f) : v.Color) * tint;
                mesh.Vertices[k] = v;
            }
        }
        mesh.Smooth(part, 14);
    }

    /// <summary>
    /// Adds a band that bulges out by thick. Its two edges are drawn in to 97% of the radius so
    /// that they disappear behind the copper sheets.
    /// </summary>
    void Rim(float y, float radius, float lean = 0, float thick = .11f)
    {
        int part = mesh.VertexCount;
        mesh.Loft(
            [
                Round(y - thick, radius * .97f, lean), Round(y - thick * .5f, radius + thick, lean), Round(y + thick * .5f, radius + thick, lean),
                Round(y + thick, radius * .97f, lean),
            ],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh * 1.12f, QuarryColors.Fresh * .9f], false, false);
        mesh.Smooth(part, 50);
    }

    void Kettle()
    {
        // The first two rings form the underside of the eaves, which widens from 2.9 to 3.75
        // beyond the walls.
        Sheets([(Top - .25f, 2.9f, 1), (Top - .12f, 3.75f, .7f), (Top + .12f, 3.8f, 1), (Top + 1.0f, 3.72f, .9f), (Top + 1.9f, 3.3f, 1),
            (Top + 2.6f, 2.55f, 1.1f), (Top + 2.95f, 1.85f, 1)]);
        Rim(Top - .05f, 3.74f);
        // The lid starts .1 below the end of the body, so no gap shows between them.
        Sheets([(Top + 2.85f, 1.9f, .2f), (Top + 3.02f, 2.0f, .5f), (Top + 3.35f, 1.45f, .8f), (Top + 3.6f, .5f, .9f), (Top + 3.64f, .2f, 1)]);
        int knob = mesh.VertexCount;
        mesh.Tube([new(0, Top + 3.5f, 0), new(0, Top + 3.85f, 0)], [.16f, .12f], 8, [QuarryColors.Fresh, QuarryColors.Fresh]);
        mesh.Ball(new(0, Top + 4.05f, 0), new(.34f, .28f, .34f), 1, QuarryColors.Fresh * 1.1f);
        // the spout is also the chimney
        Vector3 Spout(float x, float y) => new(spout * x, Top + y, 0);
        // The first point lies inside the body, whose radius is about 3.7 there, which hides the
        // joint.
        mesh.Tube(
            [Spout(2.9f, .75f), Spout(3.9f, 1.05f), Spout(4.55f, 1.9f), Spout(4.75f, 2.75f), Spout(5.2f, 3.3f)],
            [.85f, .62f, .45f, .36f, .42f], 10,
            [QuarryColors.Green, QuarryColors.Green, QuarryColors.Green * 1.05f, QuarryColors.GreenLight, QuarryColors.Fresh], up: Vector3.UnitZ);
        mesh.Smooth(knob, 50);
        QuarryColors.Handle(mesh, new(-2.55f, Top + 2.5f, 0), new(2.55f, Top + 2.5f, 0), new(0, 3.15f, 0), .17f, QuarryColors.FreshDark, 12);
        // The wooden grip sits around the top of the large handle, so it has to move when that
        // handle's height changes.
        QuarryColors.Handle(mesh, new(-1.15f, Top + 5.42f, 0), new(1.15f, Top + 5.42f, 0), new(0, .27f, 0), .26f, Wood, 5);
    }

    void Bell()
    {
        Sheets([(Top - .3f, 3.1f, 1), (Top - .22f, 4.0f, .5f), (Top, 3.95f, .8f), (Top + .45f, 3.45f, 1), (Top + 1.3f, 2.95f, 1), (Top + 2.9f, 2.6f, 1.05f),
            (Top + 4.1f, 2.25f, 1), (Top + 4.8f, 1.6f, 1), (Top + 5.1f, .6f, 1), (Top + 5.15f, .3f, 1)]);
        Rim(Top - .12f, 3.93f, 0, .14f);
        Rim(Top + .95f, 3.12f, 0, .09f);
        Rim(Top + 3.85f, 2.33f, 0, .09f);
        foreach (var bow in new[] { Vector3.UnitX, Vector3.UnitZ })
            QuarryColors.Handle(mesh, bow * -.55f + new Vector3(0, Top + 5, 0), bow * .55f + new Vector3(0, Top + 5, 0), new(0, .95f, 0), .15f,
                QuarryColors.Fresh);
        for (int i = 0; i < 20; i++)
        {
            // a band of diamonds
            Vector3 P(float step, float y, float radius) => Round(Top + y, radius)[(int)step % 20];
            // Radius 2.86 is just outside the sheets, which measure about 2.80 at this height. The
            // index wraps, so the last piece joins point 19 to point 0.
            var (a, b) = (P(i, 2.0f, 2.86f), P(i + 1, 2.0f, 2.86f));
            var outwards = Unit(((a + b) / 2) with { Y = 0 });
            Trim.Diamonds(mesh, a, b, outwards, .62f, i % 2 == 0 ? QuarryColors.Fresh : Ivory, Ivory, 1);
        }
    }

    /// <summary>Adds a stack of upside-down pots, each slightly tilted, with a cup on top.</summary>
    void Pots()
    {
        float y = Top - .15f;
        float x = 0;
        (float Radius, float High, float Lean)[] pots = [(3.6f, 2.1f, .05f), (2.75f, 1.75f, -.12f), (1.95f, 1.5f, .13f), (1.1f, 1.0f, -.10f)];
        for (int i = 0; i < pots.Length; i++)
        {
            var (radius, high, lean) = pots[i];
            // A positive lean tips the pot towards +x. The rings, rim and handles up to Pop are
            // given relative to the pot's foot and so tilt with it.
            mesh.Push(Matrix4x4.CreateRotationZ(-lean) * Matrix4x4.CreateTranslation(x, y, 0));
            float years = i == 2 ? .25f : 1;
            Sheets([(0, radius * .8f, years), (.04f, radius, years), (.28f, radius * .98f, years), (high * .72f, radius * .9f, years),
                (high * .95f, radius * .76f, years), (high, radius * .6f, years)]);
            Rim(.08f, radius, 0, .12f);
            if (i < 3)
            {
                foreach (int side in MeshBuilder.Signs)
                    QuarryColors.Handle(mesh, new(side * radius * .93f, high * .55f, -.42f), new(side * radius * .93f, high * .55f, .42f),
                        new(side * .55f, .1f, 0),
                        .10f, QuarryColors.Fresh, 6);
            }
            else
            {
                QuarryColors.Handle(mesh, new(radius * .9f, .25f, 0), new(radius * .78f, high * .8f, 0), new(.62f, 0, 0), .09f, QuarryColors.Fresh, 6);
            }
            mesh.Pop();
            // Moves the next pot onto the tilted top of this one. The first pot shifts x by
            // sin(.05) * 2.1 = .105 and raises y by 2.04; the factor .97 lets the pots overlap.
            // Leans of alternating sign keep the stack near the axis.
            x += MathF.Sin(lean) * high;
            y += high * .97f;
        }
    }

    /// <summary>Adds a shelf with goods below the window, and copper sheets that lean against the wall.</summary>
    void Counter()
    {
        int part = mesh.VertexCount;
        mesh.Box(new(1.15f, .42f, HalfZ + .5f), new(1.25f, .42f, .36f), 1.03f, 1.03f, Wood * .75f, WoodLight);
        mesh.Box(new(1.15f, .88f, HalfZ + .52f), new(1.36f, .05f, .46f), 1, 1, WoodLight * 1.08f);
        mesh.Smooth(part, 30);
        Trim.Diamonds(mesh, new(.05f, .45f, HalfZ + .88f), new(2.25f, .45f, HalfZ + .88f), Vector3.UnitZ, .3f, accent, Ivory, 7);
        int wares = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
        {
            float size = seededRandom.Range(.13f, .21f);
            // Heights and radii are multiples of size, so a cup keeps its proportions. It stands
            // at .93, the top of the board, and odd ones are set .14 further forward.
            Vector3[] Cup(float up, float radius) => Ring(new(.2f + i * .5f, .93f + up * size, HalfZ + .5f + i % 2 * .14f), radius * size, radius * size, 8);
            var color = i % 3 == 1 ? QuarryColors.Green : QuarryColors.Fresh * seededRandom.Range(.9f, 1.15f);
            mesh.Loft([Cup(0, .7f), Cup(.7f, 1.1f), Cup(1.5f, .9f), Cup(1.8f, .5f), Cup(2.1f, .28f), Cup(2.5f, .05f)],
                [color * .8f, color, color * 1.1f, color, Gold, Gold]);
        }
        for (int i = 0; i < 3; i++)
        {
            // The sheets overlap, being about 1.3 wide but only .5 apart, and each one's foot is
            // .1 closer to the wall than the last. The normal (-1, .4) is square to the first
            // sheet, which leans .6 over a height of 1.5.
            float z = -1.4f + i * .5f;
            Trim.Slab(mesh, [new(-HalfX - .75f + i * .1f, 0, z), new(-HalfX - .75f + i * .1f, 0, z + 1.3f), new(-HalfX - .15f, 1.5f, z + 1.25f),
                new(-HalfX - .15f, 1.5f, z + .1f)], Unit(new(-1, .4f, 0)), .05f, QuarryColors.Aged(i * .4f));
        }
        mesh.Smooth(wares, 40);
    }
}
