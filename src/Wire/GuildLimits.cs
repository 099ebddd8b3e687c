namespace Ardo.Wire;

/// <summary>Limits of guilds and alliances.</summary>
public static class GuildLimits
{
    /// <summary>Most guilds in an alliance.</summary>
    public const int MostAllied = 4;
}
