namespace Ardo.Realm.Commerce.Auction;

/// <summary>How much NPCs have bought from an account lately.</summary>
[StoredAs("TownNeeds")]
public sealed class NpcDemandState
{
    /// <summary>The NPCs' budget for this account is used up until this time.</summary>
    [PastDate]
    public DateTime From { get; set; }
}
