namespace Ardo.Realm.Lobby;

/// <summary>The games from which an account was entered last, by what only they were told. Strangers who guess its password don't hold them up.</summary>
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
