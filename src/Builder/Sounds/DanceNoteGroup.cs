namespace Ardo.Builder.Sounds;

/// <summary>A step of a dance: when it begins, in seconds of its song, and what its row says beside that.</summary>
public sealed record DanceNoteGroup(double Start, string Words);
