using Ardo.Badges;


namespace Ardo.Data;

/// <summary>The red dots of the last zone, from which those of the next one are lit without asking the server.</summary>
public sealed class Badge : IData
{
    readonly Dictionary<eBadgeType, List<long>> m_dicBadge = [];

    public void Release() => m_dicBadge.Clear();

    /// <summary>Remembers what a dot holds now.</summary>
    public void UpdateBadge(eBadgeType e)
    {
        List<long> ids = BadgeManager.Instance.GetBadgeIdsOnlyMine(e);
        if (ids.Count == 0) m_dicBadge.Remove(e);
        else m_dicBadge[e] = ids;
    }

    /// <summary>What was remembered at this moment; the dots may change meanwhile.</summary>
    public IEnumerable<KeyValuePair<eBadgeType, long[]>> GetIter() =>
        m_dicBadge.Select(badge => KeyValuePair.Create(badge.Key, badge.Value.ToArray())).ToArray();
}
