using attendance_meta;

namespace Ardo.Realm.Commerce;

/// <summary>On which days a character came.</summary>
public sealed class AttendanceBook
{
    /// <summary>When the last day began that was counted.</summary>
    public DateTime Day { get; set; }

    /// <summary>When the next one begins. Nothing counts before it, wherever the clock stands.</summary>
    public DateTime Next { get; set; }

    /// <summary>The event that its card counts for; 0 for none.</summary>
    public int Event { get; set; }

    public Dictionary<AttendanceType_e, AttendanceCard> Cards { get; set; } = [];
}
