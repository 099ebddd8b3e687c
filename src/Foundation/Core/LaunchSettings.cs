using System.Security.Cryptography;

namespace Ardo.Core;

/// <summary>What is set from outside: by the realm that runs along, or by the environment when the game plays elsewhere.</summary>
public static class LaunchSettings
{
    /// <summary>The base address of the servers, "http://host:port/"; empty until the realm of this machine is found.</summary>
    public static string Server { get; set; } = Environment.GetEnvironmentVariable("ARDO_SERVER") is { Length: > 0 } address ? address.TrimEnd('/') + "/" : "";

    /// <summary>The servers run on this machine, so that nothing comes through a network.</summary>
    public static bool IsServerHere => Uri.TryCreate(Server, UriKind.Absolute, out Uri? address) && address.IsLoopback;

    /// <summary>The packet key that the client and its servers share. Never log it.</summary>
    public static string PacketKey { get; set; } =
        Environment.GetEnvironmentVariable("ARDO_PACKET_KEY") ?? RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>Whether the servers were found; done before the window opens, but for a first start, which paints the world meanwhile.</summary>
    public static Task<bool> Found { get; set; } = Task.FromResult(true);

    /// <summary>Opens the developers' tools. Only a build for developers can be started so.</summary>
    public static bool ForDevelopers { get; set; }

    /// <summary>Looks for the realm of this machine again and sets its address; it may take a while, and runs beside the game.</summary>
    public static Action? FindRealm { get; set; }

    /// <summary>Where each region's builds ask whether the servers are under maintenance; a region without a row never asks.</summary>
    public static IReadOnlyDictionary<string, string> ServerListHosts { get; set; } = ReadHosts(Environment.GetEnvironmentVariable("ARDO_SERVER_LISTS"));

    /// <summary>"REGION=https://host/ REGION=https://host/"; what is no address is left out.</summary>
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
