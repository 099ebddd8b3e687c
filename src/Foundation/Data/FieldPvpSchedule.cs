using ardo_msg_area;

namespace Ardo.Data;

/// <summary>Where and when collars are up.</summary>
public sealed class FieldPvpSchedule : IData
{
    /// <summary>Places where it goes on stand first; none before the server has told.</summary>
    public IReadOnlyList<FieldPvpItemData>? getFieldPvpActiveInfos { get; private set; }

    /// <summary>It goes on where the player is; then other things between players have to wait.</summary>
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

    /// <summary>When something begins or ends next, anywhere; 0 for never.</summary>
    public long GetNearestTime(out bool bOpenTime)
    {
        long now = TimeManager.ServerTicks;
        long opens = Next(item => item.getNearestOpenTime), closes = Next(item => item.getNearestCloseTime);
        bOpenTime = opens > 0 && opens < closes;
        return bOpenTime ? opens : closes;

        long Next(Func<FieldPvpItemData, long> time) => (getFieldPvpActiveInfos ?? []).Select(time).Where(next => next > now).DefaultIfEmpty().Min();
    }
}
