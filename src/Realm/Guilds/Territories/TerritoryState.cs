namespace Ardo.Realm.Guilds;

/// <summary>The territories and the phase of the current round. Saved, so that a restart of the server doesn't repeat a phase.</summary>
[StoredAs("BeaconPlan")]
public sealed class TerritoryState
{
    public Dictionary<int, Territory> Beacons { get; set; } = [];

    /// <summary>When the bidding of the round began.</summary>
    [PastDate]
    public DateTime Round { get; set; }

    public TerritoryPhase Phase { get; set; }

    /// <summary>The last day on which rewards for holding a territory were sent.</summary>
    [PastDate(Hours = 48)]
    public DateTime Paid { get; set; }
}
