using System.Net.Sockets;
using Ardo.Data;
using Ardo.Schema;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_auth;

namespace Ardo.Net;

/// <summary>The connection to the game server: connects, numbers and encrypts outgoing packets, and passes on incoming ones.</summary>
public sealed class TcpSocket(NetworkManager manager)
{
    const int CONNECT_SECONDS = 5, NOTICE = 20106;

    readonly Lock m_Lock = new();

    /// <summary>Cancels the running connection attempt when a new attempt starts, and at each disconnect.</summary>
    CancellationTokenSource? m_Attempt;

    Connection? m_Connection;
    Receiver? m_Receiver;
    Socket? m_Socket;
    uint m_Socket_Seq;
    long m_Heard;

    /// <summary>The time since the last packet from the server.</summary>
    public TimeSpan IdleTime => TimeSpan.FromMilliseconds(Environment.TickCount64 - Volatile.Read(ref m_Heard));

    /// <summary>Restarts the idle time, as each received packet does.</summary>
    public void ResetIdleTime() => Volatile.Write(ref m_Heard, Environment.TickCount64);

    /// <summary>Connects to an IP address or host name. Returns false if that fails.</summary>
    public async Task<bool> Connect(string strIP, ushort nPort)
    {
        Disconnect();
        using CancellationTokenSource attempt = new(TimeSpan.FromSeconds(CONNECT_SECONDS));
        m_Attempt = attempt;
        Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        string problem = "";
        try
        {
            await socket.ConnectAsync(strIP, nPort, attempt.Token);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ArgumentException)
        {
            problem = e.Message;
        }
        bool wanted = m_Attempt == attempt;
        if (wanted) m_Attempt = null;
        if (!wanted || problem != "")
        {
            socket.Dispose();
            Debug.Log($"[mox] {strIP}:{nPort} can not connect !! exception : {problem}");
            if (wanted && manager.p_ReConnect == 0) MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.SystemTranslation(25));
            return false;
        }
        Debug.Log($"[mox] Connect IP : {strIP} Port : {nPort}");
        m_Socket = socket;
        m_Socket_Seq = 0;
        manager.Logger?.Connected();
        return true;
    }

    /// <summary>Starts receiving on the new connection.</summary>
    public void BeginReceive(Receiver receiver)
    {
        lock (m_Lock)
        {
            if (m_Socket is not { } socket) return;
            m_Socket = null;
            m_Receiver = receiver;
            ResetIdleTime();
            m_Connection = new Connection(socket, manager.Chiper, OnReceived, OnBroken);
            m_Connection.Start();
        }
    }

    /// <summary>Sends a message. If that fails, the connection counts as broken.</summary>
    public bool BeginSend(Id_e msg_id, Record message)
    {
        if (manager.p_ConnectError != 0) return false;
        try
        {
            ArdoPacket packet = new((ushort)msg_id, message.ToBytes());
            // Time answers are sent from another thread, and the logger isn't thread-safe.
            if (msg_id != Id_e.ca_server_time_sync)
                manager.Logger?.Insert(DevTools.PacketLogger.ePACKET_TYPE.Send, msg_id, message, 0, packet.m_byPacketBody.Length);
            // Time answers also have no sequence number, since its counter isn't thread-safe either, and they aren't encrypted.
            bool plain = msg_id == Id_e.ca_server_time_sync;
            if (!plain) packet.Set_Packet_Seq(m_Socket_Seq++);
            if (m_Connection?.Post(packet.ToByteBuffer(!plain && Main.Instance is not { m_Encrypt: false }, manager.Chiper)) == true) return true;
        }
        catch (Exception e)
        {
            Debug.LogWarning("Exception BeginSend: ", e.Message);
        }
        manager.p_ConnectError = 1;
        return false;
    }

    public void Disconnect()
    {
        lock (m_Lock)
        {
            m_Attempt?.Cancel();
            m_Connection?.Dispose();
            m_Socket?.Dispose();
            (m_Attempt, m_Connection, m_Socket) = (null, null, null);
        }
    }

    public bool IsConnected() => m_Connection?.IsAlive == true;

    /// <summary>Called when a packet arrives. If the app has been paused for too long, starts a reconnection and returns true.</summary>
    bool checkBackgroundTime()
    {
        if (!NetworkManager.m_Pause || NetworkManager.m_WaitTime >= Clock.Now) return false;
        manager.ForceReConnect();
        return true;
    }

    /// <summary>Runs on a socket thread.</summary>
    void OnReceived(ArdoPacket packet)
    {
        ResetIdleTime();
        if (checkBackgroundTime()) return;
        switch ((Id_e)packet.p_PacketID)
        {
            case Id_e.sq_server_time_sync:
                ServerTime.Arrived = Clock.UtcMoment.Ticks;
                MessageSender.Instance.SystemServerTimeUpdate(packet.ToArdoPacket<sq_server_time_sync>().Server_time);
                manager.ca_server_time_sync(packet);
                return;
            case Id_e.sa_auth_login when packet.p_ResultCode == 0:
                // Set the key here and not in the handler: the packets behind this answer may use the key already, and they are decrypted before the handler
                // runs.
                manager.Chiper.setKey(packet.ToArdoPacket<sa_auth_login>().Session_key);
                break;
        }
        m_Receiver?.Notify(packet);
    }

    void OnBroken(Connection connection, string reason)
    {
        lock (m_Lock)
        {
            if (connection != m_Connection) return;
            Log.Warning($"The connection has broken: {reason}");
            manager.p_ConnectError = 1;
        }
    }
}
