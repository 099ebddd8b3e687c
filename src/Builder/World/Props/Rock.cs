/*
 * Shortens each direction of a sphere to the nearest cutting plane, then smooths the result and
 * colours it by height and normal; the seed decides the planes.
 */
namespace Ardo.Builder.World;

/// <summary>A rock: a sphere cut by 13 random planes, dark at the bottom and with moss on top.</summary>
public static class Rock
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var size = line.Vector("size");
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        var planes = Enumerable.Range(0, 13).Select(_ => (Normal: seededRandom.Direction(), Distance: seededRandom.Range(.62f, .92f))).ToArray();
        // Replaces one random plane with a nearly level one, to give the rock a flat top.
        planes[0] = (Unit(new(seededRandom.Range(-.25f, .25f), 1, seededRandom.Range(-.25f, .25f))), .72f);
        Vector3 Cut(Vector3 d)
        {
            // Along d a plane is met at Distance / k, so .72 with k .9 gives .8; planes that face
            // away, or are met beyond 1, leave the sphere's radius of 1.
            float reach = planes.Min(p => Vector3.Dot(d, p.Normal) is > .001f and var k ? MathF.Min(1, p.Distance / k) : 1);
            return d * reach * size + new Vector3(0, size.Y * .42f, 0);
        }
        mesh.Blob(2, Cut, _ => Stone);
        mesh.Smooth(0, 24);
        mesh.Each(0, (ref Vertex v) =>
        {
            float height = Clamp01(v.Position.Y / (size.Y * 1.3f));
            var stone = Mix(v.Color * Hex(0x8E86A8), v.Color * 1.12f, SmoothStep(0, .75f, height));
            v.Color = Mix(stone, Hex(0x86A84E), SmoothStep(.55f, .85f, v.Normal.Y) * .85f);
            v.Shade = Lerp(.45f, 1, SmoothStep(-.05f, .5f, height));
        });
    }
}
