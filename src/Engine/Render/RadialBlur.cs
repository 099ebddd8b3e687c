namespace Ardo.Engine;

/// <summary>The picture rushes towards a point.</summary>
public sealed class RadialBlur
{
    public bool Enabled { get; set; }

    /// <summary>The share of the way to the centre over which a place is smeared.</summary>
    public float Amount { get; set; }

    /// <summary>0 to 1 from the lower left.</summary>
    public Vector2 Center { get; set; } = new(.5f, .5f);
}
