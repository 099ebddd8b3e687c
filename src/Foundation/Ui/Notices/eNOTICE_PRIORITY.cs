namespace Ardo.Ui;

/// <summary>Priorities of announcements, the most important first.</summary>
public enum eNOTICE_PRIORITY
{
    /// <summary>A warning, for example of a boss or of an ally in danger. Dropped if it had to wait for some seconds.</summary>
    Danger,

    /// <summary>Speech of a character while the game goes on.</summary>
    Speech,

    /// <summary>Feedback on an action in a window; also shown over windows.</summary>
    Answer,

    /// <summary>A victory or a prize.</summary>
    Victory,

    /// <summary>A new level, newly opened content or a completed task.</summary>
    News,

    /// <summary>The name of the place that the player has entered.</summary>
    Place,
}
