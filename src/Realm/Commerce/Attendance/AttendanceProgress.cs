namespace Ardo.Realm.Commerce;

/// <summary>How far somebody is on a board of days.</summary>
public sealed class AttendanceProgress
{
    /// <summary>Days on which the character came.</summary>
    public int Earned { get; set; }

    /// <summary>Days whose present was taken.</summary>
    public int Taken { get; set; }
}
