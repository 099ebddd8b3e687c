namespace Ardo.Realm.Guilds;

/// <summary>How far the realm is with this round of bids and fights, so that each phase is gone through once.</summary>
[StoredAs("BeaconPlan")]
public sealed class TerritoryState
{
    public Dictionary<int, Territory> Beacons { get; set; } = [];

    /// <summary>When the round's bidding began.</summary>
    [PastDate]
    public DateTime Round { get; set; }

    public TerritoryPhase Phase { get; set; }

    /// <summary>The day on which their people were last sent something. Nobody is paid twice because a clock goes back by a day.</summary>
    [PastDate(Hours = 48)]
    public DateTime Paid { get; set; }
}
