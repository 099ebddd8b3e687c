namespace Ardo.Platform;

/// <summary>Only writes down which events there were, and in a developer's game all reports.</summary>
public sealed class AnalyticsServiceDev : AnalyticsService
{
    public override bool TakesLogs => Main.IsDevelopment;

    public override void SendEvent(eEventTrackerType serviceType, string strEventID) => Log(strEventID);

    protected override void SendVoLog(string logType, string json) => Log($"{logType} : {json}");
}
