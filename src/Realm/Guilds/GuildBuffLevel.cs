namespace Ardo.Realm.Guilds;

/// <summary>How far a guild has brought one of its skills, and until when that does its people good; those that have ended are put out before long.</summary>
/// <param name="Step">From 0.</param>
/// <param name="Ends">Null while it rests.</param>
public sealed record GuildBuffLevel(int Step, DateTime? Ends);
