using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

// Routes that auto-play takes for quests: to other zones, and by way of local quests.
public sealed partial class QuestManager
{
    internal const int NO_POINT = 900973599, NOT_FROM_HERE = 22652;

    /// <summary>Main and local quests in the order of the route, without those that auto-play skips; null until they are needed.</summary>
    List<int>? m_ZoneWayPointId;
    int m_LastWayPointId;

    List<int> WayPoints
    {
        get
        {
            if (m_ZoneWayPointId is not null) return m_ZoneWayPointId;
            m_ZoneWayPointId = [];
            foreach (IGrouping<int, quest_data> place in MetaTable.Instance.All<quest_data>().Where(row => IsWayPoint(row) && row.Milestone.IsReached())
                .GroupBy(row => row.Order).OrderBy(place => place.Key))
            {
                m_ZoneWayPointId.Add(place.First().Meta_id);
                if (place.Count() > 1) Debug.LogError($"Quests with the same order {place.Key}: {string.Join(", ", place.Select(row => row.Meta_id))}");
            }
            return m_ZoneWayPointId;
        }
    }

    /// <summary>Returns why the player can't travel to the first warp point of a zone; empty if he can.</summary>
    public static string TravelProblem(zone_meta.zone_data zone)
    {
        if (!DataManager.Instance.Access<Data.World>().MayTravel) return LocalizeText.Translation(NOT_FROM_HERE);
        return zone.WarpPointLists is { Count: > 0 } && QuestHandler.CheckCanWarpZone(zone, 0) ? "" : LocalizeText.Translation(NO_POINT);
    }

    /// <summary>Remembers the last quest that the character reached on the route. An earlier quest of the same zone doesn't replace it.</summary>
    public void SetLastWaypoint(int metaId)
    {
        if (Row(metaId) is { } next && Row(m_LastWayPointId) is { Type: QuestType_e.Local } last && last.Zone_meta_id == next.Zone_meta_id
            && next.Order < last.Order) return;
        m_LastWayPointId = metaId;
    }

    /// <summary>Removes a quest from the route, so that auto-play doesn't stop there.</summary>
    public void SkipQuest(int metaID) => WayPoints.Remove(metaID);

    /// <summary>
    /// Returns the quest to which auto-play goes next on its way to a target quest: the first open quest before the target, else the target itself.
    /// </summary>
    public int GetTargetWaypoint(int targetMetaId)
    {
        if (Row(targetMetaId) is not { Quest_meta_prior: not 0, Quest_meta_next: not 0 } target || !IsWayPoint(target)
            || Row(m_LastWayPointId) is not { } last) return targetMetaId;
        if (target.Type == QuestType_e.Main && DataManager.Instance.Access<SystemOption>().IsLocalQuestSkip) return targetMetaId;
        if (Book.GetQuestInfo(targetMetaId) is null or { Fail: true, QuestType: QuestType_e.Main }) return targetMetaId;
        if (Row(target.Quest_meta_prior) is { } prior && prior.Zone_meta_id != Here && target.Zone_meta_id != Here) return targetMetaId;
        int begin = last.Type == QuestType_e.Main ? WayPoints.IndexOf(last.Quest_meta_prior)
            : Math.Max(WayPoints.IndexOf(last.Meta_id), WayPoints.IndexOf(target.Quest_meta_prior)) + 1;
        int end = WayPoints.IndexOf(target.Quest_meta_next) is >= 0 and var next ? next : WayPoints.Count;
        return WayPoints.Take(Math.Max(0, end)).Skip(Math.Max(0, begin)).Select(Row).OfType<quest_data>()
            .Where(row => row.Type != QuestType_e.Local || targetMetaId == last.Meta_id || row.Order >= last.Order)
            .FirstOrDefault(row => !IsComplete(row.Meta_id) && QuestHandler.IsPriorQuest(row.Quest_meta_prior)
                && (target.Zone_meta_id != Here || row.Zone_meta_id == Here))?.Meta_id ?? targetMetaId;
    }

    static bool IsWayPoint(quest_data row) => row.Type is QuestType_e.Main or QuestType_e.Local;
}
