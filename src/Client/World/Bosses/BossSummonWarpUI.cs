using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.World;

/// <summary>Asks whether to teleport to a boss that a player has summoned.</summary>
public sealed class BossSummonWarpUI : UIBase2D
{
    const int GET_UP = 53304;

    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;

    /// <summary>Whether auto-battle starts after the teleport.</summary>
    public Toggle m_tgFight = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossSummonWarp;

    /// <summary>Gives up a main quest that takes place in an instance of the zone, since the boss is in the shared zone.</summary>
    static void LeavePhase()
    {
        if (!DataManager.Instance.Access<Quest>().GetTryQuestListByType(QuestType_e.Main, out List<Quest.QuestElement> quests)) return;
        if (quests[0] is { IsAbleQuest: true, MetaData.Use_phase: true } quest) NetworkManager.Instance?.cq_quest_giveup(quest.MetaId);
    }

    [Bound]
    void OnClickOk()
    {
        // A dead player can't be teleported. The window stays open until he is revived.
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
