namespace Ardo.Engine;

/// <summary>The place where the system itself keeps a user's secrets.</summary>
interface IKeyStore
{
    /// <summary>Null when there is none, or when the user keeps it closed.</summary>
    string? Get(string name);

    bool Set(string name, string value);
}
