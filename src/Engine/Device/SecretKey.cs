using System.Security.Cryptography;
using System.Text;

namespace Ardo.Engine;

/// <summary>The random key of this user's secrets. It lies in the system's key store, or without one in a file that only the user can read.</summary>
sealed class SecretKey : EngineSystem
{
    const int Size = 32;

    byte[]? m_key;
    bool m_asked;

    public IKeyStore? Store { get; set; }

    static string File => Path.Combine(Device.DataFolder, "secrets.key");

    /// <summary>Each data folder has secrets of its own.</summary>
    static string Name => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.DataFolder)))[..16];

    public byte[]? Find() => m_key ??= AtomicFile.Read(File) is { Length: Size } key ? key : Ask();

    /// <summary>The key, made now if there is none; null when it can be kept nowhere.</summary>
    /// <param name="inUse">Something is enciphered with a key already, so a store that gives none is closed and not empty.</param>
    public byte[]? FindOrMake(bool inUse)
    {
        if (Find() is { } known) return known;
        if (inUse && Store is not null)
        {
            Log.Warning("The system's key store is closed: secrets stay as they are");
            return null;
        }
        byte[] key = RandomNumberGenerator.GetBytes(Size);
        return Store?.Set(Name, Convert.ToHexString(key)) == true || AtomicFile.Write(File, key, ownerOnly: true) ? m_key = key : null;
    }

    // Once a run: the player may be asked to open it, and that takes time.
    byte[]? Ask()
    {
        if (m_asked || Store is null) return null;
        m_asked = true;
        return Read(Store.Get(Name));
    }

    static byte[]? Read(string? text) => text?.Length == Size * 2 && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : null;
}
