using ardo_define;
using ardo_msg_define;
using attendance_meta;
using Ardo.Commerce;
using Ardo.Data;

namespace Ardo.Gallery;

/// <summary>Presents for those who come back, tab by tab.</summary>
static class AccessSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("AccessReward", (ui, _) => Show(ui, AccessRewardUI.eTAB.Attendance)),
        ("AccessReward.Row", (ui, _) => Show(ui, AccessRewardUI.eTAB.Continuation)),
        ("AccessReward.Time", (ui, _) => Show(ui, AccessRewardUI.eTAB.Time)),
        ("AccessReward.Away", (ui, _) => Show(ui, AccessRewardUI.eTAB.Rest)),
        ("AccessReward.Event", (ui, _) => Show(ui, AccessRewardUI.eTAB.EventCbt)),
        ("AccessReward.Hours", (ui, _) =>
        {
            Show(ui, AccessRewardUI.eTAB.EventCbt);
            ui.Get<AccessRewardUI>(eUI_TYPE.AccessReward)!.m_eventCbtLayer.ForceSelectTab(eventType_e.HotTime);
        }),
        ("InGameInfo.Hours", (ui, _) =>
        {
            Heat();
            ui.Open(eUI_TYPE.InGameInfo);
            ui.Node.GetAll<HottimeContents_QuickButton>(below: true)[0].OnClick_Hottime();
        }),
    ];

    static void Show(UIManager ui, AccessRewardUI.eTAB tab)
    {
        Heat();
        ui.Open<AccessRewardUI, UIEmptyParam>(eUI_TYPE.AccessReward, default);
        AccessReward rewards = DataManager.Instance.Access<AccessReward>();
        rewards.SetAttendanceInfo(9, 11, 3, 4);
        rewards.SetEventReward(AttendanceType_e.AttendanceEvent, 3, 5);
        rewards.SetPlaytimeRewardInfo(2, 70);
        rewards.SetNotConnectedTimeRewardInfo(840, bFirstConnect: false);
        ui.Get<AccessRewardUI>(eUI_TYPE.AccessReward)!.m_tabGroup.ForceCheck((int)tab);
    }

    /// <summary>Half an hour of more is left in the meadow.</summary>
    static void Heat()
    {
        long now = DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks, hour = TimeSpan.TicksPerHour;
        HottimeManager.Instance.RefreshHottimes(new() { Events = [Hot(21102001, now - hour / 2, 1), Hot(21102001, now + 71 * hour, 1), Hot(21102002, now + 24 * hour, 2), Hot(21102002, now + 96 * hour, 2)] });
    }

    static zone_event Hot(int zone, long start, int group) => new()
    {
        Service_id = start, Zone_meta_id = zone, Zone_type = AreaType_e.Field, Start_time = start, End_time = start + TimeSpan.TicksPerHour, Hottime_flag = true, Reward_loop_count = 150, Group_id = group,
    };
}
