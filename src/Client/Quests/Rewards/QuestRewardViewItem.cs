using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Quests;

/// <summary>A reward in the preview, with its name if it is an item.</summary>
public sealed class QuestRewardViewItem : Row<RewardItem.RewardTypeData>
{
    public RewardItem m_rewardItem = null!;
    public Label m_lbItemName = null!;

    protected override void Show(RewardItem.RewardTypeData reward)
    {
        m_rewardItem.Set(reward);
        m_lbItemName.Text = reward.m_rewardTypeValue is { Type: RewardType_e.item_meta_id } value
            ? MetaTable.Instance.Get<item_data>(value.Value)?.ItemName ?? "" : "";
    }
}
