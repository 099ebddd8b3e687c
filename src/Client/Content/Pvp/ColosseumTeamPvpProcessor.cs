/*
 * Adds the ending and the sudden death notice of the team match to the base class. FinishBattle
 * stores the server's final packet and then starts the common ending. Outcome, Winner and Result
 * are computed from that packet on each read, so it must be stored first.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Runs a match of four against four players.</summary>
public sealed class ColosseumTeamPvpProcessor : TeamDeathMatchPvpProcessor
{
    const int ALL_COUNTS = 23322;

    /// <summary>
    /// Starts as an empty packet, so that the properties can be read before the match has ended.
    /// </summary>
    sn_colosseum_team_deathmatch_gameend m_ResultPacket = new();

    protected override ColosseumResultUI.ResultType? Outcome => OutcomeOf(m_ResultPacket.Win_team_id, dual: false);

    protected override ColosseumWinnerUI.ColosseumWinnerParam Winner => new(m_ResultPacket.Win_team_id, eUI_TYPE.ColosseumWinnerTeam, null);

    /// <summary>
    /// A missing outcome is shown as Dodge here, while a duel falls back to Lose.
    /// </summary>
    protected override ColosseumResultUI.ColosseumResultParam Result => new(GuildWarType_e.TeamDeathmatch, Outcome ?? ColosseumResultUI.ResultType.Dodge)
    {
        Rank = m_ResultPacket.New_rank, RankPrev = m_ResultPacket.Old_rank, RankPoint = m_ResultPacket.New_rank_point_64,
        RankPointPrev = m_ResultPacket.Old_rank_point_64,
        ColosseumPoint = m_ResultPacket.Colosseum_point, RefundsEnergyPoint = m_ResultPacket.Refunds_energy_point,
        ListRewardItemDbId = m_ResultPacket.Reward_item_db_ids ?? [], Constribution = m_ResultPacket.Contribution,
        ConstributionRank = m_ResultPacket.Contribution_rank, Damage = m_ResultPacket.Damage_point,
        KillPoint = m_ResultPacket.Count_kill, DeathPoint = m_ResultPacket.Count_death, AssistPoint = m_ResultPacket.Count_assist,
    };

    protected override void StepSuddenDeath(Event_Zone_Step_e before)
    {
        base.StepSuddenDeath(before);
        // Shows the notice only on the change into sudden death, not when the same step is handled
        // again.
        if (before != Event_Zone_Step_e.SuddenDeath)
            InGameNoticeUI.ShowNotice(new()
            {
                NoticeType = InGameNoticeUI.eNOTICE_TYPE.Dungeon, Notice1 = LocalizeText.Translation(ALL_COUNTS),
                UsingBBCode = true,
            });
    }

    public void FinishBattle(sn_colosseum_team_deathmatch_gameend notice)
    {
        m_ResultPacket = notice;
        // Calls the inherited overload without parameters, which runs the ending.
        FinishBattle();
    }
}
