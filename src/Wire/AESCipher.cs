using System.Security.Cryptography;
using System.Text;

namespace Ardo.Wire;

/// <summary>AES-CBC with a zero start vector and zero padding, as both peers expect it.</summary>
public sealed class AESCipher : iChiper
{
    static readonly byte[] s_Vector = new byte[16];

    public byte[] encrypt(ReadOnlySpan<byte> data, string key)
    {
        using Aes aes = Create(key);
        return aes.EncryptCbc(data, s_Vector, PaddingMode.Zeros);
    }

    public byte[] decrypt(ReadOnlySpan<byte> data, string key)
    {
        using Aes aes = Create(key);
        // Nothing tells padding from content, so it stays.
        return aes.DecryptCbc(data, s_Vector, PaddingMode.None);
    }

    static Aes Create(string key)
    {
        Aes aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
