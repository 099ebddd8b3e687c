namespace Ardo.Wire;

/// <summary>How many fit together.</summary>
public static class GuildLimits
{
    /// <summary>Guilds of one alliance.</summary>
    public const int MostAllied = 4;
}
