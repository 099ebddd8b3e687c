using Ardo.Data;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>One day of an attendance board: its reward, and whether that was received or is available.</summary>
/// <param name="Title">The day's title on the pages of events; empty for none.</param>
public readonly record struct AttendanceDay(AttendanceType_e Type, int Day, string Title, int RewardMetaId, bool Received, bool Receivable)
{
    /// <summary>
    /// Returns all days of a board. <paramref name="received"/> is the number of rewards received so far, <paramref name="receivable"/> the number of days
    /// attended, or 0 if no reward is available.
    /// </summary>
    public static IEnumerable<AttendanceDay> DaysOf(AttendanceType_e type, int received, int receivable) => MetaTable.Instance.All<attendance_data>()
        .Where(row => row.AttendanceType == (int)type)
        .Select((row, i) => new AttendanceDay(type, row.Day, row.Meta_name ?? "", row.Reward_meta_id, i < received, i >= received && i < receivable));
}
