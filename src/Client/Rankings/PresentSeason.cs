/*
 * Answers ISeason from RankingManager; a season is on while GetSeasonInfo isn't null.
 */
using Ardo.Quests;

namespace Ardo.Rankings;

sealed class PresentSeason : ISeason
{
    public bool IsOn => RankingManager.Instance.GetSeasonInfo is not null;

    public (string Standing, string Grade, string Sign) Watched => RankingManager.Instance.WatchedStanding;
}
