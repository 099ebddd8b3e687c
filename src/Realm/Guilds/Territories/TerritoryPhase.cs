namespace Ardo.Realm.Guilds;

/// <summary>The phases of a round of territory wars. The numbers are saved, so they must not change.</summary>
public enum TerritoryPhase
{
    Bidding = 0,
    Ready = 1,
    War = 2,
    Over = 3,
}
