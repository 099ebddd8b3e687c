using System.Security.Cryptography;
using System.Text;

namespace Ardo.Wire;

/// <summary>AES-CBC with a zero initialisation vector and zero padding, as both the client and the realm expect it.</summary>
public sealed class AESCipher : iChiper
{
    static readonly byte[] s_Vector = new byte[16];

    // One cipher for each key. Creating a new cipher for each packet would be slow, since there may be thousands of packets a second.
    readonly Dictionary<string, ICryptoTransform> m_encryptors = [], m_decryptors = [];

    public byte[] encrypt(byte[] data, string key) => Run(m_encryptors, data, key, PaddingMode.Zeros, static aes => aes.CreateEncryptor());

    // The padding isn't removed, because it consists of zeros, and the content may also end with zeros.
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
