namespace Ardo.Ui;

public sealed partial class UIManager
{
    readonly List<eLoadingType> m_listLoading = [];

    Node? m_WaitReceive;
    bool m_AnswerWait;

    /// <summary>The reasons for showing the wait image.</summary>
    public enum eLoadingType
    {
        /// <summary>
        /// A local operation whose end is reported by its own code. Server requests don't use this; they wait for their answers by themselves.
        /// </summary>
        UI,

        /// <summary>A tutorial quest starts or ends.</summary>
        Guide,

        /// <summary>A login step of the publisher's platform is running.</summary>
        Login,
    }

    /// <summary>Shows the wait image and disables the back key. Returns true if this reason was active already.</summary>
    public bool showWaitImage(eLoadingType reason)
    {
        if (IsWaitingFor(reason)) return true;
        m_listLoading.Add(reason);
        ShowWaiting();
        return false;
    }

    /// <summary>Removes a reason for showing the wait image; with forced, all reasons. The image stays while a request waits for its answer.</summary>
    public void hideWaitImage(eLoadingType reason, bool forced = false)
    {
        if (forced) m_listLoading.Clear();
        else if (!m_listLoading.Remove(reason)) return;
        ShowWaiting();
    }

    /// <summary>Whether this reason is active. A request that waits for its answer counts as UI.</summary>
    public bool IsWaitingFor(eLoadingType reason) => m_listLoading.Contains(reason) || (reason == eLoadingType.UI && m_AnswerWait);

    public bool IsWaiting() => m_WaitReceive is { ActiveInTree: true };

    public bool IsWaitReceive() => m_WaitReceive is { Active: true };

    /// <summary>Shows or hides the wait image for server requests.</summary>
    internal void ShowAnswerWait(bool on)
    {
        if (m_AnswerWait == on) return;
        m_AnswerWait = on;
        ShowWaiting();
    }

    void ShowWaiting()
    {
        bool on = m_AnswerWait || m_listLoading.Count > 0;
        m_WaitReceive?.Active = on;
        SetBackButtonActive(!on);
    }
}
