/*
 * Shapes a lopsided mound, scatters 46 tilted coins over it and sets three straight piles beside
 * it. The size scales the mound and all positions, but the coins keep their own measures.
 */
namespace Ardo.Builder.World;

public static class CoinHeap
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        float size = line.Number("size", 1);
        // Flattens the underside at -.1 and makes the mound higher towards -x: the height factor
        // is 1.15 at x = -1 and .75 at x = 1.
        mesh.Blob(2, d => new Vector3(d.X * 1.7f, MathF.Max(-.1f, d.Y) * (.95f - .2f * d.X), d.Z * 1.35f) * size,
            d => Mix(Hex(0x9A5434), Hex(0xE8A050), Clamp01(d.Y + .1f)));
        mesh.Smooth(0, 20);
        for (int i = 0; i < 46; i++)
        {
            // The golden angle with a square root spreads the coins evenly over the area. From i =
            // 37 on the distance exceeds 1, so those coins lie on the floor around the mound.
            var d = Direction(i * 137.5f, 0) * MathF.Sqrt((i + .5f) / 46) * 1.12f;
            float up = MathF.Sqrt(MathF.Max(0, 1 - d.LengthSquared())) * (.95f - .2f * d.X);
            var at = new Vector3(d.X * 1.7f, up + .03f, d.Z * 1.35f) * size;
            var axis = Unit(new Vector3(d.X * .9f, .8f, d.Z * .9f) + seededRandom.Direction() * .45f);
            var color = (i % 3) switch { 0 => Gold, 1 => QuarryColors.Fresh, _ => Hex(0xFFCF7A) };
            int part = mesh.VertexCount;
            mesh.Tube([at, at + axis * .05f], [.19f, .19f], 8, [color * .85f, color * 1.06f]);
            mesh.Smooth(part, 40);
        }
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector3(-1.9f + i * .5f, 0, 1.3f - i * .16f) * size;
            int pile = mesh.VertexCount;
            // The piles hold 4, 7 and 10 coins.
            for (int k = 0; k < 4 + i * 3; k++)
                mesh.Loft([Ring(at + new Vector3(seededRandom.Range(-.03f, .03f), k * .075f, 0), .2f, .2f, 9),
                    Ring(at + new Vector3(0, k * .075f + .062f, 0), .2f, .2f, 9)], [QuarryColors.FreshDark, k % 2 == 0 ? Gold : QuarryColors.Fresh]);
            mesh.Smooth(pile, 40);
        }
    }
}
