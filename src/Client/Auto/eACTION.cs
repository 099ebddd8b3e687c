namespace Ardo.Auto;

/// <summary>The kinds of actions that auto-play can carry out.</summary>
public enum eACTION
{
    None = 0,
    Move = 1,
    MoveTarget = 2,
    Battle = 3,
    InterAction = 4,
    FollowGuardian = 5,
    Wait = 6,
}
