namespace Ardo.Realm;

/// <summary>How a realm runs; every value has a default that suits one machine.</summary>
public sealed record RealmSettings
{
    /// <summary>Where accounts, characters and the packet key are kept.</summary>
    public string DataFolder { get; init; } = Environment.GetEnvironmentVariable("ARDO_REALM_DATA")
        ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "ardo", "realm");

    /// <summary>The built content: its patch tree is served, and its tables are the realm's rules.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>0 takes any free port.</summary>
    public int GamePort { get; init; } = 33300;

    /// <summary>The port of the patch server and the server list; 0 takes any free one.</summary>
    public int WebPort { get; init; } = 33301;

    public string ServerName { get; init; } = "Ardo";

    /// <summary>Further players wait in a queue.</summary>
    public int MaxPlayers { get; init; } = 200;

    public int MaxWaiting { get; init; } = 100;

    /// <summary>It does what developers tell it by chat. A released build never does.</summary>
    public bool ForDevelopers
    {
        get;
        init => field = value && CanServeDevelopers;
    }

    /// <summary>This build is one for developers.</summary>
    public static bool CanServeDevelopers =>
#if DEBUG
        true;
#else
        false;
#endif

    /// <summary>Nobody may log in while this is set.</summary>
    public bool Maintenance { get; init; }

    /// <summary>Whether new characters first play the tale that opens the story; whoever only tests something else need not.</summary>
    public bool TellsTale { get; init; } = Environment.GetEnvironmentVariable("ARDO_TALE") != "no";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Tables and limits to use instead of those of the content folder.</summary>
    public GameData? Data { get; init; }
}
