using System.Security.Cryptography;

namespace Ardo.Assets;

/// <summary>Checksums of bundles: the digest of a file's digest, in upper-case digits.</summary>
public static class ABFactoryHashKey
{
    public static string GenerateFromByte(byte[] bytes) => Convert.ToHexString(MD5.HashData(bytes));

    /// <summary>None for a missing file.</summary>
    public static async Task<string?> GenerateBlockAsync(string path, CancellationToken cancel = default)
    {
        if (!File.Exists(path)) return null;
        await using FileStream file = File.OpenRead(path);
        return GenerateFromByte(await MD5.HashDataAsync(file, cancel));
    }
}
