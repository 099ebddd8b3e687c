using ardo_define;
using attendance_meta;
using event_meta;

namespace Ardo.Data;

// Event dates, and the number of days with attendance rewards.
public sealed partial class AccessReward
{
    /// <summary>Returns the event of this type that is running now. If none is running, returns the first event of the type.</summary>
    public static event_data? GetEventMeta(eventType_e e) =>
        MetaTable.Instance.All<event_data>().Where(row => row.Event_type == (int)e).OrderByDescending(IsValidEvent).FirstOrDefault();

    /// <summary>Whether the event is running now.</summary>
    public static bool IsValidEvent(event_data? eventMeta) => eventMeta is not null && TimeManager.IsNow(eventMeta.Start_date, eventMeta.End_date);

    /// <summary>Returns the number of days with a reward for this type of attendance.</summary>
    public static int GetLimitAttendanceCount(AttendanceType_e type) =>
        MetaTable.Instance.All<attendance_data>().Count(row => row.AttendanceType == (int)type);
}
