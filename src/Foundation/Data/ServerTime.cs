namespace Ardo.Data;

/// <summary>The game server's clock: the time of its last message plus the time that has passed on the device since.</summary>
public sealed class ServerTime : IData
{
    /// <summary>The time of the last server message in UTC ticks. Static, so that the clock keeps running when the player's data is cleared.</summary>
    static long m_ServerTime;
    static double s_Received;
    static Tuple<double, double> s_ClientTimes = Tuple.Create(0.0, 0.0);

    static ServerTime() => App.Reset.Add(static () => (m_ServerTime, s_Received, s_ClientTimes, Arrived) = (0, 0, Tuple.Create(0.0, 0.0), 0));

    /// <summary>When the server's last time message arrived, in UTC ticks of the device; 0 for never. Set by the socket's thread.</summary>
    public static long Arrived { get; set; }

    /// <summary>The server's current time in UTC ticks. The setter stores the time of a server message.</summary>
    public long p_ServerTime
    {
        get => m_ServerTime + (long)((Clock.WallTime - s_Received) * TimeSpan.TicksPerSecond);
        set
        {
            double now = Clock.WallTime;
            (p_LastServerTime, m_ServerTime, s_Received) = (m_ServerTime, value, now);
            s_ClientTimes = Tuple.Create(s_ClientTimes.Item2, now);
        }
    }

    public long p_LastServerTime { get; private set; }

    public double p_LastClientTime => s_ClientTimes.Item1;

    public double p_NowClientTime => s_ClientTimes.Item2;

    /// <summary>Milliseconds between the last two time messages. Also read by the socket's thread.</summary>
    public static long ClientInterval
    {
        get
        {
            // Both times are in one object, so a concurrent write can't mix an old and a new one.
            Tuple<double, double> times = Volatile.Read(ref s_ClientTimes);
            return (long)Math.Round((times.Item2 - times.Item1) * 1000, MidpointRounding.AwayFromZero);
        }
    }

    public void Release() => s_ClientTimes = Tuple.Create(0.0, 0.0);
}
