/*
 * Builds one wedge of seats in the polar coordinates of ColosseumLayout, from the arena outwards:
 * wall, walkway, four tiers of stones, parapet, scattered cushions and, on request, an awning. One
 * SeededRandom, made from the line's seed, runs through wall, tiers, parapet and cushions in that
 * order, so an added or removed draw changes the look of what is built after it. Surfaces that
 * need different smoothing angles are built and smoothed as separate ranges of vertices.
 */
namespace Ardo.Builder.World;

/// <summary>A section of the seats around the colosseum, 15 degrees wide. The setting "awning" adds a sunshade over the upper tiers.</summary>
public static class ColosseumSeats
{
    const float Half = 7.5f;
    /// <summary>
    /// Outer radius of the last tier and inner radius of the parapet. It continues the tiers'
    /// spacing of 1.25: 19.45 + 1.25 = 20.7.
    /// </summary>
    const float Last = 20.7f;

    /// <summary>
    /// From is the radius of a tier's front edge, Top its height. The rows must stay ordered from
    /// the inside outwards, because Build ends a tier at the From of the next.
    /// </summary>
    static readonly (float From, float Top)[] Tiers = [(15.7f, 1.55f), (16.95f, 2.05f), (18.2f, 2.55f), (19.45f, 3.05f)];

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        ColosseumLayout.Wall(mesh, seededRandom, -Half, Half);
        int part = mesh.VertexCount;
        // The walkway runs from radius 14.8 to 15.8. The rim stones end at 14.85 and the first
        // tier begins at 15.7, so it overlaps both and leaves no gap.
        ColosseumLayout.Sheet(mesh, ColosseumLayout.At(ColosseumLayout.Radius + .8f, -Half, 1.08f),
            ColosseumLayout.At(ColosseumLayout.Radius + .8f, Half, 1.08f), ColosseumLayout.At(15.8f, Half, 1.08f),
            ColosseumLayout.At(15.8f, -Half, 1.08f), Vector3.UnitY, Stone * 1.02f);
        for (int tier = 0; tier < Tiers.Length; tier++)
        {
            var (from, top) = Tiers[tier];
            float to = tier + 1 < Tiers.Length ? Tiers[tier + 1].From + .05f : Last;
            // Tiers alternate between three stones of 5 degrees and four of 3.75, so that the
            // joints of neighbouring tiers don't line up.
            int stones = 3 + tier % 2;
            for (int i = 0; i < stones; i++)
            {
                var (a, b) = (-Half + i * 2 * Half / stones, -Half + (i + 1) * 2 * Half / stones);
                var color = Mix(Stone, Plaster, seededRandom.Range(.25f, .75f)) * seededRandom.Range(.9f, 1.04f);
                // The foot lies .55 below the top while tiers rise by .5, so a stone starts .05
                // under the tier in front. That hides the random height of up to .015.
                ColosseumLayout.Block(mesh, from, to, a + .05f, b - .05f, top - .55f, top + seededRandom.Range(-.015f, .015f), color, true);
            }
        }
        Parapet(mesh, seededRandom);
        mesh.Smooth(part, 20);
        Cushions(mesh, seededRandom);
        if (line.Has("awning"))
            Awning(mesh, palette.Color(line, "awning"));
    }

    /// <summary>Adds a low wall behind the last tier.</summary>
    static void Parapet(MeshBuilder mesh, SeededRandom seededRandom)
    {
        // Three stones of 5 degrees fill the 15 degrees; these numbers must change together with
        // Half.
        for (int i = 0; i < 3; i++)
        {
            var (a, b) = (-Half + i * 5, -Half + (i + 1) * 5);
            var color = Mix(Stone, Plaster, seededRandom.Range(.3f, .7f)) * seededRandom.Range(.92f, 1.02f);
            ColosseumLayout.Block(mesh, Last, Last + .5f, a + .04f, b - .04f, 2.9f, 3.85f, color, true);
            var outwards = Unit(ColosseumLayout.At(Last, (a + b) / 2, 0) - new Vector3(0, 0, ColosseumLayout.Radius));
            // Block makes no outer side, so this sheet closes the back. It spans the full angle,
            // behind the joints too, and reaches down to 2.2, below the stones' foot at 2.9.
            ColosseumLayout.Sheet(mesh, ColosseumLayout.At(Last + .5f, a, 2.2f), ColosseumLayout.At(Last + .5f, b, 2.2f),
                ColosseumLayout.At(Last + .5f, b, 3.85f), ColosseumLayout.At(Last + .5f, a, 3.85f),
                outwards, color * .8f, color);
        }
    }

    static void Cushions(MeshBuilder mesh, SeededRandom seededRandom)
    {
        Vector3[] colors = [Coral, Teal, Gold, Plum, CoralLight, Navy];
        int part = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
        {
            var (from, top) = seededRandom.Pick(Tiers);
            float at = seededRandom.Range(-6.4f, 6.4f);
            var color = seededRandom.Pick(colors) * seededRandom.Range(.95f, 1.08f);
            // Turning by -at points the cushion's +z at the arena's centre, and the random part
            // then twists it by up to .2 radians. The rotation must come before the translation,
            // or the cushion would swing around the origin.
            mesh.Push(Matrix4x4.CreateRotationY(-at * Degree
                + seededRandom.Range(-.2f, .2f)) * Matrix4x4.CreateTranslation(ColosseumLayout.At(from + .36f, at, top + .06f)));
            mesh.Loft(
                [
                    RoundedRect(new(0, -.05f, 0), .24f, .21f, .08f, 1), RoundedRect(new(0, .03f, 0), .28f, .25f, .08f, 1),
                    RoundedRect(new(0, .09f, 0), .2f, .17f, .08f, 1),
                ],
                [color * .7f, color, color * 1.1f], false);
            mesh.Pop();
        }
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds a striped sunshade on four poles.</summary>
    static void Awning(MeshBuilder mesh, Vector3 color)
    {
        const int Stripes = 8, Rows = 4;
        // Maps u (0 to 1 across the section) and v (0 at the back, 1 at the front) to a point of
        // the sagging cloth. Both sags are zero at the corners, where the poles stand. In the
        // middle, Cloth(.5, .5) has radius 18.8 and height 5.85 - .30 - .22 = 5.33.
        static Vector3 Cloth(float u, float v, float lift = 0) =>
            ColosseumLayout.At(Lerp(20.5f, 17.1f, v), Lerp(-7.1f, 7.1f, u),
                Lerp(6.5f, 5.2f, v) - .30f * MathF.Sin(v * MathF.PI) - .22f * MathF.Sin(u * MathF.PI) + lift);
        int part = mesh.VertexCount;
        foreach (float u in new[] { 0f, 1 })
        {
            var (back, front) = (Cloth(u, 0), Cloth(u, 1));
            // The poles start .05 below the tops of the tiers they stand on: 3 in the last tier, 2
            // in the second.
            mesh.Beam(back with { Y = 3 }, back + new Vector3(0, .25f, 0), .07f, .07f, Vector3.UnitX, Wood * .8f, WoodLight);
            mesh.Beam(ColosseumLayout.At(17.3f, Lerp(-7.1f, 7.1f, u), 2), front + new Vector3(0, .18f, 0), .06f, .06f, Vector3.UnitX, Wood * .8f, WoodLight);
            mesh.Gem(back + new Vector3(0, .40f, 0), new(.09f, .17f, .09f), Gold, Gold * 1.1f, Gold);
            mesh.Gem(front + new Vector3(0, .32f, 0), new(.08f, .14f, .08f), Gold, Gold * 1.1f, Gold);
        }
        mesh.Smooth(part, 30);
        int cloth = mesh.VertexCount;
        for (int i = 0; i < Stripes; i++)
        {
            var stripe = i % 2 == 0 ? color : Ivory;
            var (u0, u1) = (i / (float)Stripes, (i + 1f) / Stripes);
            foreach (int side in MeshBuilder.Signs)
            {
                int sheet = mesh.VertexCount;
                // The cloth has two layers, an upper one and a darker one .03 below it, so that it
                // has a face from above and from below.
                float lift = side > 0 ? 0 : -.03f;
                for (int k = 0; k < Rows; k++)
                {
                    var (v0, v1) = (k / (float)Rows, (k + 1f) / Rows);
                    mesh.Quad(Cloth(u0, v0, lift), Cloth(u0, v1, lift), Cloth(u1, v1, lift), Cloth(u1, v0, lift),
                        stripe * (side > 0 ? 1.04f - .04f * k : .70f));
                }
                mesh.FaceTowards(sheet, new Vector3(0, side, 0));
                int hem = mesh.VertexCount;
                var (a, b, down) = (Cloth(u0, 1), Cloth(u1, 1), new Vector3(0, -.24f, .03f));
                mesh.Quad(a, a + down, b + down, b, stripe * (side > 0 ? 1.02f : .7f));
                // The point of the hem hangs 1.9 * .24 = .456 below the front edge.
                mesh.Triangle(a + down, (a + b) / 2 + down * 1.9f, b + down, stripe * (side > 0 ? .95f : .66f));
                mesh.FaceTowards(hem, new Vector3(0, 0, side));
            }
        }
        mesh.Smooth(cloth, 40);
    }
}
