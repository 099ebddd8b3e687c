namespace Ardo.Engine;

/// <summary>Looks for photos: without colour, through a coloured glass, on old film, or darker towards the edges.</summary>
public sealed class PhotoFilter
{
    /// <summary>How far the colours go, 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>The colour of the glass; its alpha is how much of it the light takes.</summary>
    public Color Glass { get; set; } = new(1, 1, 1, 0);

    /// <summary>Where it begins to darken and where it is dark, from the middle to the corners at 1.2; none when both are 0.</summary>
    public Vector2 Vignette { get; set; }

    /// <summary>What black and white become on a film, and how each colour lies between; none without one.</summary>
    public (Vector3 Black, Vector3 White, Vector3 Gamma)? Film { get; set; }

    public bool Enabled => Grey > 0 || Glass.A > 0 || Vignette != default || Film != null;

    public void Clear() => (Grey, Glass, Vignette, Film) = (0, new(1, 1, 1, 0), default, null);
}
