/*
 * Feeds a match without teams from two server notices. UpdateBattle passes the scores on, corrects
 * the player's own counts and hands step and play time to the base class. FinishBattle stores the
 * final packet before it starts the ending, because Outcome, Winner and Result are computed from
 * that packet on each read.
 */
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Runs a free-for-all match with eight players.</summary>
public sealed class ColosseumFreeForAllPvpProcessor : PvpProcessor
{
    sn_colosseum_free_for_all_gameend m_ResultPacket = new();

    /// <summary>
    /// Null until a final packet with at least one score has arrived. After that it is Dodge, as no
    /// team can win or lose.
    /// </summary>
    protected override ColosseumResultUI.ResultType? Outcome => m_ResultPacket.Team_score_infos is { Count: > 0 } ? ColosseumResultUI.ResultType.Dodge : null;

    protected override ColosseumWinnerUI.ColosseumWinnerParam Winner => new(0, eUI_TYPE.ColosseumWinnerFreeForAll, m_ResultPacket.Team_score_infos);

    /// <summary>
    /// Null if the final scores don't list the player. Result then reports 0 for place, kills,
    /// deaths and assists.
    /// </summary>
    team_score_info? Own => m_ResultPacket.Team_score_infos?.Find(score => IsOwn(score.Unit_instant_id));

    protected override ColosseumResultUI.ColosseumResultParam Result => new(GuildWarType_e.ColosseumFreeForAll, ColosseumResultUI.ResultType.Dodge)
    {
        ConstributionRank = Own?.Rank ?? 0, KillPoint = Own?.Count_kill ?? 0, DeathPoint = Own?.Count_death ?? 0, AssistPoint = Own?.Count_assist ?? 0,
        Rank = m_ResultPacket.New_rank, RankPrev = m_ResultPacket.Old_rank, RankPoint = m_ResultPacket.New_rank_point_64,
        RankPointPrev = m_ResultPacket.Old_rank_point_64,
        ColosseumPoint = m_ResultPacket.Colosseum_point, RefundsEnergyPoint = m_ResultPacket.Refunds_energy_point,
        ListRewardItemDbId = m_ResultPacket.Reward_item_db_ids ?? [],
    };

    public void UpdateBattle(sn_colosseum_free_for_all_update notice)
    {
        MessageSender.Instance.ColosseumTeamScore(notice.Team_score_infos ?? []);
        // Takes the scores from the server, because a player who reconnects has missed some kills.
        if (notice.Team_score_infos?.Find(score => IsOwn(score.Unit_instant_id)) is { } own && GetPlayerScore is { } mine)
            (mine.KillCount, mine.DeathCount, mine.AssistCount) = (own.Count_kill, own.Count_death, own.Count_assist);
        // Runs even if the notice has no scores, so the step and the clock still advance.
        UpdateBattle((Event_Zone_Step_e)notice.Step, notice.Play_time);
    }

    public void FinishBattle(sn_colosseum_free_for_all_gameend notice)
    {
        m_ResultPacket = notice;
        FinishBattle();
    }
}
