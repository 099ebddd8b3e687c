namespace Ardo.Auto;

/// <summary>What the character does just now, while it acts by itself.</summary>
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
