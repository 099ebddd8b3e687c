using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Receives quest messages that need the player's attention, and those about the premium rewards of event quests.</summary>
sealed class QuestPromptReceiver : FeatureReceiver
{
    const int COMES_ALONG = 21853, OPENED = 900999219;

    /// <summary>Smallest radius in metres of a quest's place. A player within the radius is asked at once whether to start the quest.</summary>
    const float THERE = 1.1f;

    void sn_quest_leave_warning(sn_quest_leave_warning notice) => QuestManager.Instance.GetQuestHandler.SetLeave(notice.QuestId);

    void sn_join_wave_quest(sn_join_wave_quest notice) =>
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COMES_ALONG, Label.Escape(notice.Pc_name ?? "")));

    /// <summary>Asks the player whether to start a main quest if he is at its place. Otherwise the quest stays open until he gets there.</summary>
    void sn_quest_show_popup(sn_quest_show_popup notice)
    {
        if (MetaTable.Instance.Get<quest_data>(notice.Quest_meta_id) is not { } row) return;
        if (row.Type is ardo_define.QuestType_e.Npc or ardo_define.QuestType_e.DailyRandom) return;
        if (!row.Milestone.IsReached() || !QuestHandler.IsQuestProgressableZone()) return;
        QuestHandler.SetQuestInfo(row.Meta_id);
        Data.Quest.QuestElement? quest = Model<Data.Quest>().GetQuestInfo(row.Meta_id);
        if (quest is not null) (quest.StartQuest, quest.WaitLevelUp) = (true, DataManager.Instance.Player?.Level < row.Min_level);
        Vector4 place = quest is null ? default : QuestManager.GoalOf(quest);
        if (!QuestManager.IsRefused(row.Meta_id) && UnitManager.Instance?.PC is { } pc
            && Vector3.Distance(pc.p_Transform.Position, place.AsVector3()) <= Math.Max(THERE, place.W))
            QuestManager.OpenQuestRunAsk(row);
        else NetworkManager.Instance?.cq_quest_try(row.Meta_id, false);
    }

    void sa_refresh_event_quest(sa_refresh_event_quest answer)
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(Auto.AutoApproachController.QUEST_NOT_OFFERED));
        Model<Data.Quest>().MaribelPremiumOpen = false;
        EventQuestUI.Renew();
    }

    void sa_maribel_quality_open(sa_maribel_quality_open answer)
    {
        Model<Data.Quest>().SetPremiumRewardData(true, null);
        EventQuestUI.Renew();
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(OPENED));
        NetworkManager.Instance?.cq_maribel_quality_list();
        if (answer.Reward_group is { } reward) ShowRewards([reward]);
    }

    void sa_maribel_quality_list(sa_maribel_quality_list answer)
    {
        if (answer.Quality_list is { Count: > 0 } list) Model<Data.Quest>().SetPremiumRewardData(Model<Data.Quest>().MaribelPremiumOpen, list);
        EventQuestUI.Renew();
    }

    void sa_quality_reward(sa_quality_reward answer)
    {
        Model<Data.Quest>().SettlePremiumRewards(bReceived: true);
        if (answer.Rewards is { Count: > 0 } rewards) ShowRewards(rewards);
        EventQuestUI.Renew();
    }

    void sa_quality_reward_refused(ArdoPacket packet) => Model<Data.Quest>().SettlePremiumRewards(bReceived: false);

    void sa_quality_rewardall(sa_quality_rewardall answer)
    {
        Model<Data.Quest>().SettlePremiumRewards(bReceived: true);
        ShowAllRewards(answer.Rewards ?? []);
    }

    void sa_quality_rewardall_refused(ArdoPacket packet)
    {
        Model<Data.Quest>().SettlePremiumRewards(bReceived: false);
        ShowAllRewards([]);
    }

    /// <summary>Shows premium rewards, and the normal ones that were held back to be shown with them.</summary>
    void ShowAllRewards(List<ardo_define.RewardGroup> premium)
    {
        List<ardo_define.RewardGroup> normal = Model<Data.Quest>().UnprocessedRewards;
        if (premium.Count + normal.Count > 0) ShowRewards([.. premium, .. normal]);
        normal.Clear();
        EventQuestUI.Renew();
    }

    static void ShowRewards(List<ardo_define.RewardGroup> rewards) => MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Quest, ListGroup: rewards));
}
