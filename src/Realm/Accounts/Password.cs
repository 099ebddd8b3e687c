using System.Security.Cryptography;

namespace Ardo.Realm.Accounts;

/// <summary>The salted hash of a password.</summary>
public sealed record Password
{
    const int Rounds = 210_000;

    public string Salt { get; init; } = "";
    public string Hash { get; init; } = "";
    public int Iterations { get; init; }

    public static Password Of(string text)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(16);
        return new() { Salt = Convert.ToBase64String(salt), Hash = Convert.ToBase64String(Derive(text, salt, Rounds)), Iterations = Rounds };
    }

    /// <summary>Whether the text is the password. Always false if no password was set.</summary>
    public bool Matches(string text) => Iterations > 0
        && CryptographicOperations.FixedTimeEquals(Derive(text, Convert.FromBase64String(Salt), Iterations), Convert.FromBase64String(Hash));

    static byte[] Derive(string text, byte[] salt, int rounds) => Rfc2898DeriveBytes.Pbkdf2(text, salt, rounds, HashAlgorithmName.SHA256, 32);
}
