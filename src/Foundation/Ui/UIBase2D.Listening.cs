namespace Ardo.Ui;

// The window's subscriptions. Those made in Initialize end when the window is destroyed, those made in OnOpen or later when it closes.
public abstract partial class UIBase2D
{
    readonly List<IDisposable> m_listUntilDestroyed = [];
    readonly List<IDisposable> m_listUntilClosed = [];

    bool m_bListensUntilClosed;

    /// <summary>Whether the window is open, has its parameter and isn't hidden. Its pages are shown only then.</summary>
    public bool IsInSight { get; private set; }

    public sealed override void Keep(IDisposable subscription) => (m_bListensUntilClosed ? m_listUntilClosed : m_listUntilDestroyed).Add(subscription);

    internal void ComeIntoSight(bool inSight)
    {
        if (IsInSight == inSight) return;
        IsInSight = inSight;
        foreach (Page page in Node.GetAll<Page>(below: true)) page.Look();
    }
}
