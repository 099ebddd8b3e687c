using System.Text;
using Ardo.Data;
using ardo_define;

namespace Ardo.Platform;

/// <summary>Receives reports about what players do. Each service ignores the reports that it doesn't need.</summary>
public abstract class AnalyticsService : Service
{
    /// <summary>Ids of events for the attribution service. PlatformSettings.AttributionTokens maps them to the tokens of that service.</summary>
    public const string LAUNCH = "k2tvwe", FIRST_LOGIN = "f4hmzr", PURCHASE = "z6pcmy";

    /// <summary>Reports an event. Only the first report of each event on this device is sent.</summary>
    public abstract void SendEvent(eEventTrackerType serviceType, string strEventID);

    /// <summary>Whether action reports are collected at all.</summary>
    public virtual bool TakesLogs => false;

    /// <summary>Sends an action report. Only the publisher's own service (Tarvel) receives these.</summary>
    public void PlatformSendLog(eEventTrackerType serviceType, string logType, VoLogBase? logData)
    {
        if (serviceType != eEventTrackerType.Tarvel || logData is null) return;
        StringBuilder text = new();
        logData.getLog(text);
        SendVoLog(logType, text.ToString());
    }

    protected virtual void SendVoLog(string logType, string json)
    {
    }

    /// <summary>Tells the service that this is a suitable moment for an offer.</summary>
    public virtual void ShowContents(eEventTrackerType serviceType, string strContentsID)
    {
    }

    public virtual void SendPurchaseEvent(eEventTrackerType serviceType, string productId, string currencyCode, double price, string transactionId)
    {
    }

    public virtual void SendUserLv(int level)
    {
    }

    public virtual void SendLoginInfo(int level, eLoginType loginType, JobType_e classType)
    {
    }
}
