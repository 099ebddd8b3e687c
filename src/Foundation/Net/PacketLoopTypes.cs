namespace Ardo.Net;

public enum PacketLoopTypes
{
    Seconds,

    /// <summary>At each daily reset.</summary>
    Day,
}
