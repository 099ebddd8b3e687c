using Ardo.Combat;
using Ardo.Data;

namespace Ardo.Commerce;

/// <summary>The button for hot times (periods with more rewards in a zone) on the main screen. It opens a list of the active hot times.</summary>
public sealed class HottimeContents_QuickButton : MenuList
{
    /// <summary>Parent of the button and its list.</summary>
    public Node m_objRoot = null!;
    public Button m_BtnHottime = null!;

    /// <summary>Lit while at least one hot time is active.</summary>
    public Node m_objActive = null!;
    public HottimePopup m_HottimePopup = null!;

    readonly List<IDisposable?> m_listeners = [];

    [Bound]
    public void OnClick_Hottime() => OnOffHottimePopup(!m_HottimePopup.Node.Active);

    public override bool Close()
    {
        if (!m_HottimePopup.Node.Active) return false;
        m_HottimePopup.Node.Active = false;
        return true;
    }

    protected override void OnCreated()
    {
        m_HottimePopup.Node.Active = false;
    }

    protected override void OnEnabled()
    {
        m_listeners.Add(MessageManager.Instance?.Listen<Message.EventHottimeRefresh>(_ => RefreshHottime()));
        m_listeners.Add(MessageManager.Instance?.Listen<Message.EventHottimeSimpleOnOff>(message => OnOffHottimePopup(message.isOn)));
        RefreshHottime();
    }

    protected override void OnDisabled()
    {
        foreach (IDisposable? listener in m_listeners) listener?.Dispose();
        m_listeners.Clear();
    }

    void RefreshHottime()
    {
        IReadOnlyList<HottimeData> hottimes = HottimeManager.Instance.GetHottimes();
        m_objRoot.Active = hottimes.Count > 0 && DataManager.Instance.Access<Data.World>().IsFieldOrTown;
        m_objActive.Active = hottimes.Any(hottime => hottime.CheckIsActive());
        if (m_HottimePopup.Node.Active) m_HottimePopup.RefreshScroll(hottimes);
    }

    void OnOffHottimePopup(bool isOn)
    {
        if (isOn) Node.GetAbove<InGameInfoMenu>()?.CloseLists();
        m_HottimePopup.Node.Active = isOn;
        if (isOn) m_HottimePopup.RefreshScroll(HottimeManager.Instance.GetHottimes());
    }
}
