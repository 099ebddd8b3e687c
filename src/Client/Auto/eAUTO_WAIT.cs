namespace Ardo.Auto;

/// <summary>Why auto-play pauses.</summary>
public enum eAUTO_WAIT
{
    None = 0,

    /// <summary>An NPC talks to the player, or is about to.</summary>
    Dialogue = 1,

    /// <summary>A gate or another kind of teleport moves the character to another place.</summary>
    Teleport = 2,

    PlayerControl = 3,

    Death = 4,
}
