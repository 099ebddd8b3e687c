/*
 * Fills one row of the auction's item list, joining the offer count and lowest price of a group
 * with the name, grade and level from the item table. Show also has ShowPower compare the item
 * with the player's equipment, and finally sends the row's index, so that a list loaded in parts
 * can react to its last row appearing.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_auction;
using item_meta;
using money_meta;

namespace Ardo.Commerce;

/// <summary>All offers of one item: their number and the lowest price.</summary>
public sealed class AuctionGroupRow : Row<AuctionGroup>
{
    const int LEVEL = 82414, YOURS = 82415;

    public ItemSlotUI m_slot = null!;
    public Label m_lbName = null!, m_lbLevel = null!, m_lbPower = null!, m_lbCount = null!, m_lbPrice = null!;
    public Sprite m_way = null!;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(AuctionGroup group)
    {
        // An item missing from the table leaves the row as it was and sends no index.
        if (MetaTable.Instance.Get<item_data>(group.Item_meta_id) is not { } row) return;
        m_slot.Set(row, row.Grade, 0, 0);
        (m_lbName.Text, m_lbName.Color) = (AuctionRules.NameOf(row), GameDataFunc.GetItemGradeColor(row.Grade));
        bool usable = ItemTexts.CanUse(row);
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, Math.Max(1, (int)row.Use_limit_level));
        m_lbLevel.Color = usable ? AuctionTexts.Soft : ItemFactRow.Bad;
        ShowPower(row);
        // A searched item starts with count and price 0 until its offers arrive, so 0 is shown as
        // blank.
        m_lbCount.Text = group.Item_count == 0 ? "" : UiFormat.Number(group.Item_count);
        m_lbPrice.Text = group.Min_price == 0 ? "" : UiFormat.Number(group.Min_price);
        m_lbPrice.Color = group.Min_price > GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White;
        MessageSender.Instance.AuctionTransactionListUpdate(Index);
    }

    /// <summary>Shows the difference in combat power to the item that the player has equipped in the same slot.</summary>
    void ShowPower(item_data row)
    {
        // Cleared first, because the return below leaves them blank when there is nothing to
        // compare.
        m_way.Active = false;
        m_lbPower.Text = "";
        if (!Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Item.Element item)
            || ItemManager.FindEquipped(item) is not { } worn) return;
        // Power 1200 against a worn 1500 gives -300, shown as 300 in the down colour. The same
        // item shows a text and no arrow, even if the powers differ.
        int change = item.GetTotalCombatPower() - worn.GetTotalCombatPower();
        bool same = worn.MetaId == row.Meta_id;
        m_way.Active = change != 0 && !same;
        m_way.SpriteName = StatArrow.GetArrowSpriteName(change);
        m_lbPower.Text = same ? LocalizeText.Translation(YOURS) : UiFormat.Number(Math.Abs(change));
        m_lbPower.Color = same ? AuctionTexts.Soft : change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
    }
}
