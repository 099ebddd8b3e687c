using System.Security.Cryptography;
using System.Text;

namespace Ardo.Wire;

/// <summary>AES-CBC with a zero start vector and zero padding, as both peers expect it.</summary>
public sealed class AESCipher : iChiper
{
    static readonly byte[] s_Vector = new byte[16];

    // A key is made ready once: a crowd's thousands of packets a second would each pay for it again.
    readonly Dictionary<string, ICryptoTransform> m_encryptors = [], m_decryptors = [];

    public byte[] encrypt(byte[] data, string key) => Run(m_encryptors, data, key, PaddingMode.Zeros, static aes => aes.CreateEncryptor());

    // Nothing tells padding from content, so it stays.
    public byte[] decrypt(byte[] data, string key) => Run(m_decryptors, data, key, PaddingMode.None, static aes => aes.CreateDecryptor());

    static byte[] Run(Dictionary<string, ICryptoTransform> ready, byte[] data, string key, PaddingMode padding, Func<Aes, ICryptoTransform> make)
    {
        lock (ready)
        {
            if (!ready.TryGetValue(key, out ICryptoTransform? cipher))
            {
                using Aes aes = Aes.Create();
                (aes.Key, aes.IV, aes.Padding) = (Encoding.UTF8.GetBytes(key), s_Vector, padding);
                ready[key] = cipher = make(aes);
            }
            return cipher.TransformFinalBlock(data, 0, data.Length);
        }
    }
}
