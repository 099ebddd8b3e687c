namespace Ardo.Realm.Net;

/// <summary>How often a player has lately turned to others, and with what.</summary>
internal sealed class CallLimit
{
    private static readonly TimeSpan s_second = TimeSpan.FromSeconds(1);

    private readonly HashSet<Id_e> m_heard = [];
    private DateTime m_since;
    private int m_count;

    /// <summary>Whether he may ask for this now. What others have not heard of before is known only when it is done.</summary>
    public bool Allow(Id_e id, bool isCall, DateTime now, int most)
    {
        if (now - m_since >= s_second)
            (m_since, m_count) = (now, 0);
        if (isCall)
            return ++m_count <= most;
        return m_count < most || !m_heard.Contains(id);
    }

    public void Count(Id_e id)
    {
        m_heard.Add(id);
        m_count++;
    }
}
