using Ardo.Net;
using Ardo.Ui;
using ardo_msg_area;
using ardo_msg_skill;

namespace Ardo.World;

/// <summary>Receives the messages about fishing spots, bites and catches.</summary>
sealed class FishingReceiver : FeatureReceiver
{
    void sn_enter_fishing_point(sn_enter_fishing_point notice) => FishingManager.Instance?.EnterFishingSpot(notice.Type);

    void sn_leave_fishing_point(sn_leave_fishing_point notice) => FishingManager.Instance?.LeaveFishingSpot(notice.Type);

    void sn_fishing_spacial_rate_index(sn_fishing_spacial_rate_index notice) => FishingManager.Instance?.SetFishingRateIndex(notice.Spacial_rate_index);

    void sn_skill_fishing_hooking(sn_skill_fishing_hooking notice) => FishingManager.Instance?.FishingResult(notice);

    /// <summary>Only hides the waiting indicator, because the equipped bait is sent with the character's synchronised values.</summary>
    void sa_decoy_equip(sa_decoy_equip answer) => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
}
