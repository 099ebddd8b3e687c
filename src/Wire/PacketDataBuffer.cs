using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>Collects received bytes and splits them into packets.</summary>
public sealed class PacketDataBuffer
{
    /// <summary>Maximum length of a packet in bytes.</summary>
    public const int MAX_RECEIVE_BUFFER_SIZE = 819_200;

    readonly byte[] m_byBuffer = new byte[MAX_RECEIVE_BUFFER_SIZE];

    int m_nReceivedOffset;
    int m_nConsumedOffset;

    /// <summary>Number of received bytes that <see cref="GetPacket"/> hasn't returned yet.</summary>
    public int Length => m_nReceivedOffset - m_nConsumedOffset;

    /// <summary>Appends received bytes.</summary>
    /// <exception cref="InvalidDataException">The buffer is full, because a packet is longer than allowed.</exception>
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

    /// <summary>Returns the bytes of the next packet; null until it has arrived completely.</summary>
    /// <exception cref="InvalidDataException">The header gives a length that isn't allowed.</exception>
    public byte[]? GetPacket()
    {
        ReadOnlySpan<byte> waiting = m_byBuffer.AsSpan(m_nConsumedOffset..m_nReceivedOffset);
        if (waiting.Length < ArdoPacketHeader.headerSize()) return null;
        long length = ArdoPacket.LengthOf(BinaryPrimitives.ReadUInt32LittleEndian(waiting));
        // A packet that is longer than the buffer would never be complete.
        if (length > MAX_RECEIVE_BUFFER_SIZE) throw new InvalidDataException($"A packet of {length} bytes is too long.");
        if (length > waiting.Length) return null;
        m_nConsumedOffset += (int)length;
        return waiting[..(int)length].ToArray();
    }
}
