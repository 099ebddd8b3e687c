using Ardo.Badges;
using Ardo.Data;
using notice_meta;

namespace Ardo.Combat;

/// <summary>What is new in the contents, a line for each, and what the player has put aside of it.</summary>
public sealed class BadgeAlarmManager : Singleton<BadgeAlarmManager>, IDestroyable
{
    const int MENU = 100_000;

    /// <summary>What was known of a line when it was put aside: with anything else it comes back.</summary>
    readonly Dictionary<eBadgeType, HashSet<long>> m_dicHidden = [];

    /// <summary>The lines that count now, in their order.</summary>
    public IEnumerable<notice_data> Alarms =>
        MetaTable.Instance.All<notice_data>().OrderBy(row => row.Meta_id).Where(row => GetCount(row) > 0 && !IsHideAlarm((eBadgeType)row.Key));

    /// <summary>While a dot or the menu above it is closed, nothing is new there.</summary>
    public static int GetCount(notice_data row) =>
        BadgeManager.Instance.GetBadgeNode((eBadgeType)(row.Key / MENU * MENU)) is { IsLock.Value: false }
            ? BadgeManager.Instance.GetBagdeCount((eBadgeType)row.Key, 0) : 0;

    public void Destroy() => m_dicHidden.Clear();

    public void HideAlarm(eBadgeType key) => m_dicHidden[key] = [.. BadgeManager.Instance.GetBadgeIds(key)];

    public bool IsHideAlarm(eBadgeType key)
    {
        if (!m_dicHidden.TryGetValue(key, out HashSet<long>? known)) return false;
        if (known.SetEquals(BadgeManager.Instance.GetBadgeIds(key))) return true;
        m_dicHidden.Remove(key);
        return false;
    }
}
