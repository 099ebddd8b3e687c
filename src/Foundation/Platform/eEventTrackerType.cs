namespace Ardo.Platform;

/// <summary>The analytics service that a report is meant for.</summary>
public enum eEventTrackerType
{
    None = 0,
    Tapjoy = 1,
    Adjust = 2,
    Tarvel = 3,
    Firebase = 4,
    AppsFlyer = 5,
    Facebook = 6,
    Orlenda = 7,
}
