/*
 * Rebuilds the ranking badges from the player's records, adding one for each leaderboard whose
 * next point reward can be taken.
 */
using Ardo.Badges;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Badges of the leaderboards on which the player can take a reward.</summary>
sealed class RankingBadges : BadgeRules
{
    const int EARNED_ON_BOARD = 10;

    static void MenuRanking(object? packet)
    {
        // Clearing first drops the badges of rewards taken since the last run.
        Badges.RemoveBadge(eBadgeType.MenuRanking, 0);
        foreach (string key in RankingManager.Instance.GetRankTypes)
        {
            if (!RankingManager.GetRankTypeFromString(key, out rank_type_e type, out rank_second_type_e secondType)
                || RankingManager.Instance.GetRank(type, secondType) is not { } rank) continue;
            List<rank_point_info> steps = RankingManager.GetPointInfoList(type, secondType);
            // With 2 rewards taken, steps[2] is next; an index equal to the count means none is
            // left.
            int step = Math.Max(0, rank.Point_reward_recv_index);
            if (step < steps.Count && rank.Point_64 >= steps[step].Point
                && BadgeHierarchy.GetTypeFromRaking(type, secondType) is not eBadgeType._BEGIN and var badge)
                Badges.AddBadgeData(badge, EARNED_ON_BOARD);
        }
    }
}
