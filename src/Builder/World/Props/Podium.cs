/*
 * Stacks a lofted rim, a ring of diamonds and a plank floor, and adds the hoop with its lanterns
 * if the line has "bow". Planks and Bow append to the same mesh and note the vertex count first,
 * so that their smoothing and normals touch only what they added.
 */
namespace Ardo.Builder.World;

/// <summary>The round wooden stage on which windows show a character, with an arch of lanterns behind it.</summary>
public static class Podium
{
    const int Sides = 28;

    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        static Vector3[] Round(float y, float radius) => Ring(new(0, y, 0), radius, radius, Sides);
        mesh.Loft(
            [Round(-.20f, 1.02f), Round(-.17f, 1.04f), Round(-.05f, .98f), Round(-.03f, 1.01f), Round(0, 1.0f), Round(0, .93f)],
            [WoodDark * .6f, WoodDark, Wood * .95f, Gold * .75f, Gold, Gold * .85f], capEnd: false);
        mesh.Smooth(0, 30);
        for (int i = 0; i < Sides; i++)
        {
            var (a, b) = (Direction(i * 360f / Sides, 0), Direction((i + 1) * 360f / Sides, 0));
            // The rim is 1.01 wide at y -.11, halfway between the rings of 1.04 and .98, so a
            // radius of 1.012 lays the diamonds just in front of it.
            Trim.Diamonds(mesh, b * 1.012f + new Vector3(0, -.11f, 0), a * 1.012f + new Vector3(0, -.11f, 0), Unit(a + b), .085f,
                i % 2 == 0 ? Ivory : Coral, Teal, 1);
        }
        Planks(mesh);
        if (line.Has("bow")) Bow(mesh);
    }

    static void Planks(MeshBuilder mesh)
    {
        const int Count = 9;
        const float Radius = .935f;
        var seededRandom = new SeededRandom(4);
        int part = mesh.VertexCount;
        for (int i = 0; i < Count; i++)
        {
            // Each plank ends .012 early, which leaves a gap through which the darker disc below
            // shows. The first runs from -.935 to about -.739.
            float x0 = (i * 2f / Count - 1) * Radius, x1 = ((i + 1) * 2f / Count - 1) * Radius - .012f;
            var color = Mix(WoodLight, Wood, seededRandom.Range(.1f, .5f)) * 1.05f;
            const int Steps = 5;
            for (int k = 0; k < Steps; k++)
            {
                float a = Lerp(x0, x1, k / (float)Steps), b = Lerp(x0, x1, (k + 1) / (float)Steps);
                // Half the plank's length at this x, from the equation of the circle. Max keeps a
                // rounding error at the edge from giving the root of a negative number, which is
                // NaN.
                float za = MathF.Sqrt(MathF.Max(0, Radius * Radius - a * a)), zb = MathF.Sqrt(MathF.Max(0, Radius * Radius - b * b));
                mesh.Quad(new(a, .002f, -za), new(a, .002f, za), new(b, .002f, zb), new(b, .002f, -zb), color);
            }
        }
        mesh.FaceTowards(part, Vector3.UnitY);
        mesh.Each(part, (ref Vertex v) => v.Normal = Vector3.UnitY);
        int ground = mesh.VertexCount;
        mesh.Loft([Ring(new(0, -.01f, 0), .94f, .94f, Sides), Ring(new(0, -.008f, 0), .94f, .94f, Sides)], [WoodDark * .7f, WoodDark * .7f]);
        mesh.Smooth(ground, 30);
    }

    /// <summary>Adds the arch, a hoop that stands on the floor behind the character.</summary>
    static void Bow(MeshBuilder mesh)
    {
        const int Steps = 30;
        const float Foot = -55;
        static Vector3 At(float degrees)
        {
            float a = degrees * Degree;
            return new(1.12f * MathF.Cos(a), .95f + 1.14f * MathF.Sin(a), -.42f - .1f * MathF.Sin(a));
        }
        int part = mesh.VertexCount;
        // The angles run from -55 to 235 degrees, so both ends come down to about y .016, just
        // above the floor, and the hoop is open at the bottom.
        Vector3[] path = [.. Enumerable.Range(0, Steps + 1).Select(i => At(Lerp(Foot, 180 - Foot, i / (float)Steps)))];
        mesh.Tube(path, [.. path.Select(p => .048f - .006f * p.Y)], 6, [.. path.Select((_, i) => i % 5 == 0 ? Gold : Wood * 1.1f)]);
        mesh.Smooth(part, 50);
        foreach (var (degrees, size) in new[] { (12f, .74f), (73, .5f), (107, .5f), (168, .74f) })
        {
            var (place, drop) = (At(degrees), .1f);
            int cord = mesh.VertexCount;
            mesh.Rod(place, place - new Vector3(0, drop, 0), .008f, 4, WoodDark);
            mesh.Smooth(cord, 50);
            Trim.Lantern(mesh, place - new Vector3(0, drop + .27f * size, 0), size);
        }
    }
}
