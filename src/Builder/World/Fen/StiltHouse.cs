/*
 * Builds one house on posts as geometry in a MeshBuilder, from the seed, size, colours and
 * optional boat flag of a content line. Build is the way in: it makes a StiltHouse that holds the
 * numbers shared by the steps, then runs them from the posts to the chimney and lantern. The steps
 * draw on one SeededRandom, so moving or adding a draw changes the look of what follows. The walls
 * lean out by Belly at Top, and posts, gables, roofs and windows count on that. A higher
 * mesh.Detail means a coarser house.
 */
namespace Ardo.Builder.World;

/// <summary>
/// A wooden house on crooked posts in the water, with a porch towards +z. Its roof is either shingled or an upturned boat. The water surface is at y = 0.
/// </summary>
public sealed class StiltHouse
{
    const float Floor = .62f;
    const float WallHeight = 2.35f;
    const float Porch = 1.5f;
    /// <summary>
    /// How much further out the walls stand at Top than at Floor. Gables and roofs add it to halfX
    /// and halfZ to meet the tops of the walls.
    /// </summary>
    const float Belly = .16f;

    readonly MeshBuilder mesh;
    readonly SeededRandom seededRandom;
    readonly float halfX;
    readonly float halfZ;
    readonly Vector3 roof;
    readonly Vector3 wall;
    readonly Vector3 accent;
    readonly bool boat;

    float Top => Floor + WallHeight;

    StiltHouse(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        this.mesh = mesh;
        seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float[] size = line.Numbers("size", 2);
        (halfX, halfZ) = (size[0] / 2, size[1] / 2);
        roof = palette.Color(line, "roof");
        wall = palette.Color(line, "wall", "lightwood");
        accent = palette.Color(line, "accent");
        boat = line.Has("boat");
    }

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var house = new StiltHouse(mesh, line, palette);
        house.Posts();
        house.Deck();
        house.Walls();
        if (house.boat)
            house.BoatRoof();
        else
            house.ShingleRoof();
        // CastsNoShade is a setting of the shared mesh, so it is switched off again before the
        // chimney, which would otherwise inherit it.
        mesh.CastsNoShade = true;
        house.WindowsAndDoor();
        mesh.CastsNoShade = false;
        house.Chimney();
        if (mesh.Detail < 2)
            house.PorchLantern();
    }

    /// <summary>Adds the crooked posts. Those at the corners reach up to the eaves.</summary>
    void Posts()
    {
        int part = mesh.VertexCount;
        var (wet, dry) = (Hex(0x3F4A48), Wood * .9f);
        int points = mesh.ByDetail(8, 5, 4);
        foreach (int a in MeshBuilder.Signs)
        {
            foreach (int b in MeshBuilder.Signs)
            {
                float x = a * (halfX + .04f), z = b * (halfZ + .04f);
                // The feet stand .34 to .50 outside the corner, and this offset is gone at floor
                // height. Above it the post leans out by Belly in x, to stay beside the sloping
                // wall.
                float splay = .34f + seededRandom.Range(0, .16f);
                mesh.Tube(
                    [
                        new(x + a * splay, -2.2f, z + b * splay), new(x + a * splay * .55f, .1f, z + b * splay * .4f), new(x, Floor, z),
                        new(x + a * Belly, Top - .1f, z + b * Belly * .5f),
                    ],
                    [.19f, .17f, .145f, .12f], points, [wet, wet * 1.15f, dry, Wood]);
            }
            float porch = halfZ + Porch - .15f;
            mesh.Tube([new(a * (halfX + .2f), -2.2f, porch + .25f), new(a * halfX, .1f, porch + .05f), new(a * (halfX - .05f), Floor + .95f, porch)],
                [.15f, .13f, .10f], points, [wet, wet * 1.15f, dry]);
        }
        mesh.Smooth(part, 50);
    }

    void Deck()
    {
        int part = mesh.VertexCount;
        mesh.Box(new(0, Floor - .12f, 0), new(halfX + .12f, .1f, halfZ + .12f), 1, 1, WoodDark, Wood * .8f);
        // The next line evens out the truncated count: with halfX = 2, 4.3 / .4 gives 10 boards,
        // each .43 wide.
        int boards = mesh.ByDetail((int)((halfX * 2 + .3f) / .4f), 3, 1);
        float wide = (halfX * 2 + .3f) / boards;
        for (int i = 0; i < boards; i++)
        {
            float x = -halfX - .15f + (i + .5f) * wide;
            float more = mesh.Detail == 0 ? seededRandom.Range(0, .18f) : .1f;
            var color = Mix(Hex(0x9C8468), Hex(0xC79B68), seededRandom.Next());
            mesh.Beam(new(x, Floor - .02f, halfZ - .1f), new(x, Floor - .02f, halfZ + Porch + more), wide / 2 - .02f, .04f, Vector3.UnitY,
                color, color * 1.05f, .1f);
        }
        // A railing on one side of the porch.
        float rail = halfZ + Porch - .15f;
        // The railing ends at -.1 * halfX, which keeps the way to the door at .36 * halfX open.
        if (mesh.Detail < 2)
            mesh.Beam(new(-halfX + .03f, Floor + .86f, rail), new(-halfX * .1f, Floor + .80f, rail), .045f, .04f, Vector3.UnitY, WoodLight);
        if (mesh.Detail < 2)
            mesh.Rod(new(-halfX * .1f, Floor - .05f, rail), new(-halfX * .1f, Floor + .88f, rail), .05f, 6, Wood);
        mesh.Smooth(part, 30);
    }

    /// <summary>
    /// Factor for a wall's colour at the share "up" of its height. It is dim at the foot and
    /// reaches the full 1.07 at .625, since .625 * 1.6 = 1.
    /// </summary>
    static Vector3 Tone(float up) => Vector3.Lerp(new(.80f, .78f, .84f), new(1.07f), MathF.Min(1, up * 1.6f));

    /// <summary>
    /// Lean of the wall at height y: nothing up to Floor, Belly from Top on. At Floor + 1.4 it is
    /// .16 * 1.4 / 2.35, about .095.
    /// </summary>
    float Out(float y) => Belly * Clamp01((y - Floor) / WallHeight);

    /// <summary>Adds walls of upright boards in varying tones. The walls lean outwards towards the eaves.</summary>
    void Walls()
    {
        int part = mesh.VertexCount;
        for (int side = 0; side < 4; side++)
        {
            var outwards = Direction(side * 90, 0);
            var along = Vector3.Cross(Vector3.UnitY, outwards);
            var (reach, depth) = side % 2 == 0 ? (halfX, halfZ) : (halfZ, halfX);
            int boards = mesh.ByDetail(Math.Max(4, (int)(reach * 2 / .42f)), 4, 1);
            for (int i = 0; i < boards; i++)
            {
                // Point on the wall at share t of its width. Width and depth grow by the same o,
                // so neighbouring walls share their corner edge at every height and the corners
                // stay closed.
                Vector3 At(float t, float y)
                {
                    float o = Out(y);
                    return along * Lerp(-reach - o, reach + o, t) + outwards * (depth + o) + new Vector3(0, y, 0);
                }
                var (t0, t1) = (i / (float)boards, (i + 1f) / boards);
                var color = wall * seededRandom.Range(.9f, 1.08f);
                // Additional rows of vertices, because the wall is darker at its foot and top.
                float[] rows = mesh.Detail == 2 ? [Floor, Top] : [Floor, Floor + .5f, Floor + 1.5f, Top];
                for (int row = 0; row + 1 < rows.Length; row++)
                {
                    var (low, high) = (color * Tone(row / (rows.Length - 1f)), color * Tone((row + 1) / (rows.Length - 1f)));
                    mesh.Quad(At(t0, rows[row]), At(t1, rows[row]), At(t1, rows[row + 1]), At(t0, rows[row + 1]), low, low, high, high);
                }
            }
            // Turns the boards away from the vertical axis of the house, a direction that suits
            // all four walls. That matters because part stays at the first wall, so each pass also
            // covers the walls before it.
            mesh.FaceTowards(part, p => p - new Vector3(0, p.Y, 0));
        }
        mesh.Smooth(part, 10);
        int belt = mesh.VertexCount;
        mesh.CastsNoShade = true;
        foreach (int side in MeshBuilder.Signs)
        {
            var (x, z) = (halfX + Belly, halfZ + Belly);
            mesh.Beam(new(-x - .2f, Top - .17f, side * z), new(x + .2f, Top - .17f, side * z), .09f, .09f, Vector3.UnitY, Wood);
            mesh.Beam(new(side * x, Top - .17f, -z - .2f), new(side * x, Top - .17f, z + .2f), .09f, .09f, Vector3.UnitY, Wood);
        }
        mesh.Smooth(belt, 40);
        mesh.CastsNoShade = false;
    }

    /// <summary>Adds the boards of the gables. "under" returns the height of the roof's underside, at which the boards end.</summary>
    void Gables(Func<float, float> under)
    {
        int steps = mesh.ByDetail(10, 6, 6);
        float x = halfX + Belly;
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            float z = side * (halfZ + Belly - .02f);
            for (int i = 0; i < steps; i++)
            {
                var (x0, x1) = (Lerp(-x, x, i / (float)steps), Lerp(-x, x, (i + 1f) / steps));
                var color = Mix(wall, accent, .12f) * seededRandom.Range(.86f, 1.04f);
                // Max keeps the upper edge at Top where the roof's underside comes lower, as a
                // shingle roof's does above the side walls.
                mesh.Quad(new(x0, Top - .05f, z), new(x1, Top - .05f, z), new(x1, MathF.Max(Top, under(x1)), z), new(x0, MathF.Max(Top, under(x0)), z), color);
            }
            mesh.FaceTowards(part, new Vector3(0, 0, side));
            mesh.Smooth(part, 10);
        }
    }

    void ShingleRoof()
    {
        float x = halfX + Belly;
        float height = x * 1.42f + .5f;
        float reach = x + .62f;
        // Solves the roof's curve for its foot, so that the curve passes .02 below Top where the
        // walls end. With halfX = 2, x is 2.16, reach 2.78 and height about 3.57.
        float foot = Top - height * MathF.Pow(1 - x / reach, Roof.Curve) - .02f;
        Gables(at => foot + height * MathF.Pow(1 - MathF.Abs(at) / reach, Roof.Curve) - .06f);
        new Roof
        {
            Center = new(0, foot, 0), HalfWidth = x, HalfLength = halfZ + Belly, Height = height, Color = roof, Rows = 8, Sag = .42f, Prow = .85f,
        }.Build(mesh, seededRandom);
    }

    void BoatRoof()
    {
        float z = halfZ + Belly;
        var hull = new Hull
        {
            HalfLength = z + 1.75f, HalfWidth = (halfX + Belly + .5f) * 1.06f, Deep = halfX * .98f + .35f, Sheer = -.28f, Color = roof, Stripe = accent,
        };
        float foot = Top - .14f;
        // Must come before Push, because the gables are given in the house's own upright
        // coordinates.
        Gables(at => foot + hull.Over(at, z) - .08f);
        // The matrices apply from left to right: the hull is first turned over about z and then
        // lifted to the eaves. The other order would put it below the water.
        mesh.Push(Matrix4x4.CreateRotationZ(MathF.PI) * Matrix4x4.CreateTranslation(0, foot, 0));
        hull.Build(mesh, true, (int)(halfX * 100));
        mesh.Pop();
    }

    void WindowsAndDoor()
    {
        // Depth of the leaning wall at one height, plus .02 to stand clear of the boards. For the
        // windows that is .095 + .02 beyond the foot of the wall.
        float Wall(float depth, float y) => depth + Out(y) + .02f;
        DoorsAndWindows.Door(mesh, new(halfX * .36f, Floor + .02f, Wall(halfZ, Floor + .8f)), Vector3.UnitZ, .95f, 1.95f, accent);
        DoorsAndWindows.Window(mesh, new(-halfX * .45f, Floor + .95f, Wall(halfZ, Floor + 1.4f)), Vector3.UnitZ, .8f, .95f, accent, seededRandom);
        foreach (int side in MeshBuilder.Signs)
            DoorsAndWindows.Window(mesh, new(side * Wall(halfX, Floor + 1.4f), Floor + .95f, -.1f), new(side, 0, 0), .8f, .95f, accent, seededRandom, side > 0);
        DoorsAndWindows.Window(mesh, new(0, Floor + .95f, -Wall(halfZ, Floor + 1.4f)), -Vector3.UnitZ, .9f, .95f, accent, seededRandom, false);
    }

    /// <summary>Adds a bent stove pipe with a cover.</summary>
    void Chimney()
    {
        int part = mesh.VertexCount;
        var foot = new Vector3(-halfX * .55f, Top + halfX * .55f, -halfZ * .35f);
        var (dark, light) = (Hex(0x4A5560), Hex(0x7E8B90));
        mesh.Tube(
            [foot, foot + new Vector3(-.05f, 1.15f, 0), foot + new Vector3(-.22f, 1.45f, 0), foot + new Vector3(-.24f, 2.1f, 0)],
            [.17f, .16f, .15f, .15f], mesh.ByDetail(8, 6, 4), [dark, light, dark, light]);
        // The cone starts at 2.22, which leaves an open gap of .12 above the pipe's end at 2.1.
        mesh.Loft([Ring(foot + new Vector3(-.24f, 2.22f, 0), .30f, .30f, 8), Ring(foot + new Vector3(-.24f, 2.48f, 0), .02f, .02f, 8)], [dark, light * 1.1f]);
        mesh.Smooth(part, 40);
    }

    void PorchLantern()
    {
        int part = mesh.VertexCount;
        // At this height the wall has leaned out by about .14, so the arm starts .02 inside the
        // boards and shows no gap.
        var hook = new Vector3(-halfX * .02f, Floor + 2.05f, halfZ + .12f);
        mesh.Tube([hook, hook + new Vector3(0, .16f, .25f), hook + new Vector3(0, .13f, .5f)], [.03f, .025f, .02f], 5, [WoodDark, WoodDark, WoodDark]);
        mesh.Smooth(part, 60);
        Trim.Lantern(mesh, hook + new Vector3(0, -.14f, .5f), 1.25f);
    }
}
