using Ardo.Data;
using ardo_define;

namespace Ardo.Account;

/// <summary>Where features report what players do. A service that measures nothing ignores it.</summary>
public abstract class AnalyticsService : Service
{
    /// <summary>Events whose names the attribution service gave.</summary>
    public const string LAUNCH = "k2tvwe", FIRST_LOGIN = "f4hmzr", PURCHASE = "z6pcmy";

    /// <summary>Reports an event; of each name only the first counts.</summary>
    public abstract void SendEvent(eEventTrackerType serviceType, string strEventID);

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
