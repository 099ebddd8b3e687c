using Ardo.Schema;
using Ardo.Wire;

namespace Ardo.Net;

/// <summary>Reads what packets carry.</summary>
public static class PacketRecords
{
    /// <summary>The message that a packet carries.</summary>
    public static T ToArdoPacket<T>(this ArdoPacket packet)
        where T : Record, new() => Records.Read<T>(packet.m_byPacketBody);
}
