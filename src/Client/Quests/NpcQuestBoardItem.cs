/*
 * Shows one offered quest as disabled, in progress or open to accept, and passes a tap to the
 * NpcQuestBoard above it in the node tree.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using quest_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>A quest that an NPC offers: its name, place and rewards.</summary>
public sealed class NpcQuestBoardItem : Row<quest_data>
{
    public Label m_lbName = null!, m_lbPosition1 = null!, m_lbPosition2 = null!;
    public Node m_btnConfirm = null!, m_objDisable = null!, m_objProgress = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!;
    public QuestAcceptTerms? m_pAcceptTerms;

    protected override void Show(quest_data row)
    {
        m_lbName.Text = row.Meta_name ?? "";
        m_lbPosition1.Text = MetaTable.Instance.Get<zone_data>(row.Zone_meta_id)?.ZoneName ?? "";
        m_lbPosition2.Text = row.Objective_string1 ?? "";
        m_rewardItems.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id_basic));
        bool able = QuestManager.IsQuestProgressable(row.Meta_id), done = QuestManager.IsComplete(row.Meta_id), runs = QuestManager.IsProgress(row.Meta_id);
        m_lbPosition2.Node.Active = able;
        m_pAcceptTerms?.Node.Active = !able;
        if (!able) m_pAcceptTerms?.SetData(row.Meta_id);
        // Exactly one of these three nodes is active: a quest that is able, not done and running
        // gives false, true, false; one that isn't able gives true, false, false even if it runs.
        m_objDisable.Active = !able || done;
        m_objProgress.Active = able && !done && runs;
        m_btnConfirm.Active = able && !done && !runs;
    }

    [Bound]
    void OnAcceptQuest()
    {
        // Checked again at the tap, because the quest's state may have changed since Show ran.
        if (!QuestManager.IsComplete(Data.Meta_id) && !QuestManager.IsProgress(Data.Meta_id)) Node.GetAbove<NpcQuestBoard>()?.AcceptQuestItem(Data);
    }
}
