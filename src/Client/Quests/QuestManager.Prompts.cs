using ardo_define;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using quest_meta;

namespace Ardo.Quests;

// What the player has to do before he leaves a main quest or travels to a fight, and the NPC whom he has to protect.
public sealed partial class QuestManager
{
    const int LEAVE = 52554, LOST = 52555, GET_UP = 53304;

    UnitController? m_ProtectedNpcController;
    Routine? m_coWaitWarningMessage;

    static Quest.QuestElement? Story => QuestHandler.GetFirstQuestByType(QuestType_e.Main);

    /// <summary>Runs the action. If it would make the player lose his progress in the main quest, asks him first.</summary>
    public static void CheckExitQuestAsk(Action OnAcceptFunction, Action? onCancleAction = null)
    {
        if (Story is not { IsAbleQuest: true, MetaData: { Retry_type: not 0 } row })
        {
            UIManager.Instance?.Close(eUI_TYPE.QuestMainAsk);
            OnAcceptFunction();
            return;
        }
        OpenExitQuestAsk(() =>
        {
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestMainAsk) == true) NetworkManager.Instance?.cq_quest_try(row.Meta_id, false);
            else NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
            if (UnitManager.Instance?.PC is { } pc) pc.WithNpcController = pc.MoveNpcController = null;
            AutoPlayManager.Instance.StopAuto(bSave: false);
            MessageSender.Instance.GameWithQuestInfo(row.Meta_id, WithNpc: false);
            OnAcceptFunction();
        }, onCancleAction);
    }

    public static void OpenExitQuestAsk(Action onAcceptAction, Action? onCancleAction) =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(LEAVE), LocalizeText.Translation(LOST), onAcceptAction, onCancleAction);

    /// <summary>Whether the player can be teleported to a fight or back. If not, since his character is dead, tells him to get up first.</summary>
    public static bool CanWarp()
    {
        if (UnitManager.Instance?.PC?.p_UnitState.IsDead() != true) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GET_UP));
        return false;
    }

    /// <summary>
    /// Called before a teleport to a fight in the shared zone. Gives up a main quest that takes place in an instance of the zone, and closes the question
    /// about the next one.
    /// </summary>
    public static void LeavePhase()
    {
        if (Story is { IsAbleQuest: true, MetaData: { Use_phase: true } row }) NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
        UIManager.Instance?.Close(eUI_TYPE.QuestMainAsk);
    }

    /// <summary>Gives up a main quest that consists of a hunt in one zone when the player leaves that zone.</summary>
    public void ProcessGiveup()
    {
        if (!IsWaitGiveUpPackget && Story is { Fail: false, MetaData: { Use_phase: false, Objective_type1: QuestCategory_e.MoveAndHunt } row }
            && row.Zone_meta_id == DataManager.Instance.Access<Data.World>().ZoneMetaID)
            NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
    }

    public void CreateProtectedNpcController(int nUnitMetaId)
    {
        if (UnitManager.Instance?.GetUnitByUnitMetaID(nUnitMetaId) is BattleNPCController unit && !unit.p_UnitState.IsDead()) m_ProtectedNpcController = unit;
    }

    /// <summary>Forgets the protected NPC and cancels a pending warning about him.</summary>
    public void RemoveProtectedNpcController()
    {
        m_coWaitWarningMessage?.Stop();
        (m_coWaitWarningMessage, m_ProtectedNpcController) = (null, null);
    }

    /// <summary>Returns the NPC to protect: the NPC of a protection quest, else the NPC who accompanies the player; null for none.</summary>
    public UnitController? GetProtectedNpcController(int nQuestID)
    {
        if (m_ProtectedNpcController.Live() is { } known) return known;
        UnitController?[] companions = [UnitManager.Instance?.PC?.MoveNpcController, UnitManager.Instance?.PC?.WithNpcController];
        int wanted = MetaTable.Instance.Get<quest_data>(nQuestID)?.Protect_target_unit_meta_id ?? 0;
        return companions.FirstOrDefault(unit => wanted != 0 && unit?.p_UnitData.UnitMetaData.Meta_id == wanted)
            ?? companions.FirstOrDefault(unit => unit is not null);
    }

    /// <summary>Shows a warning as soon as the NPC to protect exists.</summary>
    public void NoticeProtectedQuestMessage(int nMetaId)
    {
        m_coWaitWarningMessage?.Stop();
        m_coWaitWarningMessage = null;
        if (GetProtectedNpcController(0) is not null || GameManager.Instance is not { } game) Warn(nMetaId);
        else m_coWaitWarningMessage = game.StartRoutine(coReviveMessage(nMetaId));
    }

    IEnumerator coReviveMessage(int nMetaId)
    {
        while (GetProtectedNpcController(0) is null) yield return Wait.Seconds(0.2f);
        Warn(nMetaId);
    }

    static void Warn(int text) =>
        InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = LocalizeText.Translation(text) });
}
