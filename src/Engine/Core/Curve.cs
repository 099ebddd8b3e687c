namespace Ardo.Engine;

/// <summary>A line through keys, cubic between them and level outside. Without keys it runs straight from 0 to 1.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    static readonly CurveKey[] Straight = [new(0, 0, 1, 1), new(1, 1, 1, 1)];

    readonly CurveKey[] _keys = keys.Length == 0 ? Straight : [.. keys.OrderBy(key => key.Time)];

    public Curve()
        : this([])
    {
    }

    /// <summary>Time of the last key.</summary>
    public float Length => _keys[^1].Time;

    public float At(float t)
    {
        if (ReferenceEquals(_keys, Straight))
            return Math.Clamp(t, 0, 1);
        if (t <= _keys[0].Time)
            return _keys[0].Value;
        for (int i = 1; i < _keys.Length; i++)
            if (t < _keys[i].Time)
                return Between(_keys[i - 1], _keys[i], t);
        return _keys[^1].Value;
    }

    static float Between(CurveKey a, CurveKey b, float t)
    {
        float length = b.Time - a.Time, u = (t - a.Time) / length, v = 1 - u;
        return v * v * ((1 + 2 * u) * a.Value + u * length * a.SlopeOut) + u * u * ((1 + 2 * v) * b.Value - v * length * b.SlopeIn);
    }
}
