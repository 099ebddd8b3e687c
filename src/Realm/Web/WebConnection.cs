using System.Net.Sockets;
using System.Text;

namespace Ardo.Realm.Web;

/// <summary>A connection to the web server that remembers when its client last asked for something or took some of the answer.</summary>
sealed class WebConnection(TcpClient client, Func<TimeSpan> patience) : IDisposable
{
    const int MaxHead = 8 * 1024;

    /// <summary>In milliseconds of <see cref="Environment.TickCount64"/>.</summary>
    public long HeardAt { get; private set; } = Environment.TickCount64;

    /// <summary>Reads the head of the next request; null when the client has closed the connection or sends no sane head.</summary>
    /// <exception cref="OperationCanceledException">The client takes too long for it.</exception>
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

    /// <exception cref="OperationCanceledException">The client has taken nothing for too long.</exception>
    public async Task WriteAsync(ReadOnlyMemory<byte> part)
    {
        using CancellationTokenSource end = new(patience());
        await client.GetStream().WriteAsync(part, end.Token);
        HeardAt = Environment.TickCount64;
    }

    public void Dispose() => client.Dispose();
}
