namespace Ardo.Builder.Sounds;

/// <summary>How an instrument sounds: a sum of partials, struck and dying away, or held.</summary>
public sealed record Instrument
{
    /// <summary>Each partial's frequency as a multiple of the note, and its loudness.</summary>
    public IReadOnlyList<(float Ratio, float Level)> Partials { get; init; } = [(1, 1)];

    /// <summary>Seconds to full loudness.</summary>
    public float Attack { get; init; } = .004f;

    /// <summary>Seconds until a struck note has died away; 0 for one that is held.</summary>
    public float Decay { get; init; }

    /// <summary>How much faster high partials die away.</summary>
    public float Damp { get; init; } = .5f;

    public float Release { get; init; } = .15f;

    /// <summary>Depth of the vibrato in semitones.</summary>
    public float Vibrato { get; init; }

    /// <summary>Two more voices, so many semitones above and below.</summary>
    public float Spread { get; init; }

    /// <summary>Share of breath or skin: noise near the note.</summary>
    public float Noise { get; init; }

    /// <summary>How wide the noise is, as a share of its height: .2 whistles, 2 rushes.</summary>
    public float Width { get; init; } = .2f;

    /// <summary>How many times higher the note begins, as a drum does.</summary>
    public float Drop { get; init; } = 1;

    public float Volume { get; init; } = 1;

    /// <summary>−1 left to 1 right.</summary>
    public float Pan { get; init; }

    /// <summary>Share that goes into the room.</summary>
    public float Room { get; init; } = .25f;
}
