using ardo_define;
using attendance_meta;
using event_meta;

namespace Ardo.Data;

// Events, and how many days their rewards last.
public sealed partial class AccessReward
{
    /// <summary>The event of a kind that runs now, else the first one.</summary>
    public static event_data? GetEventMeta(eventType_e e) =>
        MetaTable.Instance.All<event_data>().Where(row => row.Event_type == (int)e).OrderByDescending(IsValidEvent).FirstOrDefault();

    /// <summary>It runs now.</summary>
    public static bool IsValidEvent(event_data? eventMeta) => eventMeta is not null && TimeManager.IsNow(eventMeta.Start_date, eventMeta.End_date);

    /// <summary>How many days a kind of attendance rewards.</summary>
    public static int GetLimitAttendanceCount(AttendanceType_e type) =>
        MetaTable.Instance.All<attendance_data>().Count(row => row.AttendanceType == (int)type);
}
