namespace Ardo.Realm.Quests;

/// <summary>When the last outbreak began.</summary>
[StoredAs("OutbreakDay")]
public sealed class OutbreakState
{
    [PastDate]
    public DateTime Last { get; set; }
}
