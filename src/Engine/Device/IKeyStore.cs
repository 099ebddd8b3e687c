namespace Ardo.Engine;

/// <summary>The operating system's store for a user's secrets.</summary>
interface IKeyStore
{
    /// <summary>Returns a secret, or null if there is none or the user keeps the store locked.</summary>
    string? Get(string name);

    bool Set(string name, string value);
}
