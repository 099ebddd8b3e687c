namespace Ardo.Engine;

/// <summary>Filters of the photo mode: greyscale, a coloured glass, old film, and a vignette.</summary>
public sealed class PhotoFilter
{
    /// <summary>How much the colours are reduced to grey, 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>Colour of the glass; its alpha is the filter's strength.</summary>
    public Color Glass { get; set; } = new(1, 1, 1, 0);

    /// <summary>Distances from the centre at which darkening starts and is complete; the corners are at about 1.2. Zero for no vignette.</summary>
    public Vector2 Vignette { get; set; }

    /// <summary>The colours that black and white become on the film, and the gamma of each channel; null for no film effect.</summary>
    public (Vector3 Black, Vector3 White, Vector3 Gamma)? Film { get; set; }

    public bool Enabled => Grey > 0 || Glass.A > 0 || Vignette != default || Film != null;

    public void Clear() => (Grey, Glass, Vignette, Film) = (0, new(1, 1, 1, 0), default, null);
}
