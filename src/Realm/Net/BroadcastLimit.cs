namespace Ardo.Realm.Net;

/// <summary>
/// Limits how many of a player's requests others hear of: `aSecond` on average, and up to `atOnce` together after a quiet time, as when the realm has hung for
/// a moment. Whether others hear of a request is known only when it is done, so it counts for the next one.
/// </summary>
sealed class BroadcastLimit(int aSecond, int atOnce)
{
    readonly HashSet<Id_e> m_heard = [];
    DateTime m_last;
    double m_left = atOnce;

    /// <summary>False for a request of a kind that others hear of, once the limit is reached.</summary>
    public bool Allow(Id_e id, DateTime now)
    {
        m_left = Math.Min(atOnce, m_left + ((now - m_last).TotalSeconds * aSecond));
        m_last = now;
        return m_left >= 1 || !m_heard.Contains(id);
    }

    public void Count(Id_e id)
    {
        m_heard.Add(id);
        m_left--;
    }
}
