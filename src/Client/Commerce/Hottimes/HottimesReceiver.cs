using Ardo.Net;
using ardo_msg_area;

namespace Ardo.Commerce;

/// <summary>Hours in which a place gives more.</summary>
sealed class HottimesReceiver : FeatureReceiver
{
    void sa_hottime_events(sa_hottime_events answer) => HottimeManager.Instance.RefreshHottimes(answer);
}
