namespace Ardo.Realm.Quests;

/// <summary>When an account last had an outbreak.</summary>
[StoredAs("OutbreakDay")]
public sealed class OutbreakState
{
    /// <summary>Start of the last outbreak in which the player has helped, or has at least moved around in its zone.</summary>
    [PastDate]
    public DateTime Last { get; set; }

    /// <summary>Start of the last outbreak for which the player got a reward.</summary>
    [PastDate]
    public DateTime Paid { get; set; }
}
