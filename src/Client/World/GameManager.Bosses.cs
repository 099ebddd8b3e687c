using Ardo.Combat;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using unit_meta;

namespace Ardo.World;

// Great foes: their gauge, their words, and the way to a summoned one and back.
public sealed partial class GameManager
{
    int m_nSummonBossId;
    bool m_bSummonBossWarp;

    /// <summary>The summoned boss that the server told of last; 0 for none.</summary>
    public int SummonBossId => m_nSummonBossId;

    /// <summary>A creature is aimed at; the great ones show their gauge.</summary>
    public static void SetTarget(UnitExceptionType_e exceptionType, int nUnitInstanceId)
    {
        if (exceptionType is UnitExceptionType_e.FieldBoss or UnitExceptionType_e.SummonBoss or UnitExceptionType_e.TreasureBox)
            UIManager.Instance?.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(nUnitInstanceId));
    }

    /// <summary>A great foe shows what it is about to do.</summary>
    public static void SetBossStateText(string strStateText)
    {
        UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo)?.m_topInfo.EndZoneName();
        InGameNoticeUI.ShowNotice(
            new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = strStateText, IconPath = "mark_alert", UsingBBCode = true });
    }

    /// <summary>A new boss has not been visited yet.</summary>
    public void SetSummonBoss(int nSummonBossId)
    {
        if (nSummonBossId != 0 && nSummonBossId != m_nSummonBossId) m_bSummonBossWarp = false;
        m_nSummonBossId = nSummonBossId;
        UpdateSummonButton();
        // Nobody gives up a part of the story for one who is gone.
        if (nSummonBossId == 0) UIManager.Instance?.Close(eUI_TYPE.BossSummonWarp);
        // Whoever got up elsewhere doesn't see how it ends; the others are asked when its gauge is empty.
        if (nSummonBossId == 0 && !IsSummonBossShown()) CheckSummonBossWarpReturn();
    }

    static bool IsSummonBossShown() => UIManager.Instance?.Get<BossHpUI>(eUI_TYPE.BossHp) is { } gauge
        && UnitManager.Instance?.GetUnit(gauge.GetUnitInstanceID)?.p_UnitData.UnitMetaData.ExceptionType == UnitExceptionType_e.SummonBoss;

    static void UpdateSummonButton() =>
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_SUMMONBOSS);

    public void SetSummonBossWarp(bool bWarp) => m_bSummonBossWarp = bWarp;

    /// <summary>The fight is over; whoever was brought to it is offered the way back, once.</summary>
    public void CheckSummonBossWarpReturn()
    {
        if (!m_bSummonBossWarp) return;
        (m_bSummonBossWarp, m_nSummonBossId) = (false, 0);
        UpdateSummonButton();
        UIManager.Instance?.Open<OutBreakReturnPosition, OutBreakReturnPosition.Param>(
            eUI_TYPE.QuestOutBreakReturnPosition, new(static () => NetworkManager.Instance?.cq_warp_summon_boss_pos_return()));
    }
}
