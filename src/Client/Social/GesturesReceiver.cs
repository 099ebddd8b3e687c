using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_quest;

namespace Ardo.Social;

/// <summary>Opens the gesture window when an NPC expects a gesture from the player.</summary>
sealed class GesturesReceiver : FeatureReceiver
{
    const float LOOK = 0.1f, TURN = 0.5f;

    /// <summary>Opens the gesture window. Does nothing while the player is transformed into another unit.</summary>
    void sn_quest_gesture_dialog(sn_quest_gesture_dialog notice)
    {
        if (DataManager.Instance.Player?[SyncVar.UNIT_META_ID_DISPLAY] is not < 1) return;
        DialogManager.Instance?.SetPreUnitObj(null);
        GameManager.Instance?.StartRoutine(coOpenGestureUI(notice));
    }

    static IEnumerator coOpenGestureUI(sn_quest_gesture_dialog notice)
    {
        while (UIManager.Instance?.IsOpenMenu() == true) yield return Wait.Seconds(LOOK);
        if (UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.InGameGesture))
        {
            ui.Open(eUI_TYPE.InGameGesture);
            ui.Get<InGameGestureUI>(eUI_TYPE.InGameGesture)?.SetGesture(notice.Gesture_meta_id);
        }
        DialogManager.Instance?.SetAroundUnitRotation(UnitManager.Instance?.GetUnitByUnitMetaID(notice.Npc_meta_id), bCameraMove: false);
        // Gives the character time to turn to the NPC.
        yield return Wait.Seconds(TURN);
        CameraHandler.Instance?.TurnBackTarget();
    }
}
