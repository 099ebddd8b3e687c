namespace Ardo.Dialogue;

/// <summary>
/// The situation in which a control can be taught. From <see cref="Dodging"/> on, the character is frozen in it, so that the player has time to read.
/// </summary>
enum LessonMoment
{
    None,
    Peace,
    Fight,
    Hurt,
    AutoPlay,

    /// <summary>The control is visible. It appears only for a short time, also during auto play.</summary>
    AtControl,

    /// <summary>The character is dodging and can follow up with an attack.</summary>
    Dodging,

    KnockedDown,

    /// <summary>The character staggers after a hit and can counter it.</summary>
    Staggering,
}
