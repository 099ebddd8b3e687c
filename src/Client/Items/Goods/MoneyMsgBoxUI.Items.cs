/*
 * Offers ways to get more of a currency: items from the inventory, or else the store. SetGoods
 * prepares the box, and SetGoodsData chooses between the item list and the store message. It runs
 * again after an item has been used, so the list follows the inventory.
 */
using Ardo.Data;
using Ardo.Ui;
using gamegoods_meta;

namespace Ardo.Items;

// Items that refill a currency.
public sealed partial class MoneyMsgBoxUI
{
    void SetGoods(gamegoods_data goods)
    {
        m_gamegoodsMeta = goods;
        // Goods without a store close the box at once, even if the player has items that would
        // refill them.
        if (goods.Store_meta_id < 1)
        {
            OnCancel();
            return;
        }
        m_Price.Node.Active = false;
        m_goods.Set(goods.Type, goods.Type_value);
        SetDialogTitle(LocalizeText.Translation(NOTICE));
        // Has to be reset before SetGoodsData, which keeps an earlier selection if that item is
        // still listed.
        m_selectedItemDbId = 0;
        SetGoodsData();
    }

    void SetGoodsData()
    {
        if (m_gamegoodsMeta is not { } goods) return;
        bool items = SetGoodsUseItems(goods);
        m_objItemUse.Active = items;
        // The OK button leads to the store here, so it appears only if there is nothing to use and
        // a store window exists.
        m_btnOk.Active = !items && UIManager.Instance?.HasWindow(eUI_TYPE.Store) == true;
        m_lbMessage.Active = !items;
        if (!items) SetMessage(LocalizeText.Translation(MORE, UiFormat.Money(goods.Type, goods.Type_value)));
    }

    /// <summary>Lists the items that refill the currency. Returns false if the player has none.</summary>
    bool SetGoodsUseItems(gamegoods_data goods)
    {
        if (!goods.Item_check) return false;
        long[] ids =
            [.. DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemType(GameDataFunc.GetItemTypeFromMoneyType(goods.Type, 0))];
        if (ids.Length == 0) return false;
        // Rows are reused and never removed: after five items, a list of two fills rows 0 and 1
        // and hides 2 to 4.
        while (m_listItems.Count < ids.Length)
        {
            MoneyMsgBoxUI_SelectItem item = m_objItemPrefab.Node.Copy(m_transRootItems).Get<MoneyMsgBoxUI_SelectItem>()!;
            item.Node.Name = $"{m_objItemPrefab.Node.Name}_{m_listItems.Count:D3}";
            item.Initialize();
            m_listItems.Add(item);
        }
        for (int i = 0; i < m_listItems.Count; i++)
        {
            if (i < ids.Length) m_listItems[i].Set(ids[i]);
            else m_listItems[i].Node.Active = false;
        }
        m_scrollItems.ShowRow(m_listItems.GetRange(0, ids.Length), m_itemGapX, 2 * m_objItemPrefab.GetLeft());
        // Keeps the selection while the item is still there, for example after using one of a
        // stack; otherwise nothing is selected.
        Select(ids.Contains(m_selectedItemDbId) ? m_selectedItemDbId : 0);
        return true;
    }

    void Select(long itemDbId)
    {
        m_selectedItemDbId = itemDbId;
        // Without a selection the button gives this text as the reason why it is disabled.
        m_btnItemUse.DisabledReason = itemDbId != 0 ? "" : LocalizeText.Translation(CHOOSE);
        foreach (MoneyMsgBoxUI_SelectItem item in m_listItems) item.SetSelect(item.ItemDbId == itemDbId);
        if (m_gamegoodsMeta?.Type == money_meta.money_type_e.energy) m_lbAddGoodsValue?.Text = "";
    }

    [Bound]
    void OnClickItemUse()
    {
        if (m_selectedItemDbId > 0 && ItemManager.GetElement(m_selectedItemDbId, out Item.Element element)) element.Use();
    }
}
