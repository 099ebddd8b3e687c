namespace Ardo.Quests;

/// <summary>Where the story ends there is still a season, in which the player stands somewhere.</summary>
public interface IRankingSeason : IFeatureService
{
    bool IsOn { get; }

    /// <summary>How the player does on the board that he watches, in two lines, and the sprite of his grade there.</summary>
    (string Standing, string Grade, string Sign) Watched { get; }
}
