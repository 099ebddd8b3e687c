/*
 * Stacks stones whose sizes, shifts and tones come from a random generator seeded by the line.
 * Column, Arch and Wall share StoneColor, and smooth the stones before they end with AddMoss,
 * since moss is placed by the final normals. The order of random draws matters: one more or one
 * fewer changes the stones that follow.
 */
namespace Ardo.Builder.World;

/// <summary>Builds ruins of single stones in varying tones, with moss on their upper sides.</summary>
public static class Ruins
{
    static Vector3 StoneColor(SeededRandom seededRandom) => Mix(Hex(0xB9AFA2), Hex(0xD9CCB4), seededRandom.Next()) * seededRandom.Range(.88f, 1.06f);

    /// <summary>
    /// Moss starts where the normal's upward part is .6, is full at .9 and covers at most .8 of the
    /// stone's colour, less where the noise is low.
    /// </summary>
    static void AddMoss(MeshBuilder mesh) =>
        mesh.Each(0, (ref Vertex v) =>
        {
            float patch = SmoothStep(.25f, .6f, Noise.At(v.Position.X * .9f + 3, v.Position.Z * .9f));
            v.Color = Mix(v.Color, Hex(0x84A44C), SmoothStep(.6f, .9f, v.Normal.Y) * .8f * patch);
        });

    /// <summary>Builds a column of slightly shifted drums on a square base. The setting "capital" adds its top.</summary>
    public static void Column(MeshBuilder mesh, ContentLine line)
    {
        float height = line.Number("high");
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        mesh.Loft([RoundedRect(new(0, -.6f, 0), .78f, .78f, .1f, 1), RoundedRect(new(0, .30f, 0), .74f, .74f, .1f, 1)], [StoneDark, Stone * 1.05f]);
        float y = .30f;
        while (y < height)
        {
            // The last drum is cut to end at most .2 above the height: with a height of 3 and y at
            // 2.9 it is .3 tall. It stays above .2, so the rings at .05 and drum - .06 keep their
            // order.
            float drum = MathF.Min(seededRandom.Range(.7f, 1), height - y + .2f);
            float aside = seededRandom.Range(-.03f, .03f);
            var color = StoneColor(seededRandom);
            Vector3[] Round(float up, float radius) => Ring(new(aside, y + up, aside), radius, radius, 10);
            mesh.Loft([Round(0, .54f), Round(.05f, .575f), Round(drum - .06f, .565f), Round(drum, .53f)], [color * .8f, color, color * 1.03f, color]);
            y += drum;
        }
        if (line.Has("capital"))
        {
            Vector3[] Square(float up, float half) => RoundedRect(new(0, y + up, 0), half, half, .1f, 1);
            mesh.Loft([Square(0, .55f), Square(.35f, .82f), Square(.60f, .82f)], [Stone, Stone * 1.08f, Stone * 1.15f]);
        }
        mesh.Smooth(0, 34);
        float band = MathF.Min(height * .62f, 2.6f);
        for (int i = 0; i < 12; i++)
        {
            var (a, b) = (Direction(i * 30, 0), Direction(i * 30 + 30, 0));
            var up = new Vector3(0, band, 0);
            Trim.Diamonds(mesh, b * .61f + up, a * .61f + up, Unit(a + b), .36f, i % 2 == 0 ? Hex(0xC9745A) : Hex(0x5E9C96), Ivory, 1);
        }
        if (line.Has("lying"))
        {
            // Turns the column by 83 degrees so that its top points to -x, then lifts it by .35.
            // This comes before AddMoss, so that moss grows on the side that is up after the fall.
            var fall = Matrix4x4.CreateRotationZ(83 * Degree) * Matrix4x4.CreateTranslation(0, .35f, 0);
            mesh.Each(0, (ref Vertex v) => (v.Position, v.Normal) = (Vector3.Transform(v.Position, fall), Vector3.TransformNormal(v.Normal, fall)));
        }
        AddMoss(mesh);
    }

    /// <summary>Builds an arch of wedge stones. If the setting "standing" is below 1, the rest of the arch has collapsed.</summary>
    public static void Arch(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        var (half, height, standing) = (line.Number("half"), line.Number("high"), line.Number("standing", 1));
        foreach (int side in MeshBuilder.Signs)
        {
            // In a broken arch the pillar on the -x side stops a little above half its height,
            // while the one on the +x side, from which the remaining wedges start, stays whole.
            float top = side > 0 || standing >= .98f ? height : height * .55f;
            for (float y = -.6f; y < top;)
            {
                float stone = seededRandom.Range(.55f, .85f);
                float aside = seededRandom.Range(-.03f, .03f);
                var color = StoneColor(seededRandom);
                mesh.Box(new(side * half + aside, y + stone / 2, aside), new(.55f, stone / 2 - .012f, .60f), .98f, .98f, color * .92f, color * 1.04f);
                y += stone;
            }
        }
        for (int i = 0; i < 11; i++)
        {
            // Wedges are counted from the +x side: with "standing" at .5 the first five stay,
            // since 5/11 is .45 and 6/11 is .55. The .001 absorbs rounding.
            if ((i + 1) / 11f <= standing + .001f)
                Wedge(mesh, half, height, i, StoneColor(seededRandom));
        }
        mesh.Smooth(0, 25);
        AddMoss(mesh);
    }

    static void Wedge(MeshBuilder mesh, float half, float height, int i, Vector3 color)
    {
        bool key = i == 5;
        // Each stone takes an eleventh of the half circle, less .012 radians at both ends for the
        // joint. Stone 5 is at the top and, as the keystone, reaches further out and is brighter.
        var (a, b) = (i * MathF.PI / 11 + .012f, (i + 1) * MathF.PI / 11 - .012f);
        var (inner, outer) = (half - .55f, half + (key ? .80f : .62f));
        Vector3 At(float angle, float radius, float z) => new(MathF.Cos(angle) * radius, height + MathF.Sin(angle) * radius * .92f, z);
        Vector3[] Face(float z) => [At(a, inner, z), At(a, outer, z), At(b, outer, z), At(b, inner, z)];
        var (front, back) = (Face(.58f), Face(-.58f));
        var paint = color * (key ? 1.12f : 1);
        int part = mesh.VertexCount;
        mesh.Quad(front[0], front[1], front[2], front[3], paint);
        mesh.Quad(back[0], back[1], back[2], back[3], paint);
        for (int k = 0; k < 4; k++)
            mesh.Quad(front[k], front[(k + 1) % 4], back[(k + 1) % 4], back[k], paint * .94f);
        var middle = (front[0] + front[2] + back[0] + back[2]) / 4;
        // The quads are added without regard to the way they face; the directions from the block's
        // middle turn them outwards.
        mesh.FaceTowards(part, p => p - middle);
    }

    /// <summary>Builds a wall with an uneven, broken top.</summary>
    public static void Wall(MeshBuilder mesh, ContentLine line)
    {
        int seed = (int)line.Number("seed", 1);
        var seededRandom = new SeededRandom(seed);
        var (length, height) = (line.Number("long"), line.Number("high"));
        for (int row = 0; row < 8; row++)
        {
            float y = -.5f + row * .52f;
            for (float x = -length / 2 + row % 2 * .3f; x < length / 2;)
            {
                float stone = seededRandom.Range(.7f, 1.2f);
                // The limit depends on x and the seed but not on the row, so the rows follow one
                // broken outline: .35 of the height for a noise of 0, the full height for 1.
                if (y < height * (.35f + .65f * Noise.At(x * .5f + seed, 3.3f)))
                {
                    var color = StoneColor(seededRandom);
                    mesh.Box(new(x + stone / 2, y + .26f, seededRandom.Range(-.03f, .03f)), new(stone / 2 - .012f, .25f, .42f), .985f, .985f,
                        color * .92f, color * 1.04f);
                }
                // Moves on even where no stone was placed; otherwise the loop wouldn't end.
                x += stone;
            }
        }
        mesh.Smooth(0, 25);
        AddMoss(mesh);
    }
}
