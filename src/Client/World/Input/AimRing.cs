/*
 * Builds a flat ring of separate arcs once in Start, then only turns and pulses the node in
 * Update. Later changes to the colour or the number of arcs therefore have no effect, while a new
 * speed does.
 */
namespace Ardo.World;

/// <summary>Arcs that rotate around a target on the ground. Their size is the scale of their node.</summary>
public sealed class AimRing : Component
{
    const string SHADER = "shade";
    const float INSIDE = 0.52f, OUTSIDE = 0.6f, GAP = 0.3f, BEAT = 0.04f;
    const int STEPS = 8;

    public Color m_Color = Color.White;
    public int m_Arcs = 4;

    /// <summary>Degrees per second.</summary>
    public float m_Speed = 40;

    protected override void Start()
    {
        MeshRenderer renderer = Node.GetOrAddComponent<MeshRenderer>();
        renderer.Mesh = Arcs(m_Arcs);
        renderer.Material = new(SHADER);
        renderer.Material.Set("_Color", m_Color);
    }

    protected override void Update()
    {
        Node.LocalRotation = SpaceMath.Euler(0, Clock.Time * m_Speed % 360, 0);
        // Swings between 0.96 and 1.04, once per second.
        float size = 1 + BEAT * MathF.Sin(Clock.Time * MathF.Tau);
        Node.LocalScale = new(size, 1, size);
    }

    /// <summary>
    /// With 4 arcs, each has 90 degrees, of which 63 are drawn and 27 stay empty.
    /// </summary>
    static Mesh Arcs(int count)
    {
        List<Vector3> vertices = [];
        List<int> triangles = [];
        for (int arc = 0; arc < count; arc++)
            for (int step = 0; step <= STEPS; step++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * (arc + (1 - GAP) * step / STEPS) / count);
                vertices.AddRange([new(sin * INSIDE, 0, cos * INSIDE), new(sin * OUTSIDE, 0, cos * OUTSIDE)]);
                // Index of the previous inner vertex. Step 0 has no previous pair in its arc and
                // adds no triangles, which keeps the gap open.
                int first = vertices.Count - 4;
                if (step > 0) triangles.AddRange([first, first + 1, first + 2, first + 1, first + 3, first + 2]);
            }
        return new() { Name = "aim", Vertices = [.. vertices], Triangles = [.. triangles] };
    }
}
