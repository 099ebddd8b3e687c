using Ardo.Data;
using Ardo.Net;

namespace Ardo.Commerce;

/// <summary>Shown on the main screen while a daily pass is active: the time until its next payment, then a button to receive it.</summary>
public sealed class InGameInfoMonthlyPacakge : Component
{
    public Node m_objRoot = null!;
    public Label m_lbTime = null!;
    public Button m_btnReceive = null!;

    IDisposable? m_listener;

    /// <summary>Updates the display for the pass that pays next.</summary>
    public void Set()
    {
        List<Store.PeriodItem> passes = DataManager.Instance.Access<Store>().GetActiveItems();
        m_objRoot.Active = passes.Count > 0 && DataManager.Instance.Access<Data.World>().IsFieldOrTown;
        if (!m_objRoot.Active) return;
        TimeSpan left = passes.Min(pass => pass.ReceivableDate) - TimeManager.Instance.GetCurrentTime(isLocalTime: true);
        m_btnReceive.Active = left <= TimeSpan.Zero;
        m_lbTime.Active = !m_btnReceive.Active;
        m_lbTime.Text = UiFormat.Countdown(left);
    }

    protected override void OnEnabled()
    {
        m_listener = MessageManager.Instance?.Listen<Message.GameRefreshMonthlyPackage>(_ => Set());
        Every(1, Set, realTime: true);
        Set();
    }

    protected override void OnDisabled()
    {
        m_listener?.Dispose();
        StopRoutines();
    }

    [Bound]
    void OnClickReceive() => NetworkManager.Instance?.cq_fixedcharge_reward();
}
