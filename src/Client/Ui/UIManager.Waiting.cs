namespace Ardo.Ui;

public sealed partial class UIManager
{
    readonly List<eLoadingType> m_listLoading = [];

    Node? m_WaitReceive;

    /// <summary>Why the player has to wait.</summary>
    public enum eLoadingType
    {
        /// <summary>A request waits for its answer.</summary>
        UI,

        /// <summary>A guide quest starts or ends.</summary>
        Guide,

        /// <summary>A step of the platform's login runs.</summary>
        Login,
    }

    /// <summary>Shows the wait image and forbids the back key; true when this reason already did.</summary>
    public bool showWaitImage(eLoadingType reason)
    {
        if (m_listLoading.Contains(reason)) return true;
        m_listLoading.Add(reason);
        ShowWaiting(true);
        return false;
    }

    /// <summary>Drops a reason, or all of them; the last one takes the image away.</summary>
    public void hideWaitImage(eLoadingType reason, bool forced = false)
    {
        if (forced) m_listLoading.Clear();
        else if (!m_listLoading.Remove(reason)) return;
        if (m_listLoading.Count == 0) ShowWaiting(false);
    }

    public bool IsWaiting() => m_WaitReceive is { ActiveInTree: true };

    public bool IsWaitReceive() => m_WaitReceive is { Active: true };

    void ShowWaiting(bool on)
    {
        m_WaitReceive?.Active = on;
        SetBackButtonActive(!on);
    }
}
