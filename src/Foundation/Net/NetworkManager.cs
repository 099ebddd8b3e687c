using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;

namespace Ardo.Net;

/// <summary>The client's single point of contact with the game server.</summary>
public sealed partial class NetworkManager : SingletonMB<NetworkManager>
{
    const int NOTICE = 20106, LOST = 20036;
    const float CHECK_CONNETION_INTERVAL = 0.11f;

    static readonly TimeSpan s_WaitWhilePaused = TimeSpan.FromMinutes(3);
    static readonly TimeSpan s_ReconnectAfter = TimeSpan.FromMinutes(1);
    static readonly TimeSpan s_GiveUpAfter = TimeSpan.FromHours(3);

    /// <summary>What leads back into the world on a new line.</summary>
    static readonly FrozenSet<Id_e> s_Introductions = new[]
    {
        Id_e.ca_server_time_sync, Id_e.cq_auth_login, Id_e.cq_auth_logout, Id_e.cq_reconnect, Id_e.cq_lobby_characterlist, Id_e.cq_zone_enter,
    }.ToFrozenSet();

    /// <summary>Read by the socket's threads.</summary>
    internal static volatile bool m_Pause;

    static DateTime m_PauseTime;

    readonly Wait m_coCHECK_CONNETION_INTERVAL = Wait.RealSeconds(CHECK_CONNETION_INTERVAL);
    readonly TcpSocket m_TcpSocket;

    Receiver? m_Receiver;
    Routine? m_coWatch, m_coReconnect;
    int m_nConnecting;
    volatile bool m_IsKnown;
    volatile int m_ConnectError;

    static NetworkManager() => App.Reset.Add(static () => m_Pause = false);

    public NetworkManager() => m_TcpSocket = new TcpSocket(this);

    /// <summary>0 none, 1 with the reconnect request, 2 logging in again from a field or town, 3 after an interrupted zone load.</summary>
    public int p_ReConnect { get; set; }

    /// <summary>1 while the connection is broken; the socket's threads set it.</summary>
    public int p_ConnectError
    {
        get => m_ConnectError;
        set => m_ConnectError = value;
    }

    public bool IsConnected => Device.Reachability != 0 && m_TcpSocket.IsConnected();

    internal bool IsConnecting => m_nConnecting > 0;

    /// <summary>The server asks for the time every ten seconds. A line on which nothing comes for longer than this is broken.</summary>
    internal TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(14);

    /// <summary>The keys that packets travel under; made with the first connection, since a first start finds the servers only then.</summary>
    public ChiperManager Chiper => field ??= new(LaunchSettings.PacketKey);

    internal Receiver? Receiver => m_Receiver;

    /// <summary>On a new line, before the server knows who talks.</summary>
    bool IsStranger => p_ReConnect != 0 && !m_IsKnown;

    /// <summary>Writes down all that is said, for developers; there is none in the live game.</summary>
    public DevTools.PacketLogger? Logger { get; private set; }

    /// <summary>After it, data that comes in while the game sleeps leads to a new connection.</summary>
    internal static DateTime m_WaitTime => m_PauseTime + s_WaitWhilePaused;

    /// <summary>Connects to a game server and begins to receive; false when it can't, or when something else was wanted meanwhile.</summary>
    public async Task<bool> Connect(string strIP, ushort nPort)
    {
        // While the way back is looked for, a box says so.
        if (p_ReConnect == 0) UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        m_Receiver?.Waits.Clear();
        (TheGlobal.strIp, TheGlobal.nPort) = (strIP, nPort);
        m_nConnecting++;
        bool connected = await m_TcpSocket.Connect(strIP, nPort);
        // Whoever connects now asks for something, and waits for its answer.
        if (--m_nConnecting == 0) UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (!connected || m_Receiver is not { } receiver) return false;
        // All of this before anything can arrive, or an error that comes at once would be wiped.
        m_coWatch?.Stop();
        p_ConnectError = 0;
        m_IsKnown = false;
        if (p_ReConnect == 0)
        {
            ForgetAttempts();
            receiver.Questions.Clear();
        }
        m_TcpSocket.BeginReceive(receiver);
        m_coWatch = StartRoutine(coCheckNetworkConnection());
        return true;
    }

    public void Disconnect(bool needReConnect)
    {
        if (!needReConnect)
        {
            StopRoutines();
            p_ConnectError = 0;
        }
        m_Receiver?.Waits.Clear();
        m_TcpSocket.Disconnect();
    }

    /// <summary>
    /// The game goes on while the way back is looked for, but on a new line the server ends it with whoever talks before he has said who he is.
    /// Questions of that time are asked afterwards; moves and blows are over by then.
    /// </summary>
    public void Send(Id_e packetId, Record message)
    {
        bool comesAgain = m_Receiver?.Questions.Ask(packetId, message) == true, mayTalk = !IsStranger || s_Introductions.Contains(packetId);
        if (mayTalk) m_IsKnown |= packetId == Id_e.cq_zone_enter;
        if (!(mayTalk && m_TcpSocket.BeginSend(packetId, message)) && !comesAgain)
            Debug.LogWarning("Nobody has heard this, for there is no connection: ", packetId);
    }

    /// <summary>Calls the receiver's operation of this name too when such a message comes; the result takes it out again.</summary>
    public Action<ArdoPacket>? AddReceiver(Id_e eMsgId, string strFunc) => m_Receiver?.AddReceiver((int)eMsgId, strFunc);

    public void RemoveReceiver(Id_e eMsgId, Action<ArdoPacket>? handler) => m_Receiver?.RemoveReceiver((int)eMsgId, handler);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Receiver = new Receiver();
        Logger = Main.IsDevelopment ? new() : null;
    }

    protected override void FixedStep()
    {
        m_Receiver?.processMessage();
        CheckWaits();
    }

    protected override void OnPaused(bool paused)
    {
        MessageSender.Instance.SystemPause(paused);
        m_Pause = paused;
        if (paused)
        {
            m_PauseTime = Clock.Now;
            return;
        }
        m_TcpSocket.ResetIdleTime(); // Nothing could be heard.
        TimeSpan slept = Clock.Now - m_PauseTime;
        if (slept <= s_ReconnectAfter || !IsConnected) return;
        if (slept > s_GiveUpAfter) OfferLogin();
        else ForceReConnect();
    }

    protected override void OnQuit()
    {
        if (IsConnected) cq_auth_logout(eSceneTrasition.None);
    }

    protected override void OnDestroyed()
    {
        Disconnect(needReConnect: false);
        m_Receiver?.clear();
        m_Receiver = null;
    }

    static void OfferLogin(string? reason = null) =>
        MsgBoxUI.Show(LocalizeText.Translation(NOTICE), reason ?? LocalizeText.Translation(LOST), () => SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login));
}
