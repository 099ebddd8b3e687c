using Ardo.Auto;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Quests;

// What only the player can answer: whether he wants to, and how he greets somebody.
public sealed partial class QuestManager
{
    const float LOOK = 0.1f, TURN = 0.5f;
    const int COMES_AGAIN = 21731, OUTGROWN = 21873;

    /// <summary>Asks whether a part of the story shall begin now, unless a reward is being looked at.</summary>
    public static void OpenQuestRunAsk(quest_data row)
    {
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.QuestRewardView)) return;
        ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(row));
        AutoPlayManager.Instance.StopToListen();
    }

    /// <summary>Asks whether an errand shall be left. Whoever has grown beyond it can't have it back.</summary>
    public static void AskToLeave(quest_data row, int nTitle) => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(nTitle),
        LocalizeText.Translation(QuestHandler.IsPlayableLevel(row.Meta_id) ? COMES_AGAIN : OUTGROWN, row.Meta_name ?? ""), () =>
    {
        NetworkManager.Instance?.cq_quest_giveup(row.Meta_id);
        AutoPlayManager.Instance.StopAuto(bSave: false);
    }));

    public static void OpenGestureUI(sn_quest_gesture_dialog receivePacket)
    {
        DialogManager.Instance?.SetPreUnitObj(null);
        GameManager.Instance?.StartRoutine(coOpenGestureUI(receivePacket));
    }

    static IEnumerator coOpenGestureUI(sn_quest_gesture_dialog receivePacket)
    {
        while (UIManager.Instance is { } busy && (busy.IsOpenMenu() || busy.IsOpenUI(eUI_TYPE.Dialog))) yield return Wait.Seconds(LOOK);
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.InGameGesture))
        {
            ui.Open(eUI_TYPE.InGameGesture);
            ui.Get<InGameGestureUI>(eUI_TYPE.InGameGesture)?.SetGesture(receivePacket.Gesture_meta_id);
        }
        DialogManager.Instance?.SetAroundUnitRotation(UnitManager.Instance?.GetUnitByUnitMetaID(receivePacket.Npc_meta_id), bCameraMove: false);
        // The player sees whom he greets.
        yield return Wait.Seconds(TURN);
        CameraHandler.Instance?.TurnBackTarget();
    }
}
