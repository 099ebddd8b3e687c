/*
 * Builds two plants, a clump of reeds and a group of lily leaves, straight into a mesh. Reeds and
 * Lilies do not call each other; in both, a SeededRandom made from the line's seed settles the
 * layout. Reeds finishes its blades one by one and then adds the cattails, whereas Lilies first
 * finds free places and then draws the leaves.
 */
namespace Ardo.Builder.World;

/// <summary>Plants that grow in water. The water surface is at y = 0.</summary>
public static class WaterPlants
{
    /// <summary>Builds a clump of tall reeds with brown cattails.</summary>
    public static void Reeds(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float size = line.Number("size", 1);
        int blades = mesh.ByDetail(26, 13, 7);
        // Blades get wider as they get fewer, so the clump stays about as dense: 26 * .055 = 1.43
        // against 7 * .15 = 1.05.
        float wide = mesh.ByDetail(.055f, .09f, .15f);
        for (int i = 0; i < blades; i++)
        {
            // The square root spreads the roots evenly over the disc; without it they would crowd
            // in the middle.
            var root = Direction(seededRandom.Range(0, 360), 0) * size * MathF.Sqrt(seededRandom.Next()) * .85f - new Vector3(0, .5f, 0);
            var lean = Direction(seededRandom.Range(0, 360), 0);
            // The .5 makes up for the root's depth under water.
            float high = size * seededRandom.Range(1.3f, 2.3f) + .5f;
            var side = new Vector3(-lean.Z, 0, lean.X) * wide;
            var tip = root + lean * high * seededRandom.Range(.08f, .3f) + new Vector3(0, high, 0);
            var knee = Vector3.Lerp(root, tip, .55f) - lean * high * .06f;
            float light = seededRandom.Range(.85f, 1.1f);
            var (low, middle, top) = (Hex(0x2F6656) * light, Hex(0x6A9A54) * light, Hex(0xC9CF78) * light);
            int part = mesh.VertexCount;
            mesh.Quad(root - side, knee - side * 1.1f, knee + side * 1.1f, root + side, low, middle, middle, low);
            mesh.Triangle(knee - side * 1.1f, tip, knee + side * 1.1f, middle, top, middle);
            int end = mesh.VertexCount;
            // Adds a copy of the triangles with their corners reversed, so the blade shows from
            // behind too. The end is fixed beforehand because the list grows in the loop.
            for (int k = part; k < end; k += 3)
                mesh.Vertices.AddRange([mesh.Vertices[k + 2], mesh.Vertices[k + 1], mesh.Vertices[k]]);
            // Covers both sides of the blade, with one upward normal so that they are lit alike.
            // Vertices up to .6 above the water stand still.
            mesh.Each(part,
                (ref Vertex v) => (v.Normal, v.Sway, v.Shade) = (Unit(new(lean.X * .4f, 1, lean.Z * .4f)), v.Position.Y > .6f ? .05f * size : 0,
                    Lerp(.55f, 1, Clamp01(v.Position.Y / size))));
        }
        for (int i = 0; i < mesh.ByDetail(5, 4, 2); i++)
        {
            var root = Direction(seededRandom.Range(0, 360), 0) * size * seededRandom.Range(.1f, .7f);
            var top = root + new Vector3(seededRandom.Range(-.14f, .14f), size * seededRandom.Range(1.7f, 2.35f), seededRandom.Range(-.14f, .14f));
            int part = mesh.VertexCount;
            mesh.Tube([root - new Vector3(0, .4f, 0), top], [.022f, .016f], 3, [Hex(0x5E8A50), Hex(0xA8B868)], false, false);
            mesh.Tube([top, top + new Vector3(0, .05f, 0), top + new Vector3(0, .33f, 0), top + new Vector3(0, .38f, 0)], [.02f, .062f, .062f, .015f],
                mesh.ByDetail(6, 4, 3), [Hex(0x6E4434), Hex(0x7E4E38), Hex(0x9A6444), Hex(0x9A6444)]);
            mesh.Smooth(part, 60);
            mesh.Each(part, (ref Vertex v) => v.Sway = v.Position.Y > .6f ? .045f * size : 0);
        }
    }

    /// <summary>Builds water lilies: round, notched leaves and a few flowers.</summary>
    public static void Lilies(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        int count = (int)line.Number("count", 8);
        var placed = new List<(Vector3 At, float Radius)>();
        // Gives up after 90 tries, so a crowded group gets fewer leaves than count. The first try
        // always succeeds, as All is true for an empty list.
        for (int tries = 0; tries < 90 && placed.Count < count; tries++)
        {
            float radius = placed.Count == 0 ? .72f : seededRandom.Range(.28f, .6f);
            var at = placed.Count == 0 ? Vector3.Zero : Direction(seededRandom.Range(0, 360), 0) * seededRandom.Range(.8f, 2.3f);
            // Leaves may overlap by 4 percent: radii of .72 and .5 need a distance of more than
            // 1.17.
            if (placed.All(p => Vector3.Distance(p.At, at) > (p.Radius + radius) * .96f))
                placed.Add((at, radius));
        }
        int number = 0;
        foreach (var (at, radius) in placed)
        {
            float turn = seededRandom.Range(0, 360);
            int points = mesh.ByDetail(18, 8, 5);
            var color = Mix(Hex(0x2E7A5C), Hex(0x7FAE52), seededRandom.Next());
            int part = mesh.VertexCount;
            var middle = at + new Vector3(0, .035f, 0);
            // The rim runs from 16 to 344 degrees past turn, which leaves a notch of 32 degrees
            // around turn. The height depends only on i and number, so neighbouring triangles
            // meet; number must not change before the leaf is done.
            Vector3 Rim(int i) => at + Direction(turn + 16 + i * 328f / points, 0) * radius + new Vector3(0, .05f + .03f * Noise.Cell(i, number), 0);
            // The colour alternates between the corners to suggest veins, and the rim is reddish.
            Vector3 Vein(int i) => color * (mesh.Detail > 0 ? 1.1f : i % 2 == 0 ? 1.3f : .92f);
            Vector3 Inner(int i) => Vector3.Lerp(middle, Rim(i), .9f) - new Vector3(0, .012f, 0);
            Vector3 edge = Mix(color, Hex(0x8E5048), .4f);
            for (int i = 0; i < points; i++)
            {
                mesh.Triangle(middle, Inner(i), Inner(i + 1), color * .8f, Vein(i), Vein(i + 1));
                if (mesh.Detail == 0) mesh.Quad(Inner(i), Rim(i), Rim(i + 1), Inner(i + 1), Vein(i), edge, edge, Vein(i + 1));
            }
            mesh.FaceTowards(part, Vector3.UnitY);
            mesh.Smooth(part, 40);
            // Leaves 1, 5, 9 and so on, counted from 0, get a flower, set in the notch. Inside the
            // branch number is already one higher, so leaf 5 is the first with the pink colour.
            if (number++ % 4 == 1 && mesh.Detail < 2)
                Greenery.Flower(mesh, at + Direction(turn, 0) * radius * .8f + new Vector3(0, .12f, 0), Vector3.UnitY, .2f,
                    number % 3 == 0 ? Hex(0xF6B8C4) : Ivory);
        }
    }
}
