namespace Ardo.Builder.Sounds;

/// <summary>All notes of a sound or a song. Drive presses its peaks down, so that the rest grows louder and harder; 0 leaves them.</summary>
public sealed record Score(string Key, bool IsSong, double Length, IReadOnlyList<Note> Notes, float Loudness, float Drive)
{
    /// <summary>What is danced to it; none for most.</summary>
    public DanceChart? Dance { get; init; }
}
