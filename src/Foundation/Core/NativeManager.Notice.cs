namespace Ardo.Core;

public sealed partial class NativeManager
{
    /// <summary>The platform's current announcements; null if there is no platform.</summary>
    public NativeNotice? Notice { get; set; }

    /// <summary>Web pages about maintenance and events, and whether each applies now.</summary>
    public sealed record NativeNotice(bool IsInspection, string InspectionUrl, bool IsEvent, string EventUrl);
}
