using System.Text;

namespace Ardo.Wire;

/// <summary>The packet keys of one connection. The default key is known to client and server from the start. The current key is replaced at login.</summary>
public sealed class ChiperManager(string defaultKey)
{
    readonly iChiper m_Chiper = new AESCipher();

    string m_Key = IsKey(defaultKey) ? defaultKey : throw new ArgumentException("A packet key has 16, 24 or 32 bytes.", nameof(defaultKey));

    /// <summary>The default key. Client and server have to be configured with the same one.</summary>
    public string DefaultKey => defaultKey;

    public static bool IsKey(string? key) => key is not null && Encoding.UTF8.GetByteCount(key) is 16 or 24 or 32;

    /// <summary>Replaces the current key. Returns false and keeps the old one if the text isn't a valid key.</summary>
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
