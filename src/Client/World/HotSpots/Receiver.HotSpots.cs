/*
 * Passes the notices of entering and leaving a hot spot on to HotSpotManager.
 */
using Ardo.World;
using ardo_msg_area;

namespace Ardo.Net;

// Warm places.
public sealed partial class Receiver
{
    void sn_enter_hotspot(sn_enter_hotspot notice) => HotSpotManager.Instance.EnterHotspot(notice.Hotspot_meta_id);

    void sn_leave_hotspot(sn_leave_hotspot notice) => HotSpotManager.Instance.LeaveHotSpot();
}
