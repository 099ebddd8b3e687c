using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading.Channels;
using Ardo.Wire;

namespace Ardo.Realm.Net;

/// <summary>One client's socket: cuts and deciphers what comes, enciphers and sends what goes.</summary>
public sealed class Connection
{
    // No request of the game comes near it.
    const int MaxRequest = 128 * 1024;

    // Whoever leaves so much unread has stopped reading.
    const int MaxWaitingBytes = 4 * 1024 * 1024;

    const int CipherBlock = 16, ParcelSize = 16 * 1024;

    // How long a client may take to read what it was told last.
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

    /// <summary>The machine on which the client runs.</summary>
    public string Address { get; }

    /// <summary>
    /// Passes every request on until the client leaves or sends something that no client sends. The next one is read when the last one
    /// is dealt with, so that nobody takes the others' turns.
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
            // Gone, or no client of ours: either way this connection is over.
        }
        finally
        {
            Close();
            await sending;
        }
    }

    /// <summary>From now on the client uses this key; what was under way with the old one is still understood.</summary>
    public void ChangeKey(string key)
    {
        lock (m_lock)
        {
            m_oldKeys = m_keys;
            m_keys = new(m_defaultKey);
            m_keys.setKey(key);
        }
    }

    /// <summary>The change of key has never been said.</summary>
    public void RestoreKey()
    {
        lock (m_lock)
            (m_keys, m_oldKeys) = (m_oldKeys ?? m_keys, null);
    }

    /// <summary>Goes on with the key of an earlier connection.</summary>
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
            // A client reads its new key out of the login answer; until it has used it, nothing may need it.
            if (m_oldKeys is not null && UsesCurrentKey(id))
            {
                m_heldBack.Enqueue(packet);
                Count(packet.m_byPacketBody.Length);
            }
            else
                Enqueue(packet);
        }
    }

    /// <summary>Sends what waits, then ends the connection.</summary>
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
        // The login answer brings the session key, so it goes under the default one; the clock and the queue are no secret.
        Count(packet.m_byPacketBody.Length);
        m_outgoing.Writer.TryWrite(new(packet, UsesCurrentKey(id) || id == Id_e.sa_auth_login ? m_keys : null, id == Id_e.sa_auth_login));
    }

    void Count(int bytes)
    {
        if (Interlocked.Add(ref m_waitingBytes, bytes) > MaxWaitingBytes)
            Close();
    }

    /// <summary>Nobody waits for ever, whatever he has asked; the log hears of it once.</summary>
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
            // What has come together goes out together: in a crowd that is most of the work.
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
        // Only the answer to the clock comes in the clear, and it is not counted.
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

    /// <summary>What waits to be sent. It is enciphered on its way, so that the realm's own turn doesn't wait for that.</summary>
    readonly record struct Outgoing(ArdoPacket Packet, ChiperManager? Keys, bool ByDefaultKey)
    {
        /// <summary>As long as it can get.</summary>
        public int Most => ArdoPacketHeader.headerSize() + Packet.m_byPacketBody.Length + CipherBlock;

        public byte[] ToBytes() => Packet.ToAnswerBuffer(Keys, ByDefaultKey);
    }
}
