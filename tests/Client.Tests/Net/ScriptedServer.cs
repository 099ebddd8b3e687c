using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Ardo.Wire;
using ardo_msg;
using Record = Ardo.Schema.Record;

namespace Ardo.Net;

/// <summary>A game server on a real socket whose answers a test defines.</summary>
public sealed class ScriptedServer : IDisposable
{
    readonly TcpListener m_Listener = new(IPAddress.Loopback, 0);
    readonly Dictionary<Id_e, Action<ArdoPacket>> m_Answers = [];

    NetworkStream? m_Stream;

    public ScriptedServer()
    {
        m_Listener.Start();
        _ = Task.Run(Accept);
    }

    public ushort Port => (ushort)((IPEndPoint)m_Listener.LocalEndpoint).Port;

    public ChiperManager Keys { get; private set; } = null!;

    /// <summary>All requests so far, of all connections.</summary>
    public ConcurrentQueue<ArdoPacket> Requests { get; } = [];

    public int Connections { get; private set; }

    /// <summary>Whether each new connection is closed at once.</summary>
    public bool Refuses { get; set; }

    /// <summary>Bytes that each client is sent when it has connected; null for none.</summary>
    public byte[]? Greeting { get; set; }

    /// <summary>Sets what happens when a request of this type arrives.</summary>
    public void On(Id_e request, Action<ArdoPacket> answer) => m_Answers[request] = answer;

    public byte[] Packet(Id_e id, Record message, bool encrypted = false, int result = 0) =>
        new ArdoPacket((ushort)id, Ardo.Schema.Records.ToBytes(message), (ushort)result).ToAnswerBuffer(encrypted ? Keys : null);

    public void Send(params byte[][] packets) => m_Stream!.Write([.. packets.SelectMany(packet => packet)]);

    /// <summary>Closes the current connection.</summary>
    public void Drop() => m_Stream!.Dispose();

    public void Dispose() => m_Listener.Dispose();

    async Task Accept()
    {
        while (true)
        {
            TcpClient client = await m_Listener.AcceptTcpClientAsync();
            Connections++;
            if (Refuses)
            {
                client.Dispose();
                continue;
            }
            Keys = new ChiperManager(GameHost.PACKET_KEY);
            m_Stream = client.GetStream();
            if (Greeting is { } greeting) m_Stream.Write(greeting);
            _ = Task.Run(() => Serve(m_Stream, Keys));
        }
    }

    async Task Serve(NetworkStream stream, ChiperManager keys)
    {
        PacketDataBuffer packets = new();
        byte[] received = new byte[4096];
        while (await stream.ReadAsync(received) is > 0 and int count)
        {
            packets.SetReceivedPacket(received.AsSpan(0, count));
            while (packets.GetPacket() is { } bytes)
            {
                ArdoPacket request = ArdoPacket.FromRequestBuffer(bytes, keys);
                Requests.Enqueue(request);
                m_Answers.GetValueOrDefault((Id_e)request.p_PacketID)?.Invoke(request);
            }
        }
    }
}
