namespace Ardo.Wire;

/// <summary>Encrypts and decrypts data with a text as its key.</summary>
public interface iChiper
{
    byte[] encrypt(byte[] data, string key);

    byte[] decrypt(byte[] data, string key);
}
