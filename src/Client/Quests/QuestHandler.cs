using Ardo.Auto;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Handles the server's quest messages: updates the model (<see cref="Quest"/>) and passes events to the processor of the quest's type. For queries about
/// quests use <see cref="QuestManager"/>.
/// </summary>
public sealed partial class QuestHandler
{
    const int TRY_AGAIN = 52563, PROTECTED_HIT = 21856;

    /// <summary>The notices that are shown when a quest of this type was given up. Other types show none.</summary>
    static readonly Dictionary<QuestType_e, (int Text, InGameNoticeUI.eNOTICE_TYPE Notice)> s_GivenUp = new()
    {
        [QuestType_e.Main] = (21858, InGameNoticeUI.eNOTICE_TYPE.Warning), [QuestType_e.DailyRandom] = (21863, InGameNoticeUI.eNOTICE_TYPE.Feedback),
    };

    /// <summary>Whether the main quests before the current one have been marked as complete. The server doesn't list them.</summary>
    bool m_bInitMainComplete;

    public QuestHandler()
    {
        // The previous handler cleared the model when it was released, so it is initialised again.
        QuestData.Initialize();
        QuestData.InitReputationInfo();
        QuestData.QuestRemoved += ReleaseCompanion;
        QuestData.ProtectedHit += static () => QuestManager.Instance.NoticeProtectedQuestMessage(PROTECTED_HIT);
    }

    static Quest QuestData => DataManager.Instance.Access<Quest>();

    static int Level => DataManager.Instance.Player?.Level ?? 0;

    /// <summary>Replaces all quests with the lists that the server sends after a login.</summary>
    public void SetQuestList(
        List<QuestInfo> listProgress, List<QuestInfo> listAchievementsProgress, List<CompletedQuestInfo> listComplete,
        List<int> listCompleteQuestInfos)
    {
        ClearProgressList();
        QuestData.ClearQuest();
        QuestData.ClearCompleteQuest();
        foreach (QuestInfo info in listProgress)
        {
            if (RowOf(info.QuestId) is not { } row || IsRewardWaiting(info.QuestId, QuestType_e.Achievement)
                || IsRewardWaiting(info.QuestId, QuestType_e.TermMission))
                continue;
            if (row.Type == QuestType_e.Main)
            {
                SetCompleteMainQuest(row);
                QuestManager.SaveLastEpisode(row.Meta_id);
                ContentsOpenManager.Instance.OpenContentsFromQuest(row.Meta_id);
            }
            Take(info, row);
        }
        foreach (QuestInfo info in listAchievementsProgress)
        {
            if (RowOf(info.QuestId) is not { } row || IsRewardWaiting(info.QuestId, QuestType_e.Achievement)) continue;
            Take(info, row);
            if (DataManager.Instance.Access<Data.Quest>().GetInfo(info.QuestId) is { } quest) FeatureServices.Get<IQuestPackageOffers>().Offer(quest);
            AddLinkQuest(row.Quest_meta_next);
        }
        foreach (CompletedQuestInfo done in listComplete) SetCompleteQuestInfo(done.Quest_meta_id, done.Repeat_count);
        foreach (int id in listCompleteQuestInfos) SetCompleteQuestFromQuestInfo(id);
        foreach (QuestInfo info in listProgress) QuestManager.Instance.CheckQuestArrowMark(info, bRefresh: false);
        MessageSender.Instance.QuestNotifyFailed();
        MessageSender.Instance.QuestGameBoardRefresh();
    }

    /// <summary>Updates or adds quests of one type.</summary>
    public void SetQuestList(QuestType_e eQuestType, List<QuestInfo> listProgress)
    {
        foreach (QuestInfo info in listProgress)
        {
            if (RowOf(info.QuestId) is not { } row || IsRewardWaiting(info.QuestId, QuestType_e.Achievement)) continue;
            if (eQuestType != QuestType_e.Achievement && IsRewardWaiting(info.QuestId, QuestType_e.TermMission)) continue;
            Take(info, row);
            if (row.Type != QuestType_e.Main) continue;
            QuestManager.SaveLastEpisode(row.Meta_id);
            QuestManager.Instance.CheckQuestArrowMark(info, bRefresh: false);
        }
    }

    /// <summary>Starts a quest. Only one main quest and one local quest can be active, so the previous one is removed.</summary>
    public void SetNew(QuestInfo questInfo, int nWarpCondition, bool bWaitLevelUp)
    {
        if (RowOf(questInfo.QuestId) is not { } row) return;
        if (row.Type is QuestType_e.Main or QuestType_e.Local) RemoveQuestInfo(row.Type);
        if (row.Type == QuestType_e.Main)
        {
            LoadingManager.SaveMainQuestMetaId(row.Meta_id);
            QuestData.SetWarpCondition(nWarpCondition);
            if (!m_bInitMainComplete) SetCompleteMainQuest(row);
            QuestManager.SaveLastEpisode(row.Meta_id);
        }
        SetQuestInfo(questInfo, bWaitLevelUp);
        QuestData.RemoveProvideQuest(questInfo.QuestId);
        if (row.Type is QuestType_e.Main or QuestType_e.Local) QuestManager.Instance.SetLastWaypoint(row.Meta_id);
        QuestManager.Instance.CheckQuestArrowMark(questInfo, bRefresh: false);
        if (!bWaitLevelUp)
        {
            // No notice for achievements and missions, for guide quests, for the quest that rewards the completion of all event quests, and for the first quest
            // of a chapter, which is announced after the chapter's title card.
            if (row.Type is not (QuestType_e.Achievement or QuestType_e.TermMission or QuestType_e.Guide)
                && row.Objective_type1 != QuestCategory_e.MaribelPoint && !QuestManager.OpensEpisode(row))
                ShowQuestNotice(row, row.Objective_string1, () => QuestData.GetQuestInfo(row.Meta_id) is null || QuestData.IsReward(row.Meta_id));
            WarnOfStart(row);
            AddEventQueue(new(eEVENT.New, row) { WarpCondition = nWarpCondition });
        }
        else if (row.Type == QuestType_e.Main) TutorialManager.Instance.CheckLevelUpGuide(row.Meta_id);
        MessageSender.Instance.QuestGameBoardShow(questInfo.QuestId);
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Updates a quest's progress, or marks it as failed or restarted.</summary>
    public void SetRefresh(QuestInfo questInfo, QuestContributeInfo? contributeInfo)
    {
        if (QuestData.GetQuestInfo(questInfo.QuestId) is not { } quest) return;
        bool changed = questInfo.Failed || quest.Fail != questInfo.Failed;
        if (quest.WaitLevelUp && Level >= quest.MetaData?.Min_level) (quest.WaitLevelUp, changed) = (false, true);
        if (questInfo.Failed && !quest.Fail && quest.MetaData is { } failed) Fail(failed);
        if (!questInfo.Failed && quest.Fail) WatchOver(quest.MetaData);
        bool turns = quest.Fail != questInfo.Failed;
        if (turns) MessageSender.Instance.GameWithQuestInfo(questInfo.QuestId, !questInfo.Failed);
        quest.Fail = questInfo.Failed;
        // Progress ends the countdown for leaving the quest's area, except in local quests and hunts, which can also progress outside their area.
        if (quest.Fail || (quest.GuideCollect.Count == 0 && !quest.IsHunting)) quest.CancelTimer = 0;
        if (turns) QuestManager.FollowQuestSound(quest);
        quest.Refresh(questInfo, contributeInfo?.Unit_instant_id ?? 0, bCollectNotice: true);
        QuestManager.Instance.CheckQuestArrowMark(questInfo, bRefresh: true);
        if (quest.MetaData is { } row) AddEventQueue(new(eEVENT.Refresh, row) { Contributor = contributeInfo?.Unit_instant_id ?? 0 });
        if (changed) SendChanged();
    }

    /// <summary>Handles the server's answer to a request to restart a quest.</summary>
    public void RestartQuest(int nQuestMetaId, bool bFailed)
    {
        if (QuestData.GetQuestInfo(nQuestMetaId) is not { } quest) return;
        quest.Fail = bFailed;
        quest.WaitLevelUp = Level < quest.MetaData?.Min_level;
        QuestManager.FollowQuestSound(quest);
        if (quest.IsAbleQuest)
        {
            quest.RefreshRemainderTime();
            WatchOver(quest.MetaData);
            if (quest is { QuestType: QuestType_e.Main, MetaData.Auto_play: false }) AutoPlayManager.Instance.StopAuto(bSave: false);
        }
        MessageSender.Instance.GameWithQuestInfo(nQuestMetaId, quest.IsAbleQuest);
        QuestManager.Instance.CheckQuestArrowMark(nQuestMetaId, bFailed);
        SendChanged();
    }

    /// <summary>Handles a completed or failed quest whose result is to be presented.</summary>
    public void SetRewardable(sn_quest_rewardable notice)
    {
        if (RowOf(notice.QuestId) is not { } row) return;
        if (row.Type.PaysByItself && !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return;
        QuestData.SetReward(row.Meta_id, row.Type, notice.Success, notice.Reward_group, notice.Add_reward_group, notice.Show_result,
            notice.Warp_condition, notice.Show_dialogues);
        // If the quest was completed before the login, its start was never presented, so the features that it unlocks are opened here.
        if (row.Type == QuestType_e.Main && QuestData.GetQuestInfo(row.Meta_id) is null) ContentsOpenManager.Instance.OpenContentsFromQuest(row.Meta_id);
        // Outbreaks go on for the other players, and Maribel's quests stay listed until the day ends.
        if (row.Type is not (QuestType_e.Outbreak or QuestType_e.Maribel)) QuestData.RemoveQuest(row.Meta_id);
        if (notice.Show_notice == 1 && row.Type is QuestType_e.TermMission or QuestType_e.Achievement)
        {
            if (row.Reputation_zone != 0) BadgeManager.Instance.AddBadgeData(eBadgeType.AchievementZone, row.Reputation_zone);
            return;
        }
        if (row.Type == QuestType_e.Main) QuestManager.Instance.DeAttachArrow();
        AddEventQueue(new(eEVENT.Rewardable, row));
        if (row.Type == QuestType_e.Outbreak) QuestData.GetQuestInfo(row.Meta_id)?.Complete();
        // Failed quests don't count as complete in the journal.
        if (notice.Success) QuestManager.Instance.SetCompleteQuest(row.Meta_id);
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.QuestActiveStackEnd(row.Meta_id);
    }

    /// <summary>Handles the warning that the player has left the area of a quest.</summary>
    public void SetLeave(int nQuestMetaId)
    {
        if (RowOf(nQuestMetaId) is { } row) AddEventQueue(new(eEVENT.Leave, row));
    }

    public void SetRewardComplete(int nQuestMetaId)
    {
        RemoveProgressList(nQuestMetaId);
        QuestData.RemoveReward(nQuestMetaId);
        if (RowOf(nQuestMetaId) is { } row) AddEventQueue(new(eEVENT.RewardComplete, row));
    }

    public void SetResult(int nQuestMetaId, bool bSuccess, int nRepeatCount, bool bShowResult)
    {
        // A repeat count of 0 means that the quest can be done again at once, so it doesn't count as complete.
        if (bSuccess && nRepeatCount > 0) SetCompleteQuestInfo(nQuestMetaId, nRepeatCount);
        QuestData.RemoveQuest(nQuestMetaId);
        QuestData.RemoveReward(nQuestMetaId);
        if (RowOf(nQuestMetaId) is not { } row) return;
        if (row is { Type: QuestType_e.DailyRandom, Party_play: true } && !bSuccess)
        {
            // A failed party quest is treated as given up, so that the player can accept it again.
            EndGiveUp(nQuestMetaId);
            return;
        }
        AddEventQueue(new(eEVENT.Result, row) { Success = bSuccess, ShowResult = bShowResult });
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Removes a quest that ended without a result.</summary>
    public void SetRemoveQuest(int nQuestMetaId)
    {
        QuestData.RemoveQuest(nQuestMetaId);
        if (RowOf(nQuestMetaId) is { } row) AddEventQueue(new(eEVENT.Remove, row));
    }

    /// <summary>Sets the current groups of daily and weekly missions.</summary>
    public static void SetQuestGroupInfo(IEnumerable<TermQuestInfo> listTermQustInfo)
    {
        foreach (TermQuestInfo info in listTermQustInfo)
            MessageSender.Instance.QuestUpdatePeriodGroup(QuestType_e.TermMission, info.Type, info.Questgroup_meta_id, 0, false);
    }

    /// <summary>Tells the player that a quest was given up, and makes the quest available again.</summary>
    public void EndGiveUp(int nQuestMetaId)
    {
        if (RowOf(nQuestMetaId) is { } row)
        {
            MessageSender.Instance.QuestActiveStackEnd(nQuestMetaId);
            if (s_GivenUp.TryGetValue(row.Type, out (int Text, InGameNoticeUI.eNOTICE_TYPE Notice) told))
                InGameNoticeUI.ShowNotice(new() { NoticeType = told.Notice, Notice1 = LocalizeText.Translation(told.Text, row.Meta_name ?? "") });
        }
        SetGiveUpQuest(nQuestMetaId);
        QuestManager.Instance.SetGiveUpPackget(false);
    }

    /// <summary>Makes a quest that was given up available again. Main quests are continued by the server.</summary>
    public void SetGiveUpQuest(int nQuestMetaID)
    {
        if (RowOf(nQuestMetaID) is { Use_phase: true, Retry_type: not 0 }) CameraHandler.Instance?.ScreenRipple();
        if (RowOf(nQuestMetaID) is not { Type.IsErrand: true } row) return;
        Withdraw(row);
        EventQuestUI.Renew();
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Removes a quest from those in progress and offers it again.</summary>
    internal void Withdraw(quest_data row)
    {
        RemoveProgressList(row.Meta_id);
        QuestData.RemoveQuest(row.Meta_id);
        AddNpcQuestProvideData(row);
    }

    /// <summary>Replaces the local quests that this zone offers.</summary>
    public static void SetProvideDynamicQuestList(IEnumerable<LocalQuestInfo> listLocalQuest)
    {
        QuestData.RemoveProvdeQuestType(QuestType_e.Local);
        foreach (LocalQuestInfo quest in listLocalQuest) SetProvideDynamicQuest(quest);
    }

    public static void SetProvideDynamicQuest(LocalQuestInfo quest)
    {
        if (RowOf(quest.QuestMetaId) is { } row)
            QuestData.AddProvideQuest(
                row.Meta_id, row.Type, row.Zone_meta_id, new((float)quest.Pos_x, (float)quest.Pos_y, (float)quest.Pos_z, quest.Radius));
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    public static void SetRemoveProvideQuest(int nQuestMetaId)
    {
        QuestData.RemoveProvideQuest(nQuestMetaId);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    static quest_data? RowOf(int id) => MetaTable.Instance.Get<quest_data>(id);

    static bool IsRewardWaiting(int id, QuestType_e type) => QuestData.IsRewardAbleMetaId(id, type);

    static void SendChanged()
    {
        MessageSender.Instance.QuestGameBoardRefresh();
        MessageSender.Instance.QuestUpdated();
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    internal static void ShowQuestNotice(quest_data row, string what, Func<bool>? isOver = null) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, QuestType = (int)row.Type, Notice1 = row.Meta_name, Notice2 = what, IsOver = isOver,
    });

    void Take(QuestInfo info, quest_data row)
    {
        // Failed NPC, daily and event quests aren't active until they are accepted again.
        if (info.Failed && row.Type.IsErrand) return;
        if (row.Type == QuestType_e.Main) LoadingManager.SaveMainQuestMetaId(row.Meta_id);
        SetQuestInfo(info, row.Type == QuestType_e.Main && Level < row.Min_level);
        QuestData.RemoveProvideQuest(info.QuestId);
        AddEventQueue(new(eEVENT.Renew, row));
    }
}
