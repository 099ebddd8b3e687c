namespace Ardo.Ui;

/// <summary>
/// What a tab shows, or any other part of a window that comes and goes. It shows while its object is active and its window in
/// sight, and hears what it listens to only then.
/// </summary>
public abstract class Page : Listener
{
    readonly List<IDisposable> m_listUntilHidden = [];

    public bool IsShown { get; private set; }

    public sealed override void Keep(IDisposable subscription) => m_listUntilHidden.Add(subscription);

    /// <summary>Begins to listen, asks for what it needs and fills itself: much may have changed since the last time.</summary>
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
