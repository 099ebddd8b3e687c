namespace Ardo.Realm.Guilds;

/// <summary>What has become of the beacons for which a guild has fought, by their numbers, for whoever wasn't there to hear it.</summary>
[StoredAs("BeaconNews")]
public sealed class TerritoryResultState
{
    public Dictionary<int, TerritoryResult> Last { get; set; } = [];
}
