using Ardo.Auto;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using npc_meta;
using quest_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>Presents the main quests: dialogues, cut-scenes, teleports and the features that they unlock.</summary>
public sealed class MainQuestProcessor : QuestProcessor
{
    const int PHASE_BEGINS = 23376, PHASE_ENDS = 23389;
    const string BEGINS = "bundle/sound/ui/ui_quest_main_on";
    const float VOLUME = 0.6f;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State == eEVENT.New)
        {
            SoundManager.Instance?.PlayUISound(BEGINS, VOLUME);
            QuestManager.StartQuestSound(happened.Row.Meta_id);
            return;
        }
        MessageSender.Instance.GameWithQuestInfo(happened.Row.Meta_id, WithNpc: false);
    }

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        quest_data row = happened.Row;
        QuestManager.CheckOpenEpisode(row);
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestEpisodeOpen) == true) yield return null;
        if (QuestManager.OpensEpisode(row)) QuestHandler.ShowQuestNotice(row, row.Objective_string1);
        bool talks = QuestData.GetDialogInfo(row.Begin_dialog_group).Count > 0;
        if (!talks && row.Accept_warp) NetworkManager.Instance?.cn_event_npc_dialogue_start();
        // If the quest giver is in another zone, the server starts the dialogue when the player gets there.
        if (row.StartZone == 0 || row.StartZone == DataManager.Instance.Access<Data.World>().ZoneMetaID)
            yield return coTalk(row.Begin_dialog_group, 0, bEndPacket: !row.Accept_warp);
        if (row.Accept_warp) yield return coWarp(row, talks ? row.Begin_dialog_group : 0);
        yield return coCutScene(row.Accept_cut_scene);
        // Automatic play goes on during the announcements.
        StartRoutine(coAnnounce(row));
    }

    /// <summary>Announces what a new quest unlocks, and shows the quest on the board.</summary>
    IEnumerator coAnnounce(quest_data row)
    {
        if (!ContentsOpenManager.Instance.IsPlayContentsOpenFromQuest(row.Meta_id)) ContentsOpenManager.Instance.OpenContentsFromQuest(row.Meta_id);
        while (ContentsOpenManager.Instance.IsContentsOpenActionPlaying()) yield return null;
        if (row.Use_phase) Notice(PHASE_BEGINS);
        if (!row.Accept_warp
            && MetaTable.Instance.Get<quest_data>(row.Quest_meta_prior) is { Reward_warp: false, Objective_type1: QuestCategory_e.Meeting } prior
            && MetaTable.Instance.Get<npc_data>(MetaTable.Instance.Get<unit_data>(prior.Objective_meta_id1)?.Unit_ex_meta_id ?? 0) is { Npc_type: not 0 })
            StartRoutine(coTalkOn(prior.Objective_meta_id1));
        MessageSender.Instance.QuestGameBoardShow(row.Meta_id);
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        if (AutoPlayManager.Instance is var auto && (auto.IsAutoType(eAUTO_TYPE.Quest) || auto.IsAutoType(eAUTO_TYPE.Approach))) auto.StopToListen();
        if (!reward.bShowPreCutScene)
        {
            QuestData.SetShowPreCutScene(row.Meta_id, true);
            yield return coCutScene(row.Pre_reward_cut_scene);
        }
        if (row.Use_phase && reward.bShowResult && string.IsNullOrEmpty(row.Reward_cut_scene)) Notice(PHASE_ENDS);
        if (row.Reward_start_cut_scene is { Length: > 3 } scene) yield return coCutScene(scene);
        bool talks = reward.bShowDialog && !(row.Reward_warp && reward.nWarpCondition == 0) && QuestData.GetDialogInfo(row.End_dialog_group).Count > 0;
        if (talks) yield return coTalk(row.End_dialog_group, VoiceOf(row), bEndPacket: !row.Reward_warp);
        else if (row.Reward_warp) NetworkManager.Instance?.cn_event_npc_dialogue_start();
        if (row.Reward_warp && !reward.bShowResult) yield return coWarp(row, 0);
        if (!reward.bShowResult) yield break;
        yield return coCutScene(row.Reward_cut_scene);
        OpenReward(reward);
    }

    /// <summary>
    /// Shows the failure or the end of an episode. If the player's level is too low for the next main quest, lists it as waiting for that level.
    /// </summary>
    protected override void OnResult(QuestEvent happened)
    {
        base.OnResult(happened);
        QuestManager.EndQuestSound(happened.Row);
        if (!happened.Success) OpenReward(new() { MetaId = happened.Row.Meta_id });
        if (!happened.Success || MetaTable.Instance.Get<quest_data>(happened.Row.Quest_meta_next) is not { } next) return;
        if (ArdoEx.CheckLastQuest(next)) QuestManager.ShowEndEpisode(happened.Row.Meta_id);
        if (QuestHandler.IsPlayableLevel(next.Meta_id)) return;
        QuestHandler.SetQuestInfo(next.Meta_id);
        if (QuestData.GetQuestInfo(next.Meta_id) is not { } quest) return;
        (quest.StartQuest, quest.WaitLevelUp, quest.Fail) = (true, true, next.Retry_type == RetryType_e.Retry_and_popup);
        MessageSender.Instance.QuestGameBoardShow(next.Meta_id);
    }

    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Renew) QuestManager.StartQuestSound(happened.Row.Meta_id);
        base.OnChanged(happened);
    }

    /// <summary>Returns the meta id of the NPC whose voice the closing dialogue uses: the NPC whom the player had to meet; 0 for none.</summary>
    static int VoiceOf(quest_data row) => row.Objective_type1 is QuestCategory_e.Meeting or QuestCategory_e.Gesture
        ? MetaTable.Instance.Get<unit_data>(row.Objective_meta_id1)?.Unit_ex_meta_id ?? 0 : 0;
}
