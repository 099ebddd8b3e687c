using Ardo.Ui;

namespace Ardo.Platform;

/// <summary>A message box that leads on and so must not be missed: while windows are hidden, the latest one waits.</summary>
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
