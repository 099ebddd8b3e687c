/*
 * Runs the real NetworkManager against a ScriptedServer on a loopback socket and checks what the
 * client sends, shows and keeps when its connection breaks, is refused or is replaced. A test
 * usually enters a scene with Change, then calls Connect, then causes the trouble and waits with
 * Until for a request, a window or a scene. Answers that a test needs are set with m_Server.On
 * before the request goes out. Some tests set p_ReConnect directly, which puts the client into a
 * reconnection without breaking a line first.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Ardo.Account;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Ui;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_auth;
using ardo_msg_guild;
using result_code;

namespace Ardo.Net;

/// <summary>How the client notices a lost connection, and reconnects.</summary>
public sealed class ReconnectTests : GameHost
{
    readonly ScriptedServer m_Server = new();

    public ReconnectTests()
        : base(scenes: true, patched: true)
    {
        UIManager.Instance!.Get<IntroUI>(eUI_TYPE.Intro)!.RegisterEvent(() => { });
        Until(() => !SceneManager.Instance!.IsChanging);
    }

    static NetworkManager Network => NetworkManager.Instance!;

    static UIManager Ui => UIManager.Instance!;

    static eSCENE_TYPE SceneNow => SceneManager.Instance!.GetSceneType();

    [Fact]
    public void ASilentLineIsABrokenOne()
    {
        Change(eSCENE_TYPE.Lobby);
        Connect();
        // Nothing answers on this connection, so a short limit makes the client give it up after
        // 0.3 seconds instead of its usual time.
        Network.LongestSilence = TimeSpan.FromSeconds(0.3);
        Until(() => m_Server.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_reconnect), live: true);
        Assert.Equal(1, Network.p_ReConnect);
    }

    /// <summary>The server disconnects the client during a change of scene. The message about it must still be shown in the new scene.</summary>
    [Fact]
    public void WhoIsPutOutBetweenTwoScenesIsToldInTheNextOne()
    {
        Change(eSCENE_TYPE.Lobby);
        Connect();
        Data.ConnectionInfo last = DataManager.Instance.Access<Data.Account>().LastConnection;
        (last.strId, last.strPassword) = ("anna", "secret");
        // Calls ChangeScene directly because Change would wait for the new scene, and the kick has
        // to arrive before that.
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Lobby);
        // Encrypting needs the server's Keys, which Connect has waited for.
        m_Server.Send(m_Server.Packet(Id_e.sn_kick_out, new sn_kick_out { Type = kick_out_type.double_log_in }, encrypted: true));
        Until(() => !Network.IsConnected, live: true);
        // Proves that the line went down during the change; otherwise the test would pass without
        // covering its case.
        Assert.True(SceneManager.Instance.IsChanging);
        Until(() => !SceneManager.Instance.IsChanging);
        Step();
        Ui.UIBackMenu();
        Until(() => SceneNow == eSCENE_TYPE.Login);
        // Being kicked out must not erase the stored login, even though the player ends at the
        // title.
        Assert.Equal(("anna", "secret"), (last.strId, last.strPassword));
    }

    [Fact]
    public void WhoeverLogsInOverASilentLineIsTold()
    {
        // Adds a server to the list. With an empty list, the title screen would request the list and report that there is no server.
        DataManager.Instance.Access<Data.Account>().Acceess.server_list.Add(new());
        Change(eSCENE_TYPE.Login);
        Connect();
        Network.cq_auth_login();
        Assert.True(Ui.IsWaitReceive());
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox));
        Network.LongestSilence = TimeSpan.FromSeconds(0.3);
        Until(() => Ui.IsOpenUI(eUI_TYPE.MsgBox), live: true);
        Assert.False(Ui.IsWaitReceive());
    }

    [Fact]
    public void ATitleThatLogsInTwiceTriesAgain()
    {
        Change(eSCENE_TYPE.Login);
        // Every login is refused as a double one, so a second cq_auth_login can only come from the
        // client's own retry.
        m_Server.On(Id_e.cq_auth_login, _ =>
            m_Server.Send(m_Server.Packet(Id_e.sa_auth_login, new sa_auth_login(), result: (int)ResultCode_e.FRONT_DOUBLE_LOGIN_AUTH)));
        Connect();
        Network.cq_auth_login();
        Until(() => m_Server.Requests.Count(request => (Id_e)request.p_PacketID == Id_e.cq_auth_login) == 2, live: true);
    }

    /// <summary>
    /// A refusal can come in two places: in the packet's result code, or in Error_code of a message
    /// whose result is 0. Both must lead to the title.
    /// </summary>
    [Theory]
    [InlineData((int)ResultCode_e.FRONT_PASSWORD, 0)]
    [InlineData(0, (int)ResultCode_e.FRONT_SERVER_CHECKING)]
    public void ALoginRefusedOnTheWayBackLeadsToTheTitle(int result, int error)
    {
        Change(eSCENE_TYPE.Lobby);
        m_Server.On(Id_e.cq_auth_login, _ => m_Server.Send(m_Server.Packet(Id_e.sa_auth_login, new sa_auth_login { Error_code = error }, result: result)));
        Connect();
        // Makes this login count as part of a reconnection. The final assertion checks that
        // returning to the title sets the counter back to 0.
        Network.p_ReConnect = 2;
        Network.cq_auth_login();
        Until(() => Ui.IsOpenUI(eUI_TYPE.MsgBox), live: true);
        Ui.Get<MsgBoxUI>(eUI_TYPE.MsgBox)!.m_msgBoxItem.OnClickConfirm();
        Until(() => SceneNow == eSCENE_TYPE.Login);
        Assert.Equal(0, Network.p_ReConnect);
    }

    /// <summary>
    /// Cancelling the queue leads from InGame to Login, while Lobby and Login stay where they are.
    /// Only in the Lobby is text 20036 shown, and the waiting window is closed in each case.
    /// </summary>
    [Theory]
    [InlineData(eSCENE_TYPE.InGame, eSCENE_TYPE.Login, false)]
    [InlineData(eSCENE_TYPE.Lobby, eSCENE_TYPE.Lobby, true)]
    [InlineData(eSCENE_TYPE.Login, eSCENE_TYPE.Login, false)]
    public void WhoeverLeavesTheQueueIsNotLeftWithoutAServer(eSCENE_TYPE from, eSCENE_TYPE to, bool asks)
    {
        Change(from);
        Ui.Open<LoginWaitingUI, UIEmptyParam>(eUI_TYPE.LoginWaiting, default)!.m_btnCancel.OnClick();
        Until(() => !SceneManager.Instance!.IsChanging);
        Assert.Equal((to, asks, false), (SceneNow, Says(LocalizeText.Translation(20036)), Ui.IsOpenUI(eUI_TYPE.LoginWaiting)));
    }

    /// <summary>The server's queue of connections is full, so it doesn't answer. The client must go on drawing frames meanwhile.</summary>
    [Fact]
    public void NoFrameWaitsForAConnection()
    {
        using TcpListener full = new(IPAddress.Loopback, 0);
        // A backlog of 1 and no call to accept: the four sockets below fill the queue, so the
        // client's own attempt stays pending instead of succeeding or failing at once.
        full.Start(1);
        ushort port = (ushort)((IPEndPoint)full.LocalEndpoint).Port;
        List<Socket> waiting = [];
        for (int i = 0; i < 4; i++)
        {
            waiting.Add(new(SocketType.Stream, ProtocolType.Tcp));
            _ = waiting[^1].ConnectAsync(IPAddress.Loopback, port);
        }
        Task<bool> connecting = Network.Connect("127.0.0.1", port);
        Step();
        Assert.False(connecting.IsCompleted);
        Assert.True(Ui.IsWaitReceive());
        // Giving up the pending attempt must complete its task with false and remove the waiting
        // display, without a message box, since the disconnection was intended.
        Network.Disconnect(needReConnect: false);
        Assert.False(Result(connecting));
        Assert.False(Ui.IsWaitReceive() || Ui.IsOpenUI(eUI_TYPE.MsgBox));
        waiting.ForEach(socket => socket.Dispose());
    }

    [Fact]
    public void ARealmThatComesBackElsewhereIsFound()
    {
        using ScriptedServer next = new();
        using HttpListener portal = LocalWebServers.Listen(out string address);
        // Answers a single request for the server list. The null row must be skipped, and the row
        // with ServerSeq 3 matches the realm stored in LastConnection below, but names the port of
        // the second server.
        _ = Task.Run(async () =>
        {
            HttpListenerContext request = await portal.GetContextAsync();
            request.Response.Close(Encoding.UTF8.GetBytes(
                $$"""{"server_list":[null,{"ServerSeq":3,"ServerPublicIP":"127.0.0.1","ServerPort":{{next.Port}}}]}"""), willBlock: true);
        });
        Change(eSCENE_TYPE.Lobby);
        Connect();
        DataManager.Instance.Access<Data.Account>().LastConnection.ConnectServerInfo = new() { ServerSeq = 3 };
        LaunchSettings.Server = address;
        try
        {
            // The listener is closed before the connection is dropped. In the other order the
            // client could reconnect to the old port and never look for the new one.
            m_Server.Dispose();
            m_Server.Drop();
            Until(() => next.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_reconnect), live: true);
            // The next login also looks for new content on the server that the launch settings name now.
            Assert.StartsWith(address, new Assets.ABFactoryVersionData { ServerURL = "http://127.0.0.1:1/" }.BuildVersionURL());
        }
        finally
        {
            // The setting is static, so a value left here would reach later tests.
            LaunchSettings.Server = "";
        }
    }

    [Fact]
    public void OnANewLineTheGameSaysFirstWhoPlays()
    {
        Change(eSCENE_TYPE.Lobby);
        Connect();
        Network.p_ReConnect = 3;
        // Only the IDs matter, so all five requests carry the same body. The skill casts before
        // cq_auth_login and before cq_zone_enter are held back, and only the last one follows the
        // two, which leaves three of the five.
        foreach (Id_e id in (Id_e[])[Id_e.cq_skill_cast, Id_e.cq_auth_login, Id_e.cq_skill_cast, Id_e.cq_zone_enter, Id_e.cq_skill_cast])
            Network.Send(id, new cq_auth_login());
        Until(() => m_Server.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_skill_cast), live: true);
        Assert.Equal([Id_e.cq_auth_login, Id_e.cq_zone_enter, Id_e.cq_skill_cast],
            m_Server.Requests.Select(request => (Id_e)request.p_PacketID).Where(id => id != Id_e.ca_server_time_sync));
    }

    /// <summary>Requests for lists are sent again on the new connection, since windows wait for them. Requests that change something aren't repeated.</summary>
    [Fact]
    public void WhatABrokenLineHasSwallowedIsAskedAgain()
    {
        Change(eSCENE_TYPE.Lobby);
        m_Server.On(Id_e.cq_title_list, _ => m_Server.Send(m_Server.Packet(Id_e.sa_title_list, new ardo_msg_event.sa_title_list())));
        Connect();
        Network.cq_title_list();
        // The title list must be answered, not just requested, before the line breaks. Once
        // Questions is empty, nothing is left to repeat for it.
        Until(() => m_Server.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_title_list) && !Network.Receiver!.Questions.Any, live: true);
        // The server has no answer for this request, so it stays open. Three equal requests must
        // be repeated as one.
        for (int i = 0; i < 3; i++) Network.Send(Id_e.cq_social_list, new ardo_msg_social.cq_social_list());
        Network.Send(Id_e.cq_items_sell, new ardo_msg_inventory.cq_items_sell());
        // The sale was sent last and a TCP stream keeps its order, so its arrival means that the
        // social requests have arrived too. Without this wait, late ones could be counted after
        // the Clear below.
        Until(() => m_Server.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_items_sell), live: true);
        Network.p_ReConnect = 3;
        // Both are sent while the client counts as reconnecting. The list is requested once the
        // line is back, whereas the skill cast is lost.
        Network.Send(Id_e.cq_mail_list, new ardo_msg_mail.cq_mail_list());
        Network.Send(Id_e.cq_skill_cast, new ardo_msg_skill.cq_skill_cast());
        // Leaves only what OnReconnectComplete causes for the comparison below.
        m_Server.Requests.Clear();
        Network.OnReconnectComplete();
        Until(() => m_Server.Requests.Any(request => (Id_e)request.p_PacketID == Id_e.cq_mail_list), live: true);
        Assert.Equal([Id_e.cq_social_list, Id_e.cq_mail_list],
            m_Server.Requests.Select(request => (Id_e)request.p_PacketID).Where(id => id != Id_e.ca_server_time_sync));
    }

    [Fact]
    public void WhatTheAllianceHasChangedMeanwhileIsAskedToo()
    {
        GuildInfo own = new() { Db_id = 5, Alliance_db_id = 6 };
        GuildManager guilds = GuildManager.Instance;
        guilds.GuildInfo = own;
        // Stores an old notice first, so that the new text can only come from the server's answer
        // after the reconnection.
        guilds.AllianceInfoReqComplete(new() { Db_id = 6, Notice = "Soup at eight." }, default);
        m_Server.On(Id_e.cq_guild_info, _ => m_Server.Send(m_Server.Packet(Id_e.sa_guild_info, new sa_guild_info { Guild_info = own })));
        m_Server.On(Id_e.cq_alliance_info, _ => m_Server.Send(m_Server.Packet(Id_e.sa_alliance_info,
            new sa_alliance_info { Alliance_info = new() { Db_id = 6, Notice = "Soup at nine." } })));
        Change(eSCENE_TYPE.Lobby);
        Connect();
        Network.OnReconnectComplete();
        Until(() => guilds.AllianceInfo?.Notice == "Soup at nine.", live: true);
    }

    static bool Says(string text) => Ui.Node.GetAll<Label>(below: true).Any(label => label.Text == text);

    void Change(eSCENE_TYPE scene)
    {
        SceneManager.Instance!.ChangeScene(scene);
        Until(() => !SceneManager.Instance.IsChanging);
    }

    void Connect()
    {
        Assert.True(Result(Network.Connect("127.0.0.1", m_Server.Port)));
        // A client's connection can be complete before the server's Accept loop has taken it, so
        // Keys may still be null at this point.
        Until(() => m_Server.Keys is not null, live: true);
    }
}
