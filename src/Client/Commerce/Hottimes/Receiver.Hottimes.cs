using Ardo.Commerce;
using ardo_msg_area;

namespace Ardo.Net;

// Hours in which a place gives more.
public sealed partial class Receiver
{
    void sa_hottime_events(sa_hottime_events answer) => HottimeManager.Instance.RefreshHottimes(answer);
}
