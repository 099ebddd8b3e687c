namespace Ardo.Builder.World;

/// <summary>A cluster of blue salt crystals, which are cubes that glow at night.</summary>
public static class BlueSalt
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float size = line.Number("size", 1);
        for (int i = 0; i < 8; i++)
        {
            float half = size * Lerp(.42f, .12f, i / 7f);
            QuarryColors.SaltCube(mesh, seededRandom, Direction(i * 137.5f, 0) * size * (i == 0 ? 0 : .42f + i * .07f) + new Vector3(0, half * .72f, 0), half);
        }
    }
}
