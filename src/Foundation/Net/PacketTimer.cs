using ardo_msg;

namespace Ardo.Net;

/// <summary>A request that is sent repeatedly.</summary>
public sealed class PacketTimer(PacketLoopTypes loopType, Id_e type, ulong seconds, Action? sendPacket)
{
    Routine? m_disposable;

    public PacketLoopTypes loopType { get; } = loopType;

    /// <summary>The message that the action sends. There can be only one timer per message.</summary>
    public Id_e packetType { get; } = type;

    public ulong seconds { get; } = seconds;

    public Action? sendPacket { get; } = sendPacket;

    public void StartPacket()
    {
        if (m_disposable is { Done: false })
        {
            Debug.LogWarning($"[PacketScheduler] m_disposable != null // type : {packetType}");
            return;
        }
        m_disposable = PacketScheduler.Instance.Every(seconds, Send);
    }

    public void StopPacket()
    {
        m_disposable?.Stop();
        m_disposable = null;
    }

    void Send()
    {
        Debug.Log($"<color=yellow>[PacketScheduler] Send Packet : {packetType} // seconds : {seconds}</color>");
        sendPacket?.Invoke();
    }
}
