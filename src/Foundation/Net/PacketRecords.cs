/*
 * Decodes only a packet's body, so the caller must name the record type matching its id.
 */
using Ardo.Schema;
using Ardo.Wire;

namespace Ardo.Net;

public static class PacketRecords
{
    /// <summary>Parses the packet's message.</summary>
    public static T ToArdoPacket<T>(this ArdoPacket packet)
        where T : Record, new() => Records.Read<T>(packet.m_byPacketBody);
}
