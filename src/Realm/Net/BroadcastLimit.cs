namespace Ardo.Realm.Net;

/// <summary>
/// Limits how many of a player's requests may cause messages to other players: <paramref name="aSecond"/> on average, and up to <paramref name="atOnce"/> in a
/// burst. A type of request is limited only after a request of that type has caused such messages.
/// </summary>
sealed class BroadcastLimit(int aSecond, int atOnce)
{
    readonly HashSet<Id_e> m_heard = [];
    DateTime m_last;
    double m_left = atOnce;

    /// <summary>Returns false if the limit is reached and requests of this type have caused messages to other players before.</summary>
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
