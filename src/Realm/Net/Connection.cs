using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading.Channels;
using Ardo.Wire;

namespace Ardo.Realm.Net;

/// <summary>One client's socket: splits and decrypts what arrives, encrypts and sends the answers.</summary>
public sealed class Connection
{
    // Maximum length of a request in bytes. The client's requests are far shorter.
    const int MaxRequest = 128 * 1024;

    // Maximum number of bytes that wait to be sent. If there are more, the client has stopped reading, and the connection is closed.
    const int MaxWaitingBytes = 4 * 1024 * 1024;

    const int CipherBlock = 16, ParcelSize = 16 * 1024;

    // How long the socket stays open after a connection was closed, so that the client can read the last messages.
    static readonly TimeSpan s_lastWords = TimeSpan.FromSeconds(2);

    readonly Socket m_socket;
    readonly string m_defaultKey;
    readonly Channel<Outgoing> m_outgoing = Channel.CreateUnbounded<Outgoing>(new() { SingleReader = true });
    readonly Queue<ArdoPacket> m_heldBack = [];
    readonly Lock m_lock = new();
    ChiperManager m_keys;
    ChiperManager? m_oldKeys;
    uint m_received;
    uint m_sent;
    int m_waitingBytes;
    volatile bool m_isClosed;
    bool m_isOdd;

    public Connection(Socket socket, string defaultKey)
    {
        m_socket = socket;
        m_socket.NoDelay = true;
        m_defaultKey = defaultKey;
        m_keys = new(defaultKey);
        Address = ((IPEndPoint)socket.RemoteEndPoint!).Address.ToString();
    }

    /// <summary>IP address of the client.</summary>
    public string Address { get; }

    /// <summary>
    /// Passes every request to <paramref name="receive"/> until the client disconnects or sends invalid data. The next request is read only after the previous
    /// one has been handled, so that one client can't delay the others.
    /// </summary>
    public async Task RunAsync(Func<Id_e, byte[], Task> receive)
    {
        Task sending = SendAsync();
        try
        {
            PacketDataBuffer buffer = new();
            byte[] bytes = new byte[32 * 1024];
            for (int count; (count = await m_socket.ReceiveAsync(bytes)) > 0;)
            {
                buffer.SetReceivedPacket(bytes.AsSpan(0, count));
                while (buffer.GetPacket() is { } packet)
                {
                    ArdoPacket request = Decode(packet);
                    if (RecordGuard.IsSane(request.m_byPacketBody))
                        await receive((Id_e)request.p_PacketID, request.m_byPacketBody);
                    else
                        Refuse((Id_e)request.p_PacketID);
                }
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidDataException or CryptographicException)
        {
            // The client has disconnected or isn't a valid client; either way this connection is over.
        }
        finally
        {
            Close();
            await sending;
        }
    }

    /// <summary>Switches to a new key. Requests that the client had already sent with the old key are still accepted.</summary>
    public void ChangeKey(string key)
    {
        lock (m_lock)
        {
            m_oldKeys = m_keys;
            m_keys = new(m_defaultKey);
            m_keys.setKey(key);
        }
    }

    /// <summary>Undoes <see cref="ChangeKey"/> if the client was never told the new key.</summary>
    public void RestoreKey()
    {
        lock (m_lock)
            (m_keys, m_oldKeys) = (m_oldKeys ?? m_keys, null);
    }

    /// <summary>Continues with the key of an earlier connection.</summary>
    public void ResumeKey(string key)
    {
        ChangeKey(key);
        m_oldKeys = null;
    }

    public void Send(Id_e id, byte[] body, ResultCode_e result)
    {
        if (m_isClosed)
            return;
        ArdoPacket packet = new((ushort)id, body, (ushort)result);
        lock (m_lock)
        {
            // The client learns its new key from the login answer. Packets that need the key wait until the client has used it.
            if (m_oldKeys is not null && UsesCurrentKey(id))
            {
                m_heldBack.Enqueue(packet);
                Count(packet.m_byPacketBody.Length);
            }
            else
                Enqueue(packet);
        }
    }

    /// <summary>Sends the waiting packets, then closes the connection.</summary>
    public void Close()
    {
        m_isClosed = true;
        if (m_outgoing.Writer.TryComplete())
            _ = Task.Delay(s_lastWords).ContinueWith(_ => m_socket.Dispose(), TaskScheduler.Default);
    }

    static bool UsesCurrentKey(Id_e id) => id is not (Id_e.sq_server_time_sync or Id_e.sa_auth_login or Id_e.sn_waiting_queue);

    void Enqueue(ArdoPacket packet)
    {
        Id_e id = (Id_e)packet.p_PacketID;
        packet.Set_Packet_Seq(m_sent++);
        // The login answer contains the session key, so it is encrypted with the default key. Time and queue messages aren't encrypted.
        Count(packet.m_byPacketBody.Length);
        m_outgoing.Writer.TryWrite(new(packet, UsesCurrentKey(id) || id == Id_e.sa_auth_login ? m_keys : null, id == Id_e.sa_auth_login));
    }

    void Count(int bytes)
    {
        if (Interlocked.Add(ref m_waitingBytes, bytes) > MaxWaitingBytes)
            Close();
    }

    /// <summary>Refuses an invalid request, so that the client doesn't wait for ever. Only the first one of a connection is logged.</summary>
    void Refuse(Id_e request)
    {
        if (!m_isOdd)
            GameServer.Log($"{request} held a number, text or list that no game sends");
        m_isOdd = true;
        if (UnhandledRequests.FindAnswer(request) is { } answer)
            Send(answer, [], ResultCode_e.INVALID_PARAMETER);
    }

    async Task SendAsync()
    {
        try
        {
            // Sends all waiting packets in one call, since with many players the number of calls costs the most time.
            byte[] parcel = new byte[ParcelSize];
            await foreach (Outgoing first in m_outgoing.Reader.ReadAllAsync())
            {
                int length = 0;
                for (Outgoing? one = first; one is { } packet; one =
                    m_outgoing.Reader.TryPeek(out Outgoing next) && length + next.Most <= parcel.Length && m_outgoing.Reader.TryRead(out next) ? next : null)
                {
                    byte[] bytes = packet.ToBytes();
                    if (bytes.Length > parcel.Length)
                        parcel = new byte[bytes.Length];
                    bytes.CopyTo(parcel, length);
                    length += bytes.Length;
                    Interlocked.Add(ref m_waitingBytes, -packet.Packet.m_byPacketBody.Length);
                }
                for (int sent = 0; sent < length;)
                    sent += await m_socket.SendAsync(parcel.AsMemory(sent, length - sent));
            }
            m_socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            Close();
        }
        m_socket.Dispose();
    }

    ArdoPacket Decode(byte[] bytes)
    {
        if (bytes.Length > MaxRequest)
            throw new InvalidDataException("The request is too long.");
        bool clear = (bytes[3] & 0xC0) == 0;
        // Only the answer to the time synchronisation is unencrypted, and it has no sequence number.
        if (clear != (Id(bytes) == Id_e.ca_server_time_sync))
            throw new InvalidDataException("The request is not enciphered as it should be.");
        if (clear)
            return ArdoPacket.FromRequestBuffer(bytes, m_keys);
        if ((bytes.Length - 8) % CipherBlock != 0)
            throw new InvalidDataException("The request is no whole number of blocks.");
        lock (m_lock)
        {
            ArdoPacket request = ArdoPacket.FromRequestBuffer(bytes, m_keys);
            if (request.p_PacketSeq == m_received)
            {
                if (!request.UsesDefaultKey)
                    ReleaseHeldBack();
            }
            else if (m_oldKeys is null || (request = ArdoPacket.FromRequestBuffer(bytes, m_oldKeys)).p_PacketSeq != m_received)
            {
                throw new InvalidDataException("The request has a wrong key or number.");
            }
            m_received++;
            return request;
        }
    }

    static Id_e Id(byte[] bytes) => (Id_e)BitConverter.ToUInt16(bytes, 4);

    void ReleaseHeldBack()
    {
        m_oldKeys = null;
        while (m_heldBack.TryDequeue(out ArdoPacket? packet))
        {
            Interlocked.Add(ref m_waitingBytes, -packet.m_byPacketBody.Length);
            Enqueue(packet);
        }
    }

    /// <summary>A packet in the send queue. It is encrypted only when it is sent, so that the game loop doesn't have to wait for that.</summary>
    readonly record struct Outgoing(ArdoPacket Packet, ChiperManager? Keys, bool ByDefaultKey)
    {
        /// <summary>Upper limit of the packet's size in bytes.</summary>
        public int Most => ArdoPacketHeader.headerSize() + Packet.m_byPacketBody.Length + CipherBlock;

        public byte[] ToBytes() => Packet.ToAnswerBuffer(Keys, ByDefaultKey);
    }
}
