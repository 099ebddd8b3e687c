using System.Security.Cryptography;

namespace Ardo.Realm;

/// <summary>The default packet key: made at random on the first run and kept with the realm's data.</summary>
internal static class PacketKey
{
    private const int Length = 16;
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string Make() => RandomNumberGenerator.GetString(Letters, Length);

    public static string Load(string folder)
    {
        if (Environment.GetEnvironmentVariable("ARDO_PACKET_KEY") is { Length: Length } chosen)
            return chosen;
        string file = Path.Combine(folder, "key");
        if (!File.Exists(file))
            PrivateFile.Write(file, Make());
        return File.ReadAllText(file);
    }
}
