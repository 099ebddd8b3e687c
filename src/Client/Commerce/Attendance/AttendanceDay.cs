using Ardo.Data;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>A day on a board: what it brings, and whether that was taken or waits.</summary>
public readonly record struct AttendanceDay(int Day, int RewardMetaId, bool Received, bool Receivable)
{
    /// <summary>All days of a board. The second count is that of the days earned so far, or 0 while none of them waits.</summary>
    public static IEnumerable<AttendanceDay> Board(AttendanceType_e type, int received, int receivable) => MetaTable.Instance.All<attendance_data>()
        .Where(row => row.AttendanceType == (int)type)
        .Select((row, i) => new AttendanceDay(row.Day, row.Reward_meta_id, i < received, i >= received && i < receivable));
}
