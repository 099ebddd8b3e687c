namespace Ardo.Ui;

/// <summary>For a button: a click opens the window. Hides the button if the window doesn't exist.</summary>
public sealed class OpensWindow : Component
{
    public eUI_TYPE m_window;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(Open);

    protected override void OnEnabled()
    {
        if (UIManager.Instance?.HasWindow(m_window) == false) Node.Active = false;
    }

    void Open() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(m_window, default);
}
