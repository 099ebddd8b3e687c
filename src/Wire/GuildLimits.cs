namespace Ardo.Wire;

/// <summary>Limits of guilds and alliances.</summary>
public static class GuildLimits
{
    /// <summary>Maximum number of guilds in an alliance.</summary>
    public const int MostAllied = 10;
}
