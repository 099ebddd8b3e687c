/*
 * Imitates a slow connection by holding back every block of data. Accept opens a connection to the
 * target for each client and starts one Carry per direction. Carry reads blocks and queues them
 * with their due time, while its inner task sends them when they are due. An empty block marks the
 * end: the inner task then closes the receiving side, which also ends the Carry of the other
 * direction.
 */
using System.Net;
using System.Net.Sockets;

namespace Ardo.Benchmarks;

/// <summary>A TCP proxy in front of the realm that delays all data by a fixed time in both directions.</summary>
sealed class DelayProxy : IDisposable
{
    readonly TcpListener m_listener = new(IPAddress.Loopback, 0);
    readonly string m_host;
    readonly int m_port;
    readonly TimeSpan m_delay;

    public DelayProxy(string host, int port, TimeSpan delay)
    {
        (m_host, m_port, m_delay) = (host, port, delay);
        m_listener.Start();
        _ = Task.Run(Accept);
    }

    /// <summary>
    /// The listener is created with port 0, so the system picks a free port when the constructor
    /// starts it.
    /// </summary>
    public ushort Port => (ushort)((IPEndPoint)m_listener.LocalEndpoint).Port;

    public void Dispose() => m_listener.Dispose();

    async Task Accept()
    {
        try
        {
            while (true)
            {
                TcpClient near = await m_listener.AcceptTcpClientAsync(), far = new(m_host, m_port);
                // Otherwise the sockets could hold back small blocks and add to the fixed delay.
                near.NoDelay = far.NoDelay = true;
                _ = Carry(near, far);
                _ = Carry(far, near);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The listener was disposed.
        }
    }

    /// <summary>Forwards the data of one direction. Every block waits equally long after its arrival, so the order stays the same.</summary>
    async Task Carry(TcpClient from, TcpClient to)
    {
        // Guarded by a lock, as two tasks use it. The semaphore is released after each Enqueue, so
        // Next finds a block.
        Queue<(long Due, byte[] Words)> way = [];
        SemaphoreSlim arrived = new(0);
        _ = Task.Run(async () =>
        {
            while (true)
            {
                await arrived.WaitAsync();
                (long due, byte[] words) = Next();
                if (words.Length == 0) break;
                // Only the rest is waited: a block due at 1050 that is taken at 1020 waits 30 ms.
                if (due - Environment.TickCount64 is > 0 and var rest) await Task.Delay((int)rest);
                try
                {
                    await to.GetStream().WriteAsync(words);
                }
                catch (Exception e) when (e is IOException or InvalidOperationException)
                {
                    break;
                }
            }
            to.Dispose();
        });
        (long, byte[]) Next()
        {
            lock (way) return way.Dequeue();
        }

        byte[] buffer = new byte[1 << 16];
        int count;
        do
        {
            try
            {
                count = await from.GetStream().ReadAsync(buffer);
            }
            catch (Exception e) when (e is IOException or InvalidOperationException)
            {
                count = 0;
            }
            // The range copies the bytes, so the buffer can be filled again at once.
            lock (way) way.Enqueue((Environment.TickCount64 + (long)m_delay.TotalMilliseconds, buffer[..count]));
            arrived.Release();
        }
        while (count > 0);
    }
}
