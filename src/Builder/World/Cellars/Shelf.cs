/*
 * Builds the frame of a shelf and fills it from left to right with randomly varied objects. Build
 * reads the settings and calls Stand, which can also place a shelf at another foot point. Stand
 * asks Keep for one object at a time and moves on by the width it returns; Keep makes books, coins
 * and wood itself and leaves the rest to Jar. One generator runs through all of them, so a changed
 * number of draws for one object alters all that follow.
 */
namespace Ardo.Builder.World;

/// <summary>A shelf filled with jars, books, coins, lamps or firewood, depending on the setting "keeps".</summary>
public static class Shelf
{
    public static void Build(MeshBuilder mesh, ContentLine line) =>
        Stand(mesh, CellarColors.Read(line), new((int)line.Number("seed", 1)), default, line.Number("wide", 3) / 2, line.Setting("keeps", "jars"));

    public static void Stand(MeshBuilder mesh, CellarColors dress, SeededRandom seededRandom, Vector3 foot, float half, string keeps)
    {
        // Counts the compartments. The loop for the boards runs one further, so there are five
        // boards and the topmost stays empty.
        const int Boards = 4;
        const float Step = 1.02f;
        int part = mesh.VertexCount;
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(foot + new Vector3(side * half, 2.1f, .3f), new(.12f, 2.1f, .4f), 1, .92f, Wood * .8f, Wood * 1.1f);
        for (int i = 0; i <= Boards; i++)
            mesh.Box(foot + new Vector3(0, .12f + i * Step, .3f), new(half + .08f, .06f, .42f), 1, 1, Wood * .85f, WoodLight);
        mesh.Smooth(part, 25);
        for (int i = 0; i < Boards; i++)
        {
            // The loop has no step of its own: x advances by the returned width plus .06. Keep
            // must therefore return more than -.06, or the loop would not end; the smallest width,
            // for a thin book, is about .05.
            for (float x = -half + .34f; x < half - .2f;)
            {
                // The height .18 is the top of the lowest board, its centre .12 plus half its
                // thickness, .06.
                var at = foot + new Vector3(x, .18f + i * Step, .34f + seededRandom.Range(-.05f, .08f));
                x += Keep(mesh, dress, seededRandom, at, keeps, i) + .06f;
            }
        }
    }

    /// <summary>Adds one object to the shelf and returns its width.</summary>
    static float Keep(MeshBuilder mesh, CellarColors dress, SeededRandom seededRandom, Vector3 at, string keeps, int board)
    {
        // About one place in seven stays empty and takes up .4.
        if (seededRandom.Next() < .14f)
            return .4f;
        int part = mesh.VertexCount;
        switch (keeps)
        {
            case "books":
                float thick = seededRandom.Range(.1f, .2f), high = seededRandom.Range(.48f, .78f);
                Vector3[] covers = [Coral, Teal, Plum, Gold, Navy, Hex(0x8A5638)];
                var cover = seededRandom.Pick(covers) * seededRandom.Range(.85f, 1.05f);
                mesh.Box(at + new Vector3(0, high / 2, 0), new(thick / 2, high / 2, .27f), 1, 1, cover * .9f, cover);
                // The gold band stands out .006 at each side and .01 at the front, so it does not
                // lie in the same plane as the cover.
                mesh.Box(at + new Vector3(0, high * .72f, .03f), new(thick / 2 + .006f, .03f, .25f), 1, 1, Gold);
                mesh.Smooth(part, 25);
                // Together with the .06 added by Stand, a book moves the next one on by its
                // thickness plus .01: a book of .15 gives .16.
                return thick - .05f;
            case "coins":
                int pile = 2 + seededRandom.Index(5);
                for (int i = 0; i < pile; i++)
                {
                    var coin = Mix(QuarryColors.Fresh, Gold, seededRandom.Next()) * seededRandom.Range(.9f, 1.1f);
                    // Coins are .1 apart but only .085 high, which leaves a thin gap between them.
                    // Only the top coin has the last flag set.
                    mesh.Loft([Ring(at + new Vector3(seededRandom.Range(-.03f, .03f), i * .1f, 0), .16f, .16f, 6),
                        Ring(at + new Vector3(0, i * .1f + .085f, 0), .16f, .16f, 6)], [coin * .8f, coin * 1.1f], false, i == pile - 1);
                }
                mesh.Smooth(part, 40);
                return .34f;
            case "wood":
                // The log lies front to back, and its centre is one radius above the board so that
                // it rests on it.
                mesh.Tube([at + new Vector3(0, .15f, -.3f), at + new Vector3(0, .15f, .3f)], [.15f, .15f], 6, [Wood, WoodLight]);
                mesh.Smooth(part, 50);
                return .28f;
            // Catches "jars", "lamps" and "night", and also any unknown setting, which gives plain
            // jars.
            default:
                return Jar(mesh, dress, seededRandom, at, keeps, board);
        }
    }

    /// <summary>Adds a jar with a cork. Its content glows or shows a night sky, depending on what the shelf keeps.</summary>
    static float Jar(MeshBuilder mesh, CellarColors dress, SeededRandom seededRandom, Vector3 at, string keeps, int board)
    {
        float r = seededRandom.Range(.17f, .25f), h = seededRandom.Range(.42f, .66f);
        bool night = keeps == "night", lamps = keeps == "lamps";
        var glass = night ? Mix(Hex(0x1A1C4C), Hex(0x3C48A0), seededRandom.Next()) : lamps ? Hex(0xFFC060)
            : seededRandom.Pick([Hex(0x7CCBB5), dress.Accent, Hex(0x5A9AB0), Hex(0xE9D0A0)]);
        int part = mesh.VertexCount;
        // Shelves of lamps always glow and night jars never do; of the others about one in five
        // does. The draw happens only for those others, because the conditions before it decide
        // first.
        mesh.Glow = lamps || (!night && seededRandom.Next() < .2f) ? 1 : 0;
        mesh.Loft([Ring(at, r * .9f, r * .9f, 6), Ring(at + new Vector3(0, h * .68f, 0), r, r, 6),
            Ring(at + new Vector3(0, h * .9f, 0), r * .55f, r * .55f, 6)], [glass * .75f, glass * 1.1f, glass * 1.2f], false, false);
        // Reset before the cork is added, so that only the glass glows.
        mesh.Glow = 0;
        // The cork starts at .88 of the height, below the rim at .9, and is wider than the neck,
        // so it covers the open top.
        mesh.Loft([Ring(at + new Vector3(0, h * .88f, 0), r * .64f, r * .64f, 4), Ring(at + new Vector3(0, h * 1.05f, 0), r * .58f, r * .58f, 4)],
            [WoodLight * .9f, WoodLight * 1.1f], false);
        mesh.Smooth(part, 60);
        if (!night)
            return r * 2;
        mesh.Glow = 1;
        int stars = mesh.VertexCount;
        for (int i = 0; i < 3; i++)
        {
            // The angles lie between 40 and 140 degrees, which puts the stars on the front half,
            // towards +z. The factor 1.02 below sets them just outside the widest radius of the
            // glass.
            float a = 50 + i * 40 + seededRandom.Range(-10, 10);
            mesh.Gem(at + new Vector3(MathF.Cos(a * Degree) * r * 1.02f, h * seededRandom.Range(.25f, .7f), MathF.Sin(a * Degree) * r * 1.02f), new(.035f),
                Hex(0xE8F0FF), Hex(0xFFFFFF), Hex(0xFFF3C0));
        }
        mesh.Glow = 0;
        mesh.Smooth(stars, 10);
        return r * 2;
    }
}
