/*
 * Fills one row with a reward item, its name, and a mark for whether the quest succeeded.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using item_meta;

namespace Ardo.Quests;

/// <summary>An item among the rewards of a quest that was offered unexpectedly.</summary>
public sealed class QuestRewardUnexpectedItem : Row<QuestRewardUnexpectedItem.Entry>
{
    public RewardItem m_rewardItem = null!;
    public Node m_objItem = null!, m_objSuccess = null!;
    public Label m_lbItemName = null!;

    public readonly record struct Entry(ItemInfo Item, bool IsSuccess);

    protected override void Show(Entry entry)
    {
        item_data? item = MetaTable.Instance.Get<item_data>(entry.Item.Item_meta_id);
        // An item without a row in the tables hides this node and gets an empty name. Each widget
        // is set on every call, so nothing of an earlier entry remains.
        m_objItem.Active = item is not null;
        m_objSuccess.Active = entry.IsSuccess;
        m_lbItemName.Text = item?.ItemName ?? "";
        m_rewardItem.Set(RewardItem.RewardItemData.GetRewardItemData(entry.Item));
    }
}
