namespace Ardo.Ui;

/// <summary>The state of an easing animation.</summary>
public enum PlayType
{
    None,

    /// <summary>Waits for the previous animation to end.</summary>
    Wait,

    Playing,
    Pause,
    End,
}
