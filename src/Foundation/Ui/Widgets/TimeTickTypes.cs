namespace Ardo.Ui;

/// <summary>How often a count-down is shown.</summary>
public enum TimeTickTypes
{
    /// <summary>Every frame.</summary>
    Miliseconds,

    /// <summary>Every real second.</summary>
    Seconds,
}
