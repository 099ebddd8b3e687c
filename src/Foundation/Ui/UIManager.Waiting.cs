namespace Ardo.Ui;

public sealed partial class UIManager
{
    readonly List<eLoadingType> m_listLoading = [];

    Node? m_WaitReceive;
    bool m_AnswerWait;

    /// <summary>Why the player has to wait.</summary>
    public enum eLoadingType
    {
        /// <summary>Something runs whose end the game itself tells. Requests wait by themselves, each for its own answer.</summary>
        UI,

        /// <summary>A guide quest starts or ends.</summary>
        Guide,

        /// <summary>A step of the platform's login runs.</summary>
        Login,
    }

    /// <summary>Shows the wait image and forbids the back key; true when this reason already did.</summary>
    public bool showWaitImage(eLoadingType reason)
    {
        if (IsWaitingFor(reason)) return true;
        m_listLoading.Add(reason);
        ShowWaiting();
        return false;
    }

    /// <summary>Drops a reason, or all of them; requests go on waiting for their answers.</summary>
    public void hideWaitImage(eLoadingType reason, bool forced = false)
    {
        if (forced) m_listLoading.Clear();
        else if (!m_listLoading.Remove(reason)) return;
        ShowWaiting();
    }

    /// <summary>A request that waits for its answer counts as a reason of the interface.</summary>
    public bool IsWaitingFor(eLoadingType reason) => m_listLoading.Contains(reason) || (reason == eLoadingType.UI && m_AnswerWait);

    public bool IsWaiting() => m_WaitReceive is { ActiveInTree: true };

    public bool IsWaitReceive() => m_WaitReceive is { Active: true };

    /// <summary>Whether any request waits for its answer.</summary>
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
