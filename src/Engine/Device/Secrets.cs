/*
 * Keeps a dictionary of strings in one encrypted file. Nothing decrypted is cached here: reads go
 * through Load, which decrypts the whole file, and a change loads all entries, edits them and
 * writes them all back through Save. The encryption key comes from SecretKey. UseKeyStore should
 * run before the first Set, since a key made without a key store goes into a file.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Ardo.Engine;

/// <summary>Passwords and tokens that are kept between runs, encrypted with the user's own key in a file that only the user can read.</summary>
public static class Secrets
{
    /// <summary>
    /// 12 and 16 bytes. They are part of the file format, nonce then tag then encrypted JSON, so
    /// other sizes would make existing files unreadable.
    /// </summary>
    static readonly int s_nonceSize = AesGcm.NonceByteSizes.MaxSize, s_tagSize = AesGcm.TagByteSizes.MaxSize;

    static string File => Path.Combine(Device.DataFolder, "secrets");

    /// <summary>Keeps the encryption key in the system's key store, if there is one.</summary>
    public static void UseKeyStore() => App.System<SecretKey>().Store =
        OperatingSystem.IsWindows() ? new WindowsKeyStore()
        : OperatingSystem.IsMacOS() || Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 } ? new CommandKeyStore()
        : null;

    public static IEnumerable<string> Keys => Load().Keys;

    public static string? Get(string key) => Load().GetValueOrDefault(key);

    public static void Set(string key, string value)
    {
        Dictionary<string, string> all = Load();
        all[key] = value;
        Save(all);
    }

    public static void Delete(string key)
    {
        Dictionary<string, string> all = Load();
        // Deleting an unknown key leaves the file untouched.
        if (all.Remove(key))
            Save(all);
    }

    static Dictionary<string, string> Load()
    {
        // A file under 28 bytes can't hold nonce and tag, and would give the array below a
        // negative size.
        if (AtomicFile.Read(File) is not { } file || file.Length < s_nonceSize + s_tagSize || App.System<SecretKey>().Find() is not { } key)
            return [];
        byte[] text = new byte[file.Length - s_nonceSize - s_tagSize];
        try
        {
            using AesGcm cipher = new(key, s_tagSize);
            // Throws a CryptographicException if the key is wrong or a byte of the file has
            // changed.
            cipher.Decrypt(file.AsSpan(0, s_nonceSize), file.AsSpan(s_nonceSize + s_tagSize), file.AsSpan(s_nonceSize, s_tagSize), text);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [];
        }
        catch (Exception e) when (e is CryptographicException or JsonException)
        {
            Log.Warning("The stored secrets can't be read and start anew");
            return [];
        }
    }

    static void Save(Dictionary<string, string> all)
    {
        // An existing file counts as in use. While a key store that can be locked returns no key,
        // the result is null and the file stays as it is.
        if (App.System<SecretKey>().FindOrMake(inUse: AtomicFile.Read(File) is not null) is not { } key)
            return;
        byte[] text = Encoding.UTF8.GetBytes(JsonSerializer.Serialize(all));
        // 100 bytes of JSON make a file of 12 + 16 + 100 = 128 bytes.
        byte[] file = new byte[s_nonceSize + s_tagSize + text.Length];
        // Each save needs a new nonce, since AES-GCM loses its protection if one is used twice
        // with the same key.
        RandomNumberGenerator.Fill(file.AsSpan(0, s_nonceSize));
        using AesGcm cipher = new(key, s_tagSize);
        cipher.Encrypt(file.AsSpan(0, s_nonceSize), text, file.AsSpan(s_nonceSize + s_tagSize), file.AsSpan(s_nonceSize, s_tagSize));
        AtomicFile.Write(File, file, ownerOnly: true);
    }
}
