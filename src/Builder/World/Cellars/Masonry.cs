namespace Ardo.Builder.World;

/// <summary>Builds the stonework that all dungeon models share, and bends straight segments so that they form a round room.</summary>
public static class Masonry
{
    /// <summary>Bends a straight wall into an arc: moves the vertices from index "part" on around a centre at z = radius, in front of the wall.</summary>
    public static void Bend(MeshBuilder mesh, int part, float radius)
    {
        if (radius <= 0)
            return;
        mesh.Each(part, (ref Vertex v) => v.Position = Bent(v.Position, radius));
        for (int i = 0; i < mesh.Lamps.Count; i++)
            mesh.Lamps[i] = (Bent(mesh.Lamps[i].Position, radius), mesh.Lamps[i].Size);
    }

    public static Vector3 Bent(Vector3 p, float radius)
    {
        float a = p.X / radius;
        return new((radius - p.Z) * MathF.Sin(a), p.Y, radius - (radius - p.Z) * MathF.Cos(a));
    }

    /// <summary>Thickness of a wall without a back, which doesn't hide the room from a camera behind it. It is the depth of the stones' bevels.</summary>
    public const float Thin = .12f;

    /// <summary>
    /// Adds rows of stone blocks from x0 to x1. "top" returns the height of the wall at a position, "tone" the brightness of the stone at a height.
    /// </summary>
    public static void Courses(
        MeshBuilder mesh, SeededRandom seededRandom, CellarColors dress, float x0, float x1, float foot, Func<float, float> top, float front, float thick,
        float course = 2, float length = 3, Func<float, float>? tone = null)
    {
        float highest = MathF.Max(top(x0), top(x1));
        int rows = Math.Max(1, (int)MathF.Round((highest - foot) / course));
        float high = (highest - foot) / rows;
        for (int row = 0; row < rows; row++)
        {
            int count = Math.Max(1, (int)MathF.Round((x1 - x0) / length));
            float y = foot + row * high;
            float[] cuts = [.. Enumerable.Range(0, count + 1).Select(i =>
                i == 0 ? x0 : i == count ? x1 : Lerp(x0, x1, (i + (row % 2 == 0 ? .22f : -.22f) + seededRandom.Range(-.08f, .08f)) / count))];
            for (int i = 0; i < count; i++)
                Block(mesh, seededRandom, dress, cuts[i], cuts[i + 1], y, y + high, top, front + seededRandom.Range(-.09f, .13f), thick, tone);
        }
    }

    static void Block(MeshBuilder mesh, SeededRandom seededRandom, CellarColors dress, float x0, float x1, float y0, float y1, Func<float, float> top,
        float front, float thick,
        Func<float, float>? tone)
    {
        const float Joint = .035f;
        var (left, right) = (MathF.Min(y1, top(x0)), MathF.Min(y1, top(x1)));
        if (left < y0 + .1f && right < y0 + .1f)
            return;
        float shade = Clamp01((tone?.Invoke(y0) ?? .4f) + seededRandom.Range(-.22f, .24f));
        var color = dress.Stone(shade) * seededRandom.Range(.92f, 1.09f);
        float bevel = MathF.Min(.12f, (y1 - y0) * .1f);
        Vector3[] Outline(float z, float inset) =>
        [
            new(x1 - Joint - inset, y0 + Joint + inset, z), new(x1 - Joint - inset, MathF.Max(right, y0 + .12f) - Joint - inset, z),
            new(x0 + Joint + inset, MathF.Max(left, y0 + .12f) - Joint - inset, z), new(x0 + Joint + inset, y0 + Joint + inset, z),
        ];
        var (face, edge, back) = (Outline(front, bevel), Outline(front - bevel, 0), Outline(front - thick, 0));
        int part = mesh.VertexCount;
        mesh.Quad(face[0], face[1], face[2], face[3], color * .95f, color * 1.06f, color * 1.06f, color * .95f);
        for (int i = 0; i < 4; i++)
        {
            int k = (i + 1) % 4;
            // Upper edges are lighter and lower edges darker.
            float light = i == 1 ? 1.22f : i == 3 ? .72f : .92f;
            mesh.Quad(face[i], face[k], edge[k], edge[i], color * light);
            if (i != 3)
                mesh.Quad(edge[i], edge[k], back[k], back[i], color * (i == 1 ? 1.05f : .7f));
        }
        var middle = new Vector3((x0 + x1) / 2, (y0 + MathF.Max(left, right)) / 2, front - thick / 2);
        mesh.FaceTowards(part, p => p - middle);
    }

    /// <summary>Adds a horizontal metal belt with a pattern of diamonds.</summary>
    public static void Belt(MeshBuilder mesh, CellarColors dress, float x0, float x1, float y, float front, float half = .46f, int steps = 8)
    {
        for (int i = 0; i < steps; i++)
        {
            var (a, b) = (Lerp(x0, x1, i / (float)steps), Lerp(x0, x1, (i + 1f) / steps));
            int part = mesh.VertexCount;
            Vector3[] End(float x) => [new(x, y - half, front - .4f), new(x, y - half, front), new(x, y - half * .7f, front + .1f),
                new(x, y + half * .7f, front + .1f), new(x, y + half, front), new(x, y + half, front - .4f)];
            var (from, to) = (End(a), End(b));
            Vector3[] colors = [dress.MetalDark, dress.MetalDark, dress.Metal * .8f, dress.MetalLight * .95f, dress.MetalLight];
            for (int k = 0; k < 5; k++)
                mesh.Quad(from[k], to[k], to[k + 1], from[k + 1], k == 2 ? dress.MetalDark : colors[k]);
            mesh.FaceTowards(part, p => new(0, (p.Y - y) * 3, 1));
            int count = Math.Max(1, (int)MathF.Round((b - a) / (half * 2.2f)));
            Trim.Diamonds(mesh, new(a, y, front + .125f), new(b, y, front + .125f), Vector3.UnitZ, half * 1.2f,
                i % 2 == 0 ? Gold : dress.Accent, Ivory * .92f, count);
        }
    }
}
