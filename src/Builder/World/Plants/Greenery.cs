/*
 * Adds small plants to a mesh, with their shape drawn from seeded random numbers. Bush places a
 * ring of balls, lets Foliage cover them with leaves and then sets flowers on the same balls. Tuft
 * calls Blades for one-sided triangles and doubles them for materials that draw only one side.
 * Flower and Blades replace the normals of what they add, so that thin shapes take the light
 * evenly.
 */
namespace Ardo.Builder.World;

/// <summary>Builds bushes, flowers and grass.</summary>
public static class Greenery
{
    /// <summary>Adds a bush of a few low balls of leaves, with flowers if the line gives a colour for them.</summary>
    public static void Bush(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float size = line.Number("size", 1);
        int count = 3 + seededRandom.Index(2);
        var balls = new List<(Vector3 Center, float Radius)>();
        for (int i = 0; i < count; i++)
        {
            float radius = size * seededRandom.Range(.42f, .62f);
            // With the squash of .8 passed below, a ball reaches .55 - .8 = -.25 of its radius
            // under the ground, so no gap shows beneath the bush.
            balls.Add((Direction(i * 360f / count + seededRandom.Range(-17, 17), 0) * size * .45f + new Vector3(0, radius * .55f, 0), radius));
        }
        // The density falls with the size while the surface grows with its square, so the number
        // of leaves rises only in proportion: a ball of radius .5 at size 1 gets 30 leaves, one of
        // radius 1 at size 2 gets 60, before the factor for detail.
        Foliage.Grow(mesh, seededRandom, balls, LeafColors.Named(line), .24f * MathF.Sqrt(size), 120 / size, .012f, .8f);
        if (line.Setting("flowers", "").Length == 0 || mesh.Detail > 0)
            return;
        var color = palette.Color(line, "flowers");
        for (int i = 0; i < 14 * size; i++)
        {
            var (center, radius) = seededRandom.Pick(balls);
            var d = seededRandom.Direction();
            d = Unit(d with { Y = MathF.Abs(d.Y) });
            Flower(mesh, center + d * radius * 1.02f, d, .085f * seededRandom.Range(.8f, 1.3f), color * seededRandom.Range(.9f, 1.05f));
        }
    }

    /// <summary>Adds a flower with five petals and a golden middle.</summary>
    public static void Flower(MeshBuilder mesh, Vector3 place, Vector3 outwards, float size, Vector3 color)
    {
        // The helper axis changes for steep directions, since the cross product with a nearly
        // parallel axis would be almost zero. "outwards" must have unit length, or "other" and the
        // offsets along it are scaled too.
        var side = Unit(Vector3.Cross(outwards, MathF.Abs(outwards.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
        var other = Vector3.Cross(outwards, side);
        int part = mesh.VertexCount;
        for (int i = 0; i < 5; i++)
        {
            // Petals are 72 degrees apart and reach .52 radians, about 30 degrees, to each side,
            // which leaves gaps of about 12 degrees.
            Vector3 Petal(float turn, float reach, float up)
            {
                float a = i * MathF.Tau / 5 + turn;
                return place + (side * MathF.Cos(a) + other * MathF.Sin(a)) * size * reach + outwards * size * up;
            }
            mesh.Quad(
                place + outwards * size * .10f, Petal(.52f, .86f, .22f), Petal(0, 1.12f, .16f), Petal(-.52f, .86f, .22f),
                Mix(color, Gold, .55f) * .95f, color * .97f, color * 1.05f, color * .97f);
        }
        mesh.FaceTowards(part, outwards);
        mesh.Each(part, (ref Vertex v) => v.Normal = outwards);
    }

    /// <summary>Adds a tuft of grass that is visible from both sides.</summary>
    public static void Tuft(MeshBuilder mesh, SeededRandom seededRandom, Vector3 place, float size, Vector3 low, Vector3 high)
    {
        int part = mesh.VertexCount;
        Blades(mesh, seededRandom, place, size, low, high, 5);
        // Appends each triangle again in reverse order. "end" is read once before the loop,
        // because the loop itself adds vertices. The copies keep the normals and sway that Blades
        // has set.
        for (int i = part, end = mesh.VertexCount; i < end; i += 3)
            mesh.Vertices.AddRange([mesh.Vertices[i + 2], mesh.Vertices[i + 1], mesh.Vertices[i]]);
    }

    /// <summary>Adds blades of grass for materials that draw both sides of a triangle.</summary>
    public static void Blades(MeshBuilder mesh, SeededRandom seededRandom, Vector3 place, float size, Vector3 low, Vector3 high, int count, float wide = .11f)
    {
        int part = mesh.VertexCount;
        for (int i = 0; i < count; i++)
        {
            var d = Direction(seededRandom.Range(0, 360), 0);
            var side = new Vector3(-d.Z, 0, d.X) * size * wide;
            float height = size * seededRandom.Range(.6f, 1.1f);
            var root = place + d * size * seededRandom.Range(.02f, .2f);
            mesh.Triangle(root - side, root + d * height * .42f + new Vector3(0, height, 0), root + side, low, high, low);
        }
        // Only the tips sway: the lowest tip is .6 of the size above the place, over the limit of
        // .3, while the roots stay fixed at its height.
        mesh.Each(part, (ref Vertex v) => (v.Normal, v.Sway) = (Vector3.UnitY, v.Position.Y > place.Y + size * .3f ? .05f * size : 0));
    }
}
