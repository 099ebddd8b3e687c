using Ardo.Wire;

namespace Ardo.Net;

/// <summary>Hands packets from the socket's threads to the main thread.</summary>
public sealed class ArdoPacketQueue
{
    readonly Queue<ArdoPacket> m_queue = new();
    readonly Lock m_lock_object = new();

    public void push(ArdoPacket packet)
    {
        lock (m_lock_object) m_queue.Enqueue(packet);
    }

    /// <summary>Removes the oldest packet and returns it; null if the queue is empty.</summary>
    public ArdoPacket? pop()
    {
        lock (m_lock_object) return m_queue.TryDequeue(out ArdoPacket? packet) ? packet : null;
    }

    public int count()
    {
        lock (m_lock_object) return m_queue.Count;
    }

    public bool isEmpty() => count() < 1;
}
