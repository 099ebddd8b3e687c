namespace Ardo.Auto;

/// <summary>Why the character waits with what it is up to.</summary>
public enum eAUTO_WAIT
{
    None = 0,

    /// <summary>Somebody speaks to the player, or wants to.</summary>
    Talk = 1,

    /// <summary>A gate, or whatever else takes the character to another place.</summary>
    Gate = 2,

    /// <summary>The player does something himself.</summary>
    Hands = 3,

    /// <summary>It lies there.</summary>
    Fall = 4,
}
