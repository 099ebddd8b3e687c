namespace Ardo.Realm;

/// <summary>Settings of a realm. The defaults suit a realm on the player's own computer.</summary>
public sealed record RealmSettings
{
    /// <summary>Folder of the accounts, the characters and the packet key.</summary>
    public string DataFolder { get; init; } = Environment.GetEnvironmentVariable("ARDO_REALM_DATA")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "ardo", "realm");

    /// <summary>Folder of the built content. The patch server offers it to the clients, and the realm uses its tables.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Port of the game server; 0 for any free one.</summary>
    public int GamePort { get; init; } = 33300;

    /// <summary>Port of the patch server and the server list; 0 for any free one.</summary>
    public int WebPort { get; init; } = 33301;

    public string ServerName { get; init; } = "Ardo";

    /// <summary>Maximum number of players who can be logged in at once; others wait in a queue.</summary>
    public int MaxPlayers { get; init; } = 200;

    public int MaxWaiting { get; init; } = 100;

    /// <summary>Whether developer commands in the chat work. Always false in release builds.</summary>
    public bool ForDevelopers
    {
        get;
        init => field = value && CanServeDevelopers;
    }

    /// <summary>Whether this build supports developer commands.</summary>
    public static bool CanServeDevelopers =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>Whether the realm is under maintenance, so that nobody can log in.</summary>
    public bool Maintenance { get; init; }

    /// <summary>Whether new characters start with the prologue. Tests of other features turn it off.</summary>
    public bool TellsTale { get; init; } = Environment.GetEnvironmentVariable("ARDO_TALE") != "no";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Seed for the realm's random numbers, so that they are the same in each run of a test; null for different ones each time.</summary>
    public int? Seed { get; init; }

    /// <summary>Tables and configuration to use instead of those in the content folder.</summary>
    public GameData? Data { get; init; }
}
