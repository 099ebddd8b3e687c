using System.Net;
using System.Net.Sockets;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Web;

namespace Ardo.Realm;

/// <summary>The servers of the game on this machine: game server, patch server and server list.</summary>
/// <remarks>The first game starts them; a later one on the same machine joins, and they end with the last player.</remarks>
public sealed class LocalRealm : IDisposable
{
    private readonly GameServer? m_game;
    private readonly WebServer? m_web;

    private LocalRealm(RealmAddress address, GameServer? game, WebServer? web)
    {
        Address = address;
        m_game = game;
        m_web = web;
    }

    public RealmAddress Address { get; }

    /// <summary>False when another process runs the realm.</summary>
    public bool IsOwner => m_game is not null;

    /// <summary>Starts the realm, or joins the one that already runs with the same data.</summary>
    /// <exception cref="SocketException">The ports are taken by something else.</exception>
    public static LocalRealm Start(RealmSettings settings)
    {
        Directory.CreateDirectory(settings.DataFolder);
        string key = PacketKey.Load(settings.DataFolder);
        DataLock? owner = DataLock.TryTake(settings.DataFolder, out string running);
        if (owner is null)
        {
            int[] ports = [.. running.Split(' ').Select(int.Parse)];
            return new(new(IPAddress.Loopback.ToString(), ports[0], ports[1], key), null, null);
        }
        GameServer? game = null;
        try
        {
            game = new(settings, key, new AccountStore(settings.DataFolder), owner);
            WebServer web = new(settings, game);
            owner.Announce($"{game.Port} {web.Port}");
            return new(new(IPAddress.Loopback.ToString(), game.Port, web.Port, key), game, web);
        }
        catch
        {
            game?.Dispose();
            owner.Dispose();
            throw;
        }
    }

    /// <summary>Waits until nobody plays here any more.</summary>
    public void WaitForLastPlayer() => m_game?.WaitUntilEmpty();

    /// <summary>Waits until all that has come in is done.</summary>
    internal void Settle() => m_game?.Do(() => { });

    /// <summary>The game server; null when another process runs the realm.</summary>
    internal GameServer? Game => m_game;

    /// <summary>Ends the servers at once; everybody is told that the service closes.</summary>
    public void Dispose()
    {
        m_web?.Dispose();
        m_game?.Dispose();
    }
}
