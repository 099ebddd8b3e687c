namespace Ardo.Ui;

/// <summary>For a box inside a window: the back key closes the box first, and only then the window.</summary>
public sealed class ClosesOnBackKey : Component
{
    /// <summary>If set, the back key clicks this button instead of hiding the box. For boxes whose close button does more than hide them.</summary>
    public Button? m_close;

    public void Close()
    {
        if (m_close is { } button) button.OnClick();
        else Node.Active = false;
    }
}
