/*
 * Hands the player's ranks and season data to RankingManager, and passes leaderboards and
 * character appearances on as messages without storing them here.
 */
using Ardo.Net;
using ardo_msg_rank;
using ardo_msg_social;

namespace Ardo.Rankings;

/// <summary>Receives leaderboards and the player's own ranks.</summary>
sealed class RankingsReceiver : FeatureReceiver
{
    static RankingManager Ranks => RankingManager.Instance;

    void sa_rank_list(sa_rank_list answer)
    {
        MessageSender.Instance.RankingListRefresh(answer);
        // The same answer goes out twice because RankingUI and SeasonRankingPopup listen to
        // different messages; the popup ignores other types.
        MessageSender.Instance.RankingSeasonListRefresh(answer);
    }

    void sn_myrank_infos(sn_myrank_infos notice) => Ranks.UpdateRanking(notice.Rank_infos);

    void sn_rank_update(sn_rank_update notice)
    {
        if (notice.Rank_info is { } rank) Ranks.UpdateRanking(notice.Rank_type ?? "", rank);
        MessageSender.Instance.RankingColosseumRewardRefresh();
    }

    /// <summary>
    /// A missing list becomes empty, as SeasonRankingAward searches it without a null check.
    /// </summary>
    void sa_other_pc_db_info(sa_other_pc_db_info answer) => MessageSender.Instance.RankingAwardCharacterInfos(answer.Infos ?? []);

    void sn_rank_season_update(sn_rank_season_update notice)
    {
        if (notice.Season_info is { } season) Ranks.UpdateSeasonInfo(season);
    }
}
