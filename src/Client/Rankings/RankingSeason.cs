/*
 * Gives the quest code the season state by forwarding to RankingManager.
 */
using Ardo.Quests;

namespace Ardo.Rankings;

sealed class RankingSeason : IRankingSeason
{
    public bool IsOn => RankingManager.Instance.GetSeasonInfo is not null;

    public (string Standing, string Grade, string Sign) Watched => RankingManager.Instance.WatchedStanding;
}
