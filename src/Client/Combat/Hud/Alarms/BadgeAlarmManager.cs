using Ardo.Badges;
using Ardo.Data;
using Ardo.World;
using notice_meta;

namespace Ardo.Combat;

/// <summary>The alarms: one for each feature that has something new, except for those that the player has dismissed.</summary>
public sealed class BadgeAlarmManager : Singleton<BadgeAlarmManager>, IDestroyable
{
    const int MENU = 100_000;

    /// <summary>For each dismissed alarm the ids of its badges at that time. The alarm returns as soon as these ids change.</summary>
    readonly Dictionary<eBadgeType, HashSet<long>> m_dicHidden = [];

    /// <summary>The alarms to show, in the order of their table.</summary>
    public IEnumerable<notice_data> Alarms =>
        // IsHideAlarm comes first, because it also ends the dismissal of alarms whose badges are gone. Many badges always have the same id, and would stay
        // dismissed when they return.
        MetaTable.Instance.All<notice_data>().Where(row => !IsHideAlarm((eBadgeType)row.Key) && GetCount(row) > 0);

    /// <summary>Returns the number of new things behind an alarm; 0 while its menu is locked.</summary>
    public static int GetCount(notice_data row) =>
        BadgeManager.Instance.GetBadgeNode((eBadgeType)(row.Key / MENU * MENU)) is { IsLock.Value: false }
            ? BadgeManager.Instance.GetBagdeCount((eBadgeType)row.Key, 0) : 0;

    public void Destroy() => m_dicHidden.Clear();

    public void HideAlarm(eBadgeType key) => m_dicHidden[key] = [.. BadgeManager.Instance.GetBadgeIds(key)];

    public bool IsHideAlarm(eBadgeType key)
    {
        if (!m_dicHidden.TryGetValue(key, out HashSet<long>? known)) return false;
        List<long> ids = BadgeManager.Instance.GetBadgeIds(key);
        // While a zone loads, some badges are gone until the server has sent their data again.
        if (known.SetEquals(ids) || (ids.Count == 0 && !PlayerAttention.IsZoneLoaded)) return true;
        m_dicHidden.Remove(key);
        return false;
    }
}
