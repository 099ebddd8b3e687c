namespace Ardo.Realm.Social;

/// <summary>Somebody whom a character has met.</summary>
public sealed class NpcLike
{
    /// <summary>How much he likes the character.</summary>
    public int Value { get; set; }

    /// <summary>How he stands on his page; a matter of taste.</summary>
    public int Posture { get; set; }

    /// <summary>When the day began on which they spoke last.</summary>
    [PastDate]
    public DateTime Spoken { get; set; }

    /// <summary>How many gifts he took on the day that began then.</summary>
    public int Gifts { get; set; }

    [PastDate]
    public DateTime Given { get; set; }
}
