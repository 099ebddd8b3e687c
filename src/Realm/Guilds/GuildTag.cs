namespace Ardo.Realm.Guilds;

/// <summary>The guild data that is shown with a character. The ID is 0 if the character has no guild.</summary>
public readonly record struct GuildTag(long Id, string Name, int Emblem, int Level);
