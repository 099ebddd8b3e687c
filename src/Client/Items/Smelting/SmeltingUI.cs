/*
 * Runs the enhancement window by handing the work of each tab to a SmeltingUI_Form. Initialize
 * creates the forms once and subscribes to messages; ChangePhase then makes one of them current in
 * m_form and m_ePhase, clears its selection and redraws. Show redraws lists, potentials and set
 * bonus, while ShowWorkbench redraws only the workbench and the gauge of failures. Messages from
 * the server or other windows arrive in the handlers and end in one of these redraws, a tab change
 * or another window.
 */
using Ardo.Data;
using Ardo.Ui;
using potential_meta;

namespace Ardo.Items;

/// <summary>The window for enhancing equipment, with a tab for each type of enhancement.</summary>
public sealed class SmeltingUI : WorkbenchUI, IUIParam<SmeltingUI.SmeltingParam>
{
    const int SET_BONUS = 78201, NO_SET_BONUS = 78202, ALL_POTENTIALS = 78225;

    const float EVOLVING_SECONDS = 4;

    public List<Label> m_listNames = [];
    public Label m_labelSetLevel = null!;

    /// <summary>Buttons that only some of the tabs have.</summary>
    public Node m_objFilter = null!, m_objSet = null!, m_objCapsule = null!;
    public Node m_objPotentials = null!;

    /// <summary>The failed attempts so far, on the page for transcendence.</summary>
    public PatienceGauge m_patience = null!;
    public RowPool<potential_data> m_potentials = null!;

    readonly Dictionary<ePHASE, SmeltingUI_Form> m_forms = [];

    SmeltingUI_Form? m_form;
    SmeltingUI_Potential m_potential = null!;
    ePHASE m_ePhase = ePHASE._None;

    /// <summary>The types of enhancement in the order of the tabs.</summary>
    public enum ePHASE
    {
        /// <summary>
        /// The numbers double as page numbers: Page casts the phase to int and ChangePage casts it
        /// back. Pontential is 0 and TranscendSuccessive 4, so a reordered entry also moves to
        /// another tab.
        /// </summary>
        _None = -1,
        Pontential,
        Upgrade,
        Successive,
        Transcend,
        TranscendSuccessive,
        _Max,
    }

    protected override WorkbenchForm? Form => m_form;

    protected override int Page => (int)m_ePhase;

    protected override int AllViewPage => 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Smelting;

    public override void Initialize()
    {
        // Kept in a local as well, because the handler for the failure count writes to this form
        // whichever tab is open.
        SmeltingUI_Beyond beyond = new(this);
        m_forms[ePHASE.Pontential] = m_potential = new(this);
        m_forms[ePHASE.Upgrade] = new SmeltingUI_Upgrade(this);
        m_forms[ePHASE.Successive] = new SmeltingUI_Successive(this);
        m_forms[ePHASE.Transcend] = beyond;
        m_forms[ePHASE.TranscendSuccessive] = new SmeltingUI_BeyondSuccessive(this);
        base.Initialize();
        m_things.SortsWeapons = false;
        m_things.Order = (one, other) => m_form?.Compare(one, other) ?? 0;
        On<Message.InventoryUpdateItemList>(ShowWorkbench);
        // The form asks the server for the count only when it is first opened, so later changes
        // have to arrive here. Setting FailCount also switches off the use of the bonus if the new
        // count gives none.
        On<Message.SmeltingTranscendenceFailCount>(message =>
        {
            beyond.FailCount = message.nTranscendFailCount;
            ShowWorkbench();
        });
        On<Message.SmeltingPotentialFilter>(OnAutoSelect);
        On<Message.SmeltingChangePhase>(message => Set(new SmeltingParam(message.ePhase, message.lItemDbId)));
        On<Message.SmeltingShowEvolveResult>(message =>
        {
            UIManager.Instance?.Open(eUI_TYPE.ItemUpgrading);
            // ItemUpgrading stays open for 4 seconds, then gives way to the result window.
            After(EVOLVING_SECONDS, () =>
            {
                UIManager.Instance?.Close(eUI_TYPE.ItemUpgrading);
                UIManager.Instance?.Open<ItemEvolveResultUI, ItemEvolveResultUI.Param>(eUI_TYPE.ItemEvolveResult, new(message.lItemDbID, message.nPrevGrade));
            });
        });
        On(m_potentials.Pressed, potential =>
        {
            m_potential.Choose(potential);
            Show();
        });
    }

    public void Set(SmeltingParam param)
    {
        // The item is pressed only if the requested tab really opened and the id belongs to a
        // known item. The tab comes first because ChangePhase clears the form's selection.
        if (OpenTab((int)param.ePhase) == (int)param.ePhase && ItemManager.GetElement(param.lSelectItemDbid, out Item.Element item)) Press(item);
    }

    /// <summary>Selects a type of enhancement and clears the selected items.</summary>
    public void ChangePhase(ePHASE phase)
    {
        // A phase without a form, such as _None or _Max, leaves the window as it is.
        if (m_forms.GetValueOrDefault(phase) is not { } form) return;
        (m_ePhase, m_form) = (phase, form);
        RestoreAllView();
        form.Clear();
        form.Opened();
        for (int i = 0; i < m_listNames.Count; i++)
        {
            // Toggles beyond the form's lists are hidden. SmeltingUI_Beyond has one list, so
            // toggle 0 gets a name and the others disappear.
            m_lists.SetActiveToggle(i, i < form.Lists.Count);
            if (i < form.Lists.Count) m_listNames[i].Text = LocalizeText.Translation(form.Lists[i]);
        }
        m_btnAllView.Active = form.HasAllView;
        m_objSet.Active = phase is ePHASE.Upgrade or ePHASE.Successive;
        m_objCapsule.Active = phase == ePHASE.Transcend;
        m_objFilter.Active = m_objPotentials.Active = form == m_potential;
        m_potentials.Fill(Potentials.All);
        m_potentials.Choose(potential => potential == m_potential.Chosen);
        ShowList(0);
        Show();
    }

    public override void Show()
    {
        m_things.Refresh();
        m_potentials.Refresh();
        ShowWorkbench();
        m_labelSetLevel.Text = InventoryManager.GetReinfoceSetMetas(InventoryManager.GetMinUpgradeLevel()).Now is { } set
            ? LocalizeText.Translation(SET_BONUS, set.Set_Level) : LocalizeText.Translation(NO_SET_BONUS);
    }

    protected override void ChangePage(int page) => ChangePhase((ePHASE)page);

    protected override void ShowWorkbench()
    {
        base.ShowWorkbench();
        // SmeltingUI_Beyond is the form of Transcend alone, so the gauge is hidden on
        // TranscendSuccessive too. The count appears at once, without counting up from 0.
        m_patience.Node.Active = m_form is SmeltingUI_Beyond;
        if (m_form is SmeltingUI_Beyond beyond) m_patience.Show(beyond.FailCount);
    }

    [Bound]
    void OnAutoSelect()
    {
        // The filter's message also leads here, possibly while another tab is open. ChooseAll
        // would then change a form that isn't shown, or the selection in the middle of an attempt.
        if (EnhanceAttempt.IsRunning || m_form != m_potential) return;
        m_potential.ChooseAll();
        ShowSelection();
    }

    [Bound]
    void OnCapsule() => UIManager.Instance?.Open(eUI_TYPE.ItemMakeCapsule);

    [Bound]
    void OnFilter() => UIManager.Instance?.Open(eUI_TYPE.PotentialFilter);

    /// <summary>Shows the stats of all potentials.</summary>
    [Bound]
    void OnPotentials() => MsgBoxUI.Show(LocalizeText.Translation(ALL_POTENTIALS), Potentials.Summary);

    /// <summary>
    /// Naming this window as the opener makes the popup leave out its button to reinforcement, and
    /// lets it close this window if the inventory is already open behind it.
    /// </summary>
    [Bound]
    void OnSet() => UIManager.Instance?.Open<IWindow, PopUpUpgradeSet.PopUpUpgradeSetParam>(
        eUI_TYPE.PopUpUpgradeSet, new(InventoryManager.GetMinUpgradeLevel(), eUI_TYPE.Smelting));

    /// <param name="lSelectItemDbid">Id of the item that is selected at first; 0 for none.</param>
    public readonly record struct SmeltingParam(ePHASE ePhase, long lSelectItemDbid = 0);
}
