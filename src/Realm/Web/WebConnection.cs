using System.Net.Sockets;
using System.Text;

namespace Ardo.Realm.Web;

/// <summary>A connection to the web server, which remembers when its client was last active.</summary>
sealed class WebConnection(TcpClient client, Func<TimeSpan> patience) : IDisposable
{
    const int MaxHead = 8 * 1024;

    /// <summary>Time of the client's last activity, in milliseconds of <see cref="Environment.TickCount64"/>.</summary>
    public long HeardAt { get; private set; } = Environment.TickCount64;

    /// <summary>Reads the header of the next request; null if the client has closed the connection or sends no valid header.</summary>
    /// <exception cref="OperationCanceledException">The header doesn't arrive in time.</exception>
    public async Task<string?> ReadHeadAsync()
    {
        using CancellationTokenSource end = new(patience());
        byte[] head = new byte[MaxHead];
        for (int length = 0; length < head.Length;)
        {
            int count = await client.GetStream().ReadAsync(head.AsMemory(length), end.Token);
            if (count == 0)
                return null;
            length += count;
            int last = head.AsSpan(0, length).IndexOf("\r\n\r\n"u8);
            if (last < 0)
                continue;
            HeardAt = Environment.TickCount64;
            return Encoding.ASCII.GetString(head, 0, last);
        }
        return null;
    }

    /// <exception cref="OperationCanceledException">The client has accepted no data for too long.</exception>
    public async Task WriteAsync(ReadOnlyMemory<byte> part)
    {
        using CancellationTokenSource end = new(patience());
        await client.GetStream().WriteAsync(part, end.Token);
        HeardAt = Environment.TickCount64;
    }

    public void Dispose() => client.Dispose();
}
