namespace Ardo.Realm.Quests;

/// <summary>When something has broken out last.</summary>
[StoredAs("OutbreakDay")]
public sealed class OutbreakState
{
    [PastDate]
    public DateTime Last { get; set; }
}
