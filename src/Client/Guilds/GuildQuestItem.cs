/*
 * Shows one quest row and offers the action that fits its state. Show splits the step's rewards
 * between guild and members, then switches the buttons and markers by task.State. The click
 * handlers first call GuildManager.CheckWaitAndShowMessage, which stops them and informs the
 * player while the waiting after leaving a guild lasts. They only send a request or follow a
 * shortcut; the row changes when it is shown again.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using reward_meta;

namespace Ardo.Guilds;

/// <summary>Shows a guild quest with its progress and its rewards for the guild and for each member.</summary>
public sealed class GuildQuestItem : Row<GuildQuestProgress>
{
    const int COUNT = 57001;

    public Label m_lbName = null!, m_lbDesc = null!, m_lbCount = null!;
    public Bar m_pbValue = null!;
    public RowPool<RewardItem.IRewardData> m_rewardGuild = null!, m_rewardMine = null!;
    public Button m_btnReward = null!, m_btnAccept = null!, m_btnShortcut = null!;
    public Node m_objComplete = null!, m_objProgress = null!;

    protected override void Show(GuildQuestProgress task)
    {
        int most = task.Step.Condition_count;
        m_lbName.Text = task.Row.Title;
        m_lbDesc.Text = string.Format(task.Row.Contents, most);
        m_lbCount.Text = LocalizeText.Translation(COUNT, task.Count, most);
        // Avoids dividing by zero for a step without a count; 3 of 12 gives 0.25.
        m_pbValue.Value = most < 1 ? 0 : (float)task.Count / most;
        // A lookup returns an empty sequence for a missing key, so both grids are refilled even if
        // the step has no reward row.
        ILookup<bool, reward_type_value> gifts = (MetaTable.Instance.Get<reward_data>(task.Step.Reward_meta_id)?.Reward_type_value_list ?? [])
            .ToLookup(gift => GuildUI_RewardPopup.IsForGuild(gift, task.Row.Type == QuestType_e.GuildQuest));
        m_rewardGuild.Fill(gifts[true].Select(RewardItem.RewardTypeData.GetRewardType));
        m_rewardMine.Fill(gifts[false].Select(RewardItem.RewardTypeData.GetRewardType));
        m_btnReward.Active = task.State == QuestStates_e.Rewardable;
        // State 0 belongs to a quest that is offered but not accepted yet.
        m_btnAccept.Active = task.State == 0;
        m_objProgress.Active = task.State == QuestStates_e.Progress;
        // The NPC's list is only for accepting quests.
        m_btnShortcut.Active = task.State == QuestStates_e.Progress && Node.GetAbove<GuildMasterQuestUI>() is null
            && QuestManager.GetShortcutType((QuestCategory_e)task.Step.Condition_type, 0) != 0;
        m_objComplete.Active = task.State == QuestStates_e.Complete;
    }

    [Bound]
    void OnClickReward()
    {
        if (!GuildManager.CheckWaitAndShowMessage()) return;
        // Guild quests and the other guild tasks use separate requests for their rewards.
        if (Data.Row.Type == QuestType_e.GuildQuest) NetworkManager.Instance?.cq_guild_quest_reward(Data.Row.Meta_id);
        else NetworkManager.Instance?.cq_guild_mission_reward(Data.Row.Meta_id);
    }

    [Bound]
    void OnClickAccept()
    {
        if (GuildManager.CheckWaitAndShowMessage()) NetworkManager.Instance?.cq_guild_quest_accept(Data.Row.Meta_id);
    }

    [Bound]
    void OnClickShortcut()
    {
        if (GuildManager.CheckWaitAndShowMessage()) QuestManager.ExcuteShortcut(Data.Row.Meta_id);
    }
}
