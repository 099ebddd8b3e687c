using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.World;

/// <summary>Offers to bring the player to a boss that somebody has called.</summary>
public sealed class BossSummonWarpUI : UIBase2D
{
    const int GET_UP = 53304;

    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;

    /// <summary>The character fights there by itself.</summary>
    public Toggle m_tgFight = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossSummonWarp;

    /// <summary>The boss is in the zone of all, so a quest that plays in a phase of its own can't go on.</summary>
    static void LeavePhase()
    {
        if (!DataManager.Instance.Access<Quest>().GetTryQuestListByType(QuestType_e.Main, out List<Quest.QuestElement> quests)) return;
        if (quests[0] is { IsAbleQuest: true, MetaData.Use_phase: true } quest) NetworkManager.Instance?.cq_quest_giveup(quest.MetaId);
    }

    [Bound]
    void OnClickOk()
    {
        // Nobody is taken there while he lies on the ground; the question stays.
        if (UnitManager.Instance?.PC?.p_UnitState.IsDead() == true)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GET_UP));
            return;
        }
        AutoPlayManager.Instance.BeginTravel();
        LeavePhase();
        UIManager.Instance?.Close(eUI_TYPE.QuestMainAsk);
        AutoPlayManager.Instance.ForceAutoBattle = m_tgFight.Value;
        NetworkManager.Instance?.cq_warp_summon_boss_pos();
        SelfClose();
    }
}
