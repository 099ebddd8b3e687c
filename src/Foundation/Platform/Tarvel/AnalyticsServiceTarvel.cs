/*
 * Looks up a service's tracker in m_trackers, which OnConnected fills, and hands the report over;
 * without an entry, nothing is sent. Events first pass a check against Preferences, while action
 * reports, purchases, offers and user details skip it.
 */
using Ardo.Data;
using ardo_define;

namespace Ardo.Platform;

/// <summary>Passes reports on to the connected analytics services. Reports for other services are dropped.</summary>
public sealed class AnalyticsServiceTarvel : AnalyticsService
{
    readonly Dictionary<eEventTrackerType, IEventTracker> m_trackers = [];

    /// <summary>
    /// Turns true when the Tarvel tracker connects, so the answer can change while the game runs.
    /// </summary>
    public override bool TakesLogs => m_trackers.ContainsKey(eEventTrackerType.Tarvel);

    public void OnConnected(eEventTrackerType serviceType, IEventTracker tracker)
    {
        m_trackers[serviceType] = tracker;
        if (serviceType != eEventTrackerType.Tapjoy) return;
        SendEvent(eEventTrackerType.Tapjoy, "01_App Launch");
        SendEvent(eEventTrackerType.Adjust, LAUNCH);
    }

    public override void SendEvent(eEventTrackerType serviceType, string strEventID)
    {
        // The key is the event id alone, so an id marked for one service counts as reported for
        // the others too.
        if (Preferences.GetInt(strEventID) != 0) return;
        m_trackers.GetValueOrDefault(serviceType)?.SendEvent(NameFor(serviceType, strEventID));
        Preferences.Set(strEventID, 1);
        Preferences.Save();
    }

    protected override void SendVoLog(string logType, string json) => m_trackers.GetValueOrDefault(eEventTrackerType.Tarvel)?.SendLog(logType, json);

    /// <summary>
    /// Example: LAUNCH goes to Adjust as its token from the settings, or as "k2tvwe" if none is
    /// listed; other services get the id unchanged.
    /// </summary>
    static string NameFor(eEventTrackerType serviceType, string strEventID) =>
        serviceType == eEventTrackerType.Adjust ? PlatformSettings.AttributionTokens.GetValueOrDefault(strEventID, strEventID) : strEventID;

    public override void ShowContents(eEventTrackerType serviceType, string strContentsID)
    {
        if (serviceType == eEventTrackerType.Tapjoy) m_trackers.GetValueOrDefault(serviceType)?.ShowContents(strContentsID);
    }

    /// <summary>
    /// Bypasses SendEvent and its stored marks, so repeated purchases aren't held back. Adjust gets
    /// the purchase token in place of the product id.
    /// </summary>
    public override void SendPurchaseEvent(eEventTrackerType serviceType, string productId, string currencyCode, double price, string transactionId) =>
        m_trackers.GetValueOrDefault(serviceType)?.SendPurchase(
            serviceType == eEventTrackerType.Adjust ? NameFor(serviceType, PURCHASE) : productId, currencyCode, price, transactionId);

    public override void SendUserLv(int level) => m_trackers.GetValueOrDefault(eEventTrackerType.Tapjoy)?.SetUser(level);

    public override void SendLoginInfo(int level, eLoginType loginType, JobType_e classType) =>
        m_trackers.GetValueOrDefault(eEventTrackerType.Tapjoy)?.SetUser(level, loginType.ToString(), classType.ToString());
}
