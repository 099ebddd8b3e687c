namespace Ardo.Realm.Bots;

/// <summary>How long somebody of the coast stays because a player has something from him, and what he says next.</summary>
[StoredAs("NeighbourVisit")]
public sealed class BotVisitState
{
    public DateTime Until { get; set; }

    public int Words { get; set; }
}
