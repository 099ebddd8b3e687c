namespace Ardo.Quests;

/// <summary>Where the story ends there is still a season, in which the player stands somewhere.</summary>
public interface ISeason : IFromAbove
{
    bool IsOn { get; }

    /// <summary>How he does on the board that he watches, in two lines.</summary>
    (string Standing, string Grade) Watched { get; }
}
