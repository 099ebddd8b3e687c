using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Options;

/// <summary>The options window: a row of tabs with a page each.</summary>
public sealed class SystemOptionUI : UIBaseMenuCommon, IUIParam<SystemOptionUI.SystemOptionUIParam>
{
    public UIToggleGroup m_tgMain = null!;

    /// <summary>The pages in tab order.</summary>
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
        // The account page is locked in dungeons and matches, because its buttons would let the player leave them.
        string leaveFirst = DataManager.Instance.Access<Data.World>().LeaveRunMessage;
        m_objAccountLock.Active = leaveFirst != "";
        m_tgMain.GetToggle(m_listOption.FindIndex(page => page.Tab == eSYSTEM_OPTION.eAccount))?.DisabledReason = leaveFirst;
        foreach (OptionRoot page in m_listOption) page.Initialize();
        m_tgMain.SetEvent(OnChangeToggle);
    }

    public override void Set() => Set(default);

    /// <summary>Opens a page; a missing or locked one is replaced by the first page.</summary>
    public void Set(SystemOptionUIParam param)
    {
        int index = Math.Max(0, m_listOption.FindIndex(page => page.Tab == param.Option_ && !IsLocked(page)));
        m_tgMain.Check(index, bUseEvent: false);
        Show(m_listOption[index]);
    }

    public override eBACK_TYPE Back() => m_shown?.Back() == true ? eBACK_TYPE.FALSE : base.Back();

    /// <summary>Also saves the options when the window is destroyed by a scene change without having been closed.</summary>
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
