using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;
using money_meta;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Items;

/// <summary>Collects items to sell, beside the inventory. Clicking an item in the inventory adds or removes it.</summary>
public sealed class InventoryUI_Sell : UIBase2D, IUIParam<InventoryUI_Sell.InventoryUI_Sell_Param>
{
    const int SURE = 50627, SELL = 50611, SELL_SO_MANY = 22648, GOOD_ONES = 22544, PRESS_THINGS = 78049;

    public SlotList m_list = null!;
    public Label m_labelCost = null!;
    public Button m_sellButton = null!;

    readonly OrderedDictionary<long, int> m_dicItemInfos = [];

    InventoryUI_Sell_Param m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemMultiSell;

    public override void Initialize()
    {
        m_list.Filter = item => m_dicItemInfos.ContainsKey(item.DbId);
        (m_list.MarkSlot, m_list.Order) = (Mark, (a, b) => OrderOf(b).CompareTo(OrderOf(a)));
        m_list.Hint = LocalizeText.Translation(PRESS_THINGS);
        On(m_list.Pressed, item => Leave(item.DbId));
        On<Message.InventorySellUpdate>(OnSellUpdate);
        On<Message.InventorySellFilter>(message => OnFilter(message.listItemCategory, message.listGrade, message.bIncludeTradeAble));
    }

    public void Set(InventoryUI_Sell_Param param)
    {
        m_param = param;
        OnRefreshList();
    }

    public bool IsContainDbID(long lDbID) => m_dicItemInfos.ContainsKey(lDbID);

    /// <summary>Adds or removes an item; for a stack, the player enters the number.</summary>
    public void OnClickItem(Item.Element item)
    {
        if (item.Count > 1)
            UIManager.Instance?.Open<ItemSellUI, ItemSellUI.Param>(
                eUI_TYPE.ItemSell, new(item.DbId, m_dicItemInfos.GetValueOrDefault(item.DbId, 1), count => Choose(item.DbId, count)));
        else if (IsContainDbID(item.DbId)) Leave(item.DbId);
        else Choose(item.DbId, 1);
    }

    protected override void OnCloseComplete()
    {
        base.OnCloseComplete();
        m_param.closeAction?.Invoke();
        m_param = default;
    }

    void Mark(SlotCell cell, Item.Element item)
    {
        cell.m_slot.SetCount(m_dicItemInfos.GetValueOrDefault(item.DbId));
        cell.m_slot.SetArrow(ItemManager.FindEquipped(item) is { } worn ? ItemManager.GetCompareValue(item, worn) : 0);
    }

    /// <summary>Returns the sort key: type, grade, level and order of selection. Higher keys come first.</summary>
    (int Type, int Grade, int Level, int Number) OrderOf(Item.Element item) =>
        (ItemManager.GetTypeOrder(item.Meta.Item_type, item.Meta.Equip_type), item.Grade, item.Level, m_dicItemInfos.IndexOf(item.DbId));

    static Item.Element? Find(long id) => ItemManager.GetElement(id, out Item.Element item) ? item : null;

    void Choose(long id, int count)
    {
        if (count > 0) m_dicItemInfos[id] = count;
        OnRefreshList();
    }

    void Leave(long id)
    {
        if (m_dicItemInfos.Remove(id)) OnRefreshList();
    }

    void OnRefreshList()
    {
        m_list.Refresh();
        m_labelCost.Text = UiFormat.Number(Cost());
        m_sellButton.isEnabled = m_dicItemInfos.Count > 0;
        m_param.onChange?.Invoke();
    }

    long Cost() => m_dicItemInfos.Sum(chosen => (long)chosen.Value * (Find(chosen.Key)?.AbilityMeta.Sell_price ?? 0));

    /// <summary>Removes items that no longer exist or can't be sold, and limits the counts to what the player has.</summary>
    void OnSellUpdate(Message.InventorySellUpdate message)
    {
        foreach ((long id, int count) in m_dicItemInfos.ToArray())
            if (Find(id) is not { } item || !ItemActions.CanSell(item)) m_dicItemInfos.Remove(id);
            else if (count > item.Count) m_dicItemInfos[id] = item.Count;
        OnRefreshList();
    }

    /// <summary>Replaces the selection by all items of these categories and grades. Enhanced items and materials for enhancing are left out.</summary>
    void OnFilter(List<Item.eCATEGORY> kinds, List<ItemGrade_e> grades, bool tradeable)
    {
        m_dicItemInfos.Clear();
        foreach (Item.Element item in InventoryOrder.Sorted(item => kinds.Contains(item.Category) && grades.Contains(item.Meta.Grade)
            && !IsMaterial(item) && !ItemEnhancements.IsEnhanced(item) && (tradeable || !item.AbilityMeta.Tradeable) && ItemActions.CanSell(item)))
            m_dicItemInfos[item.DbId] = item.Count;
        OnRefreshList();
    }

    /// <summary>Whether the item is a material for enhancing, which has the same category as the items that it enhances.</summary>
    static bool IsMaterial(Item.Element item) =>
        item.Category is Item.eCATEGORY.Equipment or Item.eCATEGORY.Plate or Item.eCATEGORY.Socket && item.Meta.StackCount > 1;

    void Ask()
    {
        List<Material_Item_Info> chosen = [.. m_dicItemInfos.Select(one => new Material_Item_Info { Itemdbid = one.Key, ItemCount = one.Value })];
        string count = LocalizeText.Translation(SELL_SO_MANY, UiFormat.Number(m_dicItemInfos.Values.Sum()));
        MsgBoxUI.Open(new(eBTN_TYPE.MoneyButton, LocalizeText.Translation(SELL), count, () => Sell(chosen))
        {
            moneyType = money_type_e.gold, text1 = UiFormat.Number(Cost()),
        });
    }

    /// <summary>
    /// Sells the items and empties the selection. The counts are limited again, because the player may have used some items while the confirmation was open.
    /// </summary>
    void Sell(List<Material_Item_Info> chosen)
    {
        foreach (Material_Item_Info one in chosen) one.ItemCount = Math.Min(one.ItemCount, Find(one.Itemdbid)?.Count ?? 0);
        chosen.RemoveAll(one => one.ItemCount < 1);
        if (chosen.Count > 0) NetworkManager.Instance?.cq_items_sell(chosen);
        m_dicItemInfos.Clear();
        OnRefreshList();
    }

    [Bound]
    void OnClickSell()
    {
        if (m_dicItemInfos.Count == 0) return;
        string warning = ItemEnhancements.LossWarning(m_dicItemInfos.Keys);
        if (warning == "" && m_dicItemInfos.Keys.Any(id => Find(id)?.Grade >= (int)ItemGrade_e.Rare)) warning = LocalizeText.Translation(GOOD_ONES);
        if (warning == "") Ask();
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(SURE), warning, Ask);
    }

    [Bound]
    void OnClickFilter() => UIManager.Instance?.Open(eUI_TYPE.ItemSellFilter);

    /// <summary>Callbacks for the closing of the window and for each change of the selection.</summary>
    public readonly record struct InventoryUI_Sell_Param(Action? closeAction, Action? onChange);
}
