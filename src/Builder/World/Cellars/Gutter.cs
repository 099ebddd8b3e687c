/*
 * Lays two stone kerbs along z, a glowing strip between them and bars across it, all centred on
 * the origin. The glow is reset before the bars, which stay dark.
 */
namespace Ardo.Builder.World;

/// <summary>A channel of glowing slag in the floor, along the z axis and covered with bars.</summary>
public static class Gutter
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        float half = line.Number("long", 8) / 2;
        const float Wide = .34f;
        foreach (int side in MeshBuilder.Signs)
            mesh.Box(new(side * (Wide + .16f), .0f, 0), new(.16f, .09f, half), .9f, 1, dress.Stone(.4f), dress.Stone(.75f));
        mesh.Smooth(0, 20);
        int fire = mesh.VertexCount;
        mesh.Glow = .8f;
        // Rounds down, so segments are at least one unit long: a length of 8.6 gives 8 segments of
        // 1.075.
        int steps = (int)(half * 2);
        for (int i = 0; i < steps; i++)
        {
            var (a, b) = (Lerp(-half, half, i / (float)steps), Lerp(-half, half, (i + 1f) / steps));
            // Each segment takes its far colour from the index that the next one uses for its near
            // colour, so no seams show.
            var (hot, hotter) = (Mix(Hex(0xFF8A3A), Hex(0xFFE9B0), Noise.Cell(i, 3)), Mix(Hex(0xFF8A3A), Hex(0xFFE9B0), Noise.Cell(i + 1, 3)));
            mesh.Quad(new(-Wide, .05f, a), new(-Wide, .05f, b), new(Wide, .05f, b), new(Wide, .05f, a), hot, hotter, hotter, hot);
        }
        mesh.Glow = 0;
        mesh.FaceTowards(fire, Vector3.UnitY);
        int bars = mesh.VertexCount;
        // A length of 8 gets ten bars, from -3.6 to 3.6.
        for (float z = -half + .4f; z < half; z += .8f)
            mesh.Beam(new(-Wide, .1f, z), new(Wide, .1f, z), .07f, .03f, Vector3.UnitY, dress.MetalDark);
        mesh.Smooth(fire, 30);
        mesh.Lamps.Add((new(0, .45f, -half / 2), .8f));
        mesh.Lamps.Add((new(0, .45f, half / 2), .8f));
    }
}
