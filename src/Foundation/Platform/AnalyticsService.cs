using System.Text;
using Ardo.Data;
using ardo_define;

namespace Ardo.Platform;

/// <summary>Where features report what players do. A service that measures nothing ignores it.</summary>
public abstract class AnalyticsService : Service
{
    /// <summary>Events whose names the attribution service gave.</summary>
    public const string LAUNCH = "k2tvwe", FIRST_LOGIN = "f4hmzr", PURCHASE = "z6pcmy";

    /// <summary>Reports an event; of each name only the first counts.</summary>
    public abstract void SendEvent(eEventTrackerType serviceType, string strEventID);

    /// <summary>Somebody reads reports of what players do.</summary>
    public virtual bool TakesLogs => false;

    /// <summary>Passes a report on to the service that it is for.</summary>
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

    /// <summary>A moment at which the service may show an offer.</summary>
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
