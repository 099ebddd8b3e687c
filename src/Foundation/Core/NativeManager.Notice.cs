namespace Ardo.Core;

public sealed partial class NativeManager
{
    /// <summary>What the platform announces; none without a platform.</summary>
    public NativeNotice? Notice { get; set; }

    /// <summary>The pages that tell of a maintenance and of an event.</summary>
    public sealed record NativeNotice(bool IsInspection, string InspectionUrl, bool IsEvent, string EventUrl);
}
