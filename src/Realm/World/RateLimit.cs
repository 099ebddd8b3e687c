namespace Ardo.Realm.World;

/// <summary>Limits how often something can happen in a second.</summary>
public sealed class RateLimit
{
    DateTime m_second;
    int m_count;

    public bool Allow(DateTime now, int most)
    {
        if (now - m_second >= TimeSpan.FromSeconds(1))
            (m_second, m_count) = (now, 0);
        return ++m_count <= most;
    }
}
