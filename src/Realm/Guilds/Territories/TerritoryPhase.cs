namespace Ardo.Realm.Guilds;

/// <summary>Saved under these numbers.</summary>
public enum TerritoryPhase
{
    Bidding = 0,
    Ready = 1,
    War = 2,
    Over = 3,
}
