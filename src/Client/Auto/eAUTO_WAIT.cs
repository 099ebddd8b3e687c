namespace Ardo.Auto;

/// <summary>Why auto-play pauses.</summary>
public enum eAUTO_WAIT
{
    None = 0,

    /// <summary>An NPC talks to the player, or is about to.</summary>
    Talk = 1,

    /// <summary>A gate or another kind of teleport moves the character to another place.</summary>
    Gate = 2,

    /// <summary>The player controls the character.</summary>
    Hands = 3,

    /// <summary>The character is dead.</summary>
    Fall = 4,
}
