namespace Ardo.Engine;

/// <summary>The operating system's store for a user's secrets.</summary>
interface IKeyStore
{
    /// <summary>Whether the user may keep the store locked. If not, a null from <see cref="Get"/> means that the secret doesn't exist.</summary>
    bool CanBeLocked => true;

    /// <summary>Returns a secret, or null if there is none or the user keeps the store locked.</summary>
    string? Get(string name);

    bool Set(string name, string value);
}
