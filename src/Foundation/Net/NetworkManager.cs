using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;

namespace Ardo.Net;

/// <summary>The client's connection to the game server: connecting, sending requests and dispatching answers.</summary>
public sealed partial class NetworkManager : SingletonMB<NetworkManager>
{
    const int NOTICE = 20106, LOST = 20036;
    const float CHECK_CONNETION_INTERVAL = 0.11f;

    static readonly TimeSpan s_WaitWhilePaused = TimeSpan.FromMinutes(3);
    static readonly TimeSpan s_ReconnectAfter = TimeSpan.FromMinutes(1);
    static readonly TimeSpan s_GiveUpAfter = TimeSpan.FromHours(3);

    /// <summary>The messages that may be sent on a new connection before the player has entered the zone again.</summary>
    static readonly FrozenSet<Id_e> s_Introductions = new[]
    {
        Id_e.ca_server_time_sync, Id_e.cq_auth_login, Id_e.cq_auth_logout, Id_e.cq_reconnect, Id_e.cq_lobby_characterlist, Id_e.cq_zone_enter,
    }.ToFrozenSet();

    /// <summary>Whether the app is paused. Read by the socket's threads.</summary>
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

    /// <summary>
    /// How the client is reconnecting: 0 not at all, 1 with the reconnect request, 2 by a new login from a field or town, 3 after an interrupted zone load.
    /// </summary>
    public int p_ReConnect { get; set; }

    /// <summary>1 while the connection is broken, else 0. Set by the socket's threads, too.</summary>
    public int p_ConnectError
    {
        get => m_ConnectError;
        set => m_ConnectError = value;
    }

    public bool IsConnected => Device.Reachability != 0 && m_TcpSocket.IsConnected();

    internal bool IsConnecting => m_nConnecting > 0;

    /// <summary>The longest time without any packet before the connection counts as broken. The server sends a time query every ten seconds.</summary>
    internal TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(14);

    /// <summary>The packet encryption. Created with the first connection, because on the first start the packet key isn't known earlier.</summary>
    public ChiperManager Chiper => field ??= new(LaunchSettings.PacketKey);

    internal Receiver? Receiver => m_Receiver;

    /// <summary>The messages that <see cref="InOrder"/> sorts; null while messages are sent at once.</summary>
    List<(Id_e Id, Record Message)>? m_held;

    /// <summary>Whether the client has reconnected but the server doesn't know yet which player has connected.</summary>
    bool IsStranger => p_ReConnect != 0 && !m_IsKnown;

    /// <summary>Records all packets; null in release builds.</summary>
    public DevTools.PacketLogger? Logger { get; private set; }

    /// <summary>If a packet arrives after this time while the app is still paused, the client reconnects.</summary>
    internal static DateTime m_WaitTime => m_PauseTime + s_WaitWhilePaused;

    /// <summary>Connects to a game server and starts receiving. Returns false if that fails or another connection attempt has replaced this one.</summary>
    public async Task<bool> Connect(string strIP, ushort nPort)
    {
        // During a reconnection a message box is shown instead.
        if (p_ReConnect == 0) UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        m_Receiver?.Waits.Clear();
        (TheGlobal.strIp, TheGlobal.nPort) = (strIP, nPort);
        m_nConnecting++;
        bool connected = await m_TcpSocket.Connect(strIP, nPort);
        // The caller sends a request next, which shows the wait image again.
        if (--m_nConnecting == 0) UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
        if (!connected || m_Receiver is not { } receiver) return false;
        // Reset the state before receiving starts: an error that arrives at once must not be overwritten.
        m_coWatch?.Stop();
        p_ConnectError = 0;
        m_IsKnown = false;
        if (p_ReConnect == 0)
        {
            ForgetAttempts();
            receiver.Questions.Clear();
            // The server closes a new connection on which the key of an earlier session is used.
            Chiper.setKey(Chiper.DefaultKey);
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

    /// <summary>Sends the messages of an action in the given order. Messages that aren't in it come last.</summary>
    public void InOrder(IReadOnlyList<Id_e> order, Action requests)
    {
        List<(Id_e Id, Record Message)> held = m_held = [];
        try
        {
            requests();
        }
        finally
        {
            m_held = null;
        }
        foreach ((Id_e id, Record message) in held.OrderBy(one => order.TakeWhile(id => id != one.Id).Count()))
            Send(id, message);
    }

    /// <summary>
    /// Sends a message. After a reconnection, the server disconnects a client that sends anything but login messages before the login, so other messages are
    /// dropped. Dropped requests for lists are sent again after the login; movement and attacks would be outdated by then.
    /// </summary>
    public void Send(Id_e packetId, Record message)
    {
        // Time answers are sent from another thread, and at once.
        if (packetId != Id_e.ca_server_time_sync && m_held is { } held)
        {
            held.Add((packetId, message));
            return;
        }
        bool comesAgain = m_Receiver?.Questions.Ask(packetId, message) == true, mayTalk = !IsStranger || s_Introductions.Contains(packetId);
        if (mayTalk) m_IsKnown |= packetId == Id_e.cq_zone_enter;
        if (!(mayTalk && m_TcpSocket.BeginSend(packetId, message)) && !comesAgain)
            Debug.LogWarning("Nobody has heard this, for there is no connection: ", packetId);
    }

    /// <summary>
    /// Registers the feature method of this name as an additional handler of a message. Pass the returned handler to <see cref="RemoveReceiver"/>.
    /// </summary>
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
        m_TcpSocket.ResetIdleTime(); // While paused, no packets could be received.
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
