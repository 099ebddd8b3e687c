using System.Security.Cryptography;

namespace Ardo.Assets;

/// <summary>Calculates checksums of bundles: MD5 in upper-case hexadecimal digits.</summary>
public static class ABFactoryHashKey
{
    public static string GenerateFromByte(byte[] bytes) => Convert.ToHexString(MD5.HashData(bytes));

    /// <summary>Returns a file's checksum, or null if the file is missing.</summary>
    public static async Task<string?> GenerateBlockAsync(string path, CancellationToken cancel = default)
    {
        if (!File.Exists(path)) return null;
        await using FileStream file = File.OpenRead(path);
        return GenerateFromByte(await MD5.HashDataAsync(file, cancel));
    }
}
