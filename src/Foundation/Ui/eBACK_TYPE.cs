namespace Ardo.Ui;

/// <summary>A window's answer to the back key.</summary>
public enum eBACK_TYPE
{
    /// <summary>The key is used up.</summary>
    FALSE,

    /// <summary>The window dealt with it, as a rule by closing.</summary>
    TRUE,

    /// <summary>The next window down is asked.</summary>
    SKIP,
}
