namespace Ardo.Builder.World;

/// <summary>
/// Visible light: shafts of sunlight in dusty air, and the coloured light of salt crystals on the ground at night. Vertices with a glow are visible at night,
/// like the lanterns; the others are visible while the sun shines.
/// </summary>
public static class LightShafts
{
    /// <summary>
    /// Adds a shaft of light from a spot on the ground towards the sun. It consists of three crossed sheets, so that it has the same width from all sides.
    /// </summary>
    public static void Shaft(MeshBuilder mesh, Vector3 foot, Vector3 sun, float radius, float high, float strength)
    {
        var side = Unit(Vector3.Cross(sun, Vector3.UnitZ));
        var other = Vector3.Cross(sun, side);
        float length = high / sun.Y;
        (float Along, float Strength)[] rows = [(-.02f, .15f), (.12f, .55f), (.45f, .8f), (.8f, 1), (1, 0)];
        for (int sheet = 0; sheet < 3; sheet++)
        {
            float a = sheet * MathF.PI / 3;
            var across = (side * MathF.Cos(a) + other * MathF.Sin(a)) * radius;
            for (int i = 0; i + 1 < rows.Length; i++)
            {
                foreach (int half in MeshBuilder.Signs)
                {
                    var (p, q) = (foot + sun * length * rows[i].Along, foot + sun * length * rows[i + 1].Along);
                    int part = mesh.VertexCount;
                    mesh.Quad(p, q, q + across * half, p + across * half, Vector3.One);
                    float[] shades = [rows[i].Strength, rows[i + 1].Strength, 0, rows[i].Strength, 0, 0];
                    int next = 0;
                    mesh.Each(part, (ref Vertex v) => (v.Shade, v.Normal) = (shades[next++] * strength, Vector3.UnitY));
                }
            }
        }
    }

    /// <summary>Adds a spot of coloured light on the ground.</summary>
    public static void Pool(MeshBuilder mesh, Terrain terrain, Vector3 at, float radius, Vector3 color)
    {
        const int Points = 14;
        (float Radius, float Strength)[] rings = [(0, .8f), (.25f, .6f), (.55f, .22f), (1, 0)];
        Vector3 On(int i, float share)
        {
            var p = at + Direction(i * 360f / Points, 0) * radius * share;
            return p with { Y = terrain.Height(p.X, p.Z) + .05f };
        }
        int part = mesh.VertexCount;
        mesh.Glow = 1;
        for (int ring = 0; ring + 1 < rings.Length; ring++)
        {
            for (int i = 0; i < Points; i++)
            {
                int quad = mesh.VertexCount;
                var (near, far) = (rings[ring], rings[ring + 1]);
                mesh.Quad(On(i, near.Radius), On(i, far.Radius), On(i + 1, far.Radius), On(i + 1, near.Radius), color);
                float[] shades = [near.Strength, far.Strength, far.Strength, near.Strength, far.Strength, near.Strength];
                int next = 0;
                mesh.Each(quad, (ref Vertex v) => (v.Shade, v.Normal) = (shades[next++], Vector3.UnitY));
            }
        }
        mesh.Glow = 0;
    }
}
