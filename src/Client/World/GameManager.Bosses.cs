using Ardo.Combat;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using unit_meta;

namespace Ardo.World;

// The health bar and announcements of bosses, and the teleport to a summoned boss and back.
public sealed partial class GameManager
{
    int m_nSummonBossId;
    bool m_bSummonBossWarp;

    /// <summary>Id of the summoned boss that the server has reported last; 0 for none.</summary>
    public int SummonBossId => m_nSummonBossId;

    /// <summary>Shows the health bar of the player's target if it is a boss or a treasure chest.</summary>
    public static void SetTarget(UnitExceptionType_e exceptionType, int nUnitInstanceId)
    {
        if (exceptionType is UnitExceptionType_e.FieldBoss or UnitExceptionType_e.SummonBoss or UnitExceptionType_e.TreasureBox)
            UIManager.Instance?.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(nUnitInstanceId));
    }

    /// <summary>Shows the announcement of a boss's next attack.</summary>
    public static void SetBossStateText(string strStateText)
    {
        UIManager.Instance?.Get<InGameInfoUI>(eUI_TYPE.InGameInfo)?.m_topInfo.EndZoneName();
        InGameNoticeUI.ShowNotice(
            new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = strStateText, IconPath = "mark_alert", UsingBBCode = true });
    }

    /// <summary>Sets the summoned boss; 0 if it is gone.</summary>
    public void SetSummonBoss(int nSummonBossId)
    {
        if (nSummonBossId != 0 && nSummonBossId != m_nSummonBossId) m_bSummonBossWarp = false;
        m_nSummonBossId = nSummonBossId;
        UpdateSummonButton();
        // The boss is gone, so the offer to teleport to it closes. Accepting it could still give up the player's main quest.
        if (nSummonBossId == 0) UIManager.Instance?.Close(eUI_TYPE.BossSummonWarp);
        // A player who was revived elsewhere doesn't see the boss's health bar, so he is asked here whether to return. The others are asked when the bar
        // closes.
        if (nSummonBossId == 0 && !IsSummonBossShown()) CheckSummonBossWarpReturn();
    }

    static bool IsSummonBossShown() => UIManager.Instance?.Get<BossHpUI>(eUI_TYPE.BossHp) is { } gauge
        && UnitManager.Instance?.GetUnit(gauge.GetUnitInstanceID)?.p_UnitData.UnitMetaData.ExceptionType == UnitExceptionType_e.SummonBoss;

    static void UpdateSummonButton() =>
        InGameInfoContentManager.Instance.UpdateShortCutButton(InGameInfoContentManager.E_SHORTCUT_BUTTON_TYPE.E_SUMMONBOSS);

    public void SetSummonBossWarp(bool bWarp) => m_bSummonBossWarp = bWarp;

    /// <summary>After the fight, asks a player who was teleported to the boss whether he wants to return. Only once.</summary>
    public void CheckSummonBossWarpReturn()
    {
        if (!m_bSummonBossWarp) return;
        (m_bSummonBossWarp, m_nSummonBossId) = (false, 0);
        UpdateSummonButton();
        UIManager.Instance?.Open<OutBreakReturnPosition, OutBreakReturnPosition.Param>(
            eUI_TYPE.QuestOutBreakReturnPosition, new(static () => NetworkManager.Instance?.cq_warp_summon_boss_pos_return()));
    }
}
