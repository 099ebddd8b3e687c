using System.Net.Sockets;
using Ardo.Realm;
using Ardo.Realm.Net;
using Ardo.Schema;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_auth;
using ardo_msg_lobby;
using result_code;
using Assert = Xunit.Assert;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>A client without a game: sends and receives the protocol's messages over a real socket.</summary>
sealed class TestClient : IDisposable
{
    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(2), s_clocks = TimeSpan.FromSeconds(20);

    readonly Socket m_socket = new(AddressFamily.InterNetwork, SocketType.Stream,
        ProtocolType.Tcp) { ReceiveTimeout = (int)s_patience.TotalMilliseconds, NoDelay = true };
    readonly PacketDataBuffer m_buffer = new();
    readonly List<ArdoPacket> m_arrived = [];
    uint m_sequence;
    readonly GameServer? m_game;
    sa_auth_login? m_login;
    readonly TestClock? m_clock;
    DateTime m_lived;
    bool m_isOver;

    public TestClient(LocalRealm realm, string? sessionKey = null) : this(realm.Address, sessionKey)
    {
        m_game = realm.Game;
        m_clock = m_game?.Settings.Clock as TestClock;
        m_clock?.Clients.Add(this);
    }

    public TestClient(RealmAddress realm, string? sessionKey = null)
    {
        m_socket.Connect(realm.Host, realm.GamePort);
        Keys = new(realm.PacketKey);
        if (sessionKey is not null)
            Keys.setKey(sessionKey);
    }

    /// <summary>
    /// If set, is called for each request before it is sent. Returns true if the request has succeeded already, so that it needn't be sent again.
    /// </summary>
    public static Func<GameServer, Id_e, Action, bool>? Rehearse { get; set; }

    public ChiperManager Keys { get; }

    public void Send(Record message) => Send(IdOf(message), message);

    /// <summary>Sends a message with another message's id, as a manipulated client could.</summary>
    public void Send(Id_e id, Record body)
    {
        if (m_game is null || m_login is null || Rehearse is not { } rehearse)
        {
            SendNow(id, body);
            return;
        }
        if (rehearse(m_game, id, Finish))
            return;
        // The request was refused because nothing could be saved. The test must not see that answer.
        m_arrived.RemoveAll(packet => packet.p_ResultCode == (ushort)ResultCode_e.DB_ERROR);
        Finish();

        void Finish()
        {
            SendNow(id, body);
            if (id == Id_e.cq_auth_logout)
            {
                // The server closes the connection if somebody asks more after the logout.
                m_arrived.Add(Wait(Id_e.sa_auth_logout));
                return;
            }
            SendNow(Id_e.cq_platform_info, new cq_platform_info());
            Wait(Id_e.sa_platform_info);
        }
    }

    void SendNow(Id_e id, Record body)
    {
        if (id == Id_e.cq_auth_logout)
            m_login = null;
        ArdoPacket packet = new((ushort)id, body.ToBytes());
        bool clear = id == Id_e.ca_server_time_sync;
        packet.Set_Packet_Seq(clear ? 0 : m_sequence++);
        SendBytes(packet.ToByteBuffer(!clear, Keys));
    }

    public void SendBytes(byte[] bytes) => m_socket.Send(bytes);

    /// <summary>Sends a message that has no answer, and waits until the server has handled it.</summary>
    public void Tell(Record message)
    {
        Send(message);
        Ask<sa_platform_info>(new cq_platform_info());
    }

    /// <summary>Waits for the next message of this type and returns it. Other messages are kept for later.</summary>
    public T Expect<T>() where T : Record, new() => Expect<T>(MessageOf<T>.Id);

    public T Expect<T>(Id_e id) where T : Record, new()
    {
        ArdoPacket packet = Wait(id);
        Assert.Equal(ResultCode_e.SUCCESS, (ResultCode_e)packet.p_ResultCode);
        return Records.Read<T>(packet.m_byPacketBody);
    }

    /// <summary>Returns the newest message of this type that has arrived.</summary>
    public T Latest<T>() where T : Record, new()
    {
        T latest = Expect<T>();
        while (Has(MessageOf<T>.Id))
            latest = Expect<T>();
        return latest;
    }

    /// <summary>Returns the next message of this type; null if it is a refusal.</summary>
    public T? ExpectAny<T>() where T : Record, new() => ExpectAny<T>(MessageOf<T>.Id);

    public T? ExpectAny<T>(Id_e id) where T : Record, new() =>
        Wait(id) is { p_ResultCode: (ushort)ResultCode_e.SUCCESS } packet ? Records.Read<T>(packet.m_byPacketBody) : null;

    /// <summary>Creates a warrior with this class id, and returns the character's id.</summary>
    public long MakeWarrior(string name, int kind) => MakeCharacter(name, kind, ardo_define.JobType_e.Warrior);

    /// <summary>Creates a character of a class, and returns its id.</summary>
    public long MakeCharacter(string name, int kind, ardo_define.JobType_e job) => Ask<sa_lobby_add_character>(new cq_lobby_add_character
    {
        AddCharacterInfo = new() { Name = name, Meta_id = kind, JobType = job },
    }).AddLobbyCharacterInfo.Db_id;

    public T Ask<T>(Record request) where T : Record, new()
    {
        Send(request);
        return Expect<T>();
    }

    /// <summary>Sends a request that the server has to refuse, and returns the reason. `T` is the type of the answer.</summary>
    public ResultCode_e Refused<T>(Record request) where T : Record, new() => AskRefused(IdOf(request), request, MessageOf<T>.Id);

    public ResultCode_e AskRefused(Id_e id, Record body, Id_e answer)
    {
        Send(id, body);
        return (ResultCode_e)Wait(answer).p_ResultCode;
    }

    public sa_auth_login Login(string user, string password = "secret")
    {
        sa_auth_login answer = Ask<sa_auth_login>(Request(user, password));
        Assert.True(Keys.setKey(answer.Session_key));
        m_login = answer;
        return answer;
    }

    /// <summary>Reconnects after this connection was lost, and returns the new client.</summary>
    public TestClient Return(LocalRealm realm, string password = "secret")
    {
        TestClient again = new(realm, m_login!.Session_key) { m_login = m_login };
        again.Ask<sa_reconnect>(new cq_reconnect { Gameuser_guid = m_login.Gameuser_guid, Guid2 = m_login.Guid2, Passwd = password });
        return again;
    }

    public static cq_auth_login Request(string user, string password) => new()
    {
        UserId = user, Passwd = password, Platform_type = platform_type_e.DEV, Grant_type = ardo_msg_define.grant_type_e.AUTHORIZATION,
        Client_base_info = new() { Market_type = market_type_e.MARKET_TEST },
    };

    /// <summary>Whether the server had closed the connection when the messages were last read.</summary>
    public bool IsOver => m_isOver;

    /// <summary>Waits until the server has closed the connection or stops sending, and returns whether it has closed it.</summary>
    public bool IsClosed()
    {
        try
        {
            while (Receive())
            {
            }
            return true;
        }
        catch (SocketException e)
        {
            return e.SocketErrorCode != SocketError.TimedOut;
        }
    }

    /// <summary>Whether the server has sent such a message that hasn't been read.</summary>
    public bool Has(Id_e id) => Arrived.Contains(id);

    /// <summary>The ids of all messages that the server has sent and that haven't been read, in their order.</summary>
    public IEnumerable<Id_e> Arrived
    {
        get
        {
            CatchUp();
            return m_arrived.Select(p => (Id_e)p.p_PacketID);
        }
    }

    /// <summary>Drops all messages that the server has sent and that haven't been read.</summary>
    public void Forget() => TakeAll();

    /// <summary>Returns all messages that the server has sent and that haven't been read, refusals included.</summary>
    public ArdoPacket[] TakeAll()
    {
        CatchUp();
        ArdoPacket[] all = [.. m_arrived];
        m_arrived.Clear();
        return all;
    }

    /// <summary>Answers the server's time requests as a real client does. Without answers the server would close the connection.</summary>
    public void Live(DateTime now)
    {
        if (m_login is null || m_isOver || now < m_lived + s_clocks)
            return;
        m_lived = now;
        // The clock goes on when the server has handled the answer.
        CatchUp(() => SendNow(Id_e.ca_server_time_sync, new ca_server_time_sync()));
    }

    /// <summary>Sends a request and waits for the answer, so that everything that the server sent before has arrived.</summary>
    void CatchUp(Action? first = null)
    {
        if (m_login is null || m_isOver)
            return;
        try
        {
            first?.Invoke();
            SendNow(Id_e.cq_platform_info, new cq_platform_info());
            while (!m_isOver && m_arrived.RemoveAll(packet => packet.p_PacketID == (ushort)Id_e.sa_platform_info) == 0)
                m_isOver = !Receive();
        }
        catch (SocketException)
        {
            m_isOver = true;
        }
    }

    public void Dispose()
    {
        m_clock?.Clients.Remove(this);
        m_socket.Dispose();
    }

    static Id_e IdOf(Record message) => message.GetRecordType().Message!.Value;

    ArdoPacket Wait(Id_e id)
    {
        while (true)
        {
            int at = m_arrived.FindIndex(p => p.p_PacketID == (ushort)id);
            if (at >= 0)
            {
                ArdoPacket packet = m_arrived[at];
                m_arrived.RemoveAt(at);
                return packet;
            }
            Assert.True(Receive(), $"the realm closed the connection before {id} came");
        }
    }

    bool Receive()
    {
        byte[] bytes = new byte[64 * 1024];
        int count = m_socket.Receive(bytes);
        m_buffer.SetReceivedPacket(bytes.AsSpan(0, count));
        while (m_buffer.GetPacket() is { } packet)
            m_arrived.Add(ArdoPacket.FromByteBuffer(packet, Keys));
        return count > 0;
    }
}
