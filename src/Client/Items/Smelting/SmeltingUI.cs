using Ardo.Data;
using Ardo.Ui;
using potential_meta;

namespace Ardo.Items;

/// <summary>The smith's workbench: its tabs are the ways to make gear better.</summary>
public sealed class SmeltingUI : UIBaseMenuCommon, IUIParam<SmeltingUI.SmeltingParam>
{
    const int SET_BONUS = 78201, NO_SET_BONUS = 78202;

    /// <summary>The ways, in the order of <see cref="ePHASE"/>.</summary>
    public UIToggleGroup m_tabGroup = null!;

    /// <summary>What the list offers: the gear, or what goes with it.</summary>
    public UIToggleGroup m_lists = null!;
    public List<Label> m_listNames = [];
    public SlotList m_things = null!;
    public Toggle m_btnAllView = null!;
    public Workbench m_bench = null!;
    public Label m_labelSetLevel = null!;

    /// <summary>Buttons that only some ways have.</summary>
    public Node m_objFilter = null!, m_objSet = null!, m_objCapsule = null!;
    public Node m_objPotentials = null!;
    public RowPool<potential_data> m_potentials = null!;

    readonly Dictionary<ePHASE, SmeltingUI_Form> m_forms = [];

    SmeltingUI_Form? m_form;
    SmeltingUI_Potential m_potential = null!;
    ePHASE m_ePhase = ePHASE._None;

    /// <summary>In the order of the tabs.</summary>
    public enum ePHASE
    {
        _None = -1,
        Pontential,
        Upgrade,
        Successive,
        Transcend,
        TranscendSuccessive,
        _Max,
    }

    /// <summary>What the list offers now: 0 the gear, 1 what goes with it.</summary>
    public int List { get; private set; }

    /// <summary>Also what the list usually leaves out.</summary>
    public bool AllView => m_btnAllView.Value;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Smelting;

    public override void Initialize()
    {
        SmeltingUI_Beyond beyond = new(this);
        m_forms[ePHASE.Pontential] = m_potential = new(this);
        m_forms[ePHASE.Upgrade] = new SmeltingUI_Upgrade(this);
        m_forms[ePHASE.Successive] = new SmeltingUI_Successive(this);
        m_forms[ePHASE.Transcend] = beyond;
        m_forms[ePHASE.TranscendSuccessive] = new SmeltingUI_BeyondSuccessive(this);
        m_things.Shows = item => m_form?.Shows(item) == true;
        m_things.Order = (one, other) => m_form?.Compare(one, other) ?? 0;
        m_things.Marks = Mark;
        On(m_things.Pressed, Press);
        On(m_bench.Dared, () => m_form?.Dare());
        On(m_bench.Taken, Take);
        On(m_btnAllView.Changed, m_things.Refresh);
        On<Message.InventoryUpdateItemList>(ShowBench);
        On<Message.SmeltingTranscendenceFailCount>(message =>
        {
            beyond.FailCount = message.nTranscendFailCount;
            ShowBench();
        });
        On<Message.SmeltingPotentialFilter>(OnAutoSelect);
        On(m_potentials.Chosen, potential =>
        {
            m_potential.Choose(potential);
            Show();
        });
        m_tabGroup.SetEvent(OnChangeTab);
        m_lists.SetEvent(OnChangeList);
    }

    public void Set(SmeltingParam param)
    {
        ePHASE phase = m_tabGroup.bOpenContentsByIndex((int)param.ePhase) ? param.ePhase : (ePHASE)m_tabGroup.GetFirstActiveTabIndex();
        ChangePhase(phase);
        m_tabGroup.Check((int)phase, bUseEvent: false);
        if (phase == param.ePhase && ItemManager.GetElement(param.lSelectItemDbid, out Item.Element item)) Press(item);
    }

    /// <summary>Another way, with nothing chosen.</summary>
    public void ChangePhase(ePHASE phase)
    {
        if (m_forms.GetValueOrDefault(phase) is not { } form) return;
        (m_ePhase, m_form) = (phase, form);
        form.Clear();
        form.Opened();
        for (int i = 0; i < m_listNames.Count; i++)
        {
            m_lists.SetActiveToggle(i, i < form.Lists.Count);
            if (i < form.Lists.Count) m_listNames[i].Text = LocalizeText.Translation(form.Lists[i]);
        }
        m_btnAllView.Active = form.HasAllView;
        m_objSet.Active = phase == ePHASE.Upgrade;
        m_objCapsule.Active = phase == ePHASE.Transcend;
        m_objFilter.Active = m_objPotentials.Active = form == m_potential;
        m_potentials.Fill(Potentials.All);
        m_potentials.Choose(potential => potential == m_potential.Chosen);
        ShowList(0);
        Show();
    }

    /// <summary>Shows how everything stands now; what was chosen stays so while it is there.</summary>
    public void Show()
    {
        m_things.Refresh();
        m_potentials.Refresh();
        ShowBench();
        m_labelSetLevel.Text = InventoryManager.GetReinfoceSetMetas(InventoryManager.GetMinUpgradeLevel()).Now is { } set
            ? LocalizeText.Translation(SET_BONUS, set.Set_Level) : LocalizeText.Translation(NO_SET_BONUS);
    }

    /// <summary>Collects anew what the list offers.</summary>
    public void ShowThings() => m_things.Refresh();

    /// <summary>Turns the list to the gear, or to what goes with it.</summary>
    public void ShowList(int list)
    {
        m_lists.Check(list, bUseEvent: false);
        OnChangeList(list, true);
    }

    public override eBACK_TYPE Back()
    {
        if (EnhanceRun.IsRunning) return eBACK_TYPE.FALSE;
        return base.Back();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        if (m_ePhase == ePHASE._None) ChangePhase((ePHASE)m_tabGroup.GetFirstActiveTabIndex());
        else Show();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Show();
    }

    void ShowBench()
    {
        if (m_form is not null) m_bench.Set(m_form.Offer());
    }

    void OnChangeTab(int index, bool on)
    {
        if (on && index != (int)m_ePhase) ChangePhase((ePHASE)index);
    }

    void OnChangeList(int index, bool on)
    {
        if (!on || index == List) return;
        List = index;
        m_things.ScrollToStart();
        m_things.Refresh();
    }

    void Mark(SlotCell cell, Item.Element item)
    {
        if (m_form is not { } form) return;
        bool chosen = form.IsChosen(item);
        cell.m_slot.SetSelect(chosen);
        cell.m_slot.SetCheck(chosen);
        cell.SetBlock(!chosen && form.IsBlocked(item));
        form.Mark(cell, item);
    }

    void Press(Item.Element item)
    {
        if (EnhanceRun.IsRunning || m_form is not { } form || (!form.IsChosen(item) && form.IsBlocked(item))) return;
        form.Press(item);
        m_things.RefreshMarks();
        ShowBench();
    }

    void Take()
    {
        if (EnhanceRun.IsRunning) return;
        m_form?.Take();
        m_things.RefreshMarks();
        ShowBench();
    }

    [Bound]
    void OnAutoSelect()
    {
        if (EnhanceRun.IsRunning || m_form != m_potential) return;
        m_potential.ChooseAll();
        m_things.RefreshMarks();
        ShowBench();
    }

    [Bound]
    void OnCapsule() => UIManager.Instance?.Open(eUI_TYPE.ItemMakeCapsule);

    [Bound]
    void OnFilter() => UIManager.Instance?.Open(eUI_TYPE.PotentialFilter);

    [Bound]
    void OnSet() => UIManager.Instance?.Open<IWindow, PopUpUpgradeSet.PopUpUpgradeSetParam>(
        eUI_TYPE.PopUpUpgradeSet, new(InventoryManager.GetMinUpgradeLevel(), eUI_TYPE.Smelting));

    /// <param name="lSelectItemDbid">The item that is chosen at first; 0 for none.</param>
    public readonly record struct SmeltingParam(ePHASE ePhase, long lSelectItemDbid = 0);
}
