namespace Ardo.Realm.Guilds;

/// <summary>The level of a guild buff, and until when it is active.</summary>
/// <param name="Step">The level, starting at 0.</param>
/// <param name="Ends">When the buff ends or has ended; null if it was never activated.</param>
public sealed record GuildBuffLevel(int Step, DateTime? Ends);
