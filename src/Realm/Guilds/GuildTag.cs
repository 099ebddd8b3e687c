namespace Ardo.Realm.Guilds;

/// <summary>What everybody may know of somebody's guild; its number is 0 for none.</summary>
public readonly record struct GuildTag(long Id, string Name, int Emblem, int Level);
