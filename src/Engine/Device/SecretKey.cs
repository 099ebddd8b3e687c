using System.Security.Cryptography;
using System.Text;

namespace Ardo.Engine;

/// <summary>The random key of this user's secrets. It lies in the system's key store, or without one in a file that only the user can read.</summary>
sealed class SecretKey : EngineSystem
{
    const int Size = 32;

    byte[]? _key;

    public IKeyStore? Store { get; set; }

    static string File => Path.Combine(Device.DataFolder, "secrets.key");

    /// <summary>Each data folder has secrets of its own.</summary>
    static string Name => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Device.DataFolder)))[..16];

    public byte[]? Find() => _key ??= SafeFile.Read(File) is { Length: Size } key ? key : Read(Store?.Get(Name));

    /// <summary>The key, made now if there is none; null when it can be kept nowhere.</summary>
    public byte[]? FindOrMake()
    {
        if (Find() is { } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(Size);
        return Store?.Set(Name, Convert.ToHexString(key)) == true || SafeFile.Write(File, key, ownerOnly: true) ? _key = key : null;
    }

    static byte[]? Read(string? text) => text?.Length == Size * 2 && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : null;
}
