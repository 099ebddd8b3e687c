namespace Ardo.Builder.Sounds;

/// <summary>All notes of a sound or a song.</summary>
public sealed record Score(string Key, bool IsSong, double Length, IReadOnlyList<Note> Notes, float Loudness);
