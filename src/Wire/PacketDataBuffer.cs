using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>Collects received bytes and cuts whole packets out of them.</summary>
public sealed class PacketDataBuffer
{
    /// <summary>No packet may be longer.</summary>
    public const int MAX_RECEIVE_BUFFER_SIZE = 819_200;

    readonly byte[] m_byBuffer = new byte[MAX_RECEIVE_BUFFER_SIZE];

    int m_nReceivedOffset;
    int m_nConsumedOffset;

    /// <summary>Appends what a read brought.</summary>
    /// <exception cref="InvalidDataException">The peer sends more than a packet's length without ending one.</exception>
    public void SetReceivedPacket(ReadOnlySpan<byte> received)
    {
        if (m_nReceivedOffset + received.Length >= m_byBuffer.Length)
        {
            Span<byte> waiting = m_byBuffer.AsSpan(m_nConsumedOffset..m_nReceivedOffset);
            waiting.CopyTo(m_byBuffer);
            (m_nConsumedOffset, m_nReceivedOffset) = (0, waiting.Length);
        }
        if (!received.TryCopyTo(m_byBuffer.AsSpan(m_nReceivedOffset))) throw new InvalidDataException("The receive buffer is full.");
        m_nReceivedOffset += received.Length;
    }

    /// <summary>The bytes of the next whole packet, or null until the rest of it has arrived.</summary>
    /// <exception cref="InvalidDataException">The packet says that it is longer than a packet may be.</exception>
    public byte[]? GetPacket()
    {
        ReadOnlySpan<byte> waiting = m_byBuffer.AsSpan(m_nConsumedOffset..m_nReceivedOffset);
        if (waiting.Length < ArdoPacketHeader.headerSize()) return null;
        long length = ArdoPacket.LengthOf(BinaryPrimitives.ReadUInt32LittleEndian(waiting));
        // It could never fit, so waiting for the rest would be waiting for ever.
        if (length > MAX_RECEIVE_BUFFER_SIZE) throw new InvalidDataException($"A packet of {length} bytes is too long.");
        if (length > waiting.Length) return null;
        m_nConsumedOffset += (int)length;
        return waiting[..(int)length].ToArray();
    }
}
