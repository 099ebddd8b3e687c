namespace Ardo.Builder.World;

/// <summary>A lake with an uneven shore. If "Hole" is set, the lake is a circular basin, and its middle is dry land with that radius.</summary>
public sealed record Lake(float X, float Z, float Radius, float Deep, float? Hole = null)
{
    /// <summary>Distance in metres over which a natural shore falls to the full depth.</summary>
    public const float Shelf = 6.5f;

    /// <summary>Distance in metres over which this lake reaches its full depth.</summary>
    public float Slope => Hole == null ? Shelf : .6f;

    /// <summary>Returns the distance from the shore in metres: positive in the lake, negative on land.</summary>
    public float Inside(float x, float z)
    {
        if (Hole is { } hole && Vector2.Distance(new(x, z), new(X, Z)) is var far)
            return MathF.Min(Radius - far, far - hole);
        float uneven = (Noise.Clouds(x * .05f + 9, z * .05f + 5, 3, 21) - .5f) * Radius * .55f;
        return Radius + uneven - Vector2.Distance(new(x, z), new(X, Z));
    }
}
