namespace Ardo.Builder.World;

/// <summary>
/// A round floor of stone slabs with a compass rose in its middle. Its two surfaces use the ground's shader, so that they are lit like the ground. A place sets
/// their colours with "tint mosaic" (_Path for the slabs, _Meadow for the rose) and "tint inlay" (_Meadow for the inlaid pattern).
/// </summary>
public static class Mosaic
{
    public static readonly string[] Surfaces = ["mosaic", "inlay"];

    static readonly Vector3 Dark = new(0, 0, 0), Bright = new(0, 1, 0);

    public static MeshBuilder[] Lay(Terrain terrain, ContentLine line)
    {
        MeshBuilder stones = new(), inlay = new();
        var middle = new Vector3(line.Number(1), 0, line.Number(2));
        var (radius, rose) = (line.Number("radius"), line.Number("rose"));
        Vector3 At(float yaw, float far, int layer)
        {
            var p = middle + (Direction(yaw, 0) * far);
            return p with { Y = terrain.Height(p.X, p.Z) + .010f + (.004f * layer) };
        }
        void Ring(MeshBuilder mesh, float from, float to, int layer, Func<int, Vector3> color)
        {
            const int Steps = 96;
            for (int i = 0; i < Steps; i++)
            {
                var (a, b) = (i * 360f / Steps, (i + 1) * 360f / Steps);
                mesh.Quad(At(a, from, layer), At(b, from, layer), At(b, to, layer), At(a, to, layer), color(i));
            }
        }
        void Diamond(MeshBuilder mesh, float yaw, float far, float size, int layer, Vector3 color)
        {
            float half = size / far / Degree;
            mesh.Quad(At(yaw, far + size, layer), At(yaw + half, far, layer), At(yaw, far - size, layer), At(yaw - half, far, layer), color);
        }
        void Points(MeshBuilder mesh, float turn, float far, float near, int layer, Vector3 left, Vector3 right)
        {
            for (int i = 0; i < 4; i++)
            {
                float yaw = turn + (i * 90);
                mesh.Triangle(At(yaw, 0, layer), At(yaw - 45, near, layer), At(yaw, far, layer), left);
                mesh.Triangle(At(yaw, 0, layer), At(yaw, far, layer), At(yaw + 45, near, layer), right);
            }
        }
        Ring(stones, 0, radius, 0, _ => Dark);
        Flags(stones, radius - 1.1f, At);
        Ring(inlay, radius - .2f, radius - .05f, 1, _ => Bright);
        Ring(stones, radius - .84f, radius - .26f, 1, i => i / 3 % 2 == 0 ? Dark : Bright);
        Ring(inlay, radius - 1.06f, radius - .91f, 1, _ => Bright);
        for (int i = 0; i < 8; i++)
        {
            // Diamonds that mark the start positions of eight players, at equal distances.
            Diamond(inlay, (i * 45) + 22.5f, radius - .55f, .66f, 2, Dark);
            Diamond(inlay, (i * 45) + 22.5f, radius - .55f, .34f, 3, Bright);
        }
        Ring(inlay, (rose * .72f) - .16f, rose * .72f, 2, _ => Bright);
        Points(inlay, 22.5f, rose * .64f, rose * .16f, 3, Dark, Bright);
        Points(inlay, 67.5f, rose * .64f, rose * .16f, 3, Dark, Bright);
        Points(stones, 45, rose * .84f, rose * .22f, 4, Bright, Dark);
        Points(stones, 0, rose, rose * .26f, 5, Bright, Dark);
        foreach (var mesh in new[] { stones, inlay })
        {
            mesh.FaceTowards(0, Vector3.UnitY);
            mesh.Each(0, (ref Vertex v) => v.Normal = Vector3.UnitY);
        }
        return [stones, inlay];
    }

    /// <summary>Adds rings of stone slabs with dark joints. Each slab has a tone of its own.</summary>
    static void Flags(MeshBuilder mesh, float radius, Func<float, float, int, Vector3> at)
    {
        const float Joint = .03f;
        int rings = (int)(radius / 1.5f);
        for (int ring = 0; ring < rings; ring++)
        {
            var (from, to) = ((radius * ring / rings) + Joint, (radius * (ring + 1) / rings) - Joint);
            int count = 8 * (ring + 1);
            for (int i = 0; i < count; i++)
            {
                float shift = ring % 2 * .5f;
                float gap = Joint / to / Degree;
                var (a, b) = (((i + shift) * 360f / count) + gap, ((i + 1 + shift) * 360f / count) - gap);
                var tone = new Vector3(1, Noise.Cell(i, ring, 5), 0);
                mesh.Quad(at(a, from, 1), at((a + b) / 2, from, 1), at((a + b) / 2, to, 1), at(a, to, 1), tone);
                mesh.Quad(at((a + b) / 2, from, 1), at(b, from, 1), at(b, to, 1), at((a + b) / 2, to, 1), tone);
            }
        }
    }
}
