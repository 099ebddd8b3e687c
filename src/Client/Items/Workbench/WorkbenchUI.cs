using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>A window with a workbench: a tab for each thing that can be done there, a list of what the player has, and the bench itself.</summary>
public abstract class WorkbenchUI : UIBaseMenuCommon
{
    /// <summary>In the order of the window's pages.</summary>
    public UIToggleGroup m_tabGroup = null!;

    /// <summary>What the list offers: the gear, or what goes with it.</summary>
    public UIToggleGroup m_lists = null!;
    public SlotList m_things = null!;
    public Toggle m_btnAllView = null!;
    public Workbench m_bench = null!;

    /// <summary>What the player has said yes to since he came to the bench.</summary>
    readonly HashSet<int> m_agreed = [];

    /// <summary>What the list offers now: 0 the gear, 1 what goes with it.</summary>
    public int List { get; private set; }

    /// <summary>What lies on the bench, and what it costs.</summary>
    public EnhancePreview? Offered => Form?.Offer();

    /// <summary>Also what the list usually leaves out.</summary>
    public bool AllView => m_btnAllView.Value;

    /// <summary>The page that is open; none before the first one is.</summary>
    protected abstract WorkbenchForm? Form { get; }

    /// <summary>Its place among the tabs; -1 before the first one is open.</summary>
    protected abstract int Page { get; }

    public override void Initialize()
    {
        m_things.Filter = item => Form?.Shows(item) == true;
        m_things.MarkSlot = Mark;
        On(m_things.Pressed, Press);
        On(m_bench.Confirmed, () => Form?.Confirm());
        On(m_bench.ItemPressed, Take);
        On(m_btnAllView.Changed, m_things.Refresh);
        m_tabGroup.SetEvent((index, on) =>
        {
            if (on && index != Page) ChangePage(index);
        });
        m_lists.SetEvent(OnChangeList);
    }

    /// <summary>Shows how everything stands now; what was chosen stays so while it is there.</summary>
    public abstract void Show();

    /// <summary>Collects anew what the list offers.</summary>
    public void ShowThings() => m_things.Refresh();

    /// <summary>Turns the list to the gear, or to what goes with it.</summary>
    public void ShowList(int list)
    {
        m_lists.Check(list, bUseEvent: false);
        OnChangeList(list, true);
    }

    /// <summary>Asks what each stroke takes, and once only: whoever stays at the bench knows it then.</summary>
    public void AskOnce(int title, int question, Action yes)
    {
        if (m_agreed.Contains(question)) yes();
        else MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(title), LocalizeText.Translation(question), () =>
        {
            m_agreed.Add(question);
            yes();
        });
    }

    /// <summary>Nobody leaves while something is worked at.</summary>
    public override eBACK_TYPE Back() => EnhanceAttempt.IsRunning ? eBACK_TYPE.FALSE : base.Back();

    protected override void OnOpen()
    {
        base.OnOpen();
        m_agreed.Clear();
        if (Page < 0) ChangePage(m_tabGroup.GetFirstActiveTabIndex());
        else Show();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Show();
    }

    /// <summary>Another page, with nothing chosen.</summary>
    protected abstract void ChangePage(int page);

    protected abstract void ShowBench();

    /// <summary>Another choice, with the same things in the list.</summary>
    protected void ShowChoice()
    {
        m_things.RefreshMarks();
        ShowBench();
    }

    protected virtual void OnListChanged()
    {
    }

    /// <summary>Opens a page, or the first one that is open to the player, and marks its tab.</summary>
    protected int OpenTab(int page)
    {
        ChangePage(m_tabGroup.bOpenContentsByIndex(page) ? page : m_tabGroup.GetFirstActiveTabIndex());
        m_tabGroup.Check(Page, bUseEvent: false);
        return Page;
    }

    protected void Press(Item.Element item)
    {
        if (EnhanceAttempt.IsRunning || Form is not { } form) return;
        if (!form.IsChosen(item) && form.WhyNot(item) is not 0 and var reason)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(reason));
            return;
        }
        form.Press(item);
        ShowChoice();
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
        cell.SetBlock(!chosen && form.WhyNot(item) != 0);
        cell.m_slot.SetNew(form.IsNews(item));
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
