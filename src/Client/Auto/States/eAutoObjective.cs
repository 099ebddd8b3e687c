namespace Ardo.Auto;

/// <summary>One small thing to do in a run that states lead.</summary>
public enum eAutoObjective
{
    None = 0,

    /// <summary>Go to a place, or to where those appear who are looked for.</summary>
    Move = 1,

    /// <summary>Keep beside whom the character guards.</summary>
    Follow = 3,

    /// <summary>Speak to a unit, or use it.</summary>
    Interact = 4,

    /// <summary>Stay, and come back when something has led away.</summary>
    Wait = 5,

    /// <summary>Fight whoever has begun it.</summary>
    CounterAttack = 8,

    /// <summary>Seek one fight after the other.</summary>
    KillThemAll = 9,

    /// <summary>Fight the one that is aimed at.</summary>
    TargetHunt = 10,
}
