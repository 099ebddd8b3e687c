namespace Ardo.Platform;

/// <summary>What the publisher gave this game to reach its services with.</summary>
public static class PlatformSettings
{
    /// <summary>Whether players log in through the publisher's platform; without it only the game's own servers know them.</summary>
    public static bool IsUsed { get; set; } = Environment.GetEnvironmentVariable("ARDO_PLATFORM") == "1";

    public static string PushSenderId { get; set; } = "413076250937";

    /// <summary>The game's number at the publisher by game mode, for a platform that doesn't tell it.</summary>
    public static IReadOnlyDictionary<Developer.GAME_MODE, long> ServiceIds { get; set; } = new Dictionary<Developer.GAME_MODE, long>();

    /// <summary>What the attribution service calls the game's events.</summary>
    public static IReadOnlyDictionary<string, string> AttributionTokens { get; set; } = new Dictionary<string, string>
    {
        [AnalyticsService.LAUNCH] = "x8ycnu",
        [AnalyticsService.FIRST_LOGIN] = "w9dkqa",
        ["b3lpvx"] = "u7ezrm",
        ["n5gtwc"] = "y2vbke",
        ["c8rxfw"] = "t4wuzd",
        ["e9kyno"] = "v3qdfu",
        [AnalyticsService.PURCHASE] = "a5xnhw",
    };
}
