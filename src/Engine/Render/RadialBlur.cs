namespace Ardo.Engine;

/// <summary>Post-processing effect that blurs the image towards a point.</summary>
public sealed class RadialBlur
{
    public bool Enabled { get; set; }

    /// <summary>Length of the blur, as a share of each pixel's distance to the centre.</summary>
    public float Amount { get; set; }

    /// <summary>The centre of the blur, 0 to 1 from the lower left.</summary>
    public Vector2 Center { get; set; } = new(.5f, .5f);
}
