/*
 * Converts between Thrift records and the bytes of a packet, in the binary protocol over a memory
 * buffer. ToArdoPacket creates the record and lets ReadInto fill it.
 */
using Ardo.Schema;
using Ardo.Wire;
using Thrift;
using Thrift.Protocol;
using Thrift.Transport.Client;

namespace Ardo.Net;

/// <summary>Turns records into packet bodies and back.</summary>
public static class PacketRecords
{
    /// <summary>
    /// Shared by writing and reading, so both work under the same limits.
    /// </summary>
    static readonly TConfiguration s_Limits = new();

    public static byte[] ToBytes(this Record message)
    {
        using TMemoryBufferTransport buffer = new(s_Limits);
        using TBinaryProtocol protocol = new(buffer);
        // The bytes must be fetched before the usings dispose of the buffer.
        message.Write(protocol);
        return buffer.GetBuffer();
    }

    /// <summary>The message that a packet carries.</summary>
    public static T ToArdoPacket<T>(this ArdoPacket packet)
        where T : Record, new()
    {
        T message = new();
        packet.ReadInto(message);
        return message;
    }

    public static void ReadInto(this ArdoPacket packet, Record message)
    {
        using TMemoryBufferTransport buffer = new(packet.m_byPacketBody, s_Limits);
        using TBinaryProtocol protocol = new(buffer);
        message.Read(protocol);
    }
}
