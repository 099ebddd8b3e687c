/*
 * Builds a fir in the caller's mesh: Grow adds the trunk, then calls Skirt for each ring from the
 * bottom up. Every ring draws from the same random sequence, so adding or reordering draws changes
 * all later leaves. Each ring adds its triangles first, then smooths and shades only its own
 * vertices.
 */
namespace Ardo.Builder.World;

/// <summary>A fir: seven rings of drooping, pointed leaves around a thin trunk.</summary>
public static class Fir
{
    public static void Grow(MeshBuilder mesh, ContentLine line)
    {
        float height = line.Number("high", 8);
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        mesh.Tube(
            [new(0, -.2f, 0), new(0, height * .12f, 0), new(0, height * .9f, 0)], [height * .05f, height * .03f, height * .008f], mesh.ByDetail(7, 7, 4),
            [Hex(0x5C4048), Hex(0x8A5C48), Hex(0x8A5C48)]);
        mesh.Smooth(0, 60);
        int skirts = mesh.ByDetail(7, 7, 5);
        // The float divisor makes t run from exactly 0 to 1: with seven rings, the fourth gets .5.
        for (int i = 0; i < skirts; i++)
            Skirt(mesh, seededRandom, height, i / (skirts - 1f));
        // Skirt leaves its own sway set, so this keeps it from reaching whatever is added next.
        mesh.Sway = 0;
    }

    static void Skirt(MeshBuilder mesh, SeededRandom seededRandom, float height, float t)
    {
        float foot = Lerp(height * .16f, height * .90f, t);
        float radius = Lerp(height * .245f, height * .05f, MathF.Pow(t, .85f));
        // At height 8, the lowest ring starts at 1.28 and is 1.68 high; the top one starts at 7.2,
        // where the trunk ends, and closes the tip at about 8.29.
        float high = height * .21f * (1 - .35f * t);
        int leaves = mesh.ByDetail(11, 8, 6);
        // Must be read before the first triangle, as it marks where this ring's vertices begin.
        int part = mesh.VertexCount;
        mesh.Sway = .03f * t + .01f;
        float turn = seededRandom.Range(0, 6);
        for (int i = 0; i < leaves; i++)
        {
            float from = turn + i * MathF.Tau / leaves;
            float to = from + MathF.Tau / leaves;
            float middle = (from + to) / 2;
            float light = seededRandom.Range(.88f, 1.1f);
            var low = Mix(LeafColors.Deep.Low, LeafColors.Deep.Middle, t * .5f) * light;
            var bright = Mix(LeafColors.Deep.Middle, LeafColors.Deep.High, .25f + .6f * t) * light;
            // Takes an angle, a share of the radius and a share of the ring's height; a negative y
            // hangs below the foot.
            Vector3 At(float a, float r, float y) => new(MathF.Cos(a) * radius * r, foot + high * y, MathF.Sin(a) * radius * r);
            var (top, ridge) = (At(middle, 0, 1), At(middle, .86f, .16f));
            var (left, right) = (At(from, .74f, .12f), At(to, .74f, .12f));
            var tip = At(middle, 1.06f * seededRandom.Range(.9f, 1.12f), -.12f);
            var inside = At(middle, .2f, .2f);
            // The two halves list their corners in mirrored order so that both face the same way.
            mesh.Triangle(top, ridge, left, low * .8f, bright * .92f, bright * .86f);
            mesh.Triangle(top, right, ridge, low * .8f, bright * .86f, bright * .92f);
            mesh.Triangle(left, ridge, tip, bright * .86f, bright * .92f, bright * 1.12f);
            mesh.Triangle(right, tip, ridge, bright * .86f, bright * 1.12f, bright * .92f);
            if (mesh.Detail > 2)
                continue; // the undersides are not visible from this distance
            mesh.Triangle(left, tip, inside, bright * .85f);
            mesh.Triangle(tip, right, inside, bright * .85f);
        }
        mesh.Smooth(part, 35);
        mesh.Each(part, (ref Vertex v) =>
        {
            // Tips can reach beyond the radius, hence the clamp below.
            float share = new Vector2(v.Position.X, v.Position.Z).Length() / (radius + .01f);
            v.Shade = Lerp(.45f, 1, Clamp01(share)) * Lerp(.7f, 1, t);
            // Light shines through the leaves, so their undersides are dim but not black.
            if (v.Normal.Y < 0)
                (v.Normal, v.Shade) = (Vector3.Normalize(v.Normal with { Y = .5f }), .8f);
        });
    }
}
