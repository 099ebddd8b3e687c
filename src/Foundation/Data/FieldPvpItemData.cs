using ardo_msg_area;

namespace Ardo.Data;

/// <summary>Current and future PK events in a zone, sorted by their start.</summary>
public sealed class FieldPvpItemData
{
    List<pkzone_active_info> m_activeInfos = [];

    public int zoneMetaId { get; private set; } = -1;

    /// <summary>The current PK event, or the next one; null if there is none.</summary>
    public pkzone_active_info? getNearestActiveInfo => m_activeInfos.Find(info => info.Close_time >= TimeManager.ServerTicks);

    public long getNearestOpenTime => getNearestActiveInfo?.Open_time ?? long.MaxValue;

    public long getNearestCloseTime => getNearestActiveInfo?.Close_time ?? long.MinValue;

    public static FieldPvpItemData Create(pkzone_active_info info)
    {
        FieldPvpItemData item = new() { zoneMetaId = info.Event_zone_meta_id };
        item.Merge(info);
        return item;
    }

    public void Merge(pkzone_active_info info) =>
        m_activeInfos = [.. m_activeInfos.Append(info).Where(one => one.Close_time >= TimeManager.ServerTicks).OrderBy(one => one.Open_time)];

    public bool IsOpened(long curTime) => getNearestActiveInfo is { } info && info.Open_time <= curTime && curTime < info.Close_time;

    public bool IsValidated() => m_activeInfos.Count > 0;
}
