/*
 * Hands the server's mission messages to MissionHandler, which updates the stored missions, and
 * then keeps the mission badges in step with them.
 */
using Ardo.Badges;
using Ardo.Net;
using ardo_msg_quest;

namespace Ardo.Progression;

sealed class MissionsReceiver : FeatureReceiver
{
    void sa_mission_info(sa_mission_info answer)
    {
        // A null list leaves the stored missions alone and makes the open mission window close.
        MissionHandler.SetMissionList(answer.Quests);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.MissionItem, answer);
    }

    void sn_mission_rewardable(sn_mission_rewardable notice)
    {
        MissionHandler.SetNormalRewardable(notice.Meta_id, notice.Step);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.MissionItem, notice);
    }

    void sa_mission_reward(sa_mission_reward answer)
    {
        // Without quest info there is no next step to store, so neither the mission nor its badge
        // changes.
        if (answer.Quest_info is not { } mission) return;
        MissionHandler.SetNormalRewardComplete(mission);
        BadgeManager.Instance.RemoveBadge(eBadgeType.MissionItem, mission.Meta_id);
    }
}
