using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>The 12 little-endian bytes before every packet's body.</summary>
public sealed class ArdoPacketHeader
{
    /// <summary>Body bytes that follow; on the wire the two top bits say which key enciphered them.</summary>
    public uint m_bodySize;

    public ushort m_message_id;

    /// <summary>0 in every request; in an answer anything else says that the request failed.</summary>
    public ushort m_result_code;

    public uint m_seq;

    public static int headerSize() => 12;

    public int fullLength() => headerSize() + (int)m_bodySize;

    public void fromByteBuffer(byte[] buffer, int offset)
    {
        ReadOnlySpan<byte> bytes = buffer.AsSpan(offset, headerSize());
        m_bodySize = BinaryPrimitives.ReadUInt32LittleEndian(bytes);
        m_message_id = BinaryPrimitives.ReadUInt16LittleEndian(bytes[4..]);
        m_result_code = BinaryPrimitives.ReadUInt16LittleEndian(bytes[6..]);
        m_seq = BinaryPrimitives.ReadUInt32LittleEndian(bytes[8..]);
    }

    public void toByteBuffer(Span<byte> bytes)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, m_bodySize);
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[4..], m_message_id);
        BinaryPrimitives.WriteUInt16LittleEndian(bytes[6..], m_result_code);
        BinaryPrimitives.WriteUInt32LittleEndian(bytes[8..], m_seq);
    }
}
