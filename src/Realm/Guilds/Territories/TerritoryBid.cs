namespace Ardo.Realm.Guilds;

/// <summary>What a guild gives for the right to fight for a beacon. Guilds of the coast have their gold elsewhere.</summary>
public sealed record TerritoryBid(long Guild, long Money, bool IsPaid);
