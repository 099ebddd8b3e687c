/*
 * Builds a copper rim, a glowing disc inside it and dark bars above the disc, then registers a
 * lamp over the middle. The builder keeps its glow setting between calls, so glow is switched on
 * just for the disc and off again before the bars.
 */
namespace Ardo.Builder.World;

/// <summary>A round grate in the ground with a fire below it.</summary>
public static class Grate
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        float radius = line.Number("radius", 1);
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, 16);
        mesh.Loft([Round(-.3f, radius * 1.2f), Round(.17f, radius * 1.18f), Round(.21f, radius * 1.05f), Round(.08f, radius)],
            [QuarryColors.GreenDark, QuarryColors.Green, QuarryColors.GreenLight, QuarryColors.FreshDark], false, false);
        mesh.Smooth(0, 30);
        int fire = mesh.VertexCount;
        mesh.Glow = 1;
        for (int i = 0; i < 16; i++)
        {
            var (a, b) = (Direction(i * 22.5f, 0) * radius, Direction(i * 22.5f + 22.5f, 0) * radius);
            mesh.Triangle(new(0, .10f, 0), a with { Y = .10f }, b with { Y = .10f }, Hex(0xFFC868), Hex(0xF0622C), Hex(0xF0622C));
        }
        mesh.FaceTowards(fire, Vector3.UnitY);
        mesh.Glow = 0;
        int bars = mesh.VertexCount;
        // Bars are about half a unit apart. Radius 1 gives count 4 and bars at x = -0.5, 0 and
        // 0.5, whose half lengths 0.87, 1 and 0.87 end on the circle. The loop leaves out both
        // edges, where the length would be zero.
        int count = (int)(radius * 2 / .5f);
        for (int i = 1; i < count; i++)
        {
            float x = Lerp(-radius, radius, i / (float)count);
            float half = MathF.Sqrt(radius * radius - x * x);
            mesh.Beam(new(x, .13f, -half), new(x, .13f, half), .05f, .04f, Vector3.UnitY, QuarryColors.FreshDark * .8f);
        }
        mesh.Beam(new(-radius, .15f, 0), new(radius, .15f, 0), .08f, .05f, Vector3.UnitY, QuarryColors.FreshDark);
        mesh.Smooth(bars, 30);
        mesh.Lamps.Add((new(0, .5f, 0), radius));
    }
}
