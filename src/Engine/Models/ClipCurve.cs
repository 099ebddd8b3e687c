namespace Ardo.Engine;

/// <summary>The animation of one property of a node. Its key values are read from the file when needed.</summary>
sealed record ClipCurve(string Node, string Path, float[] Times, GlbNumbers Keys, bool Jumps)
{
    /// <summary>Returns values at equal intervals, or a single value if the property never changes.</summary>
    public T[] Sample<T>(int samples, float length, Func<T, T, float, T> mix, Func<T, T> mirror) where T : unmanaged, IEquatable<T>
    {
        var values = Keys.Read<T>();
        if (values.Length > 1 && !IsEven(samples, length))
            values = Spread(values, samples, length, mix);
        for (int i = 0; i < values.Length; i++)
            values[i] = mirror(values[i]);
        return Array.TrueForAll(values, value => value.Equals(values[0])) ? [values[0]] : values;
    }

    bool IsEven(int samples, float length)
    {
        if (Jumps || Times.Length != samples)
            return false;
        for (int i = 0; i < samples; i++)
            if (MathF.Abs(Times[i] - length * i / (samples - 1)) > 1e-3f)
                return false;
        return true;
    }

    T[] Spread<T>(T[] keys, int samples, float length, Func<T, T, float, T> mix)
    {
        var values = new T[samples];
        for (int i = 0, key = 0; i < samples; i++)
        {
            float time = length * i / (samples - 1);
            while (key + 1 < keys.Length && Times[key + 1] <= time)
                key++;
            bool between = !Jumps && key + 1 < keys.Length && time > Times[key];
            values[i] = between ? mix(keys[key], keys[key + 1], (time - Times[key]) / (Times[key + 1] - Times[key])) : keys[key];
        }
        return values;
    }
}
