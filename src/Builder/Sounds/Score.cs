namespace Ardo.Builder.Sounds;

/// <summary>All notes of a sound or a song. Drive compresses the peaks, which makes the rest louder and harsher; 0 turns this off.</summary>
public sealed record Score(string Key, bool IsSong, double Length, IReadOnlyList<Note> Notes, float Loudness, float Drive)
{
    /// <summary>The note chart for the dance game; null if the song isn't used there.</summary>
    public DanceChart? Dance { get; init; }
}
