/*
 * Hands each server message about hot spots and pools to HotSpotManager, which holds the state.
 */
using Ardo.Net;
using ardo_msg_area;

namespace Ardo.World;

/// <summary>Receives the messages about hot spots and their pools.</summary>
sealed class HotSpotsReceiver : FeatureReceiver
{
    static HotSpotManager Spot => HotSpotManager.Instance;

    void sn_enter_hotspot(sn_enter_hotspot notice) => Spot.EnterHotspot(notice.Hotspot_meta_id, notice.Enter_time);

    /// <summary>
    /// Names no skill, so the default 0 applies and no buff is announced as kept.
    /// </summary>
    void sn_leave_hotspot(sn_leave_hotspot notice) => Spot.LeaveHotSpot();

    void sa_spa_list(sa_spa_list answer)
    {
        // A missing list counts as empty, and pools that the list doesn't name stay as they are.
        Spot.UpdateSpaList(answer.Spa_lists ?? []);
        MessageSender.Instance.LifeConditionSpaInfo(answer.Spa_lists ?? []);
    }

    void sn_spa_update(sn_spa_update notice) => Spot.UpdateSpaData(notice);

    void sn_enter_spa(sn_enter_spa notice) => Spot.EnterSpa(notice);

    void sn_leave_spa(sn_leave_spa notice) => Spot.LeaveSpa();

    void sn_spa_leave_warning(sn_spa_leave_warning notice) => Spot.LeaveSpaWarning();
}
