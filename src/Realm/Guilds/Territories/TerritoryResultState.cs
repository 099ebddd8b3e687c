namespace Ardo.Realm.Guilds;

/// <summary>The latest results of a guild's territory wars, by territory, for members who were offline.</summary>
[StoredAs("BeaconNews")]
public sealed class TerritoryResultState
{
    public Dictionary<int, TerritoryResult> Last { get; set; } = [];
}
