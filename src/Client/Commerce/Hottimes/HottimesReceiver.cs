using Ardo.Net;
using ardo_msg_area;

namespace Ardo.Commerce;

/// <summary>Handles the server's messages about hot times (periods with more rewards in a zone).</summary>
sealed class HottimesReceiver : FeatureReceiver
{
    void sa_hottime_events(sa_hottime_events answer) => HottimeManager.Instance.RefreshHottimes(answer);
}
