using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;

namespace Ardo.Quests;

/// <summary>Window to hand over items for a quest: the player chooses the stack from which they are taken.</summary>
public sealed class ItemContributionUI : UIBase2D, IUIParam<ItemContributionUI.ItemParam>
{
    const int HAS = 900971346, TOO_FEW = 1066, IN_USE = 78094;

    public ItemIcon? m_itemIcon;
    public SlotList m_list = null!;
    public Label m_lbName = null!, m_lbCount = null!;
    public Button m_btnConfirm = null!;

    ItemParam m_wanted;
    long m_ItemDbid = -1;

    public readonly record struct ItemParam(int itemMetaID, int itemCount);

    /// <summary>Whether the player has such items at all, even if none of them can be handed over.</summary>
    bool HasAny => ItemManager.GetItemTotalCount(m_wanted.itemMetaID) > 0;

    int Held => ItemManager.GetElement(m_ItemDbid, out Item.Element heap) ? heap.Count : 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemContribution;

    public override void Initialize()
    {
        m_list.Filter = thing => thing.MetaId == m_wanted.itemMetaID && MayGive(thing);
        m_list.MarkSlot = (cell, thing) => cell.m_slot.SetSelect(thing.DbId == m_ItemDbid);
        On(m_list.Pressed, thing => Select(thing.DbId));
    }

    public void Set(ItemParam param)
    {
        m_wanted = param;
        item_data? row = MetaTable.Instance.Get<item_data>(param.itemMetaID);
        m_lbName.Text = row?.ItemName ?? "";
        m_list.Fill();
        m_list.Hint = HasAny ? LocalizeText.Translation(IN_USE) : "";
        m_itemIcon?.Node.Active = !HasAny;
        if (row is not null) m_itemIcon?.Set(row);
        // If there is only one stack, it is selected at once.
        Select(m_list.Ids is [var only] ? only : -1);
    }

    /// <summary>Whether the item can be handed over: worn, locked and active items can't.</summary>
    static bool MayGive(Item.Element thing) => thing is { LinkDbId: 0, Lock: false, IsActive: false, IsEquipped: false };

    void Select(long heap)
    {
        m_ItemDbid = heap;
        m_list.RefreshMarks();
        m_btnConfirm.DisabledReason = Held >= m_wanted.itemCount ? "" : LocalizeText.Translation(HasAny && m_list.Ids.Count == 0 ? IN_USE : TOO_FEW);
        m_lbCount.Text = LocalizeText.Translation(HAS, Held, m_wanted.itemCount);
    }

    [Bound]
    void OnConfirm()
    {
        if (Held >= m_wanted.itemCount) NetworkManager.Instance?.cq_quest_item_give(m_ItemDbid, m_wanted.itemCount);
    }
}
