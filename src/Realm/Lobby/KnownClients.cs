namespace Ardo.Realm.Lobby;

/// <summary>
/// Secret IDs of the clients that have last logged in to the account. These clients can still log in after other clients have entered too many wrong passwords.
/// </summary>
[StoredAs("KnownGames")]
public sealed class KnownClients
{
    const int Most = 8;

    public List<long> Ids { get; set; } = [];

    public void Remember(long id)
    {
        Ids.Add(id);
        if (Ids.Count > Most)
            Ids.RemoveAt(0);
    }
}
