namespace Ardo.World;

/// <summary>The trail of light behind blades during a cutting attack.</summary>
public sealed class BladeArc : Component
{
    const int MOST_PAIRS = 8;

    /// <summary>Where on the blade the trail begins (as a share of its length), its first brightness, and the seconds until it has faded.</summary>
    const float INNER = 0.35f, BRIGHT = 0.8f, FADES = 0.15f;

    /// <summary>Number of parts into which the trail between two positions is divided, so that it looks round.</summary>
    const int ROUNDED = 6;

    static readonly Color s_color = new(1, 0.965f, 0.875f);

    readonly List<Trail> m_trails = [];

    UnitController? m_Owner;

    /// <summary>The trail of one blade: the positions of the blade, newest first, and the mesh that shows them.</summary>
    sealed record Trail(MeshRenderer Strip, List<(Vector3 Hand, Vector3 Tip, float Born)> Pairs);

    protected override void OnCreated() => m_Owner = Node.Get<UnitController>();

    /// <summary>Runs after the animation has set the model's pose.</summary>
    protected override void LateStep()
    {
        if (m_Owner?.p_UnitAnimation.IsCutting == true) Follow(m_Owner.p_UnitRender.Blades);
        foreach (Trail trail in m_trails) Show(trail);
    }

    void Follow(IEnumerable<SkinnedRenderer> blades)
    {
        int number = 0;
        foreach ((Vector3 hand, Vector3 tip) in blades.SelectMany(blade => blade.Reaches()))
        {
            if (number == m_trails.Count) m_trails.Add(new(new Node("blade_arc", Node).Add<MeshRenderer>(), []));
            List<(Vector3, Vector3, float)> pairs = m_trails[number++].Pairs;
            pairs.Insert(0, (hand, tip, Clock.Time));
            if (pairs.Count > MOST_PAIRS) pairs.RemoveAt(MOST_PAIRS);
        }
    }

    static void Show(Trail trail)
    {
        trail.Pairs.RemoveAll(static pair => Clock.Time - pair.Born > FADES);
        MeshRenderer strip = trail.Strip;
        strip.Enabled = trail.Pairs.Count > 1;
        if (!strip.Enabled) return;
        if (strip.Mesh is null) (strip.Mesh, strip.SharedMaterial) = (new(), new("arc"));
        int count = ((trail.Pairs.Count - 1) * ROUNDED) + 1;
        (Vector3[] corners, uint[] colors) = (new Vector3[count * 2], new uint[count * 2]);
        for (int i = 0; i < count; i++)
        {
            (Vector3 inner, Vector3 tip, float born) = At(trail.Pairs, i / (float)ROUNDED);
            (corners[2 * i], corners[(2 * i) + 1]) = (strip.Node.ToLocal(inner), strip.Node.ToLocal(tip));
            float left = 1 - ((Clock.Time - born) / FADES), alpha = BRIGHT * left * left;
            (colors[2 * i], colors[(2 * i) + 1]) = ((s_color with { A = 0 }).ToRgba(), (s_color with { A = alpha }).ToRgba());
        }
        (strip.Mesh.Vertices, strip.Mesh.Rgba) = (corners, colors);
        strip.Mesh.Triangles = [.. Enumerable.Range(0, count - 1)
            .SelectMany(static i => new[] { 2 * i, (2 * i) + 1, (2 * i) + 2, (2 * i) + 2, (2 * i) + 1, (2 * i) + 3 })];
    }

    /// <summary>Returns a position between two others, as the blade turns from one to the next.</summary>
    static (Vector3 Inner, Vector3 Tip, float Born) At(List<(Vector3 Hand, Vector3 Tip, float Born)> pairs, float place)
    {
        int i = Math.Min((int)place, pairs.Count - 2);
        float t = place - i;
        var (from, to) = (pairs[i], pairs[i + 1]);
        (Vector3 a, Vector3 b) = (from.Tip - from.Hand, to.Tip - to.Hand);
        Vector3 hand = Vector3.Lerp(from.Hand, to.Hand, t);
        Vector3 blade = SpaceMath.Normalize(Turned(SpaceMath.Normalize(a), SpaceMath.Normalize(b), t)) * SpaceMath.Lerp(a.Length(), b.Length(), t);
        return (hand + (blade * INNER), hand + blade, SpaceMath.Lerp(from.Born, to.Born, t));
    }

    static Vector3 Turned(Vector3 a, Vector3 b, float t)
    {
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1));
        return angle < 0.01f ? Vector3.Lerp(a, b, t) : (a * MathF.Sin((1 - t) * angle)) + (b * MathF.Sin(t * angle));
    }
}
