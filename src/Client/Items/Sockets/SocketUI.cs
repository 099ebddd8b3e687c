using Ardo.Data;
using Ardo.Ui;
using item_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>The window for socket items, in which they are inserted, upgraded, awakened and converted, and get random options.</summary>
public sealed class SocketUI : WorkbenchUI, IUIParam<SocketUI.SocketParam>
{
    const int NO_GEAR = 78001, NO_SOCKET_ITEMS = 78658;

    /// <summary>Buttons and lists that only some of the pages have.</summary>
    public Node m_btnAutoEquip = null!, m_objAutoSelect = null!, m_objAwake = null!;

    public Button m_btnAutoSelect = null!;
    public RowPool<awakenitem_material_item> m_awakes = null!;
    public SocketOptionPanel m_options = null!;
    public SocketUI_Summary m_summary = null!;

    SocketUI_Equip m_equip = null!;
    SocketUI_Upgrade m_upgrade = null!;
    SocketUI_Awake m_awake = null!;
    SocketUI_Fabricating m_fabricating = null!;
    ePHASE m_ePhase = ePHASE._None;

    public enum ePHASE
    {
        _None = -1,
        SocketEquip,
        SocketUpgrade,
        SocketAwake,
        SocketPolishing,
        SocketFabricating,
        SocketChange,
        SocketEvolve,
        _Max,
    }

    internal SocketUI_Polishing Polishing { get; private set; } = null!;

    protected override WorkbenchForm? Form => m_ePhase switch
    {
        ePHASE.SocketEquip => m_equip,
        ePHASE.SocketUpgrade => m_upgrade,
        ePHASE.SocketAwake => m_awake,
        ePHASE.SocketPolishing => Polishing,
        ePHASE.SocketFabricating => m_fabricating,
        _ => null,
    };

    protected override int Page => (int)m_ePhase;

    protected override int AllViewPage => (int)(m_ePhase == ePHASE.SocketFabricating ? ePHASE.SocketUpgrade : m_ePhase);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Socket;

    public override void Initialize()
    {
        (m_equip, m_upgrade, m_awake, Polishing, m_fabricating) = (new(this), new(this), new(this), new(this), new(this));
        base.Initialize();
        m_things.Order = static (a, b) => OrderOf(b).CompareTo(OrderOf(a));
        On(m_awakes.Chosen, material =>
        {
            m_awake.Choose(material);
            ShowWorkbench();
        });
        On<Message.InventoryUpdateItemList>(Show);
        On<Message.SocketUpgradeComplete>(() =>
        {
            Polishing.Finish();
            Show();
        });
        On<Message.SocketUpgradeFilter>(OnAutoSelect);
        On<Message.SocketEquipAutoComplete>(() =>
        {
            m_equip.Finish();
            Show();
        });
        m_summary.OnClickClose();
    }

    public void Set(SocketParam param)
    {
        OpenTab((int)TabOf(param.m_ePhase));
        foreach (long id in (ReadOnlySpan<long>)[param.m_lSelectEquip, param.m_lSelectSocket])
        {
            if (!ItemManager.GetElement(id, out Item.Element item)) continue;
            // Selecting equipment also selects its socket item. Pressing that item again would clear the selection.
            if (!Form!.IsChosen(item)) Press(item);
        }
    }

    /// <summary>Selects a page and clears the selected items.</summary>
    public void ChangePhase(ePHASE phase)
    {
        if (phase is < ePHASE.SocketEquip or > ePHASE.SocketFabricating) return;
        m_ePhase = phase;
        RestoreAllView();
        Form!.Clear();
        m_awake.Choose(null);
        ShowList(0);
        Show();
    }

    public override void Show()
    {
        if (m_ePhase == ePHASE._None) return;
        m_things.Refresh();
        m_btnAllView.Active = List == 0;
        m_btnAutoEquip.Active = m_ePhase == ePHASE.SocketEquip;
        m_summary.Refresh();
        ShowWorkbench();
    }

    /// <summary>The back key closes the overview first. While an attempt or the animation of polishing is running, it does nothing.</summary>
    public override eBACK_TYPE Back()
    {
        if (m_options.m_objAni.ActiveInTree) return eBACK_TYPE.FALSE;
        if (EnhanceAttempt.IsRunning || !m_summary.IsOpen) return base.Back();
        m_summary.OnClickClose();
        return eBACK_TYPE.FALSE;
    }

    protected override void ChangePage(int page) => ChangePhase((ePHASE)page);

    protected override void OnListChanged()
    {
        m_btnAllView.Active = List == 0;
        ShowAutoSelect();
        m_things.Hint = LocalizeText.Translation(List == 0 ? NO_GEAR : NO_SOCKET_ITEMS);
    }

    protected override void ShowWorkbench()
    {
        base.ShowWorkbench();
        if (Preview is not { } offer) return;
        ShowAutoSelect();
        m_btnAutoSelect.DisabledReason = m_upgrade.ChoiceProblem is not 0 and var problem ? LocalizeText.Translation(problem) : "";
        m_objAwake.Active = m_ePhase == ePHASE.SocketAwake;
        if (m_objAwake.Active)
        {
            m_awakes.Fill(m_awake.Materials);
            m_awakes.Choose(material => material == m_awake.Material);
        }
        m_options.Node.Active = m_ePhase == ePHASE.SocketPolishing;
        if (m_options.Node.Active) m_options.Show(Polishing, offer);
    }

    void ShowAutoSelect() => m_objAutoSelect.Active = m_ePhase == ePHASE.SocketUpgrade && List == 1 && !m_upgrade.IsEvolving;

    /// <summary>
    /// Sorts socket items by the equipment that they fit (weapons first, then armour), by grade and by combat power. Growth stones follow; equipment keeps the
    /// order of the inventory.
    /// </summary>
    static (bool IsSocketItem, int Group, int Grade, int Power) OrderOf(Item.Element item)
    {
        if (item.Category != Item.eCATEGORY.Socket) return default;
        int group = item.AbilityMeta.EquipgroupType switch { EquipGroupType_e.Weapon => 3, EquipGroupType_e.Armor => 2, _ => 1 };
        return (SocketItems.IsSocketItem(item), group, (int)item.AbilityMeta.Grade, item.GetBaseCombatPower() + item.GetRandomOptionPower());
    }

    /// <summary>Returns the tab of a page. Replacing belongs to the tab for inserting, evolving to that for upgrading.</summary>
    static ePHASE TabOf(ePHASE phase) => phase switch
    {
        ePHASE.SocketChange => ePHASE.SocketEquip,
        ePHASE.SocketEvolve => ePHASE.SocketUpgrade,
        _ => phase,
    };

    [Bound]
    void OnAutoEquip() => InventoryManager.SocketAutoEquip();

    /// <summary>Selects materials by the stored settings.</summary>
    [Bound]
    void OnAutoSelect()
    {
        if (EnhanceAttempt.IsRunning) return;
        m_upgrade.ChooseAll();
        ShowSelection();
    }

    /// <summary>Opens the settings for the automatic selection. The items are selected when the player confirms the settings.</summary>
    [Bound]
    void OnFilter()
    {
        if (!EnhanceAttempt.IsRunning) UIManager.Instance?.Open(eUI_TYPE.SocketUgradeFilter);
    }

    [Bound]
    void OnSummary() => m_summary.Open();

    /// <summary>The page to open, with the ids of the equipment and the socket item that are selected at first; 0 for none.</summary>
    public readonly record struct SocketParam(ePHASE m_ePhase, long m_lSelectEquip = 0, long m_lSelectSocket = 0);
}
