using Ardo.Badges;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using item_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>The inventory window: worn equipment on the left, the items in the middle, and details of the selected item on the right.</summary>
public sealed class InventoryUI : UIBaseMenuCommon, IUIParam<InventoryUI.ePHASE>
{
    const int FULL_SIZE = 22543, MORE_ROOM = 50608, PLACES = 50600, AT_MOST = 54240, NO_MONEY = 22541, SELL_SEVERAL = 50631,
        STOP_SELLING = 50634, SELL_FIRST = 78095;

    public UIToggleGroup m_Tab = null!;

    /// <summary>Number of items on each tab.</summary>
    public List<Label> m_listCount = [];
    public SlotList m_list = null!;
    public ItemPage m_page = null!;
    public EquipmentView m_EquipView = null!;
    public SetBadges m_badges = null!;

    /// <summary>Page with all combat stats of the character. While it is open, it covers the equipment.</summary>
    public CharacterStatView m_StatView = null!;
    public Label m_lbCapacity = null!, m_lbSort = null!, m_lbMulti = null!;
    public Node m_objFull = null!;
    public Button m_btnEquipBest = null!;

    static readonly HashSet<Item.eCATEGORY>[] s_tabs =
    [
        [Item.eCATEGORY.Equipment], [Item.eCATEGORY.Socket], [Item.eCATEGORY.Plate], [Item.eCATEGORY.Consumables, Item.eCATEGORY.TreasureMap],
        [Item.eCATEGORY.Etc, Item.eCATEGORY.Seed],
    ];

    /// <summary>The badges for new items of each tab. They are removed when the inventory closes, if the player has looked at the tab.</summary>
    static readonly eBadgeType[] s_dots = [eBadgeType.BagEquipmentItem, eBadgeType.BagSocketItem, eBadgeType.BagPlateItem, eBadgeType.BagConsumablesItem,
        eBadgeType.BagEtcItem];

    /// <summary>The sort orders, each with the id of its button text.</summary>
    static readonly (int Word, Comparison<Item.Element>? Order)[] s_orders =
    [
        (78030, null),
        (78031, static (a, b) => b.GetTotalCombatPower().CompareTo(a.GetTotalCombatPower())),
        (78032, static (a, b) => b.DbId.CompareTo(a.DbId)),
    ];

    int m_nTab, m_nOrder;

    /// <summary>The page with which the inventory opens.</summary>
    public enum ePHASE
    {
        _None = -1,
        Item,
        _Max,
    }

    static InventoryUI_Sell? Selling => UIManager.Instance?.Get<InventoryUI_Sell>(eUI_TYPE.ItemMultiSell) is { Node.Active: true } sale ? sale : null;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Inventory;

    public override void Initialize()
    {
        (m_list.Filter, m_list.MarkSlot, m_list.ShowsOtherWeapons) = (IsListed, Mark, true);
        On(m_list.Pressed, OnSelectSlot);
        On<Message.InventoryUpdateItemList>(() =>
        {
            if (!Node.Active) return;
            ShowRoom();
            ShowWorn();
            ShowChosen();
        });
        On<Message.InventoryEquipComplete>(OnRefresh);
        On<Message.InventoryRefresh>(OnRefresh);
        m_Tab.SetEvent(OnChangeTab);
        m_EquipView.Pressed = Choose;
        m_page.Clear();
    }

    /// <summary>Opens the inventory at its first tab.</summary>
    public void Set(ePHASE param)
    {
        m_Tab.Check(0, bUseEvent: true);
        BadgeManager.Instance.ReserveBadge(s_dots[0], 0);
        OnRefresh();
    }

    /// <summary>Shows the tab for miscellaneous items, whatever number is given.</summary>
    public void ChangeTab(int tab) => m_Tab.Check(s_tabs.Length - 1, bUseEvent: true);

    /// <summary>Shows the tab that contains the items of a category.</summary>
    public void ShowTabOf(Item.eCATEGORY category) => m_Tab.Check(Array.FindIndex(s_tabs, tab => tab.Contains(category)), bUseEvent: true);

    public override eBACK_TYPE Back()
    {
        if (m_StatView.Node.Active)
        {
            OnStats();
            return eBACK_TYPE.FALSE;
        }
        if (Selling is null) return base.Back();
        UIManager.Instance?.Close(eUI_TYPE.ItemMultiSell);
        return eBACK_TYPE.FALSE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        On(InventoryManager.Instance.InvenCapacity, _ => ShowRoom());
        ShowSelling();
        ShowOrder();
    }

    /// <summary>Closes the selling window and the item details, and marks all items as seen.</summary>
    protected override void OnClose()
    {
        UIManager.Instance?.Close(eUI_TYPE.ItemMultiSell);
        ItemDetail.Close();
        InventoryManager.CheckAllItem();
        BadgeManager.Instance.RemoveReservation();
        if (!InventoryManager.Instance.IsBestEquip) BadgeManager.Instance.AddBadgeData(eBadgeType.BagEquipBest, 1);
        base.OnClose();
    }

    /// <summary>Called when another menu no longer covers the inventory. Shows the selling window again or, if it isn't open, updates the items.</summary>
    public override void RefreshStack()
    {
        base.RefreshStack();
        UIManager.Instance?.Hide(eUI_TYPE.ItemMultiSell, false);
        if (Selling is null) OnRefresh();
    }

    protected override void OnRefresh()
    {
        // The closed window stays loaded and is updated when it opens. An update for each new item before that would cost time and might start a guide.
        if (!Node.Active) return;
        m_list.Refresh();
        ShowWorn();
        if (m_StatView.Node.Active) m_StatView.SetMine();
        ShowChosen();
    }

    void ShowWorn()
    {
        m_EquipView.Refresh();
        m_badges.Refresh();
    }

    [Bound]
    void OnStats()
    {
        m_StatView.Node.Active = !m_StatView.Node.Active;
        if (m_StatView.Node.Active) m_StatView.SetMine();
    }

    bool IsListed(Item.Element item) => s_tabs[m_nTab].Contains(item.Category) && item.TakesSlot;

    void Mark(SlotCell cell, Item.Element item)
    {
        InventoryUI_Sell? sale = Selling;
        cell.m_slot.SetSelect(sale is null && item.DbId == m_page.Id);
        cell.m_slot.SetCheck(sale?.IsContainDbID(item.DbId) == true);
        cell.SetBlock(sale is not null && !ItemActions.CanSell(item));
        cell.m_slot.SetArrow(ItemManager.FindEquipped(item) is { } worn ? ItemManager.GetCompareValue(item, worn) : 0);
        cell.m_slot.SetNew(item.IsNew);
    }

    /// <summary>Selects an item or, while the selling window is open, adds it to the sale.</summary>
    void OnSelectSlot(Item.Element item)
    {
        if (Selling is { } sale)
        {
            if (ItemActions.CanSell(item)) sale.OnClickItem(item);
        }
        else Choose(item.DbId);
    }

    void Choose(long id)
    {
        m_list.m_slots.Choose(other => other == id);
        ShowPage(id);
    }

    void ShowPage(long id)
    {
        if (ItemManager.GetElement(id, out Item.Element item)) m_page.Show(item, ItemManager.FindEquipped(item), ItemActions.Of(item));
        if (item is { IsActive: false, AbilityMeta: { Item_type: ItemType_e.Find } map } && ItemTexts.CanUse(map))
            TutorialManager.Instance.CheckTreasureMapGuide();
        m_list.RefreshMarks();
    }

    /// <summary>Shows the selected item again; if it no longer exists, the one that has taken its place in the list. The list doesn't scroll.</summary>
    void ShowChosen()
    {
        if (ItemManager.GetElement(m_page.Id, out _))
        {
            ShowPage(m_page.Id);
            return;
        }
        // The list contains the missing item until it is filled again.
        int place = m_list.Ids.ToList().IndexOf(m_page.Id);
        m_list.Fill();
        if (m_list.Ids.Count > 0) ShowPage(m_list.Ids[Math.Clamp(place, 0, m_list.Ids.Count - 1)]);
        else m_page.Clear();
    }

    void OnChangeTab(int tab, bool chosen)
    {
        if (!chosen) return;
        m_nTab = tab;
        BadgeManager.Instance.ReserveBadge(s_dots[tab], 0);
        m_list.Fill();
        m_list.ScrollToStart();
        if (Selling is not null) return;
        if (m_list.Ids.Count > 0) Choose(m_list.Ids[0]);
        else m_page.Clear();
    }

    void ShowRoom()
    {
        InventoryManager bag = InventoryManager.Instance;
        m_lbCapacity.Text = $"{bag.InvenCount.Value}/{bag.InvenCapacity.Value}";
        m_objFull.Active = bag.IsInventoryFull();
        ILookup<Item.eCATEGORY, Item.Element> things = DataManager.Instance.Access<Item>().Elements.Where(item => item.TakesSlot)
            .ToLookup(item => item.Category);
        for (int i = 0; i < m_listCount.Count; i++)
            m_listCount[i].Text = s_tabs[i].Sum(category => things[category].Count()) is > 0 and var count ? $"{count}" : "";
    }

    void ShowOrder()
    {
        m_lbSort.Text = LocalizeText.Translation(s_orders[m_nOrder].Word);
        (m_list.Order, m_list.IsSteady) = (s_orders[m_nOrder].Order, false);
        m_list.Fill();
        m_list.IsSteady = Selling is not null;
    }

    void ShowSelling()
    {
        bool sells = Selling is not null;
        m_list.IsSteady = sells;
        m_btnEquipBest.DisabledReason = sells ? LocalizeText.Translation(SELL_FIRST) : "";
        m_lbMulti.Text = LocalizeText.Translation(sells ? STOP_SELLING : SELL_SEVERAL);
        m_list.RefreshMarks();
    }

    [Bound]
    void OnSort()
    {
        m_nOrder = (m_nOrder + 1) % s_orders.Length;
        ShowOrder();
    }

    [Bound]
    void OnMultisell()
    {
        if (Selling is not null) UIManager.Instance?.Close(eUI_TYPE.ItemMultiSell);
        else UIManager.Instance?.Open<InventoryUI_Sell, InventoryUI_Sell.InventoryUI_Sell_Param>(
            eUI_TYPE.ItemMultiSell, new(ShowSelling, () => m_list.RefreshMarks()));
        ShowSelling();
    }

    [Bound]
    void OnEquipBest() => InventoryManager.Instance.EquipBest();

    /// <summary>Buys more inventory slots, up to the maximum size.</summary>
    [Bound]
    void OnExpandSpace()
    {
        ConfigManager.inventory rule = ConfigManager.Instance.config.inventory;
        int size = InventoryManager.Instance.InvenCapacity.Value;
        string title = LocalizeText.Translation(MORE_ROOM);
        if (size + rule.expansion_inventory > rule.max_inventory)
        {
            MsgBoxUI.Show(title, LocalizeText.Translation(FULL_SIZE));
            return;
        }
        UIManager.Instance?.Open<SlotExtendUI, SlotExtendUI.SlotExtendInfo>(eUI_TYPE.SlotExtend, new()
        {
            strTitle = title, strName = LocalizeText.Translation(PLACES), strCondition = LocalizeText.Translation(AT_MOST, rule.max_inventory),
            strFailString = LocalizeText.Translation(NO_MONEY), nExtendNumberPerCost = rule.expansion_inventory, nNowNumber = size,
            nMaxNumber = rule.max_inventory, nCost = rule.cost_add_inventory, eMoney = money_type_e.diamond,
            confirmAction = steps => NetworkManager.Instance?.cq_inventory_expansion(inventory_expansion_type_e.item, steps),
        });
    }
}
