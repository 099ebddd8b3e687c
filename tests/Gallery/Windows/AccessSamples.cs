/*
 * Opens the attendance window on each of its tabs and event pages, and two windows near it, with
 * made-up data. The Show for a tab sets the clock and bonus times through Heat, opens the window,
 * hands over the rewards and then checks the tab. The Show for an event first prepares the
 * character and the missions, then uses the other Show to reach the event tab and selects the page
 * there. Entries that press or sell something do it shortly after the window has opened.
 */
using ardo_define;
using ardo_msg_define;
using attendance_meta;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Net;
using Ardo.Wire;
using store_meta;

namespace Ardo.Gallery;

/// <summary>The window with attendance rewards, tab by tab.</summary>
static class AccessSamples
{
    /// <summary>
    /// The type of the second argument decides the overload: an eTAB leads straight to a tab, an
    /// eventType_e to a page within the event tab.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("AccessReward", (ui, _) => Show(ui, AccessRewardUI.eTAB.Attendance)),
        ("AccessReward.Row", (ui, _) => Show(ui, AccessRewardUI.eTAB.Continuation)),
        ("AccessReward.Time", (ui, _) => Show(ui, AccessRewardUI.eTAB.Time)),
        ("AccessReward.Away", (ui, _) => Show(ui, AccessRewardUI.eTAB.Rest)),
        ("AccessReward.Event", (ui, _) => Show(ui, AccessRewardUI.eTAB.EventCbt)),
        ("AccessReward.Hours", (ui, _) => Show(ui, eventType_e.HotTime)),
        ("AccessReward.Visit", (ui, _) => Show(ui, eventType_e.LOMARA_Event2)),
        ("AccessReward.Bell", (ui, _) => Show(ui, eventType_e.OnTime)),
        ("AccessReward.Missions", (ui, _) => Show(ui, eventType_e.Making)),
        ("AccessReward.Summer", (ui, _) => Show(ui, eventType_e.Challenge, new(2027, 6, 24, 12, 0, 0))),
        ("AccessReward.Stall", (ui, _) =>
        {
            Show(ui, eventType_e.LOMARA_Event1);
            // The goods arrive 0.2 seconds after the page was asked for, and the filter limits
            // them to product ids below 5323010.
            ui.After(0.2f, () => ShopSamples.Sell(store_category_e.event_group1, id => id < 5323010));
        }),
        ("AccessReward.Leap", (ui, _) => Show(ui, eventType_e.Jumping)),
        ("AccessReward.LeapAsks", (ui, _) =>
        {
            Show(ui, eventType_e.Jumping);
            // GetAll can return several pages of this type, so the active one is looked up before
            // its button is pressed. There must be one by then, or the call throws.
            ui.After(0.2f, () => ui.Node.GetAll<AccessEventJumping>(below: true).Find(page => page.Node.ActiveInTree)!.m_btnApply.Clicked.Invoke());
        }),
        ("AccessReward.Leapt", (ui, _) => Show(ui, eventType_e.Mission_Jumping)),
        ("AccessReward.Return", (ui, _) => Show(ui, eventType_e.Attendance_Return)),
        ("MakeCapsule", (ui, _) =>
        {
            ((Dictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_TRANSCEND_EXP] = 1320;
            ui.Open(eUI_TYPE.ItemMakeCapsule);
        }),
        ("InGameInfo.Hours", (ui, _) =>
        {
            Heat();
            ui.Open(eUI_TYPE.InGameInfo);
            // Takes the first quick button below the manager, so InGameInfo has to be open
            // already, and Heat has to run first for the bonus times to be there.
            ui.Node.GetAll<HottimeContents_QuickButton>(below: true)[0].OnClick_Hottime();
        }),
    ];

    /// <summary>
    /// Opens an event's page in the middle of its period. If the event is for returning or boosted characters, the player's character is made one of them.
    /// </summary>
    static void Show(UIManager ui, eventType_e type, DateTime? day = null)
    {
        // The character list is replaced by a single entry with the id of the current character.
        // For types other than the two compared here both flags stay false, so an earlier sample's
        // flags don't carry over.
        Data.Account account = DataManager.Instance.Access<Data.Account>();
        account.LobbyCharData.lobbyChars = [new()
        {
            Db_id = account.CharacterDbID, Is_return_character = type == eventType_e.Attendance_Return,
            Is_jumping_character = type == eventType_e.Mission_Jumping,
        }];
        // These missions are in progress with the given counts. The ids are different from those
        // completed or rewarded below, so one page can show several states, such as 1911 completed
        // beside 1912 at 3.
        foreach ((int quest, QuestType_e kind, int count) in new[]
        {
            (1901, QuestType_e.Achievement, 12), (1902, QuestType_e.Achievement, 4), (1904, QuestType_e.Achievement, 12), (1912, QuestType_e.Achievement, 3),
            (1922, QuestType_e.Achievement, 2), (1932, QuestType_e.TermMission, 0), (1933, QuestType_e.TermMission, 0),
        })
            MissionSamples.Run(quest, kind, count);
        Quest quests = DataManager.Instance.Access<Quest>();
        foreach (int done in new[] { 1911, 1921 }) quests.SetCompleteQuest(done, QuestType_e.Achievement, 1);
        foreach ((int quest, QuestType_e kind) in new[] { (1903, QuestType_e.Achievement), (1931, QuestType_e.TermMission) })
            quests.SetReward(quest, kind, bSuccess: true, null, null, bShowResult: false, 0, bShowDialog: false);
        // The order inside matters: ForceSelectTab needs the window, which Show has to open first.
        NetworkManager.Instance!.Unawaited(() =>
        {
            Show(ui, AccessRewardUI.eTAB.EventCbt, day);
            ui.Get<AccessRewardUI>(eUI_TYPE.AccessReward)!.m_eventCbtLayer.ForceSelectTab(type);
        });
    }

    static void Show(UIManager ui, AccessRewardUI.eTAB tab, DateTime? day = null)
    {
        // Sets the clock before the window opens, so that the window already finds the chosen day
        // and its bonus times.
        Heat(day);
        ui.Open<AccessRewardUI, UIEmptyParam>(eUI_TYPE.AccessReward, default);
        AccessReward rewards = DataManager.Instance.Access<AccessReward>();
        rewards.SetAttendanceInfo(9, 11, 3, 4);
        rewards.SetEventReward(AttendanceType_e.AttendanceEvent, 3, 5);
        rewards.SetEventReward(AttendanceType_e.AttendanceReturnEvent, 2, 3);
        rewards.SetPlaytimeRewardInfo(2, 70);
        rewards.SetNotConnectedTimeRewardInfo(840, bFirstConnect: false);
        // Checked last, when all the rewards above are set. The enum's number serves as the index
        // of the toggle, so the order of eTAB has to match that of the group.
        ui.Get<AccessRewardUI>(eUI_TYPE.AccessReward)!.m_tabGroup.ForceCheck((int)tab);
    }

    /// <summary>Sets up bonus times in several zones and a dungeon. The first bonus time has half an hour left.</summary>
    static void Heat(DateTime? day = null)
    {
        TimeManager.Instance.Initialize();
        // A single reading of the time is the base for the server clock and every start below. The
        // caller's day replaces the default one if it is given.
        long now = DataManager.Instance.Access<ServerTime>().p_ServerTime = (day ?? new(2026, 12, 27, 12, 0, 0)).Ticks, hour = TimeSpan.TicksPerHour;
        // With the clock at noon, the first entry runs from 11:30 to 12:30 and is under way. The
        // one at 25 hours runs from 13:00 to 14:00 on the next day.
        HottimeManager.Instance.RefreshHottimes(
            new()
            {
                Events =
                [
                    Hot(21102001, now - hour / 2, 1), Hot(21102001, now + 71 * hour, 1), Hot(21102002, now + 24 * hour, 2),
                    Hot(21102002, now + 96 * hour, 2), Hot(0, now + 25 * hour, 3, dungeon: 311), Hot(0, now + 97 * hour, 3, dungeon: 311),
                ],
            });
    }

    /// <summary>
    /// A bonus time of one hour. A dungeon of 0 makes it a field event for the zone, any other
    /// value a dungeon event, as with zone 0 and dungeon 311. The start doubles as the id, so two
    /// entries must not begin at the same tick.
    /// </summary>
    static zone_event Hot(int zone, long start, int group, int dungeon = 0) => new()
    {
        Service_id = start, Zone_meta_id = zone, Dungeon_meta_id = dungeon, Zone_type = dungeon == 0 ? AreaType_e.Field : AreaType_e.Dungeon,
        Start_time = start, End_time = start + TimeSpan.TicksPerHour,
        Hottime_flag = true, Reward_loop_count = 150, Group_id = group,
    };
}
