using Ardo.Badges;
using ardo_msg_area;
using ardo_msg_define;

namespace Ardo.Commerce;

/// <summary>Keeps the hot times (periods with more rewards in a zone), and notifies windows when a hot time begins or ends.</summary>
public sealed class HottimeManager : AutoSingletonMB<HottimeManager>
{
    /// <summary>Id of the PK field, whose hot times aren't part of this list.</summary>
    const int FIELD_OF_DUELS = 21204004;

    readonly List<HottimeData> m_HottimeList = [];

    public Observable<int> activeHottimesCnt { get; } = new(0);

    public IReadOnlyList<HottimeData> GetHottimes() => m_HottimeList;

    /// <summary>Counts the active hot times, and updates their badge.</summary>
    public int GetActiveHottimesCount()
    {
        activeHottimesCnt.Value = m_HottimeList.Count(hottime => hottime.CheckIsActive());
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessEventCbtOnHottimeTab, 0);
        if (activeHottimesCnt.Value > 0) BadgeManager.Instance.AddBadgeData(eBadgeType.AccessEventCbtOnHottimeTab, activeHottimesCnt.Value);
        return activeHottimesCnt.Value;
    }

    public void RefreshHottimes(sa_hottime_events answer)
    {
        m_HottimeList.Clear();
        foreach (zone_event found in answer.Events ?? [])
        {
            if (found.Zone_meta_id == FIELD_OF_DUELS || !found.Hottime_flag) continue;
            HottimeData? known = m_HottimeList.Find(hottime =>
                found.Group_id == 0 ? hottime.CheckContains(found.Service_id) : hottime.groupId == found.Group_id);
            if (known is null) m_HottimeList.Add(HottimeData.Create(found));
            else known.AddEvent(found);
        }
        RefreshEndEvents();
        m_HottimeList.Sort((one, other) => one.sortId.CompareTo(other.sortId));
        NotifyWindows();
    }

    public void RefreshEndEvents()
    {
        foreach (HottimeData hottime in m_HottimeList) hottime.RefreshEndEvents();
        m_HottimeList.RemoveAll(hottime => hottime.isEmpty);
    }

    /// <summary>Notifies the windows now, and again when the next period begins or ends.</summary>
    void NotifyWindows()
    {
        StopRoutines();
        GetActiveHottimesCount();
        MessageSender.Instance.EventHottimeRefresh();
        if (m_HottimeList.SelectMany(hottime => hottime.Changes).DefaultIfEmpty().Min() is not (> 0 and var next)) return;
        // Waits one second longer, so that the period has certainly begun or ended by then.
        After((float)TimeSpan.FromTicks(next - TimeManager.ServerTicks).TotalSeconds + 1, () =>
        {
            RefreshEndEvents();
            NotifyWindows();
        }, realTime: true);
    }
}
