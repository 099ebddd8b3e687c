using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using money_meta;

namespace Ardo.Items;

/// <summary>The plate window: equips plates on the plate pages, combines plates, and changes the options of the plate slots.</summary>
public sealed class PlateUI : UIBaseMenuCommon, IUIParam<PlateUI.PlateParam>
{
    const int MORE_TITLE = 57196, MORE = 57195, PAGES = 3, NO_PLATES = 78449, NO_KEYS = 78452;

    public UIToggleGroup m_tabGroup = null!;

    /// <summary>Tabs of the list while plates are being combined: plates and keys.</summary>
    public UIToggleGroup m_lists = null!;
    public SlotList m_things = null!;
    public Toggle m_objCheckBox = null!;
    public Node m_btnAutoEquip = null!, m_btnAutoAddMaterial = null!, m_objPage = null!, m_btnPower = null!;
    public Label m_labelPower = null!;

    /// <summary>Explains the keys while the list shows them.</summary>
    public Node m_objTip = null!;
    public RowPool<int> m_listPageData = null!;
    public PlateUI_Equipment m_equipment = null!;
    public PlateUI_Change m_change = null!;
    public PlateUI_Compose m_compose = null!;
    public PlateUI_Carving m_carvings = null!;
    public PlateUI_StatListView m_statListView = null!;

    ePHASE m_ePhase = ePHASE._None;

    /// <summary>Whether the list for combining plates is at its tab for keys.</summary>
    bool m_bKeys;

    public enum ePHASE
    {
        _None = -1,
        Equipment,
        Compose,
        Carving,
        Change,
        _Max,
    }

    /// <summary>Id of the plate to equip or unequip; 0 if none is selected.</summary>
    public long Selected { get; private set; }

    /// <summary>Whether the list shows the keys for combining plates.</summary>
    public bool ShowsKeys => m_bKeys && m_ePhase == ePHASE.Compose;

    /// <summary>Whether the list also shows worn plates.</summary>
    public bool AllView => m_objCheckBox.Value;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    PlateUI_Form Form => m_ePhase switch
    {
        ePHASE.Compose => m_compose,
        ePHASE.Carving => m_carvings,
        ePHASE.Change => m_change,
        _ => m_equipment,
    };

    public override eUI_TYPE GetUIType() => eUI_TYPE.Plate;

    public override void Initialize()
    {
        m_things.Filter = item => Form.Shows(item);
        m_things.Order = CompareItem;
        m_things.MarkSlot = (cell, plate) => Form.Mark(cell, plate);
        On(m_things.Pressed, Press);
        On(m_objCheckBox.Changed, m_things.Refresh);
        On<Message.InventoryEquipComplete>(Show);
        On<Message.InventoryUpdateItemList>(Show);
        m_tabGroup.SetEvent(OnChangeTab);
        m_lists.SetEvent(OnChangeList);
        m_statListView.OnClickClose();
    }

    public void Set(PlateParam param)
    {
        ChangePhase(param.m_ePhase);
        m_tabGroup.Check(GetTabIndex(param.m_ePhase), bUseEvent: false);
        if (param.m_ePhase == ePHASE.Equipment) Select(param.m_lSelectPlate);
    }

    /// <summary>Changes the page and clears the selection.</summary>
    public void ChangePhase(ePHASE phase)
    {
        if (phase is ePHASE._None or ePHASE._Max) return;
        m_ePhase = phase;
        Selected = 0;
        Form.Clear();
        m_things.ScrollToStart();
        Show();
    }

    /// <summary>Selects a plate. If another plate is in its slot, the two plates are compared.</summary>
    public void Select(long plate)
    {
        Selected = plate;
        if (plate == 0 && m_ePhase == ePHASE.Change) m_equipment.Clear();
        Show();
    }

    public void Show()
    {
        if (m_ePhase == ePHASE._None) return;
        if (m_ePhase is ePHASE.Equipment or ePHASE.Change) m_ePhase = IsChange() ? ePHASE.Change : ePHASE.Equipment;
        foreach (PlateUI_Form form in (ReadOnlySpan<PlateUI_Form>)[m_equipment, m_change, m_compose, m_carvings]) form.Node.Active = form == Form;
        m_things.Node.Active = m_ePhase != ePHASE.Carving;
        m_objCheckBox.Active = m_ePhase is ePHASE.Equipment or ePHASE.Change;
        m_btnAutoEquip.Active = m_ePhase == ePHASE.Equipment;
        m_lists.Node.Active = m_ePhase == ePHASE.Compose;
        m_btnAutoAddMaterial.Active = m_ePhase == ePHASE.Compose && !ShowsKeys;
        m_objTip.Active = ShowsKeys;
        m_things.Hint = LocalizeText.Translation(ShowsKeys ? NO_KEYS : NO_PLATES);
        m_objPage.Active = m_ePhase != ePHASE.Compose;
        m_btnPower.Active = m_ePhase is ePHASE.Compose or ePHASE.Change;
        m_labelPower.Text = UiFormat.Number(PlateValues.PowerOfPage());
        m_listPageData.Fill(Enumerable.Range(0, PAGES));
        Form.Show();
        m_statListView.Refresh();
        m_things.Refresh();
    }

    /// <summary>The back key closes the preview of a plate or the overview first. While an attempt is running, it does nothing.</summary>
    public override eBACK_TYPE Back()
    {
        if (EnhanceAttempt.IsRunning || m_compose.ClosePreview()) return eBACK_TYPE.FALSE;
        if (!m_statListView.IsOpen) return base.Back();
        m_statListView.OnClickClose();
        return eBACK_TYPE.FALSE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        if (m_ePhase == ePHASE._None) ChangePhase(ePHASE.Equipment);
        else Show();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Show();
    }

    [Bound]
    void OnClickPower() => m_statListView.Open();

    static int GetTabIndex(ePHASE phase) => phase is ePHASE.Compose or ePHASE.Carving ? (int)phase : 0;

    /// <summary>Sorts worn plates first, then by slot, special plates before normal ones, then by grade and level.</summary>
    static int CompareItem(Item.Element left, Item.Element right) => Rank(left).CompareTo(Rank(right));

    static (bool, int, int, int, int, long) Rank(Item.Element plate) => (
        !plate.IsEquipped, (int)plate.AbilityMeta.Equip_type, -(int)plate.AbilityMeta.Item_type, -(int)plate.AbilityMeta.Grade,
        -plate.AbilityMeta.Level, plate.DbId);

    bool IsChange() => ItemManager.GetElement(Selected, out Item.Element plate)
        && PlateValues.EquippedAt(plate.AbilityMeta.Equip_type) is { IsValid: true } worn && worn.DbId != Selected;

    void OnChangeTab(int index, bool on)
    {
        if (on && index != GetTabIndex(m_ePhase)) ChangePhase((ePHASE)index);
    }

    void OnChangeList(int index, bool on)
    {
        if (!on || m_bKeys == (index == 1)) return;
        m_bKeys = index == 1;
        m_things.ScrollToStart();
        if (!m_compose.ClosePreview()) Show();
    }

    void Press(Item.Element plate)
    {
        if (!EnhanceAttempt.IsRunning) Form.Press(plate);
    }

    [Bound]
    void OnClickAutoEquip() => InventoryManager.EquipBestPlate();

    [Bound]
    void OnClickAutoAddMaterial()
    {
        if (!EnhanceAttempt.IsRunning)
            m_compose.OnAddMaterialPlate(DataManager.Instance.Access<Item>().Elements
                .Where(item => !item.Lock && m_compose.Shows(item)));
    }

    /// <summary>
    /// Changes to a plate page. If this page or one before it is locked, offers to unlock the first locked page. Does nothing until the server has sent the
    /// pages.
    /// </summary>
    internal void OnClickPage(int page)
    {
        if (!Worn.IsOpenPage(0) || page == Worn.GetNowPlatePage()) return;
        int closed = Enumerable.Range(0, page + 1).FirstOrDefault(other => !Worn.IsOpenPage(other), -1);
        if (closed < 0) NetworkManager.Instance?.cq_plate_mod_page(page + 1);
        else OnViewExpansionPagePopup(closed);
    }

    static void OnViewExpansionPagePopup(int page)
    {
        if (ConfigManager.Instance.GetPlateInfo().listPageCost.ElementAtOrDefault(page - 1) is not { } cost
            || !InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, cost.cost_add_page)) return;
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(MORE_TITLE), LocalizeText.Translation(MORE, cost.cost_add_page), money_type_e.diamond, cost.cost_add_page,
            () => NetworkManager.Instance?.cq_plateslot_expansion()));
    }

    /// <param name="m_lSelectPlate">Id of the plate that is selected at first; 0 for none.</param>
    public readonly record struct PlateParam(ePHASE m_ePhase, long m_lSelectPlate = 0);
}
