using System.Reflection;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_lobby;
using result_code;
using zone_meta;

namespace Ardo.Net;

public class NetworkManagerTests : GameHost
{
    const string SESSION_KEY = "fedcba9876543210";

    readonly ScriptedServer m_Server = new();
    readonly List<string> m_Heard = [];

    public NetworkManagerTests()
        : base(scenes: true)
    {
        UIManager.Instance!.Get<IntroUI>(eUI_TYPE.Intro)!.RegisterEvent(() => { });
        Until(() => !SceneManager.Instance!.IsChanging);
    }

    static NetworkManager Network => NetworkManager.Instance!;

    IEnumerable<Id_e> Requested => m_Server.Requests.Select(request => (Id_e)request.p_PacketID);

    [Fact]
    public void EveryRequestOfTheTableIsAnOperation()
    {
        string[] names = [.. new[] { "src/Client", "src/Foundation" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(TestContent.Project, folder), "Requests.txt", SearchOption.AllDirectories))
            .SelectMany(File.ReadLines)
            .Where(line => line != "" && line[0] != '#' && !line.StartsWith("later ")).Select(line => line[..line.IndexOfAny([' ', '('])])];
        HashSet<string> operations = [.. typeof(NetworkManager).GetMethods().Concat(typeof(Requests).GetMethods()).Select(method => method.Name)];
        Assert.True(names.Length > 300);
        Assert.Equal("", string.Join(" ", names.Where(name => !operations.Contains(name))));
    }

    /// <summary>The server sends the next packet with the new key together with the answer that contains the key.</summary>
    [Fact]
    public void TheSessionKeyHoldsFromTheAnswerThatBringsIt()
    {
        m_Server.On(Id_e.cq_auth_login, request =>
        {
            Assert.True(request.UsesDefaultKey);
            byte[] login = m_Server.Packet(Id_e.sa_auth_login, new sa_auth_login { Session_key = SESSION_KEY }, encrypted: true);
            m_Server.Keys.setKey(SESSION_KEY);
            m_Server.Send(login, m_Server.Packet(Id_e.sa_lobby_characterlist, new sa_lobby_characterlist { Character_slot_count = 7 }, encrypted: true));
        });
        Hear(Id_e.sa_auth_login, packet => packet.ToArdoPacket<sa_auth_login>().Session_key);
        Hear(Id_e.sa_lobby_characterlist, packet => packet.ToArdoPacket<sa_lobby_characterlist>().Character_slot_count.ToString());
        Connect();
        Network.cq_auth_login();
        Until(() => m_Heard.Count == 2, live: true);
        Assert.Equal([SESSION_KEY, "7"], m_Heard);

        Network.cq_lobby_characterlist();
        Until(() => m_Server.Requests.Count == 2, live: true);
        Assert.Equal([0u, 1u], m_Server.Requests.Select(request => request.p_PacketSeq));
        Assert.False(m_Server.Requests.Last().UsesDefaultKey);
    }

    /// <summary>Requests without a connection are logged once for each type. Requests for lists aren't, since they are sent again later.</summary>
    [Fact]
    public void WhatNobodyHearsIsNamedInTheLog()
    {
        for (int i = 0; i < 3; i++)
        {
            Network.cq_pet_equip(1);
            Network.cq_item_lock(2, true);
            Network.cq_costume_list();
        }
        Assert.Equal([nameof(Id_e.cq_pet_equip), nameof(Id_e.cq_item_lock)],
            Messages.Where(entry => entry.Text.Contains("Nobody has heard")).Select(entry => entry.Text.Split(' ')[^1]));
    }

    [Fact]
    public void TimeQueriesAreAnsweredAndFeedTheClock()
    {
        Connect();
        long noon = new DateTime(2024, 1, 1, 12, 0, 0).Ticks;
        m_Server.Send(m_Server.Packet(Id_e.sq_server_time_sync, new sq_server_time_sync { Server_time = noon, Seq_num = 5 }));
        Until(() => m_Server.Requests.Count == 1 && TimeManager.Instance.isInit, live: true);
        Assert.Equal(5, m_Server.Requests.Single().ToArdoPacket<ca_server_time_sync>().Seq_num);
        Assert.Equal(new DateTime(noon), TimeManager.Instance.GetCurrentTime(false), TimeSpan.FromSeconds(2));
    }

    [Fact]
    public void ATimeThatHasWaitedWhileTheGameHungIsNotLate()
    {
        DateTime noon = new(2024, 1, 1, 12, 0, 0);
        ServerTime.Arrived = Clock.UtcMoment.Ticks;
        MessageSender.Instance.SystemServerTimeUpdate(noon.Ticks);
        UtcNow += TimeSpan.FromSeconds(3);
        Step();
        Assert.Equal(noon.AddSeconds(3), new DateTime(TimeManager.ServerTicks), TimeSpan.FromSeconds(0.1));
    }

    [Fact]
    public void AServerThatSpeaksFirstIsAnsweredAtOnce()
    {
        const int TIMES = 300;
        m_Server.Greeting = m_Server.Packet(Id_e.sq_server_time_sync, new sq_server_time_sync { Server_time = 1, Seq_num = 7 });
        for (int i = 1; i <= TIMES; i++)
        {
            Connect();
            Until(() => m_Server.Requests.Count == i || Network.p_ConnectError != 0, live: true);
            Assert.Equal(0, Network.p_ConnectError);
        }
    }

    /// <summary>A busy connection must not count as lost, since requests are dropped while the connection is lost.</summary>
    [Fact]
    public void ALineOnWhichSomethingArrivesIsAlive()
    {
        const int TIMES = 20_000;
        Connect();
        byte[] news = m_Server.Packet(Id_e.sa_lobby_characterlist, new sa_lobby_characterlist());
        bool ends = false;
        Thread server = new(() =>
        {
            while (!Volatile.Read(ref ends)) m_Server.Send(news);
        });
        server.Start();
        int dead = Enumerable.Range(0, TIMES).Count(_ => !Network.IsConnected);
        Volatile.Write(ref ends, true);
        server.Join();
        Assert.Equal(0, dead);
    }

    [Fact]
    public void ARefusalNeverReachesTheHandlerOfItsMessage()
    {
        Hear(Id_e.sa_lobby_add_character, _ => "created");
        using IDisposable guide = MessageManager.Instance!.On<Message.GuideCloseWithError>(_ => m_Heard.Add("refused"));
        Connect();
        m_Server.Send(m_Server.Packet(Id_e.sa_lobby_add_character, new sa_lobby_add_character(), result: (int)ResultCode_e.TARGET_CANNOT_FOUND));
        Until(() => m_Heard.Count > 0, live: true);
        Assert.Equal(["refused"], m_Heard);
        Assert.False(UIManager.Instance!.showWaitImage(UIManager.eLoadingType.UI), "the player no longer waits");
    }

    [Fact]
    public void ASecondCreationWaitsForTheFirst()
    {
        Connect();
        UIManager.Instance!.hideWaitImage(UIManager.eLoadingType.UI);
        Network.cq_lobby_add_character("one", 1, ardo_define.JobType_e.Warrior, 0, 0, 0, []);
        Network.cq_lobby_add_character("two", 1, ardo_define.JobType_e.Warrior, 0, 0, 0, []);
        Network.cq_lobby_characterlist();
        Until(() => Requested.Contains(Id_e.cq_lobby_characterlist), live: true);
        Assert.Equal([Id_e.cq_lobby_add_character, Id_e.cq_lobby_characterlist], Requested);
    }

    [Fact]
    public void DoubleRewardTicketIsSentForOneZoneOnly()
    {
        Connect();
        MetaTable.Instance.With(new zone_data { Meta_id = 2 }, new zone_data { Meta_id = 4 });
        DataManager.Instance.Access<Dungeon>().TicketZone = 2;
        foreach (int zone in new[] { 2, 4 })
        {
            Network.cq_zone_enter(1, zone, 3);
            DataManager.Instance.Access<Data.World>().SetZoneMetaData(zone);
            Network.cq_zone_loading_complete();
        }
        Until(() => m_Server.Requests.Count == 4, live: true);
        Assert.Equal([true, false], m_Server.Requests.Where(request => (Id_e)request.p_PacketID == Id_e.cq_zone_loading_complete)
            .Select(request => request.ToArdoPacket<cq_zone_loading_complete>().Dungeon_reward_double));
    }

    [Fact]
    public void DeveloperCommandsCarryTheirValues()
    {
        Connect();
        Network.cq_chatting_1("help", []);
        Network.cq_chatting_1("additem", [1001, 5]);
        Until(() => m_Server.Requests.Count == 2, live: true);
        Assert.Equal(["help", "_additem(1001,5)"], m_Server.Requests.Select(request => request.ToArdoPacket<ardo_msg_chatting.cq_chatting>().Contents));
    }

    public static TheoryData<byte[]> Broken => new()
    {
        Array.Empty<byte>(),                                                            // the server closes
        new byte[] { 0xFF, 0xFF, 0xFF, 0x3F, 1, 0, 0, 0, 0, 0, 0, 0 }, // a packet that is longer than the receive buffer
        new byte[] { 0x03, 0, 0, 0x80, 0xF6, 1, 0, 0, 0, 0, 0, 0, 1, 2, 3 }, // not a whole number of encrypted blocks
    };

    [Theory]
    [MemberData(nameof(Broken))]
    public void EveryBreakLeadsToAReconnection(byte[] last)
    {
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Lobby);
        Until(() => !SceneManager.Instance.IsChanging);
        Connect();
        Network.cq_lobby_characterlist();
        Until(() => m_Server.Requests.Count == 1, live: true);
        m_Server.Send(last);
        if (last.Length == 0) m_Server.Drop();
        Until(() => m_Server.Requests.Count == 2, live: true);
        Assert.Equal(2, m_Server.Connections);
        ArdoPacket request = m_Server.Requests.Last();
        Assert.Equal((Id_e.cq_reconnect, 0u, 1), ((Id_e)request.p_PacketID, request.p_PacketSeq, Network.p_ReConnect));
        Network.OnReconnectComplete();
        Assert.Equal(0, Network.p_ReConnect);
    }

    /// <summary>A full server accepts connections and closes them at once. The client must neither retry too often nor for ever.</summary>
    [Fact]
    public void AServerThatClosesAtOnceIsAskedTenTimes()
    {
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Lobby);
        Until(() => !SceneManager.Instance.IsChanging);
        Connect();
        m_Server.Refuses = true;
        m_Server.Drop();
        List<double> attempts = [];
        int known = 1;
        for (int i = 0; i < 400; i++)
        {
            Step(0.25f);
            Until(() => !Network.IsConnecting, live: true);
            // The client's clock stands still between an attempt and the report of its failure, however long the sockets take.
            Assert.True(SpinWait.SpinUntil(() => Network.p_ConnectError != 0, TimeSpan.FromMinutes(1)));
            for (; known < m_Server.Connections; known++) attempts.Add(Clock.RealTime);
        }
        Assert.Equal(10, attempts.Count);
        Assert.All(attempts.Zip(attempts.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 5, 8));
        Assert.Equal(0, Network.p_ReConnect);
    }

    void Hear(Id_e id, Func<ArdoPacket, string> text)
    {
        object receiver = typeof(NetworkManager).GetField("m_Receiver", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(Network)!;
        ((Receiver)receiver).addMessageHandler((int)id, packet => m_Heard.Add(text(packet)));
    }

    void Connect()
    {
        Assert.True(Result(Network.Connect("127.0.0.1", m_Server.Port)));
        Until(() => m_Server.Connections > 0 && m_Server.Keys is not null, live: true);
    }
}
