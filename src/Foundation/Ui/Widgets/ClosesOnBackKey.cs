namespace Ardo.Ui;

/// <summary>On a box that opens inside a window: the back key puts it away, and only then the window.</summary>
public sealed class ClosesOnBackKey : Component
{
    /// <summary>For a box in whose place something else comes: its own button, which is pressed then.</summary>
    public Button? m_close;

    public void Close()
    {
        if (m_close is { } button) button.OnClick();
        else Node.Active = false;
    }
}
