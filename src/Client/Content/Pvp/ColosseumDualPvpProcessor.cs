using Ardo.Platform;
using Ardo.Ui;
using Ardo.World;
using ardo_define_guild;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Runs a duel; also the base of practice duels.</summary>
public class ColosseumDualPvpProcessor : TeamDeathMatchPvpProcessor
{
    sn_colosseum_dualmatch_gameend m_ResultPacket = new();

    protected override ColosseumResultUI.ResultType? Outcome => OutcomeOf(m_ResultPacket.Win_team_id, dual: true);

    protected override ColosseumWinnerUI.ColosseumWinnerParam Winner => new(m_ResultPacket.Win_team_id, eUI_TYPE.ColosseumWinnerDual, null);

    protected override ColosseumResultUI.ColosseumResultParam Result => new(Type, Outcome ?? ColosseumResultUI.ResultType.Lose)
    {
        Rank = m_ResultPacket.New_rank, RankPrev = m_ResultPacket.Old_rank, RankPoint = m_ResultPacket.New_rank_point_64,
        RankPointPrev = m_ResultPacket.Old_rank_point_64,
        ColosseumPoint = m_ResultPacket.Colosseum_point, ListRewardItemDbId = m_ResultPacket.Reward_item_db_ids ?? [],
        ChangePoint = m_ResultPacket.Change_rank_point_value,
    };

    protected virtual GuildWarType_e Type => GuildWarType_e.Dualmatch;

    public void FinishBattle(sn_colosseum_dualmatch_gameend notice)
    {
        m_ResultPacket = notice;
        FinishBattle();
    }

    /// <summary>Sends the analytics events, except for practice duels.</summary>
    public override void FinishWinner()
    {
        if (Type == GuildWarType_e.Dualmatch)
        {
            ServiceManager.SendEvent("02_PVP Complete");
            if (Outcome == ColosseumResultUI.ResultType.Lose) ServiceManager.SendEvent("02_PVP Lose");
        }
        base.FinishWinner();
    }

    /// <summary>
    /// Locks on to the opponent, who is already visible during the countdown. This uses the toggle method, so that the lock-on button knows the state.
    /// Otherwise the first click on the button would do nothing.
    /// </summary>
    public override void InitUI()
    {
        base.InitUI();
        if (UnitManager.Instance?.PC is { p_TargetProcessor.p_LockOnState: false } pc) pc.ToggleLockOnState();
    }
}
