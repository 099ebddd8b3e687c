using System.Security.Cryptography;
using System.Text;

namespace Ardo.Engine;

/// <summary>
/// The random key with which this user's secrets are encrypted. It is kept in the system's key store. If there is no key store, it is kept in a file that only
/// the user can read.
/// </summary>
sealed class SecretKey : EngineSystem
{
    const int Size = 32;

    byte[]? m_key;
    bool m_asked;

    public IKeyStore? Store { get; set; }

    static string File => Path.Combine(Device.DataFolder, "secrets.key");

    /// <summary>Name of the key in the key store: a hash of the data folder's path, so that each data folder has its own key.</summary>
    static string Name => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.DataFolder)))[..16];

    public byte[]? Find() => m_key ??= AtomicFile.Read(File) is { Length: Size } key ? key : Ask();

    /// <summary>Returns the key, and creates it if there is none. Null if it can't be stored.</summary>
    /// <param name="inUse">Whether secrets are already encrypted with a key. If the key store then returns no key, it may be locked, and the key must not be
    /// replaced.</param>
    public byte[]? FindOrMake(bool inUse)
    {
        if (Find() is { } known) return known;
        if (inUse && Store is { CanBeLocked: true })
        {
            Log.Warning("The system's key store is closed: secrets stay as they are");
            return null;
        }
        byte[] key = RandomNumberGenerator.GetBytes(Size);
        return Store?.Set(Name, Convert.ToHexString(key)) == true || AtomicFile.Write(File, key, ownerOnly: true) ? m_key = key : null;
    }

    // Asks the key store only once per run, since the player may have to unlock it.
    byte[]? Ask()
    {
        if (m_asked || Store is null) return null;
        m_asked = true;
        return Read(Store.Get(Name));
    }

    static byte[]? Read(string? text) => text?.Length == Size * 2 && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : null;
}
