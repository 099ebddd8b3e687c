namespace Ardo.Builder.World;

/// <summary>A random number generator that gives the same numbers in every build, independent of the .NET version.</summary>
public sealed class SeededRandom
{
    uint state;

    public SeededRandom(int seed)
    {
        state = Math.Max(1, (uint)seed * 2654435761u + 12345u);
        for (int i = 0; i < 4; i++)
            Next();
    }

    /// <summary>Returns a number from 0 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state & 0xffffff) / 16777216f;
    }

    public float Range(float a, float b) => a + (b - a) * Next();

    public int Index(int count) => (int)(Next() * count) % count;

    public T Pick<T>(IReadOnlyList<T> from) => from[Index(from.Count)];

    public Vector3 Direction()
    {
        float y = Range(-1, 1);
        float a = Range(0, MathF.Tau);
        float level = MathF.Sqrt(1 - y * y);
        return new(level * MathF.Cos(a), y, level * MathF.Sin(a));
    }
}
