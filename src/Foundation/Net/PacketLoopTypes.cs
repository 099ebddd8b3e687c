namespace Ardo.Net;

public enum PacketLoopTypes
{
    Seconds,

    /// <summary>First at the next daily reset, then every 24 hours.</summary>
    Day,
}
