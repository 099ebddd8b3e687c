using System.Net;
using System.Net.Sockets;
using Ardo.Realm.Web;

namespace Ardo.Realm;

/// <summary>The local servers of the game: game server, patch server and server list.</summary>
public sealed class LocalRealm : IDisposable
{
    readonly string m_folder;
    readonly DataLock? m_owner;
    readonly GameServer? m_game;
    readonly WebServer? m_web;

    LocalRealm(string folder, int gamePort, int webPort, string key)
    {
        m_folder = folder;
        Address = new(IPAddress.Loopback.ToString(), gamePort, webPort, key);
    }

    LocalRealm(string folder, DataLock owner, GameServer game, WebServer web, string key) : this(folder, game.Port, web.Port, key) =>
        (m_owner, m_game, m_web) = (owner, game, web);

    public RealmAddress Address { get; }

    /// <summary>Whether this process runs the realm; false if another process does.</summary>
    public bool IsOwner => m_game is not null;

    /// <summary>Starts the realm, or joins the one that already runs with the same data.</summary>
    /// <exception cref="SocketException">The ports are taken by something else.</exception>
    /// <exception cref="StoreException">The data can't be used; the message tells the player why, and what to do.</exception>
    public static LocalRealm Start(RealmSettings settings)
    {
        string folder = settings.DataFolder;
        Directory.CreateDirectory(folder);
        DataLock? owner = DataLock.TryTake(folder, out int[] running);
        AccountStore? accounts = null;
        GameServer? game = null;
        try
        {
            string key = PacketKey.Load(folder);
            if (owner is null)
                return new(folder, running[0], running[1], key);
            accounts = new(folder, GameServer.Log);
            owner.Version = DataLock.VersionOf(settings.ContentFolder);
            game = new(settings, key, accounts);
            WebServer web = new(settings, game);
            owner.Announce(game.Port, web.Port);
            return new(folder, owner, game, web, key);
        }
        catch
        {
            game?.Dispose();
            accounts?.Dispose();
            owner?.Dispose();
            throw;
        }
    }

    /// <summary>Waits until no game client runs on this computer any more, or until <paramref name="end"/> is set.</summary>
    internal void WaitForLastGame(WaitHandle end)
    {
        while (!end.WaitOne(TimeSpan.FromSeconds(1)))
        {
            if (SharedRealm.HasGames(m_folder))
                continue;
            // If a client has started in the meantime, either the second check finds it, or the client finds no realm and searches again.
            m_owner!.Hide();
            if (!SharedRealm.HasGames(m_folder))
                return;
            m_owner.Announce(Address.GamePort, Address.WebPort);
        }
    }

    /// <summary>Waits until the game server has processed everything that it has received so far.</summary>
    internal void WaitUntilIdle() => m_game?.Do(() => { });

    /// <summary>The game server; null when another process runs the realm.</summary>
    internal GameServer? Game => m_game;

    /// <summary>Stops the servers at once. All players are told that the service closes.</summary>
    public void Dispose()
    {
        m_web?.Dispose();
        m_game?.Dispose();
        m_owner?.Dispose();
    }
}
