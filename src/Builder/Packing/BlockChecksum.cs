using System.Security.Cryptography;

namespace Ardo.Builder.Packing;

/// <summary>Computes the checksum used in patch lists: the MD5 of the file's MD5, in upper-case hex.</summary>
public static class BlockChecksum
{
    public static string Of(string file)
    {
        using FileStream stream = File.OpenRead(file);
        return Convert.ToHexString(MD5.HashData(MD5.HashData(stream)));
    }
}
