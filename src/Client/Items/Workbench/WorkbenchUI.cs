using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Base of the enhancement windows, with a tab for each type of enhancement, the list of items, and the workbench.</summary>
public abstract class WorkbenchUI : UIBaseMenuCommon
{
    /// <summary>Tabs in the order of the pages.</summary>
    public UIToggleGroup m_tabGroup = null!;

    /// <summary>Tabs of the list: the items to enhance, and the materials.</summary>
    public UIToggleGroup m_lists = null!;
    public SlotList m_things = null!;
    public Toggle m_btnAllView = null!;
    public Workbench m_bench = null!;

    /// <summary>Pages for which the player has switched on <see cref="AllView"/>. Kept until the game ends.</summary>
    static readonly HashSet<(eUI_TYPE Window, int Page)> s_allView = [];

    static WorkbenchUI() => App.Reset.Add(s_allView.Clear);

    /// <summary>The current list: 0 for the items to enhance, 1 for the materials.</summary>
    public int List { get; private set; }

    /// <summary>The preview that the workbench shows; null if no page is open.</summary>
    public EnhancePreview? Preview { get; private set; }

    /// <summary>Whether the list also shows items that it normally hides.</summary>
    public bool AllView => m_btnAllView.Value;

    /// <summary>The open page; null until the first one is opened.</summary>
    protected abstract WorkbenchForm? Form { get; }

    /// <summary>Index of the open page; −1 until the first one is opened.</summary>
    protected abstract int Page { get; }

    /// <summary>Index of the page whose <see cref="AllView"/> setting this page shares.</summary>
    protected virtual int AllViewPage => Page;

    public override void Initialize()
    {
        m_things.Filter = item => Form?.Shows(item) == true;
        m_things.MarkSlot = Mark;
        On(m_things.Pressed, Press);
        On(m_bench.Confirmed, () => Form?.Confirm());
        On(m_bench.ItemPressed, Take);
        On(m_btnAllView.Changed, () =>
        {
            if (AllView) s_allView.Add((GetUIType(), AllViewPage));
            else s_allView.Remove((GetUIType(), AllViewPage));
            m_things.Refresh();
        });
        m_tabGroup.SetEvent((index, on) =>
        {
            if (on && index != Page) ChangePage(index);
        });
        m_lists.SetEvent(OnChangeList);
    }

    /// <summary>Updates the window; items that still exist stay selected.</summary>
    public abstract void Show();

    public void RefreshItems() => m_things.Refresh();

    /// <summary>Restores the <see cref="AllView"/> setting of this page.</summary>
    protected void RestoreAllView() => m_btnAllView.Set(s_allView.Contains((GetUIType(), AllViewPage)), notify: false);

    /// <summary>Shows the list of items to enhance (0) or of materials (1).</summary>
    public void ShowList(int list)
    {
        m_lists.Check(list, bUseEvent: false);
        OnChangeList(list, true);
    }

    /// <summary>The back key does nothing while an attempt is running.</summary>
    public override eBACK_TYPE Back() => EnhanceAttempt.IsRunning ? eBACK_TYPE.FALSE : base.Back();

    protected override void OnOpen()
    {
        base.OnOpen();
        if (Page < 0) ChangePage(m_tabGroup.GetFirstActiveTabIndex());
        else Show();
    }

    /// <summary>Shows what has changed while another menu covered the window.</summary>
    public override void RefreshStack()
    {
        base.RefreshStack();
        if (Page >= 0 && !EnhanceAttempt.IsRunning) Show();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Show();
    }

    /// <summary>Opens a page and clears the selected items.</summary>
    protected abstract void ChangePage(int page);

    protected virtual void ShowWorkbench()
    {
        if (Form is { } form) m_bench.Set(Preview = form.UpdatePreview());
    }

    /// <summary>Updates marks and preview after a change of the selection; the list's items stay the same.</summary>
    protected void ShowSelection()
    {
        m_things.RefreshMarks();
        ShowWorkbench();
    }

    protected virtual void OnListChanged()
    {
    }

    /// <summary>Opens a page, or the first unlocked one if that page is locked, and selects its tab. Returns the index of the opened page.</summary>
    protected int OpenTab(int page)
    {
        ChangePage(m_tabGroup.bOpenContentsByIndex(page) ? page : m_tabGroup.GetFirstActiveTabIndex());
        m_tabGroup.Check(Page, bUseEvent: false);
        return Page;
    }

    protected void Press(Item.Element item)
    {
        if (EnhanceAttempt.IsRunning || Form is not { } form) return;
        if (!form.IsChosen(item) && form.SelectionProblem(item) is not 0 and var reason)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(reason));
            return;
        }
        form.Press(item);
        ShowSelection();
    }

    void OnChangeList(int index, bool on)
    {
        if (!on || index == List) return;
        List = index;
        OnListChanged();
        m_things.ScrollToStart();
        m_things.Refresh();
    }

    void Mark(SlotCell cell, Item.Element item)
    {
        if (Form is not { } form) return;
        bool chosen = form.IsChosen(item);
        cell.m_slot.SetSelect(chosen);
        cell.m_slot.SetCheck(chosen);
        cell.SetBlock(!chosen && form.SelectionProblem(item) != 0);
        cell.m_slot.SetNew(form.HasBadge(item));
        cell.m_slot.OnSetRatio(false, 0);
        form.Mark(cell, item);
    }

    void Take()
    {
        if (EnhanceAttempt.IsRunning) return;
        Form?.RemoveItem();
        Show();
    }
}
