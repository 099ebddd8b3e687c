namespace Ardo.Ui;

/// <summary>How far an easing is.</summary>
public enum PlayType
{
    None,

    /// <summary>The one before it has not ended.</summary>
    Wait,

    Playing,
    Pause,
    End,
}
