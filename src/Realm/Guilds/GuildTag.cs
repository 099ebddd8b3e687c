namespace Ardo.Realm.Guilds;

/// <summary>The public data of a guild, as shown with its members; the id is 0 for none.</summary>
public readonly record struct GuildTag(long Id, string Name, int Emblem, int Level);
