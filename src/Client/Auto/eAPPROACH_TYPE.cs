namespace Ardo.Auto;

/// <summary>What happens once the character has walked up to an NPC.</summary>
public enum eAPPROACH_TYPE
{
    Normal = 0,

    /// <summary>Accept a quest from the NPC Maribel.</summary>
    MaribelAccept = 1,

    MaribelMove = 2,
}
