using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>The header of every packet: 12 bytes, little-endian.</summary>
public sealed class ArdoPacketHeader
{
    /// <summary>Size of the body in bytes. In the serialised header, the two highest bits say with which key the body is encrypted.</summary>
    public uint m_bodySize;

    public ushort m_message_id;

    /// <summary>The error code in the answer to a failed request; 0 in all other packets.</summary>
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
