namespace Ardo.Realm.Net;

/// <summary>
/// How much of what a player does others may hear in a second. Whether they hear of something is known only when it is done, so it counts for the next time.
/// </summary>
sealed class HeardLimit
{
    static readonly TimeSpan s_second = TimeSpan.FromSeconds(1);

    readonly HashSet<Id_e> m_heard = [];
    DateTime m_since;
    int m_count;

    public bool Allow(Id_e id, DateTime now, int most)
    {
        if (now - m_since >= s_second)
            (m_since, m_count) = (now, 0);
        return m_count < most || !m_heard.Contains(id);
    }

    public void Count(Id_e id)
    {
        m_heard.Add(id);
        m_count++;
    }
}
