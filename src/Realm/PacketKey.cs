using System.Security.Cryptography;
using Ardo.Wire;

namespace Ardo.Realm;

/// <summary>The default packet key. It is generated on the first run and stored with the realm's data.</summary>
static class PacketKey
{
    const int Length = 16;
    const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static string Make() => RandomNumberGenerator.GetString(Letters, Length);

    /// <summary>Returns the stored key, or generates one if there is none. Only the process that holds the lock on the folder may call this.</summary>
    public static string Load(string folder)
    {
        if (Environment.GetEnvironmentVariable("ARDO_PACKET_KEY") is { Length: > 0 } chosen)
            return ChiperManager.IsKey(chosen) ? chosen : throw new StoreException("ARDO_PACKET_KEY is no key: it needs 16, 24 or 32 letters.");
        string file = Path.Combine(folder, "key");
        if (Read(file) is { } kept)
            return kept;
        string made = Make();
        PrivateFile.Write(file, made);
        return made;
    }

    /// <summary>Returns null if the file is missing or damaged.</summary>
    static string? Read(string file) =>
        File.Exists(file) && File.ReadAllText(file).Trim() is { Length: Length } key && key.All(Letters.Contains) ? key : null;
}
