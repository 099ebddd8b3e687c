namespace Ardo.Wire;

/// <summary>Enciphers and deciphers whole blocks of bytes with a key text.</summary>
public interface iChiper
{
    byte[] encrypt(byte[] data, string key);

    byte[] decrypt(byte[] data, string key);
}
