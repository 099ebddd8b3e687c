using System.Security.Cryptography;

namespace Ardo.Core;

/// <summary>Settings that the start program or environment variables provide.</summary>
public static class LaunchSettings
{
    /// <summary>Base address of the servers, "http://host:port/". Empty until the local server has been found.</summary>
    public static string Server { get; set; } = Environment.GetEnvironmentVariable("ARDO_SERVER") is { Length: > 0 } address ? address.TrimEnd('/') + "/" : "";

    /// <summary>Whether the servers run on this machine.</summary>
    public static bool IsServerHere => Uri.TryCreate(Server, UriKind.Absolute, out Uri? address) && address.IsLoopback;

    /// <summary>The encryption key for packets between client and servers. Never log it.</summary>
    public static string PacketKey { get; set; } =
        Environment.GetEnvironmentVariable("ARDO_PACKET_KEY") ?? RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>
    /// Whether the servers were found. Completed before the window opens, except on the first start: then only after the game's content has been generated.
    /// </summary>
    public static Task<bool> Found { get; set; } = Task.FromResult(true);

    /// <summary>A zone that the developers' test scene loads instead of the game, without a server; 0 for none.</summary>
    public static int TestZone { get; set; }

    /// <summary>Whether to open the developer tools. Only works in developer builds.</summary>
    public static bool ForDevelopers { get; set; }

    /// <summary>
    /// The account and the character's name with which the developer mode enters the game without input; empty for none. Never log or show the password.
    /// </summary>
    public static (string Id, string Password, string Character) AutoLogin { get; set; } = (Read("ARDO_LOGIN"), Read("ARDO_PASSWORD"), Read("ARDO_CHARACTER"));

    /// <summary>Searches for the local server again and sets its address. May take some time, so it must run in the background.</summary>
    public static Action? FindRealm { get; set; }

    /// <summary>An address for each region, which only responds while the servers aren't under maintenance. Regions without an entry aren't checked.</summary>
    public static IReadOnlyDictionary<string, string> ServerListHosts { get; set; } = ReadHosts(Environment.GetEnvironmentVariable("ARDO_SERVER_LISTS"));

    static string Read(string variable) => Environment.GetEnvironmentVariable(variable) ?? "";

    /// <summary>Parses "REGION=https://host/ REGION=https://host/". Entries without a valid https address are skipped.</summary>
    internal static Dictionary<string, string> ReadHosts(string? text)
    {
        Dictionary<string, string> hosts = [];
        foreach (string entry in (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split('=', 2) is [{ Length: > 0 } region, var host] && Uri.TryCreate(host, UriKind.Absolute, out Uri? address)
                && address.Scheme == Uri.UriSchemeHttps)
                hosts[region] = host;
        return hosts;
    }
}
