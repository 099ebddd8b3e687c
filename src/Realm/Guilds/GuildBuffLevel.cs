namespace Ardo.Realm.Guilds;

/// <summary>The level of a guild buff, and until when it is active. An expired buff is deactivated shortly afterwards.</summary>
/// <param name="Step">The level, starting at 0.</param>
/// <param name="Ends">When the active buff ends; null while it is inactive.</param>
public sealed record GuildBuffLevel(int Step, DateTime? Ends);
