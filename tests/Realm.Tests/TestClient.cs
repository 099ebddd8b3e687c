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

/// <summary>A client without a game: speaks the protocol over a real socket and waits for what it expects.</summary>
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

    /// <summary>Has a request done once before it is sent in earnest; true when that was enough.</summary>
    public static Func<GameServer, Id_e, Action, bool>? Rehearse { get; set; }

    public ChiperManager Keys { get; }

    public void Send(Record message) => Send(IdOf(message), message);

    /// <summary>For lies: a message under another's name.</summary>
    public void Send(Id_e id, Record body)
    {
        if (m_game is null || m_login is null || Rehearse is not { } rehearse)
        {
            SendNow(id, body);
            return;
        }
        if (rehearse(m_game, id, Finish))
            return;
        // It was refused because nothing can be saved; the test doesn't hear of that.
        m_arrived.RemoveAll(packet => packet.p_ResultCode == (ushort)ResultCode_e.DB_ERROR);
        Finish();

        void Finish()
        {
            SendNow(id, body);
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

    /// <summary>Sends a message that has no answer, and waits until the realm has taken it.</summary>
    public void Tell(Record message)
    {
        Send(message);
        Ask<sa_platform_info>(new cq_platform_info());
    }

    /// <summary>The next message of this kind; others that come before it stay for later.</summary>
    public T Expect<T>() where T : Record, new() => Expect<T>(MessageOf<T>.Id);

    public T Expect<T>(Id_e id) where T : Record, new()
    {
        ArdoPacket packet = Wait(id);
        Assert.Equal(ResultCode_e.SUCCESS, (ResultCode_e)packet.p_ResultCode);
        return Records.Read<T>(packet.m_byPacketBody);
    }

    /// <summary>The last that has come of this kind.</summary>
    public T Latest<T>() where T : Record, new()
    {
        T latest = Expect<T>();
        while (Has(MessageOf<T>.Id))
            latest = Expect<T>();
        return latest;
    }

    /// <summary>The next one, or null for a refusal.</summary>
    public T? ExpectAny<T>() where T : Record, new() => ExpectAny<T>(MessageOf<T>.Id);

    public T? ExpectAny<T>(Id_e id) where T : Record, new() =>
        Wait(id) is { p_ResultCode: (ushort)ResultCode_e.SUCCESS } packet ? Records.Read<T>(packet.m_byPacketBody) : null;

    /// <summary>Makes a warrior of this kind, and says its number.</summary>
    public long MakeWarrior(string name, int kind) => Ask<sa_lobby_add_character>(new cq_lobby_add_character
    {
        AddCharacterInfo = new() { Name = name, Meta_id = kind, JobType = ardo_define.JobType_e.Warrior },
    }).AddLobbyCharacterInfo.Db_id;

    public T Ask<T>(Record request) where T : Record, new()
    {
        Send(request);
        return Expect<T>();
    }

    /// <summary>Why the realm refuses, with the answer that would have been the right one.</summary>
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

    /// <summary>Goes on over a new line where this one has broken.</summary>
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

    /// <summary>True when the realm has closed the connection.</summary>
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

    public bool Has(Id_e id) => m_arrived.Exists(p => p.p_PacketID == (ushort)id);

    /// <summary>What has come and nobody waited for, in its order.</summary>
    public IEnumerable<Id_e> Arrived => m_arrived.Select(p => (Id_e)p.p_PacketID);

    /// <summary>Throws away what has come and nobody waited for.</summary>
    public void Forget() => m_arrived.Clear();

    /// <summary>Answers the realm's clock now and then, as a game does; whoever never does is taken for lost.</summary>
    public void Live(DateTime now)
    {
        if (m_login is null || m_isOver || now < m_lived + s_clocks)
            return;
        m_lived = now;
        try
        {
            SendNow(Id_e.ca_server_time_sync, new ca_server_time_sync());
            // Time goes on when the realm has heard it.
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
