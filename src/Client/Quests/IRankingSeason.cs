namespace Ardo.Quests;

/// <summary>The ranking season, which the quest list shows after the last main quest.</summary>
public interface IRankingSeason : IFeatureService
{
    bool IsOn { get; }

    /// <summary>The player's rank and grade on the leaderboard that he follows, as one line of text each, and the sprite of his grade.</summary>
    (string Standing, string Grade, string Sign) Watched { get; }
}
