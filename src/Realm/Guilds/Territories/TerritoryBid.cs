namespace Ardo.Realm.Guilds;

/// <summary>A guild's bid for the right to attack a territory. IsPaid is false for guilds of bots, which pay nothing.</summary>
public sealed record TerritoryBid(long Guild, long Money, bool IsPaid);
