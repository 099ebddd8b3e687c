namespace Ardo.Ui;

/// <summary>How often a countdown is updated.</summary>
public enum TimeTickTypes
{
    /// <summary>Every frame.</summary>
    Miliseconds,

    /// <summary>Every second of real time.</summary>
    Seconds,
}
