using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Quests;

/// <summary>Presents local quests, which players get when they come to a certain place. Their dialogues don't interrupt the game.</summary>
public sealed class DynamicQuestProcessor : QuestProcessor
{
    const int FAILED = 21857;
    const string COMES = "bundle/sound/ui/ui_ai_mode_new_challenger", IS_LOST = ConfigData.SOUND_UI_TUTORIAL_MISSION;
    const float VOLUME = 0.6f, SEARCH_TIME = 1, ALLY_TIME = 20;

    protected override bool IsSubtitled => true;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State == eEVENT.New)
        {
            SoundManager.Instance?.PlayUISound(COMES, VOLUME);
            StayFor(happened.Row.Meta_id);
        }
        else QuestManager.Instance.RemoveProtectedNpcController();
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        Mark(UnitStateUI.eTYPE.SERCH_QUEST, DataManager.Instance.Player?.InstantID ?? 0, SEARCH_TIME);
        yield return null;
        Say(happened.Row.Begin_dialog_group);
        MessageSender.Instance.QuestGameBoardShow(happened.Row.Meta_id);
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_meta.quest_data row)
    {
        Say(row.End_dialog_group);
        // The reward window would hide foes that are still attacking.
        yield return coUntilFree();
        OpenReward(reward);
        // The next local quest begins when the player has seen the reward.
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestReward) == true) yield return null;
    }

    /// <summary>
    /// Lets auto-play switch to the local quest at once, before the character leaves the quest's area. Does nothing if auto-play doesn't follow quests, if the
    /// options say that local quests are skipped, or during a quest to protect an NPC or to survive.
    /// </summary>
    void StayFor(int quest)
    {
        bool skips = DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip || QuestManager.IsDefending(0);
        if (AutoPlayManager.Instance.IsAutoQuest() && !skips) AutoPlayManager.Instance.FollowLocalQuest(quest);
    }

    protected override void OnResult(QuestEvent happened)
    {
        base.OnResult(happened);
        MessageSender.Instance.QuestGameBoardRefresh();
        if (happened.Success || !happened.ShowResult) return;
        QuestManager.Instance.RemoveProtectedNpcController();
        QuestManager.Instance.SkipQuest(happened.Row.Meta_id);
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, SoundType = -1,
            Notice1 = LocalizeText.Translation(FAILED, happened.Row.Meta_name ?? ""),
        });
        SoundManager.Instance?.PlayUISound(IS_LOST, VOLUME);
    }

    protected override void OnChanged(QuestEvent happened)
    {
        base.OnChanged(happened);
        if (happened.State == eEVENT.Refresh && happened.Contributor != 0 && UnitManager.Instance?.IsPc(happened.Contributor) != true)
            Mark(UnitStateUI.eTYPE.ALLIANCE_QUEST, happened.Contributor, ALLY_TIME);
    }

    static void Mark(UnitStateUI.eTYPE mark, int unit, float seconds) => MessageSender.Instance.GameStateMark(unit, mark, seconds);
}
