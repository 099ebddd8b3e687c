namespace Ardo.Realm.Commerce.Auction;

/// <summary>How much NPCs have bought from an account lately.</summary>
[StoredAs("TownNeeds")]
public sealed class NpcDemandState
{
    /// <summary>
    /// The NPCs have spent their budget for this account up to this time. The budget of the time since then is available, at most that of one day.
    /// </summary>
    [PastDate]
    public DateTime From { get; set; }
}
