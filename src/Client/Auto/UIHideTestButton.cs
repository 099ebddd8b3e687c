namespace Ardo.Auto;

/// <summary>A testers' button in a window's template. It is visible only while <see cref="UIHide.UseTestButton"/> is on.</summary>
public sealed class UIHideTestButton : Component
{
    IDisposable? m_use;

    static UIHideTestButton() => App.Reset.Add(static () => IsClick = new(0));

    /// <summary>Number of clicks on all of these buttons since the start. Windows react to its changes.</summary>
    public static Observable<int> IsClick { get; private set; } = new(0);

    protected override void OnCreated() => m_use = UIHide.UseTestButton.Subscribe(use => Node.Active = use);

    protected override void OnDestroyed() => m_use?.Dispose();

    [Bound]
    void OnClick() => IsClick.Value++;
}
