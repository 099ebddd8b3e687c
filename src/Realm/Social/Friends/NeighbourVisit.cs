namespace Ardo.Realm.Social;

/// <summary>How long somebody of the coast stays because a player has something from him, and what he says next.</summary>
public sealed class NeighbourVisit
{
    public DateTime Until { get; set; }

    public int Words { get; set; }
}
