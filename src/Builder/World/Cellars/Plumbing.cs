/*
 * Turns points and directions into tubes, rods and blobs that are appended to the given mesh. Pipe
 * rounds its path first, remembers a joint for each place that needs a collar, and then calls
 * Flange for them; Flange and Valve are also usable alone. Fall draws its strands along a local
 * curve, lets Drops continue thin ones along the same curve, and ends with foam. Fall switches the
 * builder's Glow on and back to 0 before it returns, and Drops relies on the value Fall has set.
 */
namespace Ardo.Builder.World;

/// <summary>Builds pipes, valves and falling water.</summary>
public static class Plumbing
{
    /// <summary>Adds a pipe through the given points, with rounded corners and a flange at each corner and end.</summary>
    public static void Pipe(MeshBuilder mesh, CellarColors dress, IReadOnlyList<Vector3> points, float radius, int sides = 8, bool ends = true,
        Vector3? color = null)
    {
        var path = new List<Vector3>();
        var joints = new List<(Vector3 At, Vector3 Along)>();
        // Needs at least two points, because the direction of the end flange comes from the
        // neighbouring point.
        if (ends)
            joints.Add((points[0], Unit(points[1] - points[0])));
        for (int i = 0; i < points.Count; i++)
        {
            if (i == 0 || i == points.Count - 1)
            {
                path.Add(points[i]);
                continue;
            }
            var (back, ahead) = (Unit(points[i - 1] - points[i]), Unit(points[i + 1] - points[i]));
            // Both directions lead away from the point, so a straight run gives -1 and a right
            // angle gives 0. Below -.97, a bend of less than about 14 degrees, the point stays as
            // it is and gets one flange instead of two.
            if (Vector3.Dot(back, ahead) < -.97f)
            {
                path.Add(points[i]);
                joints.Add((points[i], ahead));
                continue;
            }
            // The corner starts at most 45% along the shorter neighbouring stretch, so two corners
            // that share a stretch cannot overlap. With radius .3 and stretches of 1 and 4, the
            // cut is the smaller of .63 and .45, so .45.
            float cut = MathF.Min(radius * 2.1f, MathF.Min(Vector3.Distance(points[i], points[i - 1]), Vector3.Distance(points[i], points[i + 1])) * .45f);
            var (a, b) = (points[i] + back * cut, points[i] + ahead * cut);
            // Nested interpolation gives a quadratic curve from a to b with the corner as its
            // control point. The four samples include both ends: k = 0 gives a and k = 3 gives b.
            for (int k = 0; k <= 3; k++)
                path.Add(Vector3.Lerp(Vector3.Lerp(a, points[i], k / 3f), Vector3.Lerp(points[i], b, k / 3f), k / 3f));
            joints.Add((a, back));
            joints.Add((b, ahead));
        }
        if (ends)
            joints.Add((points[^1], Unit(points[^1] - points[^2])));
        var metal = color ?? dress.Metal;
        int part = mesh.VertexCount;
        mesh.Tube(path, [.. path.Select(_ => radius)], sides, [.. path.Select(_ => metal)], ends, ends);
        mesh.Smooth(part, 60);
        foreach (var (at, along) in joints)
            Flange(mesh, dress, at, along, radius);
    }

    /// <summary>
    /// Adds a collar centred on the point, as a tube of four rings that swells from 1.1 to 1.32
    /// times the pipe radius and back. The profile is the same in both directions, so the sign of
    /// the direction does not matter, but its length must be 1 because it scales the collar.
    /// </summary>
    public static void Flange(MeshBuilder mesh, CellarColors dress, Vector3 at, Vector3 along, float radius)
    {
        int part = mesh.VertexCount;
        // Half the length of the collar. The minimum keeps thin pipes from getting a sliver:
        // radius .14 would give .031 and gets .06, while radius .36 gives .079.
        float wide = MathF.Max(.06f, radius * .22f);
        mesh.Tube([at - along * wide, at - along * wide * .8f, at + along * wide * .8f, at + along * wide],
            [radius * 1.1f, radius * 1.32f, radius * 1.32f, radius * 1.1f], 8,
            [dress.MetalDark, dress.MetalLight, dress.MetalLight, dress.MetalDark]);
        mesh.Smooth(part, 35);
    }

    /// <summary>Adds a valve: a coloured wheel with four spokes.</summary>
    public static void Valve(MeshBuilder mesh, Vector3 at, Vector3 outwards, float radius, Vector3 color, Vector3 hub)
    {
        // The cross product with a nearly parallel axis would be close to zero and have no usable
        // direction, so a wheel that faces up or down takes the x axis instead. The outward
        // direction must have length 1, because the second axis is not normalized.
        var side = Unit(Vector3.Cross(MathF.Abs(outwards.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, outwards));
        var up = Vector3.Cross(outwards, side);
        Vector3 Rim(float a) => at + (side * MathF.Cos(a) + up * MathF.Sin(a)) * radius;
        int part = mesh.VertexCount;
        // Eleven points for ten steps: the last repeats the first and closes the wheel, which is
        // why the tube needs no ends.
        Vector3[] ring = [.. Enumerable.Range(0, 11).Select(i => Rim(i * MathF.Tau / 10))];
        mesh.Tube(ring, [.. ring.Select(_ => radius * .16f)], 5, [.. ring.Select(_ => color)], false, false, outwards);
        for (int i = 0; i < 4; i++)
            mesh.Rod(at, Rim(i * MathF.PI / 2 + .4f), radius * .09f, 4, color * .85f, false);
        mesh.Tube([at - outwards * radius * .9f, at + outwards * radius * .2f], [radius * .16f, radius * .24f], 6, [hub, hub]);
        mesh.Smooth(part, 50);
    }

    /// <summary>Adds falling water made of several strands, from a spout to the point where it lands.</summary>
    public static void Fall(MeshBuilder mesh, Vector3 from, Vector3 to, Vector3 throwing, float wide, int ropes, int seed)
    {
        var seededRandom = new SeededRandom(seed);
        // Points across the stream. The throwing direction must not be vertical, or this cross
        // product would be zero.
        var side = Unit(Vector3.Cross(Vector3.UnitY, throwing));
        // The water glows, because it would look grey in the shade. Glowing surfaces appear warmer in the game, so these colours are bluer.
        Vector3[] tints = [Hex(0x3E9CB4), Hex(0x62D0DC), Hex(0x4CB4C6), Hex(0x80F0F4)];
        int part = mesh.VertexCount;
        mesh.Glow = 1;
        for (int i = 0; i < ropes; i++)
        {
            // Spreads the strands from -1 to 1 across the width, so three give -1, 0 and 1. A
            // single strand is placed in the middle, which also avoids a division by zero.
            float x = ropes == 1 ? 0 : Lerp(-1, 1, i / (ropes - 1f));
            float early = seededRandom.Range(-.10f, .10f), bulge = seededRandom.Range(0, 6);
            // Gives the point of this strand at t, from 0 at the spout to 1 at the landing. At t =
            // .5 the water has covered 62.5% of the horizontal way but only 32% of the drop.
            Vector3 At(float t)
            {
                // The water first flows horizontally, then bends down towards its end.
                var p = Vector3.Lerp(from, to, MathF.Min(1, t * 1.5f - t * t * .5f));
                // The random bow is zero at both ends, so it changes the strand only in between.
                // The last term pushes the middle strands forward and leaves the outermost ones,
                // where x is -1 or 1, in place.
                return p with { Y = Lerp(from.Y, to.Y, t * t * .72f + t * .28f) } + side * (x * wide * Lerp(.86f, 1.06f, t))
                    + throwing * (early * t * (1 - t) * 3 + .1f * (1 - x * x) * wide);
            }
            float[] steps = [0, .12f, .3f, .55f, 1];
            // The factor 1.75 makes neighbours overlap: with width .17 and three strands they are
            // about .17 apart, and the base radius is about .1.
            float thick = ropes == 1 ? wide : wide / ropes * 1.75f * seededRandom.Range(.9f, 1.15f);
            // The seed must not be negative, because a negative remainder is no valid index.
            var tint = tints[(i + seed) % 4];
            // With fewer than five strands the tube stops at t = .48, where its radius has shrunk
            // to about 9%, and the drops take over from about .46.
            if (ropes < 5)
            {
                Drops(mesh, At, thick, tint, seededRandom);
                steps = [0, .12f, .28f, .48f];
            }
            mesh.Tube([.. steps.Select(At)],
                [.. steps.Select(t => (ropes < 5 ? 1 - t * 1.9f : 1) * thick * Lerp(1, .82f, t) * (1 + .16f * MathF.Sin(t * 13 + bulge)))], ropes < 5 ? 4 : 5,
                [.. steps.Select(t => Mix(tint * .9f, Hex(0x88F4F6), t * t * .7f))], false, false);
        }
        mesh.Smooth(part, 80);
        // Sway grows from .02 at the spout to .07 at the landing. This runs before the foam is
        // added, which gets its own value below. The minimum of .1 guards the division when there
        // is hardly any drop.
        mesh.Each(part, (ref Vertex v) => v.Sway = .02f + .05f * Clamp01((from.Y - v.Position.Y) / MathF.Max(.1f, from.Y - to.Y)));
        int foam = mesh.VertexCount;
        mesh.Glow = 1;
        for (int i = 0; i < 3 + ropes; i++)
        {
            // The square root spreads the foam evenly over the disc instead of crowding it in the
            // middle: a draw of .25 already reaches half the radius.
            var d = Direction(i * 137.5f, 0) * wide * 1.9f * MathF.Sqrt(seededRandom.Next());
            float size = (wide * .3f + .07f) * seededRandom.Range(.6f, 1.2f);
            mesh.Blob(0, p => to + d + p * new Vector3(size, size * .62f, size), _ => Mix(Hex(0x5CC4D0), Hex(0x90FAFA), seededRandom.Next()));
        }
        // Glow stays set on the builder, so without this the parts added afterwards would glow
        // too.
        mesh.Glow = 0;
        mesh.Smooth(foam, 180);
        mesh.Each(foam, (ref Vertex v) => v.Sway = .05f);
    }

    /// <summary>Adds drops at the lower end, where a thin stream breaks up.</summary>
    static void Drops(MeshBuilder mesh, Func<float, Vector3> at, float thick, Vector3 tint, SeededRandom seededRandom)
    {
        for (int i = 0; i < 6; i++)
        {
            // The six drops start between t = .46 and .95, so they stay on the curve above the
            // landing point.
            float t = .46f + i * .088f + seededRandom.Range(0, .05f);
            var (center, long_) = (at(t), thick * seededRandom.Range(1.5f, 2.9f));
            mesh.Blob(0, d => center + d * new Vector3(thick * .42f, long_, thick * .42f), _ => Mix(tint, Hex(0x88F4F6), seededRandom.Next() * .6f));
        }
    }
}
