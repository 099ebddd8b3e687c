using attendance_meta;

namespace Ardo.Realm.Commerce;

/// <summary>The days on which a character was online.</summary>
[StoredAs("AttendanceBook")]
public sealed class AttendanceState
{
    /// <summary>The start of the last day that was counted.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    /// <summary>The start of the next day to count. Nothing is counted earlier, even if the system clock changes.</summary>
    public DateTime Next { get; set; }

    /// <summary>The id of the attendance event. Only set in older saved data, from before each event type had its own board.</summary>
    public int Event { get; set; }

    /// <summary>The id of the event that each board belongs to; see <see cref="AttendanceRewards"/>.</summary>
    public Dictionary<AttendanceType_e, int> Rounds { get; set; } = [];

    public Dictionary<AttendanceType_e, AttendanceProgress> Cards { get; set; } = [];

    /// <summary>
    /// The state before the last missed days; its <see cref="Next"/> is the day after them. If the clock was ahead on that day, no days were missed, and the
    /// boards of this state go on.
    /// </summary>
    public AttendanceState? Before { get; set; }
}
