namespace Ardo.Builder.Sounds;

/// <summary>One tone: when it begins, how long it lasts (seconds), how high (semitones, 69 is 440 Hz) and how loud.</summary>
public readonly record struct Note(Instrument Instrument, double Start, double Length, float Pitch, float Volume);
