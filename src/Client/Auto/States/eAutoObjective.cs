namespace Ardo.Auto;

/// <summary>One step of an auto-play task; <see cref="AutoPlayControlData"/> keeps a stack of them.</summary>
public enum eAutoObjective
{
    None = 0,

    /// <summary>Go to a position, or to the places where the target units spawn.</summary>
    Move = 1,

    /// <summary>Follow the NPC that the player escorts.</summary>
    Follow = 3,

    /// <summary>Talk to an NPC, or use a gimmick.</summary>
    Interact = 4,

    /// <summary>Stay at a position, and return to it after each interruption.</summary>
    Wait = 5,

    CounterAttack = 8,

    KillThemAll = 9,

    /// <summary>Attack the current target.</summary>
    TargetHunt = 10,
}
