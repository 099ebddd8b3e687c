using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>A packet with its header and body, and its conversion to and from bytes.</summary>
/// <remarks>In a request the sequence number is encrypted together with the body. In an answer it isn't encrypted. The length of the packet is always the value
/// of the size field plus the header's length.</remarks>
public sealed class ArdoPacket
{
    const uint SIZE_MASK = 0x3FFFFFFF;
    const uint DEFAULT_KEY_FLAG = 1u << 30;
    const uint CURRENT_KEY_FLAG = 1u << 31;
    const int SEQ_OFFSET = 8;

    readonly ArdoPacketHeader m_PacketHeader = new();

    public ArdoPacket()
    {
    }

    public ArdoPacket(ushort id, byte[] body, ushort resultCode = 0)
    {
        m_byPacketBody = body;
        m_PacketHeader.m_message_id = id;
        m_PacketHeader.m_result_code = resultCode;
        m_PacketHeader.m_bodySize = (uint)body.Length;
    }

    public byte[] m_byPacketBody { get; private set; } = [];

    public ushort p_PacketID => m_PacketHeader.m_message_id;

    public ushort p_ResultCode => m_PacketHeader.m_result_code;

    public uint p_PacketSeq => m_PacketHeader.m_seq;

    /// <summary>Whether the packet is encrypted with the default key.</summary>
    public bool UsesDefaultKey { get; private set; }

    /// <summary>Returns the length of a packet from its size field.</summary>
    public static long LengthOf(uint sizeWord) => ArdoPacketHeader.headerSize() + (sizeWord & SIZE_MASK);

    public void Set_Packet_Seq(uint seq) => m_PacketHeader.m_seq = seq;

    /// <summary>Returns the bytes of a request. Login and reconnect requests are encrypted with the default key, all others with the current one.</summary>
    public byte[] ToByteBuffer(bool needEncrypt, ChiperManager chiper)
    {
        if (!needEncrypt) return Join(m_byPacketBody, ArdoPacketHeader.headerSize(), 0);
        UsesDefaultKey = p_PacketID is 102 or 106;
        byte[] text = chiper.encrypt(ToByteSeqBody(), UsesDefaultKey ? chiper.DefaultKey : null);
        return Join(text, SEQ_OFFSET, UsesDefaultKey ? DEFAULT_KEY_FLAG : CURRENT_KEY_FLAG);
    }

    /// <summary>Returns the bytes of an answer. Without a cipher the answer isn't encrypted.</summary>
    public byte[] ToAnswerBuffer(ChiperManager? chiper, bool defaultKey = false)
    {
        if (chiper is null || m_byPacketBody.Length == 0) return Join(m_byPacketBody, ArdoPacketHeader.headerSize(), 0);
        UsesDefaultKey = defaultKey;
        byte[] text = chiper.encrypt(m_byPacketBody, defaultKey ? chiper.DefaultKey : null);
        return Join(text, ArdoPacketHeader.headerSize(), defaultKey ? DEFAULT_KEY_FLAG : CURRENT_KEY_FLAG);
    }

    /// <summary>Reads one complete answer.</summary>
    public static ArdoPacket FromByteBuffer(byte[] buffer, ChiperManager chiper)
    {
        ArdoPacket packet = new();
        uint flags = packet.ReadHeader(buffer);
        byte[] body = buffer[ArdoPacketHeader.headerSize()..packet.m_PacketHeader.fullLength()];
        packet.m_byPacketBody = flags == 0 ? body : packet.Decrypt(body, flags, chiper);
        return packet;
    }

    /// <summary>Reads one complete request.</summary>
    public static ArdoPacket FromRequestBuffer(byte[] buffer, ChiperManager chiper)
    {
        ArdoPacket packet = new();
        uint flags = packet.ReadHeader(buffer);
        if (flags == 0)
        {
            packet.m_byPacketBody = buffer[ArdoPacketHeader.headerSize()..packet.m_PacketHeader.fullLength()];
            return packet;
        }
        byte[] text = packet.Decrypt(buffer[SEQ_OFFSET..packet.m_PacketHeader.fullLength()], flags, chiper);
        packet.m_PacketHeader.m_seq = BinaryPrimitives.ReadUInt32LittleEndian(text);
        packet.m_byPacketBody = text[4..];
        return packet;
    }

    byte[] ToByteSeqBody()
    {
        byte[] bytes = new byte[4 + m_byPacketBody.Length];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, m_PacketHeader.m_seq);
        m_byPacketBody.CopyTo(bytes, 4);
        return bytes;
    }

    byte[] Join(byte[] content, int offset, uint flags)
    {
        byte[] bytes = new byte[offset + content.Length];
        m_PacketHeader.m_bodySize = (uint)(bytes.Length - ArdoPacketHeader.headerSize()) | flags;
        Span<byte> header = stackalloc byte[ArdoPacketHeader.headerSize()];
        m_PacketHeader.toByteBuffer(header);
        header[..offset].CopyTo(bytes);
        content.CopyTo(bytes, offset);
        return bytes;
    }

    uint ReadHeader(byte[] buffer)
    {
        m_PacketHeader.fromByteBuffer(buffer, 0);
        uint flags = m_PacketHeader.m_bodySize & ~SIZE_MASK;
        m_PacketHeader.m_bodySize &= SIZE_MASK;
        return flags;
    }

    byte[] Decrypt(byte[] text, uint flags, ChiperManager chiper)
    {
        UsesDefaultKey = (flags & DEFAULT_KEY_FLAG) != 0;
        return chiper.decrypt(text, UsesDefaultKey ? chiper.DefaultKey : null);
    }
}
