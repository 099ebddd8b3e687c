/*
 * Turns the server's guide messages into calls on the dialogue, cut-scene, lesson and camera
 * managers, and keeps no state of its own. One sn_guide can carry several optional parts, and each
 * part that is set is handled independently, in a fixed order. The answers about guide quests only
 * take down the wait indicator.
 */
using Ardo.CutScenes;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_quest;

namespace Ardo.Dialogue;

/// <summary>Handles the server's guide messages, which start dialogues, cut-scenes and control lessons.</summary>
sealed class GuideReceiver : FeatureReceiver
{
    /// <summary>Id of the dialogue group for which the camera stays where it is.</summary>
    const int STILL = 31719906;

    void sn_guide(sn_guide notice)
    {
        Data.Quest quests = Model<Data.Quest>();
        if (notice.__isset.dialogue_group)
        {
            // A group without lines is reported to the server as stopped at once, since no
            // dialogue will open that could end later.
            if (quests.GetDialogInfo(notice.Dialogue_group) is { Count: > 0 } talk)
                DialogManager.Instance?.SetDialog(talk, 0, null, 0, 0, bCameraMove: notice.Dialogue_group != STILL);
            else NetworkManager.Instance?.cn_event_npc_dialogue_stop(notice.Dialogue_group, 0);
        }
        if (notice.__isset.local_dialogue_group) MessageSender.Instance.GameQuestDialog(quests.GetDialogInfo(notice.Local_dialogue_group), true, null);
        if (notice.__isset.dialogue_meta_id) MessageSender.Instance.GameQuestDialog(quests.GetDialogInfo(notice.Dialogue_meta_id), true, null);
        if (notice.__isset.cutscene3) TimelineCutSceneManager.Instance?.LoadCutScene(notice.Cutscene3);
        if (Model<Data.World>().ZoneMetaData?.Prologue == true) MessageSender.Instance.Prologue(notice);
        GuideManager.Instance.Receive_Guide(notice);
        // Runs after GuideManager, because ending a lesson there switches a shoulder view to the
        // back view and would undo one set earlier.
        if (Model<Data.World>().ZoneMetaData?.Prologue != true) CameraHandler.Instance?.Receive_Guide(notice);
    }

    void sn_npc_metting(sn_npc_metting notice) => MessageSender.Instance.PrologueNPCIcon(notice.Unit_insant_id, true);

    void sa_start_guide_quest(sa_start_guide_quest answer) => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);

    /// <summary>
    /// A refusal also hides the indicator, which would otherwise stay after a failed start.
    /// </summary>
    void sa_start_guide_quest_refused(ArdoPacket packet) => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);

    void sa_complete_guide_quest(sa_complete_guide_quest answer) => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);
}
