using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>The window of the options: one page at a time, behind a row of tabs.</summary>
public sealed class SystemOptionUI : UIBaseMenuCommon, IUIParam<SystemOptionUI.SystemOptionUIParam>
{
    public UIToggleGroup m_tgMain = null!;

    /// <summary>The pages, in the order of their tabs.</summary>
    public List<OptionRoot> m_listOption = [];

    public Node m_objAccountLock = null!;

    OptionRoot? m_shown;

    public enum eSYSTEM_OPTION
    {
        eGame,
        eGraphic,
        eDevice,
        eAccount,
    }

    public readonly record struct SystemOptionUIParam(eSYSTEM_OPTION Option_);

    public override eUI_TYPE GetUIType() => eUI_TYPE.OptionMain;

    public override void Initialize()
    {
        // Nobody leaves a dungeon or a match by the back door.
        string leaveFirst = DataManager.Instance.Access<Data.World>().LeaveFirst;
        m_objAccountLock.Active = leaveFirst != "";
        m_tgMain.GetToggle(m_listOption.FindIndex(page => page.Tab == eSYSTEM_OPTION.eAccount))?.DisabledReason = leaveFirst;
        foreach (OptionRoot page in m_listOption) page.Initialize();
        m_tgMain.SetEvent(OnChangeToggle);
    }

    public override void Set() => Set(default);

    /// <summary>A page that isn't there, or not here, gives way to the first.</summary>
    public void Set(SystemOptionUIParam param)
    {
        int index = Math.Max(0, m_listOption.FindIndex(page => page.Tab == param.Option_ && !IsLocked(page)));
        m_tgMain.Check(index, bUseEvent: false);
        Show(m_listOption[index]);
    }

    public override eBACK_TYPE Back() => m_shown?.Back() == true ? eBACK_TYPE.FALSE : base.Back();

    /// <summary>Whoever is taken elsewhere with the options before him has chosen all the same.</summary>
    public override void Destroy()
    {
        base.Destroy();
        SaveShown();
    }

    protected override void OnRefresh() => m_shown?.Refresh();

    protected override void OnClose()
    {
        base.OnClose();
        SaveShown();
    }

    void SaveShown()
    {
        m_shown?.SaveOption();
        m_shown = null;
    }

    bool IsLocked(OptionRoot page) => m_objAccountLock.Active && page.Tab == eSYSTEM_OPTION.eAccount;

    void OnChangeToggle(int index, bool bValue)
    {
        if (bValue) Show(m_listOption[index]);
    }

    void Show(OptionRoot chosen)
    {
        if (chosen == m_shown) return;
        m_shown?.SaveOption();
        (m_shown = chosen).SetOption();
        foreach (OptionRoot page in m_listOption) page.Node.Active = page == chosen;
    }
}
