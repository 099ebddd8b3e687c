namespace Ardo.Realm.Commerce.Auction;

/// <summary>What the townspeople still need of a player.</summary>
[StoredAs("TownNeeds")]
public sealed class NpcDemandState
{
    /// <summary>Until then they have enough of his things.</summary>
    [PastDate]
    public DateTime From { get; set; }
}
