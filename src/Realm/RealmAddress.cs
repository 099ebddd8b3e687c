namespace Ardo.Realm;

/// <summary>Where a game finds a realm, and the key that both must know.</summary>
public sealed record RealmAddress(string Host, int GamePort, int WebPort, string PacketKey)
{
    /// <summary>The root of the patch tree.</summary>
    public string PatchUrl => $"http://{Host}:{WebPort}/";

    /// <summary>The server list.</summary>
    public string PortalUrl => PatchUrl + "portal";

    // The key is a secret, and records print all they have.
    public override string ToString() => $"{Host}:{GamePort}, {PatchUrl}";
}
