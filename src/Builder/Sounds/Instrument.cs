namespace Ardo.Builder.Sounds;

/// <summary>The sound of an instrument: a sum of partials that is either struck and fades out, or held.</summary>
public sealed record Instrument
{
    /// <summary>The partials: their frequencies as multiples of the note's frequency, and their volumes.</summary>
    public IReadOnlyList<(float Ratio, float Level)> Partials { get; init; } = [(1, 1)];

    /// <summary>Seconds until the note reaches its full volume.</summary>
    public float Attack { get; init; } = .004f;

    /// <summary>Seconds until a struck note has faded out; 0 for an instrument whose notes are held.</summary>
    public float Decay { get; init; }

    /// <summary>How much faster higher partials fade out; 0 if all fade equally fast.</summary>
    public float Damp { get; init; } = .5f;

    public float Release { get; init; } = .15f;

    public float Vibrato { get; init; }

    /// <summary>Adds two voices that are detuned by this many semitones, up and down; 0 adds none.</summary>
    public float Spread { get; init; }

    /// <summary>Volume of the noise around the note, such as the breath of a flute or the skin of a drum.</summary>
    public float Noise { get; init; }

    /// <summary>Bandwidth of the noise relative to its frequency: .2 sounds like a whistle, 2 like rushing water.</summary>
    public float Width { get; init; } = .2f;

    /// <summary>The frequency at which the note begins, as a multiple of its final one. Drums begin higher.</summary>
    public float Drop { get; init; } = 1;

    public float Volume { get; init; } = 1;

    /// <summary>Stereo position from −1 (left) to 1 (right).</summary>
    public float Pan { get; init; }

    /// <summary>Share of the sound that goes into the reverb.</summary>
    public float Room { get; init; } = .25f;
}
