/*
 * Hands incoming quest messages to QuestHandler, then updates presentations, badges and windows
 * that depend on the stored quests. MarkReward adds badges when a reward becomes available;
 * TakeReward and RemoveBadge clear them once it is settled. Taking all rewards can need a second
 * round trip for premium rewards, during which the normal ones wait in the Quest model.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Receives the messages about the start, progress and end of quests.</summary>
sealed class QuestsReceiver : FeatureReceiver
{
    /// <summary>For each type of event quest, the event that must be running and the badge for its rewards.</summary>
    static readonly Dictionary<ExType_e, (eventType_e Event, eBadgeType Badge)> s_EventQuests = new()
    {
        [ExType_e.Quest_Nest] = (eventType_e.DarkNest, eBadgeType.AccessEventCbtDarkItem),
        [ExType_e.Quest_Colloseum] = (eventType_e.Colosseum, eBadgeType.AccessEventCbtColosseumItem),
        [ExType_e.Quest_Making] = (eventType_e.Making, eBadgeType.AccessEventCbtMakingItem),
        [ExType_e.Ontime] = (eventType_e.OnTime, eBadgeType.AccessEventCbtOnTimeItem),
        [ExType_e.Quest_Challenge] = (eventType_e.Challenge, eBadgeType.AccessEventChallengeItem),
        [ExType_e.Quest_Jumping] = (eventType_e.Mission_Jumping, eBadgeType.AccessEventJumping_Mission_Item),
    };

    /// <summary>
    /// Read anew on each use, because QuestManager.Destroy releases the handler and the next access
    /// creates another. A cached reference would keep feeding the released one.
    /// </summary>
    static QuestHandler Quests => QuestManager.Instance.GetQuestHandler;

    void sn_quest_list(sn_quest_list notice)
    {
        Quests.SetMaribelGroup(notice.Maribelquest_questgroup_meta_id, notice.Maribelquest_reset_date);
        // A list missing from the message is passed on as an empty one, so the handler never gets
        // null here.
        Quests.SetQuestList(
            notice.ProgressQuests ?? [], notice.ProgressAchievements ?? [], notice.CompletedQuests ?? [], notice.CompletedQuestinfos ?? []);
        TutorialManager.Instance.CheckAndStartDefaultGuide();
    }

    void sn_quest_list_refresh(sn_quest_list_refresh notice) => Quests.SetQuestList(notice.Type, notice.Progress_list ?? []);

    void sn_quest_start(sn_quest_start notice)
    {
        // Stored first, so that StartQuest and the journal refresh find the new quest. Both run
        // even if the message carries no QuestInfo.
        if (notice.QuestInfo is { } quest) Quests.SetNew(quest, notice.Warp_condition, notice.Wait_levelup);
        QuestManager.Instance.StartQuest(notice);
        UIManager.Instance?.Refresh(eUI_TYPE.QuestJournal);
    }

    void sn_quest_update(sn_quest_update notice)
    {
        // Without QuestInfo the whole message is ignored, Contribute_info included.
        if (notice.QuestInfo is { } quest) Quests.SetRefresh(quest, notice.Contribute_info);
    }

    void sn_quest_rewardable(sn_quest_rewardable notice)
    {
        // Must precede MarkReward, whose town badge is worked out from the rewards stored in the
        // Quest model.
        Quests.SetRewardable(notice);
        if (MetaTable.Instance.Get<quest_data>(notice.QuestId) is { } row) MarkReward(row);
        if (notice.Reward_group?.Title_metaids is { } titles) Model<Title>().SetAcheivementTitle(titles);
    }

    void sa_quest_reward(sa_quest_reward answer)
    {
        TakeReward(answer.QuestId);
    }

    void sa_quest_rewardall(sa_quest_rewardall answer)
    {
        foreach (int id in answer.Quest_meta_ids ?? []) TakeReward(id);
        Data.Quest quests = Model<Data.Quest>();
        // Only the last id decides: for ids 7 and 9, the type of 9 is looked up. A null or empty
        // list gives id 0.
        bool premium = quests.MaribelPremiumOpen
            && MetaTable.Instance.Get<quest_data>(answer.Quest_meta_ids?.LastOrDefault() ?? 0)?.Type == QuestType_e.Maribel;
        if (premium)
        {
            // Normal and premium rewards are shown together, so the normal ones are kept until the premium ones have arrived.
            quests.AddUnProcessedRewards(answer.Rewards ?? []);
            // Asks only for premium rewards of completed quests. QuestPromptReceiver handles both
            // the answer and a refusal, and its ShowAllRewards then shows and clears the kept
            // rewards, so no reward window is opened here.
            NetworkManager.Instance?.cq_quality_rewardall([.. quests.GetPremiumRewardableQuests().Where(QuestManager.IsComplete)]);
            return;
        }
        if (answer.Rewards is { Count: > 0 } rewards) MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Quest, ListGroup: rewards));
        UIManager.Instance?.Refresh(eUI_TYPE.Mission);
        UIManager.Instance?.Refresh(eUI_TYPE.Reputation);
        EventQuestUI.Renew();
    }

    void sn_quest_result(sn_quest_result notice)
    {
        Quests.SetResult(notice.QuestId, notice.Success, notice.Repeat_count, notice.Show_result_ui);
        QuestManager.Instance.EndQuest(notice);
        // The server gives the rewards of yesterday's missions without a request, so no answer follows that would remove the badge.
        if (notice.Success && MetaTable.Instance.Get<quest_data>(notice.QuestId) is { Type: QuestType_e.TermMission }) RemoveBadge(notice.QuestId);
    }

    void sa_quest_try(sa_quest_try answer)
    {
        // A refused try is passed on as a failed restart.
        Quests.RestartQuest(answer.Quest_meta_id, bFailed: !answer.Ok);
        MessageSender.Instance.QuestNotifyFailed();
        // Cleared for accepted and refused tries alike. While the flag is set, QuestRetry doesn't
        // look for quests to restart.
        QuestManager.Instance.SetGiveUpPackget(false);
        // Vehicles aren't allowed in the instance of a main quest, so the player dismounts.
        if (QuestManager.IsPhaseQuest && UnitManager.Instance?.PC is { } pc && pc.p_UnitData.IsVehicle()) pc.CommandVehicle();
    }

    void sa_quest_giveup(sa_quest_giveup answer)
    {
        Quests.EndGiveUp(answer.Quest_meta_id);
        // Only the shoulder view is switched back; another camera mode stays as it is.
        if (CameraHandler.Instance is { } camera && camera.GetCameraMode() == E_CAMERA_MODE.FollowTargetShoulderView)
            camera.SetCameraMode(E_CAMERA_MODE.FollowTargetBackView);
    }

    void sn_quest_dynamic_quest_list(sn_quest_local_quest_list notice) => QuestHandler.SetProvideDynamicQuestList(notice.Quests ?? []);

    void sn_quest_add_dynamic_quest(sn_quest_add_local_quest notice)
    {
        if (notice.Quest is { } quest) QuestHandler.SetProvideDynamicQuest(quest);
    }

    void sn_quest_delete_dynamic_quest(sn_quest_delete_local_quest notice) => QuestHandler.SetRemoveProvideQuest(notice.QuestMetaId);

    static void MarkReward(quest_data row)
    {
        ReputationBadge.Refresh(row);
        if (row.Ex_type == 0) BadgeManager.Instance.AddBadgePacket(eBadgeType.QuestRewardableItem, row.Meta_id);
        else if (row.Ex_type == ExType_e.HighMission && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.HightMission))
            BadgeManager.Instance.AddBadgeData(eBadgeType.WeeklyHighMissionItem, row.Meta_id);
        if (row.Ex_type == ExType_e.Ontime) MessageSender.Instance.OnTimeQuestRewardable();
        // Checked apart from the branches above, so an Ontime quest both sends its message and
        // gets its event badge. Without a valid event no badge is added.
        if (s_EventQuests.TryGetValue(row.Ex_type, out (eventType_e Event, eBadgeType Badge) quest)
            && AccessReward.IsValidEvent(AccessReward.GetEventMeta(quest.Event)))
            BadgeManager.Instance.AddBadgeData(quest.Badge, row.Meta_id);
    }

    static void TakeReward(int id)
    {
        // Comes before RemoveBadge, which recalculates the town badge from the stored rewards. A
        // reward still listed there would keep that badge lit.
        Quests.SetRewardComplete(id);
        RemoveBadge(id);
    }

    static void RemoveBadge(int id)
    {
        if (MetaTable.Instance.Get<quest_data>(id) is not { } row) return;
        // Unlike MarkReward, this doesn't check whether the event is valid, so the badge can also
        // be removed after the event has ended.
        eBadgeType badge = s_EventQuests.TryGetValue(row.Ex_type, out (eventType_e Event, eBadgeType Badge) quest) ? quest.Badge
            : row.Ex_type == ExType_e.HighMission ? eBadgeType.WeeklyHighMissionItem : BadgeManager.GetBadgeFromQuestId(id);
        BadgeManager.Instance.RemoveBadge(badge, id);
        // Recalculates instead of simply removing: if two achievements of one town are rewardable
        // and one is taken, the town keeps its badge.
        ReputationBadge.Refresh(row);
    }
}
