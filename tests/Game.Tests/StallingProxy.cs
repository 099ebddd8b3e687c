using System.Net;
using System.Net.Sockets;

namespace Ardo;

/// <summary>A proxy between client and server that can delay packets or drop them without closing the connection.</summary>
sealed class StallingProxy : IDisposable
{
    readonly TcpListener m_door = new(IPAddress.Loopback, 0);
    readonly List<TcpClient> m_ends = [];
    readonly int m_realm;
    volatile int m_silenced;
    volatile bool m_late;
    int m_count;

    public StallingProxy(int realm)
    {
        m_realm = realm;
        m_door.Start();
        _ = Serve();
    }

    public ushort Port => (ushort)((IPEndPoint)m_door.LocalEndpoint).Port;

    /// <summary>Drops all further packets of the present connections. New connections work.</summary>
    public void FallSilent() => m_silenced = m_count;

    /// <summary>Holds back the server's packets while `late` is true, and then passes them on in their order.</summary>
    public void BeLate(bool late) => m_late = late;

    public void Dispose()
    {
        m_door.Dispose();
        lock (m_ends) m_ends.ForEach(end => end.Dispose());
    }

    async Task Serve()
    {
        try
        {
            while (true)
            {
                TcpClient game = await m_door.AcceptTcpClientAsync(), realm = new();
                await realm.ConnectAsync(IPAddress.Loopback, m_realm);
                lock (m_ends) m_ends.AddRange([game, realm]);
                int number = ++m_count;
                _ = Carry(game, realm, number, () => false);
                _ = Carry(realm, game, number, () => m_late);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The proxy was disposed.
        }
    }

    async Task Carry(TcpClient from, TcpClient to, int number, Func<bool> waits)
    {
        byte[] words = new byte[4096];
        try
        {
            while (await from.GetStream().ReadAsync(words) is > 0 and var count)
            {
                while (waits()) await Task.Delay(1);
                if (number > m_silenced) await to.GetStream().WriteAsync(words.AsMemory(0, count));
            }
        }
        catch (Exception e) when (e is IOException or ObjectDisposedException or InvalidOperationException)
        {
            // One end has closed the connection.
        }
        if (number > m_silenced) to.Close();
    }
}
