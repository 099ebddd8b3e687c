namespace Ardo.Realm.Bots;

/// <summary>Until when a bot stays online for a new friend, and the index of its next answer.</summary>
[StoredAs("NeighbourVisit")]
public sealed class BotVisitState
{
    public DateTime Until { get; set; }

    public int Words { get; set; }
}
