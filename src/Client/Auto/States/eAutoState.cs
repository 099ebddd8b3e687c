namespace Ardo.Auto;

/// <summary>What a run that states lead is about just now.</summary>
public enum eAutoState
{
    None = 0,
    Move = 1,
    Battle = 2,
    Action = 3,
    Wait = 4,
}
