namespace Ardo.Auto;

/// <summary>The states of <see cref="AutoStateManager"/>.</summary>
public enum eAutoState
{
    None = 0,
    Move = 1,
    Battle = 2,
    Action = 3,
    Wait = 4,
}
