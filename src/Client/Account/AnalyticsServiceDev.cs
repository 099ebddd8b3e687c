namespace Ardo.Account;

/// <summary>Only writes down which events there were.</summary>
public sealed class AnalyticsServiceDev : AnalyticsService
{
    public override void SendEvent(eEventTrackerType serviceType, string strEventID) => Log(strEventID);
}
