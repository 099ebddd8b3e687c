using Ardo.Badges;


namespace Ardo.Data;

/// <summary>Remembers which items, quests and so on show a badge, so that the badges can be restored after a zone change without asking the server.</summary>
public sealed class Badge : IData
{
    readonly Dictionary<eBadgeType, List<long>> m_dicBadge = [];

    public void Release() => m_dicBadge.Clear();

    /// <summary>Stores the ids of the things, such as items or quests, for which a badge is shown now.</summary>
    public void UpdateBadge(eBadgeType e)
    {
        List<long> ids = BadgeManager.Instance.GetBadgeIdsOnlyMine(e);
        if (ids.Count == 0) m_dicBadge.Remove(e);
        else m_dicBadge[e] = ids;
    }

    /// <summary>Returns a copy of the stored ids, since badges may change during the enumeration.</summary>
    public IEnumerable<KeyValuePair<eBadgeType, long[]>> GetIter() =>
        m_dicBadge.Select(badge => KeyValuePair.Create(badge.Key, badge.Value.ToArray())).ToArray();
}
