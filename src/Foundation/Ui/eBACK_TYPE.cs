namespace Ardo.Ui;

/// <summary>A window's reaction to the back key.</summary>
public enum eBACK_TYPE
{
    /// <summary>Handled; the window stays open.</summary>
    FALSE,

    /// <summary>Handled, usually by closing the window.</summary>
    TRUE,

    /// <summary>Not handled: the next window below is asked.</summary>
    SKIP,
}
