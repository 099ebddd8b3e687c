using Ardo.Data;
using spawner_meta;
using unit_meta;
using static Ardo.World.MapAttributeInfo;

namespace Ardo.World;

// Finds units and waypoints in the data of the current map.
public sealed partial class MapAttributeHandler
{
    IEnumerable<GuideInfo> Guides => m_mapAttributeInfo?.GuideIter ?? [];

    /// <summary>Returns the nearest position with monsters; the zero vector if there is none.</summary>
    public Vector3 GetNearGuidePosition(eGUIDE_TYPE eGuideType, Vector3 position) =>
        Guides.Where(guide => guide.eGuideType == eGuideType
            && MetaTable.Instance.Get<unit_data>(guide.MetaId) is { UnitType: UnitType_e.Monster or UnitType_e.Boss })
            .Select(guide => guide.vGuide.AsVector3()).DefaultIfEmpty().MinBy(place => Vector3.DistanceSquared(place, position));

    public bool GetTryGuidePosition(eGUIDE_TYPE eGuideType, int nMetaId, out Vector4 vGuide)
    {
        GuideInfo? found = Guides.FirstOrDefault(guide => guide.eGuideType == eGuideType && guide.MetaId == nMetaId);
        vGuide = found?.vGuide ?? default;
        return found is not null;
    }

    public bool GetTryAllGuidePosition(eGUIDE_TYPE eGuideType, int nMetaId, out List<Vector4> listGuide)
    {
        listGuide = [.. Guides.Where(guide => guide.eGuideType == eGuideType && guide.MetaId == nMetaId).Select(guide => guide.vGuide)];
        return listGuide.Count > 0;
    }

    /// <summary>Gets the spawn points of these units from the tables, so units that are missing in the map's own data are found, too.</summary>
    public static bool GetTryAllGuidePosition(int[] arrMetaId, out List<Data.Quest.QuestGuideElement> listGuide)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        listGuide = [.. arrMetaId.Select(world.GetSpawnerToTargetID).OfType<spawner_data>()
            .Select(spawner => new Data.Quest.QuestGuideElement(
                spawner.Unit_meta_id, new(spawner.Place, Math.Max((float)spawner.Radius, 1))))];
        return listGuide.Count > 0;
    }

    public IEnumerable<WaypointInfo> GetMapWaypointInfoIter() => m_mapAttributeInfo?.WayIter ?? [];

    /// <summary>Adds the map's waypoints to a dictionary. If two have the same id, the first one counts.</summary>
    public void UpdateWaypointInfo(IDictionary<int, MapWaypoints.Info> dicWaypoint)
    {
        foreach (WaypointInfo point in GetMapWaypointInfoIter().Where(point => point.Index == 0))
        {
            MapWaypoints.Info info = new() { Id = point.Id, Index = point.Index, Pos = point.Pos, SerchDist = point.SerchDist };
            info.LinkWaypoints.AddRange(point.LinkWaypoints);
            if (!dicWaypoint.TryAdd(point.Id, info)) Debug.LogWarning("ArgumentException  : " + point.Id);
        }
    }
}
