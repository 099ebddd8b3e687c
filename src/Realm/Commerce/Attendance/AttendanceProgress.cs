namespace Ardo.Realm.Commerce;

/// <summary>A character's progress on an attendance board.</summary>
public sealed class AttendanceProgress
{
    /// <summary>Number of days on which the character was online.</summary>
    public int Earned { get; set; }

    /// <summary>Number of days whose reward was collected.</summary>
    public int Taken { get; set; }
}
