namespace Ardo.Engine;

/// <summary>A curve through keys: cubic between them, constant before the first and after the last. Without keys it is a line from 0 to 1.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    static readonly CurveKey[] s_straight = [new(0, 0, 1, 1), new(1, 1, 1, 1)];

    readonly CurveKey[] m_keys = keys.Length == 0 ? s_straight : [.. keys.OrderBy(key => key.Time)];

    public Curve()
        : this([])
    {
    }

    /// <summary>The time of the last key.</summary>
    public float Length => m_keys[^1].Time;

    public float At(float t)
    {
        if (ReferenceEquals(m_keys, s_straight))
            return Math.Clamp(t, 0, 1);
        if (t <= m_keys[0].Time)
            return m_keys[0].Value;
        for (int i = 1; i < m_keys.Length; i++)
            if (t < m_keys[i].Time)
                return Between(m_keys[i - 1], m_keys[i], t);
        return m_keys[^1].Value;
    }

    static float Between(CurveKey a, CurveKey b, float t)
    {
        float length = b.Time - a.Time, u = (t - a.Time) / length, v = 1 - u;
        return v * v * ((1 + 2 * u) * a.Value + u * length * a.SlopeOut) + u * u * ((1 + 2 * v) * b.Value - v * length * b.SlopeIn);
    }
}
