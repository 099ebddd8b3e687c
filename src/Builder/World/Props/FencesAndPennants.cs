/*
 * Builds props that run from one point to another. Both public methods turn the distance into a
 * whole number of steps and place their pieces with a local At function, which interpolates
 * between the ends and then sets the height: lowered by the sag for pennants, taken from the
 * ground for fences. Smoothing starts at a noted vertex count, so that geometry already in the
 * mesh is left alone.
 */
namespace Ardo.Builder.World;

/// <summary>Objects that connect two points: rows of pennants, and fences.</summary>
public static class FencesAndPennants
{
    /// <summary>Adds a sagging line of pennants in four colours, with a lantern at every fifth position.</summary>
    public static void Pennants(MeshBuilder mesh, Vector3 from, Vector3 to, float sag)
    {
        Vector3[] colors = [Coral, Ivory, Teal, Gold];
        int count = (int)(Vector3.Distance(from, to) / .62f);
        // The factor 4t(1 - t) is 0 at both ends and 1 in the middle, so "sag" is the drop at the
        // midpoint.
        Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sag * 4 * t * (1 - t), 0);
        int part = mesh.VertexCount;
        Vector3[] cord = [.. Enumerable.Range(0, count / 2 + 1).Select(i => At(i * 2f / count))];
        mesh.Tube(cord, [.. cord.Select(_ => .016f)], 3, [.. cord.Select(_ => WoodDark)], false, false);
        mesh.Smooth(part, 180);
        // Nothing hangs at the two ends. A distance of 10 gives a count of 16, with lanterns at 2,
        // 7 and 12 and pennants at the other steps.
        for (int i = 1; i < count; i++)
        {
            var (a, b) = (At(i / (float)count), At((i + .62f) / count));
            if (i % 5 == 2)
                Trim.Lantern(mesh, a + new Vector3(0, -.32f, 0), .85f);
            else
                Pennant(mesh, a, b, colors[i % 4]);
        }
    }

    static void Pennant(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 color)
    {
        var point = (a + b) / 2 + new Vector3(0, -.52f, 0);
        int part = mesh.VertexCount;
        mesh.Triangle(a, point, b, color * 1.05f, color * .92f, color * 1.05f);
        // The same triangle in reverse order gives the pennant a face on its other side.
        mesh.Triangle(b, point, a, color * 1.05f, color * .92f, color * 1.05f);
        mesh.Smooth(part, 10);
        // On a nearly level cord only the tip, .52 lower, passes the limit of .3, so the upper
        // corners stay fixed to the cord.
        mesh.Each(part, (ref Vertex v) => v.Sway = v.Position.Y < a.Y - .3f ? .07f : 0);
    }

    /// <summary>Adds a fence that follows the ground, with two rails and golden tips on its posts.</summary>
    public static void Fence(MeshBuilder mesh, Vector3 from, Vector3 to, Func<float, float, float> ground)
    {
        // A distance of 10 gives 6 spans and 7 posts, about 1.67 apart. Below 1.5 there is still
        // one span.
        int count = Math.Max(1, (int)(Vector3.Distance(from, to) / 1.5f));
        Vector3 At(int i, float y)
        {
            var p = Vector3.Lerp(from, to, i / (float)count);
            return p with { Y = ground(p.X, p.Z) + y };
        }
        int part = mesh.VertexCount;
        for (int i = 0; i <= count; i++)
        {
            // The post starts .2 below the ground, so that its foot does not float on a slope.
            mesh.Beam(At(i, -.2f), At(i, 1), .075f, .075f, Unit(to - from), Wood * .75f, WoodLight, .3f);
            mesh.Loft([Ring(At(i, 1), .10f, .10f, 4), Ring(At(i, 1.16f), .01f, .01f, 4)], [Gold * .9f, Gold]);
            // The last post has no next post for the rails to reach.
            if (i == count)
                continue;
            foreach (float y in new[] { .38f, .76f })
                mesh.Beam(At(i, y), At(i + 1, y), .05f, .028f, Vector3.UnitY, WoodLight * .92f);
        }
        mesh.Smooth(part, 30);
    }
}
