namespace Ardo.Wire;

public static class GuildLimits
{
    /// <summary>Maximum number of guilds in an alliance.</summary>
    public const int MostAllied = 10;
}
