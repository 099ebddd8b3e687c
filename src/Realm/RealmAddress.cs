namespace Ardo.Realm;

/// <summary>The address of a server, and the default packet key, which both the client and the server have to know.</summary>
public sealed record RealmAddress(string Host, int GamePort, int WebPort, string PacketKey)
{
    /// <summary>URL of the patch server.</summary>
    public string PatchUrl => $"http://{Host}:{WebPort}/";

    /// <summary>URL of the server list.</summary>
    public string PortalUrl => PatchUrl + "portal";

    // A record prints all its properties by default, but the key is secret.
    public override string ToString() => $"{Host}:{GamePort}, {PatchUrl}";
}
