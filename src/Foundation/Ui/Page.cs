namespace Ardo.Ui;

/// <summary>
/// The content of a tab, or another part of a window that is shown temporarily. A page is shown while its node is active and its window visible. Its
/// subscriptions end when it is hidden.
/// </summary>
public abstract class Page : Listener
{
    readonly List<IDisposable> m_listUntilHidden = [];

    public bool IsShown { get; private set; }

    public sealed override void Keep(IDisposable subscription) => m_listUntilHidden.Add(subscription);

    /// <summary>Called when the page is shown. Subscribes, requests data and fills the page, since everything may have changed since the last time.</summary>
    protected abstract void OnShow();

    protected virtual void OnHide()
    {
    }

    protected sealed override void OnEnabled() => Look();

    protected sealed override void OnDisabled() => Show(false);

    internal void Look() => Show(Node.ActiveInTree && Node.GetAbove<UIBase2D>() is not { IsInSight: false });

    void Show(bool show)
    {
        if (IsShown == show) return;
        IsShown = show;
        if (show)
        {
            OnShow();
            return;
        }
        End(m_listUntilHidden);
        OnHide();
    }
}
