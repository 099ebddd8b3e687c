/*
 * Adds up the light that reaches each vertex from the mesh's lamps and writes it to Glow, so
 * positions and normals must be final before Bake runs.
 */
namespace Ardo.Builder.World;

/// <summary>Bakes the light of an object's own lanterns into its vertices, as a weak glow.</summary>
public static class Lamplight
{
    public static void Bake(MeshBuilder mesh)
    {
        if (mesh.Lamps.Count == 0)
            return;
        mesh.Each(0, (ref Vertex v) =>
        {
            if (v.Glow > 0)
                return;
            float light = 0;
            foreach (var (position, size) in mesh.Lamps)
                light += From(position, size, v);
            // The exponential curve keeps many lamps from adding up to more than .24: a light of 1
            // gives about .13.
            v.Glow = .24f * (1 - MathF.Exp(-light * .8f));
        });
    }

    static float From(Vector3 lamp, float size, in Vertex v)
    {
        var to = lamp - v.Position;
        float distance = to.Length();
        if (distance > 5 * size)
            return 0;
        float facing = .45f + .55f * Vector3.Dot(to / MathF.Max(distance, .01f), v.Normal);
        return MathF.Max(0, facing) / (1 + distance * distance / (1.1f * size * size));
    }
}
