namespace Ardo.Content;

/// <summary>The search for other players to enter a dungeon or the colosseum with.</summary>
public sealed class MatchingManager : SingletonMB<MatchingManager>
{
    /// <summary>The search runs.</summary>
    public bool IsMatching { get; set; }

    /// <summary>Players were found, and the match has not begun.</summary>
    public bool IsWating { get; set; }

    /// <summary>The player ended the search.</summary>
    public bool IsIntense { get; private set; }

    public void SetIntense(bool b) => IsIntense = b;
}
