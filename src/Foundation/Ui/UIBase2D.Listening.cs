namespace Ardo.Ui;

// What a window, or a part of it, listens to. What begins in Initialize ends when the window is destroyed; what begins
// in OnOpen or later ends when it closes.
public abstract partial class UIBase2D
{
    readonly List<IDisposable> m_listUntilDestroyed = [];
    readonly List<IDisposable> m_listUntilClosed = [];

    bool m_bListensUntilClosed;

    /// <summary>Open, with what it was opened with, and not put out of the way. Only then do its pages show.</summary>
    public bool IsInSight { get; private set; }

    public sealed override void Keep(IDisposable subscription) => (m_bListensUntilClosed ? m_listUntilClosed : m_listUntilDestroyed).Add(subscription);

    internal void ComeIntoSight(bool inSight)
    {
        if (IsInSight == inSight) return;
        IsInSight = inSight;
        foreach (Page page in Node.GetAll<Page>(below: true)) page.Look();
    }
}
