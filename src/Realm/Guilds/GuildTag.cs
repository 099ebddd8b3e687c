namespace Ardo.Realm.Guilds;

/// <summary>The public data of a guild, as shown with its members. The ID is 0 if a character has no guild.</summary>
public readonly record struct GuildTag(long Id, string Name, int Emblem, int Level);
