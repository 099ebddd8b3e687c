namespace Ardo.Builder.World;

/// <summary>Still water with an uneven shore; or a round basin, dry in its middle as far as "Hole" says.</summary>
public sealed record Lake(float X, float Z, float Radius, float Deep, float? Hole = null)
{
    /// <summary>Metres of shore between dry land and the full depth.</summary>
    public const float Shelf = 6.5f;

    /// <summary>Metres in which this one reaches its full depth.</summary>
    public float Slope => Hole == null ? Shelf : .6f;

    /// <summary>Metres from the shore, above 0 in the lake.</summary>
    public float Inside(float x, float z)
    {
        if (Hole is { } hole && Vector2.Distance(new(x, z), new(X, Z)) is var far)
            return MathF.Min(Radius - far, far - hole);
        float uneven = (Noise.Clouds(x * .05f + 9, z * .05f + 5, 3, 21) - .5f) * Radius * .55f;
        return Radius + uneven - Vector2.Distance(new(x, z), new(X, Z));
    }
}
