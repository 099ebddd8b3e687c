namespace Ardo.Realm.Quests;

/// <summary>When an account last had an outbreak.</summary>
[StoredAs("OutbreakDay")]
public sealed class OutbreakState
{
    /// <summary>When the last one began in which the player has helped, or which he has ignored although he was there.</summary>
    [PastDate]
    public DateTime Last { get; set; }

    /// <summary>When the last one began for which the player got a reward.</summary>
    [PastDate]
    public DateTime Paid { get; set; }
}
