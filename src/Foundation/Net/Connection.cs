using System.Net.Sockets;
using System.Threading.Channels;
using Ardo.Wire;

namespace Ardo.Net;

/// <summary>
/// A single TCP connection. Each reconnect creates a new instance, so that late packets of an old connection can't reach the new one. Packets arrive on the
/// socket's threads. If the connection ends without the client having closed it, this is reported once.
/// </summary>
sealed class Connection : IDisposable
{
    const int RECEIVE_BUFFER_SIZE = 81_920;

    static readonly TimeSpan s_LastWords = TimeSpan.FromSeconds(0.2);

    readonly Socket m_Socket;
    readonly ChiperManager m_Chiper;
    readonly Action<ArdoPacket> m_Received;
    readonly Action<Connection, string> m_Broken;
    readonly Channel<byte[]> m_Sends = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });

    Task m_Sending = Task.CompletedTask;
    int m_Closed;

    public Connection(Socket socket, ChiperManager chiper, Action<ArdoPacket> received, Action<Connection, string> broken)
    {
        (m_Socket, m_Chiper, m_Received, m_Broken) = (socket, chiper, received, broken);
    }

    /// <summary>
    /// Starts sending and receiving. The owner must store the connection before this call, because the server's first packet is answered at once.
    /// </summary>
    public void Start()
    {
        m_Sending = Task.Run(() => Run(Send));
        _ = Task.Run(() => Run(Receive));
    }

    /// <summary>
    /// False once the client has closed the connection or the receive loop has noticed its end. Don't poll the socket here: that would race with the receive
    /// loop.
    /// </summary>
    public bool IsAlive => Volatile.Read(ref m_Closed) == 0 && m_Socket.Connected;

    /// <summary>Queues a whole packet for sending; false once the connection is closed.</summary>
    public bool Post(byte[] packet) => m_Sends.Writer.TryWrite(packet);

    /// <summary>Closes the connection after waiting briefly for queued packets to be sent.</summary>
    public void Dispose()
    {
        if (Interlocked.Exchange(ref m_Closed, 1) != 0) return;
        m_Sends.Writer.TryComplete();
        m_Sending.Wait(s_LastWords);
        m_Socket.Dispose();
    }

    async Task Run(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception e)
        {
            // Report the exception's message only: it never contains packet data.
            if (Interlocked.Exchange(ref m_Closed, 1) != 0) return;
            m_Sends.Writer.TryComplete();
            m_Socket.Dispose();
            m_Broken(this, e.Message);
        }
    }

    async Task Receive()
    {
        byte[] received = new byte[RECEIVE_BUFFER_SIZE];
        PacketDataBuffer packets = new();
        while (true)
        {
            int count = await m_Socket.ReceiveAsync(received);
            if (count < 1) throw new IOException("Force disconnects from the server");
            packets.SetReceivedPacket(received.AsSpan(0, count));
            if (Main.IsDevelopment)
            {
                int length = packets.Length;
                App.Post(() => MessageSender.Instance.DevPacketBuffer(length));
            }
            // Decrypt packet by packet: a login answer brings the key for the packets behind it.
            while (packets.GetPacket() is { } packet) m_Received(ArdoPacket.FromByteBuffer(packet, m_Chiper));
        }
    }

    async Task Send()
    {
        await foreach (byte[] packet in m_Sends.Reader.ReadAllAsync())
            for (int sent = 0; sent < packet.Length;)
                sent += await m_Socket.SendAsync(packet.AsMemory(sent));
    }
}
