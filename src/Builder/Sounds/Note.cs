namespace Ardo.Builder.Sounds;

/// <summary>A note: start and length in seconds, pitch in semitones (69 is 440 Hz), and volume.</summary>
public readonly record struct Note(Instrument Instrument, double Start, double Length, float Pitch, float Volume);
