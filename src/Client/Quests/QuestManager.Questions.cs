using Ardo.Auto;
using Ardo.Dialogue;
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

    /// <summary>Asks whether a part of the story shall begin now, unless a reward is being looked at.</summary>
    public static void OpenQuestRunAsk(quest_data row)
    {
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.QuestRewardView)) return;
        ui.Open<MainQuestAskUI, MainQuestAskUI.MainQuestAskParam>(eUI_TYPE.QuestMainAsk, new(row));
        AutoPlayManager.Instance.StopToListen();
    }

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
