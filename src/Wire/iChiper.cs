namespace Ardo.Wire;

/// <summary>Enciphers and deciphers whole blocks of bytes with a key text.</summary>
public interface iChiper
{
    byte[] encrypt(ReadOnlySpan<byte> data, string key);

    byte[] decrypt(ReadOnlySpan<byte> data, string key);
}
