/*
 * Builds one gate segment of the arena from a content line that gives its colour and seed. Build
 * creates a short-lived object that holds the mesh, colour and random source, and then adds walls,
 * door, balcony, roof and the two piers. Curved parts are placed by radius and angle through
 * ColosseumLayout, while the door, roof and piers use plain x, y and z. The arch, the gap in the
 * walls and the door share the same opening, so a change of its size touches several methods.
 */
namespace Ardo.Builder.World;

/// <summary>
/// The gate through which one of the teams enters the colosseum, in the team's colour, with a balcony for its supporters above. It covers 30 degrees of the
/// ring.
/// </summary>
public sealed class ColosseumGate
{
    /// <summary>
    /// Half the width of the segment in degrees. The walls and the rail divide the full 30 into six
    /// steps of 5.
    /// </summary>
    const float Half = 15;
    const float Floor = 4.5f;
    const float Front = 13.7f;

    readonly MeshBuilder mesh;
    readonly Vector3 color;
    /// <summary>
    /// One stream of numbers serves the walls, the door and the roof in that order. One more draw
    /// in an early part changes the shades and shapes of all that come after it, even with the same
    /// seed.
    /// </summary>
    readonly SeededRandom seededRandom;

    ColosseumGate(MeshBuilder mesh, Vector3 color, int seed) => (this.mesh, this.color, seededRandom) = (mesh, color, new(seed));

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        // Without a seed in the line, 3 is used, so such gates all get the same variation.
        var colosseumGate = new ColosseumGate(mesh, palette.Color(line, "color"), (int)line.Number("seed", 3));
        colosseumGate.Walls();
        colosseumGate.Door();
        colosseumGate.Balcony();
        colosseumGate.Roof();
        foreach (int side in MeshBuilder.Signs)
            colosseumGate.Pier(side);
    }

    Vector3 Pale() => Mix(Stone, Plaster, seededRandom.Range(.3f, .75f)) * seededRandom.Range(.92f, 1.03f);

    /// <summary>Adds rows of curved stones, with a gap for the arch.</summary>
    void Walls()
    {
        const int Rows = 6;
        int part = mesh.VertexCount;
        for (int row = 0; row < Rows; row++)
        {
            // The six rows divide the height from -.4, below the ground, to the floor of the
            // balcony into steps of about .82.
            var (foot, top) = (Lerp(-.4f, Floor, row / (float)Rows), Lerp(-.4f, Floor, (row + 1f) / Rows));
            for (int i = 0; i < 6; i++)
            {
                var (a, b) = (-Half + i * 5f, -Half + (i + 1) * 5f);
                // Leaves out the two middle stones, from -5 to 5 degrees. The tops of the first
                // five rows reach at most 3.68, so they are cut, while the sixth ends at 4.5 and
                // runs on above the arch.
                if (i is 2 or 3 && top < 3.9f)
                    continue;
                ColosseumLayout.Block(mesh, Front + .3f, 15.5f, a + .05f, b - .05f, foot, top - .02f, Pale(), true);
            }
        }
        ColosseumLayout.Block(mesh, Front + .2f, 20.9f, -Half, Half, Floor - .1f, Floor + .12f, Ivory * .97f, true);
        ColosseumLayout.Block(mesh, Front + .9f, 20.8f, -Half + .1f, Half - .1f, -.4f, Floor - .05f, StoneDark * .8f, true);
        mesh.Smooth(part, 20);
    }

    static Vector3 Arch(int i, int count, float radius, float z)
    {
        // Index 0 is the right foot of the arch and count the left one, both at height 2.05. A
        // stone therefore needs points i and i + 1. With nine stones, number 4 spans 80 to 100
        // degrees and forms the keystone.
        float a = i * MathF.PI / count;
        return new(MathF.Cos(a) * radius, 2.05f + MathF.Sin(a) * radius, z);
    }

    /// <summary>Adds the two leaves of the gate below an arch of wedge stones.</summary>
    void Door()
    {
        const int Stones = 9;
        const float Z = .06f;
        int part = mesh.VertexCount;
        for (int i = 0; i < Stones; i++)
        {
            var stone = i % 2 == 0 ? Ivory * .95f : color;
            Trim.Slab(mesh, [Arch(i, Stones, 1.62f, Z), Arch(i + 1, Stones, 1.62f, Z), Arch(i + 1, Stones, 2.2f, Z), Arch(i, Stones, 2.2f, Z)], Vector3.UnitZ,
                .3f, stone * seededRandom.Range(.95f, 1.04f));
        }
        foreach (int side in MeshBuilder.Signs)
        {
            // Four blocks .52 apart end at 2.03, just below the foot of the arch at 2.05, and so
            // carry its wedge stones.
            for (int i = 0; i < 4; i++)
                mesh.Box(new(side * 1.9f, .22f + i * .52f, Z + .1f), new(.31f, .25f, .24f), 1, 1, i % 2 == 0 ? color * .9f : Ivory * .9f);
        }
        mesh.Smooth(part, 25);
        int leaves = mesh.VertexCount;
        for (int i = 0; i < 8; i++)
        {
            float x0 = -1.62f + i * .405f, x1 = x0 + .385f;
            // The height of the opening at x, which cuts the planks to the curve: 2.05 at the edge
            // and 3.67 in the middle. At x = -1.62 rounding can make the difference slightly
            // negative, and Max keeps the root from giving NaN.
            float High(float x) => 2.05f + MathF.Sqrt(MathF.Max(0, (1.62f * 1.62f) - (x * x)));
            var wood = Mix(color * .86f, WoodDark, .10f) * seededRandom.Range(.9f, 1.1f);
            Trim.Slab(mesh, [new(x0, 0, Z), new(x1, 0, Z), new(x1, High(x1), Z), new(x0, High(x0), Z)], Vector3.UnitZ, .1f, wood);
        }
        foreach (float y in new[] { .6f, 2.3f })
            mesh.Box(new(0, y, Z + .12f), new(1.6f, .09f, .04f), 1, 1, Gold * .8f, Gold);
        mesh.Smooth(leaves, 25);
        mesh.Gem(new(0, 1.45f, Z + .14f), new(.55f, .72f, .14f), Gold, Gold * 1.15f, Gold * 1.05f);
    }

    /// <summary>Adds the balcony's balustrade with cloth over it, and chairs behind.</summary>
    void Balcony()
    {
        int part = mesh.VertexCount;
        for (int i = 0; i <= 12; i++)
        {
            float a = Lerp(-14, 14, i / 12f);
            var foot = ColosseumLayout.At(Front + .5f, a, Floor + .1f);
            // The balusters end at .85 above the floor, inside the rail that starts at .82, so no
            // gap shows.
            mesh.Loft([Ring(foot, .09f, .09f, 6), Ring(foot + new Vector3(0, .3f, 0), .15f, .15f, 6), Ring(foot + new Vector3(0, .75f, 0), .08f, .08f, 6)],
                [Ivory * .85f, Ivory, Ivory], false, false);
        }
        for (int i = 0; i < 6; i++)
            ColosseumLayout.Block(mesh, Front + .3f, Front + .75f, -Half + i * 5, -Half + (i + 1) * 5, Floor + .82f, Floor + 1, Ivory, true);
        mesh.Smooth(part, 30);
        int cloth = mesh.VertexCount;
        for (int i = 0; i < 3; i++)
        {
            float a = (i - 1) * 8.4f;
            var middle = ColosseumLayout.At(Front + .22f, a, Floor + .95f);
            var along = Unit(ColosseumLayout.At(Front, a + 1, 0) - ColosseumLayout.At(Front, a - 1, 0));
            var outwards = Vector3.Cross(along, Vector3.UnitY);
            // The cross product may point to either side of the cloth. Multiplying by the sign of
            // its z makes it point towards +z, the side to which the cloth is turned below.
            outwards *= MathF.Sign(outwards.Z);
            Vector3 At(float x, float y) => middle + along * x * .62f + new Vector3(0, -y, 0) + outwards * (.03f + .05f * MathF.Sin(y * 3));
            var paint = i == 1 ? color : color * .94f;
            mesh.Quad(At(-1, 0), At(1, 0), At(1, .75f), At(-1, .75f), paint * 1.08f, paint * 1.08f, paint, paint);
            // The last two corners are the same point, so this quad narrows to the tip of the
            // pennant. Its upper edge repeats the lower edge of the quad before it, including the
            // wave, and the two join without a gap.
            mesh.Quad(At(-1, .75f), At(1, .75f), At(0, 1.5f), At(0, 1.5f), paint, paint, paint * .85f, paint * .85f);
            mesh.FaceTowards(cloth, Vector3.UnitZ);
            int sign = mesh.VertexCount;
            mesh.Quad(At(-.42f, .62f) + outwards * .03f, At(0, .12f) + outwards * .03f, At(.42f, .62f) + outwards * .03f, At(0, 1.12f) + outwards * .03f, Gold);
            mesh.FaceTowards(sign, Vector3.UnitZ);
        }
        mesh.Smooth(cloth, 40);
    }

    /// <summary>Adds a steep roof in the team's colour, on four posts.</summary>
    void Roof()
    {
        int part = mesh.VertexCount;
        foreach (int x in MeshBuilder.Signs)
        {
            foreach (float z in new[] { -.9f, -4.6f })
                mesh.Beam(new(x * 2.75f, Floor, z), new(x * 2.65f, Floor + 3.1f, z), .13f, .13f, Vector3.UnitZ, Wood * .8f, WoodLight);
            mesh.Beam(new(x * 2.65f, Floor + 3.05f, -.4f), new(x * 2.65f, Floor + 3.05f, -5), .12f, .12f, Vector3.UnitY, Wood);
        }
        mesh.Beam(new(-3, Floor + 3.0f, -.9f), new(3, Floor + 3.0f, -.9f), .12f, .13f, Vector3.UnitY, Wood);
        mesh.Smooth(part, 30);
        new Roof
        {
            Center = new(0, Floor + 3.05f, -2.7f), HalfWidth = 2.7f, HalfLength = 2.1f, Height = 2.7f, Color = color, Overhang = .55f, Prow = .7f,
            Sag = .25f, Rows = 6,
        }.Build(mesh, seededRandom);
        Trim.Lantern(mesh, new(0, Floor + 2.2f, -.55f), 2.2f);
        int cord = mesh.VertexCount;
        mesh.Rod(new(0, Floor + 2.75f, -.55f), new(0, Floor + 3.9f, -.55f), .03f, 4, WoodDark);
        mesh.Smooth(cord, 50);
    }

    /// <summary>Adds a pillar beside the gate, with a bowl of fire and a long banner.</summary>
    void Pier(int side)
    {
        float x = side * 3.05f;
        int part = mesh.VertexCount;
        Vector3[] Square(float y, float half) => RoundedRect(new(x, y, .35f), half, half, .12f, 1);
        mesh.Loft([Square(-.3f, .62f), Square(.4f, .56f), Square(2.6f, .46f), Square(2.75f, .62f), Square(2.95f, .62f)],
            [StoneDark, Plaster * .85f, Plaster * .98f, Ivory, Ivory]);
        Vector3[] Round(float y, float radius) => Ring(new(x, y, .35f), radius, radius, 10);
        // The last two rings turn inwards and down, from 3.48 to 3.3, and so form the hollow of
        // the bowl with a glowing colour at its bottom. The flames start at 3.32, just above it;
        // raise or lower them together.
        mesh.Loft([Round(2.95f, .2f), Round(3.15f, .3f), Round(3.45f, .62f), Round(3.48f, .5f), Round(3.3f, .4f)],
            [QuarryColors.FreshDark, QuarryColors.Fresh, QuarryColors.Fresh * 1.1f, QuarryColors.FreshDark, Hex(0xFF8A30)]);
        mesh.Smooth(part, 35);
        Trim.Diamonds(mesh, new(x - .42f, 1.5f, .86f), new(x + .42f, 1.5f, .86f), Vector3.UnitZ, .5f, color, color, 1);
        Camp.Flames(mesh, new(x, 3.32f, .35f), 1.15f, .3f);
        mesh.Lamps.Add((new(x, 4, .35f), 2.2f));
    }
}
