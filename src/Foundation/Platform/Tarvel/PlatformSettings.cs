namespace Ardo.Platform;

/// <summary>The keys and ids with which the game accesses the publisher's services.</summary>
public static class PlatformSettings
{
    /// <summary>Whether players log in through the publisher's platform. Otherwise accounts exist only on the game's own servers.</summary>
    public static bool IsUsed { get; set; } = Environment.GetEnvironmentVariable("ARDO_PLATFORM") == "1";

    /// <summary>Address of the page with the terms to which players agree; empty for none.</summary>
    public static string TermsPage { get; set; } = "";

    public static string PushSenderId { get; set; } = "413076250937";

    /// <summary>The game's service id by game mode, for a platform that doesn't supply it.</summary>
    public static IReadOnlyDictionary<Developer.GAME_MODE, long> ServiceIds { get; set; } = new Dictionary<Developer.GAME_MODE, long>();

    /// <summary>The attribution service's tokens for the game's events.</summary>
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
