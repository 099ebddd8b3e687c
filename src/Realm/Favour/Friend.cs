namespace Ardo.Realm.Favour;

/// <summary>Somebody whom a character has met.</summary>
public sealed class Friend
{
    /// <summary>How much he likes the character.</summary>
    public int Value { get; set; }

    /// <summary>How he stands on his page; a matter of taste.</summary>
    public int Posture { get; set; }

    /// <summary>When the day began on which they spoke last.</summary>
    [Past]
    public DateTime Spoken { get; set; }

    /// <summary>How many gifts he took on the day that began then.</summary>
    public int Gifts { get; set; }

    [Past]
    public DateTime Given { get; set; }
}
