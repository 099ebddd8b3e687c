/*
 * Builds the chandelier from the bottom up in local space: the rim near height .9, three rods that
 * meet at 2.3, the lanterns under the rim, then the chain. Each smoothing call starts at a stored
 * vertex index, so the chain has to come last to be smoothed apart from the rest.
 */
namespace Ardo.Builder.World;

/// <summary>A wheel-shaped chandelier on a chain, with lanterns around its rim.</summary>
public static class Chandelier
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        float chain = line.Number("chain", 4), radius = line.Number("radius", 1.3f);
        int count = (int)line.Number("lamps", 5);
        // The 17 points run from 0° to 360° in steps of 22.5°, so the last repeats the first and
        // closes the ring.
        Vector3[] rim = [.. Enumerable.Range(0, 17).Select(i => Direction(i * 22.5f, 0) * radius + new Vector3(0, .9f, 0))];
        mesh.Tube(rim, [.. rim.Select(_ => .11f)], 6, [.. rim.Select((_, i) => i % 4 == 0 ? dress.MetalLight : dress.Metal)], false, false, Vector3.UnitY);
        for (int i = 0; i < 3; i++)
            mesh.Rod(Direction(i * 120 + 15, 0) * radius + new Vector3(0, .95f, 0), new(0, 2.3f, 0), .04f, 4, dress.MetalDark * 1.3f, false);
        mesh.Smooth(0, 60);
        for (int i = 0; i < count; i++)
            Trim.Lantern(mesh, Direction(i * 360f / count, 0) * radius + new Vector3(0, .42f, 0), 1.5f);
        int links = mesh.VertexCount;
        // A chain of 4 gets 12 links, the last starting at 11 * .34 = 3.74.
        for (int i = 0; i * .34f < chain; i++)
        {
            float y = 2.45f + i * .34f;
            // Neighbouring links stand at right angles, as in a real chain.
            var (along, across) = i % 2 == 0 ? (Vector3.UnitX, Vector3.UnitZ) : (Vector3.UnitZ, Vector3.UnitX);
            Vector3[] link = [.. Enumerable.Range(0, 6).Select(k => k * MathF.Tau / 5)
                .Select(a => new Vector3(0, y, 0) + along * MathF.Cos(a) * .12f + new Vector3(0, MathF.Sin(a) * .24f, 0))];
            mesh.Tube(link, [.. link.Select(_ => .04f)], 3, [.. link.Select(_ => dress.Metal)], false, false, across);
        }
        mesh.Smooth(links, 60);
    }
}
