using attendance_meta;

namespace Ardo.Realm.Commerce;

/// <summary>On which days a character came.</summary>
[StoredAs("AttendanceBook")]
public sealed class AttendanceState
{
    /// <summary>When the last day began that was counted.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    /// <summary>When the next one begins. Nothing counts before it, wherever the clock stands.</summary>
    public DateTime Next { get; set; }

    /// <summary>The event that counted when there was one board for all of them.</summary>
    public int Event { get; set; }

    /// <summary>What the boards of events count for; see <see cref="AttendanceRewards"/>.</summary>
    public Dictionary<AttendanceType_e, int> Rounds { get; set; } = [];

    public Dictionary<AttendanceType_e, AttendanceProgress> Cards { get; set; } = [];
}
