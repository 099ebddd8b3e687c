using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>
/// A message box that the player must not miss. If the user interface is hidden, the latest message is shown as soon as the interface is visible again.
/// </summary>
sealed class ServiceMsgBox
{
    IDisposable? m_waiting;

    public void Show(string title, string text, Action? onOK)
    {
        m_waiting?.Dispose();
        m_waiting = null;
        if (UIManager.Instance is not { } ui) return;
        if (ui.IsShowUI()) MsgBoxUI.Show(title, text, onOK);
        else m_waiting = ui.Watch(ui.IsShowUI, _ => Show(title, text, onOK), skipFirst: true);
    }
}
