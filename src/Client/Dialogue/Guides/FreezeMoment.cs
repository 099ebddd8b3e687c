namespace Ardo.Dialogue;

/// <summary>A situation in combat in which a control can be taught.</summary>
enum FreezeMoment
{
    None,

    /// <summary>The character is dodging and can follow up with an attack.</summary>
    Dodging,

    KnockedDown,

    /// <summary>The character staggers after a hit and can counter it.</summary>
    Staggering,
}
