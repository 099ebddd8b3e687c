namespace Ardo.Platform;

/// <summary>Only writes events to the log; in development builds also action reports.</summary>
public sealed class AnalyticsServiceDev : AnalyticsService
{
    public override bool TakesLogs => Main.IsDevelopment;

    public override void SendEvent(eEventTrackerType serviceType, string strEventID) => Log(strEventID);

    protected override void SendVoLog(string logType, string json) => Log($"{logType} : {json}");
}
