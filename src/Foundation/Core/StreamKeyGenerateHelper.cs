/*
 * Turns files, byte arrays, streams and objects into hexadecimal checksums. Most methods end in
 * GenerateKeyFromBuffer, which picks the algorithm, hashes the bytes and writes the digits in
 * lower case. The path versions first read the whole file into memory, and the object versions
 * hash the object's JSON text in UTF-8. A missing file or a null object gives null instead of a
 * text, except in the CRC-32 method, which returns a number.
 */
using System.Globalization;
using System.Security.Cryptography;

namespace Ardo.Core;

/// <summary>Calculates checksums of files and byte arrays as hexadecimal text.</summary>
public static class StreamKeyGenerateHelper
{
    /// <summary>
    /// Indexed directly by a byte's value, so it needs exactly 256 entries.
    /// </summary>
    static readonly string[] s_Lookup32 = CreateLookup32();

    /// <summary>
    /// A value added here also needs a case in GenerateKeyFromBuffer, otherwise its checksum is "".
    /// </summary>
    public enum TypeCryptography
    {
        CRC32,
        MD5,
        SHA1,
        SHA256,
        SHA384,
        SHA512,
    }

    /// <summary>Returns the checksum of bytes; "" for an unknown algorithm.</summary>
    public static string GenerateKeyFromBuffer(byte[] bytes, TypeCryptography typeCrypt)
    {
        using HashAlgorithm? hash = typeCrypt switch
        {
            TypeCryptography.CRC32 => new CRC32KeyGenerator(),
            TypeCryptography.MD5 => MD5.Create(),
            TypeCryptography.SHA1 => SHA1.Create(),
            TypeCryptography.SHA256 => SHA256.Create(),
            TypeCryptography.SHA384 => SHA384.Create(),
            TypeCryptography.SHA512 => SHA512.Create(),
            _ => null,
        };
        // A value outside the enum's names, such as a cast number, ends up here.
        if (hash is null) Debug.Log("switch(typeCrypt) default:");
        return hash is null ? "" : BufferToHashHexString(hash.ComputeHash(bytes));
    }

    /// <summary>Returns the checksum of a file; null if it doesn't exist.</summary>
    public static string? GenerateKey(string pathFile, TypeCryptography typeCrypt) =>
        StreamHelper.GetBytesFromFile(pathFile) is { } bytes ? GenerateKeyFromBuffer(bytes, typeCrypt) : null;

    /// <summary>
    /// Gives the same text as GenerateKey. Only the reading is asynchronous; the hashing runs in
    /// one go after it.
    /// </summary>
    public static async Task<string?> GenerateKeyAsync(string pathFile, TypeCryptography typeCrypt)
    {
        if (File.Exists(pathFile)) return GenerateKeyFromBuffer(await File.ReadAllBytesAsync(pathFile), typeCrypt);
        Log.Error("GetBytesFromFile (false == existFile) pathFile : " + pathFile);
        return null;
    }

    public static string? GenerateKeyMD5(string pathFile) => GenerateKey(pathFile, TypeCryptography.MD5);

    public static string? GenerateKeySHA1(string pathFile) => GenerateKey(pathFile, TypeCryptography.SHA1);

    public static string? GenerateKeySHA256(string pathFile) => GenerateKey(pathFile, TypeCryptography.SHA256);

    public static string? GenerateKeySHA384(string pathFile) => GenerateKey(pathFile, TypeCryptography.SHA384);

    public static string? GenerateKeySHA512(string pathFile) => GenerateKey(pathFile, TypeCryptography.SHA512);

    public static string GenerateKeyMD5(byte[] bytes) => GenerateKeyFromBuffer(bytes, TypeCryptography.MD5);

    public static string GenerateKeySHA1(byte[] bytes) => GenerateKeyFromBuffer(bytes, TypeCryptography.SHA1);

    /// <summary>
    /// The argument's declared type selects the overload: a string is taken as a path, and a byte
    /// array declared as object is hashed as JSON, not as raw bytes.
    /// </summary>
    public static string? GenerateKeyMD5(object? obj) => StreamHelper.GetBytesFromObject(obj) is { } bytes ? GenerateKeyMD5(bytes) : null;

    public static string? GenerateKeySHA1(object? obj) => StreamHelper.GetBytesFromObject(obj) is { } bytes ? GenerateKeySHA1(bytes) : null;

    public static Task<string?> GenerateKeySHA1Async(string pathFile) => GenerateKeyAsync(pathFile, TypeCryptography.SHA1);

    /// <summary>
    /// Reads the hexadecimal text back as a number, so "0000000a" becomes 10. A missing file gives
    /// 0, which is also a possible checksum.
    /// </summary>
    public static uint GenerateKeyCrc32(string pathFile) =>
        GenerateKey(pathFile, TypeCryptography.CRC32) is { } key
            ? uint.Parse(key, NumberStyles.HexNumber, CultureInfo.InvariantCulture) : 0;

    /// <summary>
    /// Hashes from the stream's current position to its end and leaves the stream open for the
    /// caller.
    /// </summary>
    public static string GenerateKeyFromSHA1Stream(Stream inputStream) => BufferToHashHexString(SHA1.HashData(inputStream));

    /// <summary>Returns the SHA-1 checksum in upper case, unlike the other methods.</summary>
    public static string GenerateKeyFromSHA1Byte(byte[] bytes) => ByteArrayToHexViaLookup32(SHA1.HashData(bytes));

    /// <summary>
    /// Writes two digits per byte: 10 and 255 become "0aff".
    /// </summary>
    public static string BufferToHashHexString(byte[] buffer) => Convert.ToHexStringLower(buffer);

    /// <summary>Returns the bytes as hexadecimal text in upper case.</summary>
    public static string ByteArrayToHexViaLookup32(byte[] bytes) => string.Concat(bytes.Select(value => s_Lookup32[value]));

    /// <summary>
    /// "X2" keeps the leading zero, so 10 becomes "0A" and each byte fills two digits.
    /// </summary>
    static string[] CreateLookup32() => [.. Enumerable.Range(0, 256).Select(value => value.ToString("X2", CultureInfo.InvariantCulture))];
}
