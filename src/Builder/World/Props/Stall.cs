/*
 * Builds a market stall into a given mesh. Build reads colours and a seed from a content line,
 * then runs Counter, eight calls of Stripe, Wares and a lantern on one short-lived instance that
 * holds the mesh and both cloth colours. Counter smooths from vertex 0, so it has to come first;
 * the later steps note the vertex count before they add anything and treat only what follows it.
 */
namespace Ardo.Builder.World;

/// <summary>A market stall: a counter with fruit and jugs under striped cloth.</summary>
public sealed class Stall
{
    const float HalfWidth = 1.55f;

    readonly MeshBuilder mesh;
    readonly Vector3 first;
    readonly Vector3 second;

    Stall(MeshBuilder mesh, Vector3 first, Vector3 second)
    {
        this.mesh = mesh;
        this.first = first;
        this.second = second;
    }

    public static void Build(MeshBuilder mesh, ContentLine line, Palette palette)
    {
        var stall = new Stall(mesh, palette.Color(line, "cloth"), palette.Color(line, "stripes", "ivory"));
        stall.Counter();
        int cloth = mesh.VertexCount;
        for (int i = 0; i < 8; i++)
            stall.Stripe(i);
        mesh.Smooth(cloth, 40);
        stall.Wares(new SeededRandom((int)line.Number("seed", 1)), palette.Color(line, "fruit"), palette.Color(line, "other"));
        Trim.Lantern(mesh, new(HalfWidth * .7f, 1.98f, 1), .9f);
    }

    void Counter()
    {
        foreach (int x in MeshBuilder.Signs)
        {
            // The back posts (z = -1) are taller than the front ones, 2.75 against 2.25, to follow
            // the slope of the cloth.
            foreach (int z in MeshBuilder.Signs)
                mesh.Beam(new(x * HalfWidth * .94f, 0, z * .9f), new(x * HalfWidth, z > 0 ? 2.25f : 2.75f, z), .055f, .055f, Vector3.UnitX, Wood * .8f, Wood);
        }
        mesh.Box(new(0, .45f, .55f), new(HalfWidth * .92f, .45f, .34f), 1.03f, 1.03f, WoodLight * .7f, WoodLight);
        mesh.Box(new(0, .94f, .55f), new(HalfWidth, .045f, .44f), 1, 1, WoodLight * 1.1f);
        mesh.Box(new(0, 1.12f, -.35f), new(HalfWidth * .9f, .10f, .30f), 1, 1, Wood);
        mesh.Smooth(0, 30);
        Trim.Diamonds(mesh, new(-HalfWidth * .85f, .5f, .91f), new(HalfWidth * .85f, .5f, .91f), Vector3.UnitZ, .26f, Ivory, first, 9);
    }

    /// <summary>Returns a point of the cloth: "u" runs along the stall, "v" from back to front.</summary>
    static Vector3 Cloth(float u, float v, float lift = 0) =>
        new(Lerp(-HalfWidth * 1.16f, HalfWidth * 1.16f, u), Lerp(2.92f, 2.12f, v) - .16f * MathF.Sin(v * MathF.PI) + lift, Lerp(-1.15f, 1.55f, v));

    /// <summary>
    /// Covers one eighth of the cloth: stripe 3 runs from u = .375 to .5. All stripes take their
    /// points from the same curve with the same number of folds, so neighbours meet without gaps.
    /// </summary>
    void Stripe(int i)
    {
        var color = i % 2 == 0 ? first : second;
        var (u0, u1) = (i / 8f, (i + 1) / 8f);
        int above = mesh.VertexCount;
        int folds = mesh.ByDetail(5, 3, 2);
        float Fold(int k) => k / (float)folds;
        for (int k = 0; k < folds; k++)
            mesh.Quad(Cloth(u0, Fold(k)), Cloth(u0, Fold(k + 1)), Cloth(u1, Fold(k + 1)), Cloth(u1, Fold(k)), color * (1.04f - .25f * Fold(k)));
        mesh.FaceTowards(above, Vector3.UnitY);
        int below = mesh.VertexCount;
        for (int k = 0; k < folds; k++)
            mesh.Quad(Cloth(u0, Fold(k), -.03f), Cloth(u0, Fold(k + 1), -.03f), Cloth(u1, Fold(k + 1), -.03f), Cloth(u1, Fold(k), -.03f), color * .72f);
        mesh.FaceTowards(below, -Vector3.UnitY);
        foreach (int end in MeshBuilder.Signs)
            Hem(Cloth(u0, end > 0 ? 1 : 0), Cloth(u1, end > 0 ? 1 : 0), end, color);
    }

    /// <summary>Adds the pointed hem of a stripe, visible from both sides.</summary>
    void Hem(Vector3 a, Vector3 b, int end, Vector3 color)
    {
        var down = new Vector3(0, -.20f, end * .03f);
        var point = (a + b) / 2 + new Vector3(0, -.38f, end * .05f);
        // Both passes use the same points and differ in direction and shade. At the front (end =
        // 1), side = 1 faces +z and is bright, while side = -1 faces the counter and is dark.
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            var paint = color * (side > 0 ? 1.02f : .7f);
            mesh.Quad(a, a + down, b + down, b, paint);
            mesh.Triangle(a + down, point, b + down, paint * .93f);
            mesh.FaceTowards(part, new Vector3(0, 0, end * side));
        }
    }

    void Wares(SeededRandom seededRandom, Vector3 fruit, Vector3 other)
    {
        int part = mesh.VertexCount;
        // At detail 2, one flat ball replaces each heap and the loop below adds nothing.
        foreach (int side in mesh.Detail == 2 ? MeshBuilder.Signs : [])
            mesh.Ball(new(side * .7f - .18f, 1.02f, .5f), new(.5f, .16f, .24f), 0, side < 0 ? fruit : other);
        for (int i = 0; i < 34 && mesh.Detail < 2; i += 1 + mesh.Detail)
        {
            bool left = i < 17;
            int k = i % 17;
            // Integer division stacks the 17 fruits of a heap: k from 0 to 5 and from 6 to 11 are
            // two rows, and 12 to 16 lie .10 higher, halfway between them. For k = 13 the offsets
            // are .15, .10 and .095.
            var place = new Vector3((left ? -1.25f : .15f) + k % 6 * .15f, 1.06f + k / 12 * .10f, .36f + (k / 6 % 2 + k / 12 * .5f) * .19f);
            mesh.Ball(place, new Vector3(.092f, .086f, .092f) * StreetProps.FruitSize(mesh), 0, (left ? fruit : other) * seededRandom.Range(.85f, 1.12f));
        }
        // The jugs start at the top of the back shelf, 1.12 + .10 = 1.22.
        for (int i = 0; i < 5; i++)
        {
            Vector3[] Round(float y, float radius) => Ring(new(-1.1f + i * .52f, y, -.35f), radius, radius, mesh.ByDetail(7, 6, 4));
            mesh.Loft([Round(1.22f, .10f), Round(1.40f, .15f), Round(1.54f, .07f), Round(1.62f, .09f)], [Navy * .8f, i % 2 == 0 ? Teal : Gold, Ivory, Ivory]);
        }
        mesh.Smooth(part, 80);
    }
}
