namespace Ardo.Quests;

/// <summary>The ranking season, which the quest list shows after the last main quest.</summary>
public interface IRankingSeason : IFeatureService
{
    bool IsOn { get; }

    /// <summary>The player's rank and grade on the followed leaderboard, as one line of text each, and the sprite of the grade.</summary>
    (string Standing, string Grade, string Sign) Watched { get; }
}
