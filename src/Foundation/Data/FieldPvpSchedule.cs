using ardo_msg_area;

namespace Ardo.Data;

/// <summary>Zones and times of PK events.</summary>
public sealed class FieldPvpSchedule : IData
{
    /// <summary>The events by zone, with the running ones first; null until the server has sent them.</summary>
    public IReadOnlyList<FieldPvpItemData>? getFieldPvpActiveInfos { get; private set; }

    /// <summary>Whether a PK event is running in the player's zone. Duels aren't possible during such an event.</summary>
    public bool IsOpenHere => GetZoneFieldPVP(DataManager.Instance.Access<World>().ZoneMetaID)?.IsOpened(TimeManager.ServerTicks) == true;

    public void Release() => getFieldPvpActiveInfos = null;

    public void Set(List<pkzone_active_info> infos)
    {
        long now = TimeManager.ServerTicks;
        List<FieldPvpItemData> items = [];
        foreach (pkzone_active_info info in infos)
        {
            if (items.Find(item => item.zoneMetaId == info.Event_zone_meta_id) is { } known) known.Merge(info);
            else items.Add(FieldPvpItemData.Create(info));
        }
        getFieldPvpActiveInfos = [.. items.OrderByDescending(item => item.IsOpened(now)).ThenBy(item => item.zoneMetaId)];
    }

    public FieldPvpItemData? GetZoneFieldPVP(int zoneMetaId) => getFieldPvpActiveInfos?.FirstOrDefault(item => item.zoneMetaId == zoneMetaId);

    public bool IsExistFieldPvpEvent() => getFieldPvpActiveInfos is { Count: > 0 };

    /// <summary>Returns the next time at which an event starts or ends in any zone, in server ticks; 0 if there is none.</summary>
    public long GetNearestTime(out bool bOpenTime)
    {
        long now = TimeManager.ServerTicks;
        long opens = Next(item => item.getNearestOpenTime), closes = Next(item => item.getNearestCloseTime);
        bOpenTime = opens > 0 && opens < closes;
        return bOpenTime ? opens : closes;

        long Next(Func<FieldPvpItemData, long> time) => (getFieldPvpActiveInfos ?? []).Select(time).Where(next => next > now).DefaultIfEmpty().Min();
    }
}
