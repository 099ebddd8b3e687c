namespace Ardo.Builder.Sounds;

/// <summary>
/// A group of notes in a dance chart: its start in seconds from the beginning of the song, and its other fields as they are written in the table.
/// </summary>
public sealed record DanceNoteGroup(double Start, string Words);
