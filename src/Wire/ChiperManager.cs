using System.Text;

namespace Ardo.Wire;

/// <summary>The keys of one peer: the default key that both sides know, and the current one that a login replaces.</summary>
public sealed class ChiperManager(string defaultKey)
{
    readonly iChiper m_Chiper = new AESCipher();

    string m_Key = IsKey(defaultKey) ? defaultKey : throw new ArgumentException("A packet key has 16, 24 or 32 bytes.", nameof(defaultKey));

    /// <summary>A setting that must be the same on both sides.</summary>
    public string DefaultKey => defaultKey;

    public static bool IsKey(string? key) => key is not null && Encoding.UTF8.GetByteCount(key) is 16 or 24 or 32;

    /// <summary>Replaces the current key; a text that can't be a key is refused and the old one stays.</summary>
    public bool setKey(string? key)
    {
        if (!IsKey(key)) return false;
        m_Key = key!;
        return true;
    }

    public byte[] encrypt(byte[] originData, string? key = null) =>
        originData.Length == 0 ? originData : m_Chiper.encrypt(originData, key ?? m_Key);

    public byte[] decrypt(byte[] encryptData, string? key = null) =>
        encryptData.Length == 0 ? encryptData : m_Chiper.decrypt(encryptData, key ?? m_Key);
}
