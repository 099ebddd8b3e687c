namespace Ardo.Realm.Social;

/// <summary>An NPC's affection for a character.</summary>
public sealed class NpcLike
{
    /// <summary>Affection points.</summary>
    public int Value { get; set; }

    /// <summary>Number of the picture that the player has chosen for the NPC's page.</summary>
    public int Posture { get; set; }

    /// <summary>Start of the day on which the character last talked to the NPC.</summary>
    [PastDate]
    public DateTime Spoken { get; set; }

    /// <summary>Number of gifts on the day in <see cref="Given"/>.</summary>
    public int Gifts { get; set; }

    [PastDate]
    public DateTime Given { get; set; }
}
