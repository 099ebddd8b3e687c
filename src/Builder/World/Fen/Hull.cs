namespace Ardo.Builder.World;

/// <summary>The hull of a boat made of overlapping boards, pointed at both ends. Turned upside down it is also the roof of a house.</summary>
public sealed class Hull
{
    const int Sides = 5; // number of boards from the gunwale to the keel
    const float Overlap = .05f; // how far the boards of a roof stand out over the ones below

    public required float HalfLength { get; init; }
    public required float HalfWidth { get; init; }
    public required float Deep { get; init; }
    public float Sheer { get; init; } = .5f; // how much higher the ends are than the middle
    public required Vector3 Color { get; init; }
    public float Lifted { get; init; } = .42f; // how much shallower the ends are than the middle, as a share of the depth
    public Vector3 Stripe { get; init; } = Ivory;

    float Width(float u) => HalfWidth * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u), 2.3f)), .72f);

    /// <summary>
    /// Returns a point on the surface. u runs from the stern (-1) to the bow (1), v from one gunwale (-1) over the keel (0) to the other (1). The middle of the
    /// gunwale is at y = 0.
    /// </summary>
    Vector3 At(float u, float v, float outwards = 0)
    {
        outwards *= MathF.Min(1, Width(u) / HalfWidth * 1.6f);
        float a = (1 - MathF.Abs(v)) * MathF.PI / 2;
        float deep = Deep * (1 - Lifted * MathF.Pow(MathF.Abs(u), 3));
        float x = MathF.Sign(v) * (Width(u) + outwards) * MathF.Pow(MathF.Max(0, MathF.Cos(a)), .8f);
        return new(x, Sheer * MathF.Pow(MathF.Abs(u), 2.4f) - (deep + outwards) * MathF.Pow(MathF.Max(0, MathF.Sin(a)), .9f), u * HalfLength);
    }

    /// <summary>Returns the height of an upturned hull above a point.</summary>
    public float Over(float x, float z)
    {
        float u = z / HalfLength;
        float share = Clamp01(MathF.Abs(x) / MathF.Max(.01f, Width(u)));
        float a = MathF.Acos(MathF.Min(1, MathF.Pow(share, 1 / .8f)));
        return Deep * (1 - Lifted * MathF.Pow(MathF.Abs(u), 3)) * MathF.Pow(MathF.Sin(a), .9f) - Sheer * MathF.Pow(MathF.Abs(u), 2.4f);
    }

    public void Build(MeshBuilder mesh, bool upturned, int seed = 1)
    {
        int steps = mesh.ByDetail(12, 8, 6);
        int skin = mesh.VertexCount;
        for (int board = 0; board < Sides; board++)
        {
            foreach (int side in MeshBuilder.Signs)
            {
                var (v0, v1) = (1 - board / (float)Sides, 1 - (board + 1f) / Sides);
                for (int i = 0; i < steps; i++)
                {
                    var (u0, u1) = (i * 2f / steps - 1, (i + 1) * 2f / steps - 1);
                    float light = .88f + .2f * Noise.Cell(board * 2 + side, i / 3, seed);
                    var color = (board == 0 ? Stripe : Color) * light;
                    // Each board overlaps the next lower one.
                    var (low, high) = upturned ? (Overlap, 0f) : (.012f, 0f);
                    mesh.Quad(
                        At(u0, side * v0, low), At(u1, side * v0, low), At(u1, side * v1, high), At(u0, side * v1, high),
                        color * (upturned ? 1.1f : .95f), color * (upturned ? 1.1f : .95f), color * (upturned ? .78f : 1.05f),
                        color * (upturned ? .78f : 1.05f));
                }
            }
        }
        mesh.FaceTowards(skin, p => Local(mesh, p) is var q ? Vector3.TransformNormal(q - new Vector3(0, .4f, q.Z * .8f), mesh.Transform) : default);
        mesh.Smooth(skin, 14);
        if (upturned && mesh.Detail == 0)
            Undersides(mesh, steps);
        int inside = mesh.VertexCount;
        for (int i = 0; i < steps; i++)
        {
            var (u0, u1) = (i * 2f / steps - 1, (i + 1) * 2f / steps - 1);
            for (int k = 0; k < 4; k++)
            {
                var (v0, v1) = (k / 2f - 1, (k + 1) / 2f - 1);
                mesh.Quad(At(u0, v0, -.05f), At(u1, v0, -.05f), At(u1, v1, -.05f), At(u0, v1, -.05f), upturned ? WoodDark : Wood);
            }
        }
        mesh.FaceTowards(inside, p => Local(mesh, p) is var q ? Vector3.TransformNormal(new Vector3(0, .6f, q.Z * .8f) - q, mesh.Transform) : default);
        mesh.Smooth(inside, 40);
        int rims = mesh.VertexCount;
        bool before = mesh.CastsNoShade;
        mesh.CastsNoShade = true; // the ends of the boards lie within these posts and would darken them
        foreach (int side in MeshBuilder.Signs)
        {
            Vector3[] rim = [.. Enumerable.Range(0, steps + 1).Select(i => At(i * 2f / steps - 1, side * .999f, .01f))];
            mesh.Tube(rim, [.. rim.Select(_ => .055f)], mesh.ByDetail(5, 4, 3), [.. rim.Select(_ => WoodLight)]);
        }
        Vector3[] keel = [.. Enumerable.Range(0, steps + 1).Select(i => At(i * 2f / steps - 1, .0001f, .02f))];
        mesh.Tube(keel, [.. keel.Select(_ => .075f)], mesh.ByDetail(6, 4, 3), [.. keel.Select(_ => Color * .62f)]);
        foreach (int end in MeshBuilder.Signs)
        {
            var (foot, tip) = (At(end, .0001f), At(end, 1));
            mesh.Tube([foot + (foot - tip) * .06f, tip + (tip - foot) * .22f], [.085f, .06f], mesh.ByDetail(6, 4, 3), [Color * .62f, Stripe]);
        }
        mesh.Smooth(rims, 50);
        mesh.CastsNoShade = before;
    }

    /// <summary>Adds the undersides of a roof's overlapping boards. Without them the sky would be visible through the gaps.</summary>
    void Undersides(MeshBuilder mesh, int steps)
    {
        int part = mesh.VertexCount;
        for (int board = 1; board < Sides; board++)
        {
            float v = 1 - board / (float)Sides;
            for (int i = 0; i < steps; i++)
            {
                var (u0, u1) = (i * 2f / steps - 1, (i + 1) * 2f / steps - 1);
                foreach (int side in MeshBuilder.Signs)
                    mesh.Quad(At(u0, side * v, Overlap), At(u1, side * v, Overlap), At(u1, side * v), At(u0, side * v), Color * .6f);
            }
        }
        mesh.FaceTowards(part, p => Vector3.TransformNormal(new(MathF.Sign(Local(mesh, p).X), 1, 0), mesh.Transform));
        mesh.Smooth(part, 14);
    }

    static Vector3 Local(MeshBuilder mesh, Vector3 p) => Matrix4x4.Invert(mesh.Transform, out var back) ? Vector3.Transform(p, back) : p;
}
