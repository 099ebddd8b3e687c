/*
 * Sends requests for play-time rewards, attendance, titles, missions and specialization. Begin,
 * Renew and the timers in Repeated cover different sets. Nothing is returned here: the
 * specialization deployment list, for example, is applied by DeploymentReceiver, and the title
 * list by Receiver.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg;

namespace Ardo.Progression;

sealed class ProgressionSync : FeatureSync
{
    const ulong PLAY_TIME = 60;

    static AccessReward Rewards => DataManager.Instance.Access<AccessReward>();

    public override IEnumerable<PacketTimer> Repeated
    {
        // The milestone is tested while the sequence is being enumerated. If it isn't reached at
        // that moment, the sequence has no timer for the deployment list, and only a new
        // enumeration can add it.
        get
        {
            yield return Every(PLAY_TIME, Id_e.cq_play_time_reward_info, network => network.cq_play_time_reward_info());
            yield return EachDay(Id_e.cq_attendance_list, network => network.cq_attendance_list());
            // The friends' deployment levels change daily, without any action by the player.
            if (SpecializationManager.IsOpenMileStone())
                yield return EachDay(Id_e.cq_specialization_deploy_list, network => network.cq_specialization_deploy_list());
        }
    }

    public override void Renew(NetworkManager network)
    {
        // Before the milestone is reached, none of the three specialization requests is sent.
        if (SpecializationManager.IsOpenMileStone())
        {
            network.cq_specialization_deploy_list();
            network.cq_specialization_allocate_list();
            network.cq_specialization_enhance_info();
        }
        Rewards.RequestAttendanceList();
        // After a lost dungeon, advice is offered as soon as the player can follow it.
        if (DataManager.Instance.Access<GrowUpGuide>().ShowGrowUpPopup) UIManager.Instance?.Open(eUI_TYPE.GuidePopup, default(UIEmptyParam));
    }

    public override void Begin(NetworkManager network)
    {
        Rewards.RequestNotConnectTimeRewardInfo();
        AccessReward.RequestPlayTimeRewardInfo();
        network.cq_title_list();
        network.cq_mission_info();
    }
}
