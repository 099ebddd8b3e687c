/*
 * Shows the dungeon windows from selection through play to the results. Hall opens the selection,
 * Play the display inside a dungeon, End and Floor the results, and Boxes the reward popup. Enter
 * stores the dungeon and its step in the shared Dungeon data, which Play, End and Floor need
 * before they open a window. Done invents the outcome that the successful results share. Counters
 * and times reach an open window as messages.
 */
using ardo_define;
using ardo_msg_define;
using ardo_msg_dungeon;
using Ardo.Content;
using Ardo.Data;
using Ardo.Wire;
using dungeon_meta;
using dungeon_step_meta;
using minigame_meta;

namespace Ardo.Gallery;

/// <summary>The dungeon windows: the selection, the display inside a dungeon, and the results.</summary>
static class DungeonSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Dungeon", (ui, _) => Hall(ui, default)),
        ("Dungeon.Abyss", (ui, _) => Hall(ui, DungeonType_e.Abyss)),
        ("Dungeon.Gather", (ui, _) => Hall(ui, DungeonType_e.SpecialDungeon)),
        ("Dungeon.Nest", (ui, _) => Hall(ui, DungeonType_e.Nest)),
        ("Dungeon.Inferno", (ui, _) => Hall(ui, DungeonType_e.Hell)),
        ("Dungeon.DarkLair", (ui, _) =>
        {
            Hall(ui, DungeonType_e.DarkLair);
            // Covers steps 1 to 11, in line with the Darklair_step of 11 that Hall sends. The
            // remainders vary the rewards: step 1 gives 1 and 0, step 2 gives 2 and 1, step 3
            // gives 0 and 0. Hall comes first because it opens the window.
            DungeonManager.Instance.SetDarklairRewards(new()
            {
                Reward_infos =
                [
                    .. MetaTable.Instance.All<dungeon_step_data>().Where(step => step.Mission_data?.Step is > 0 and < 12)
                        .Select(step => new ardo_define.darklair_reward_info
                        {
                            Zone_meta_id = step.Zone_meta_id, Normal_reward_meta_id = step.Mission_data!.Step % 3,
                            Magicstick_reward_meta_id = step.Mission_data.Step % 3 / 2,
                        }),
                ],
            });
        }),
        ("DungeonReady", (ui, _) =>
        {
            // Four open characters whose votes alternate between Yes and Wait, so the window shows
            // both. They are set before it opens.
            DataManager.Instance.Access<Matching>().SetMatchingMembers(
            [
                .. MetaTable.Instance.All<character_meta.character_data>().Where(kind => kind.Open).Take(4)
                    .Select((kind, i) => new ardo_msg_matching.TeamMember
                    {
                        Character_meta_id = kind.Meta_id, Vote = i % 2 == 0 ? MatchingTeamMemberVote_e.Yes : MatchingTeamMemberVote_e.Wait,
                    }),
            ]);
            ui.Open(eUI_TYPE.DungeonReady);
        }),
        ("DungeonAbyss", (ui, _) => Play(ui, eUI_TYPE.DungeonAbyss, 311)),
        ("DungeonNest", (ui, _) => Play(ui, eUI_TYPE.DungeonNest, 341)),
        ("DungeonSpecial", (ui, _) =>
        {
            Play(ui, eUI_TYPE.DungeonSpecial, 321);
            // Play has opened the board by now, so these messages change a display that is already
            // showing.
            MessageSender.Instance.DungeonChangeSpecialPoint(1240);
            MessageSender.Instance.DungeonChangeFeverGauge(58);
            MessageSender.Instance.DungeonChangeTime(95_000, 2000);
        }),
        ("DungeonSpecial.Noise", (ui, _) =>
        {
            Play(ui, eUI_TYPE.DungeonSpecial, 331);
            MessageSender.Instance.DungeonChangeSpecialPoint(1240);
            MessageSender.Instance.DungeonChangeFeverGauge(60);
        }),
        ("DungeonDarklair", (ui, _) => Play(ui, eUI_TYPE.DungeonDarklair, 361)),
        ("DungeonBossNotice", (ui, _) => ui.Open<DungeonBossNoticeUI, string>(eUI_TYPE.DungeonBossNotice, "The Plumber")),
        ("DungeonSchedule", (ui, _) =>
        {
            // Whole-number division drops the part of the hour that has passed, so 14:37 becomes
            // 14:00. The schedule then covers 48 hours from there, starting with the current one.
            long hour = TimeSpan.TicksPerHour, now = TimeManager.ServerTicks / hour * hour;
            long[] hours = [.. Enumerable.Range(0, 48).Select(i => now + (i * hour))];
            // Sorting by id fixes which quarter of the hour a game gets below.
            minigame_data[] games = [.. MetaTable.Instance.All<minigame_data>().Where(game => game.Type != minigame_type.pet).OrderBy(game => game.Meta_id)];
            // Each hour, 373 opens on the hour and 383 at half past, for 30 minutes each, and the
            // other three open on the hour for ten. The games follow each other by quarters: the
            // third runs from minute 30 to 45. A fifth game would fall into the next hour.
            MiniGameManager.Instance.SetEventDungeonScheduleInfo(
                [.. hours.SelectMany(opens => new[]
                {
                    Open(373, opens, 30), Open(383, opens + (hour / 2), 30), Open(384, opens, 10), Open(385, opens, 10), Open(386, opens, 10),
                })],
                [.. hours.SelectMany(opens => games.Select((game, i) => new active_info
                {
                    Event_zone_meta_id = game.Zone_meta_id, Zone_ex_meta_id = game.Meta_id, Open_time = opens + (i * hour / 4),
                    Close_time = opens + ((i + 1) * hour / 4),
                }))]);
            ui.Open(eUI_TYPE.DungeonUI_OpenSchedule);
        }),
        ("DungeonOption", (ui, _) => ui.Open(eUI_TYPE.DungeonOption)),
        ("DungeonResult", (ui, _) => End(ui, 341, isSuccess: true)),
        ("DungeonResult.Alone", (ui, _) => End(ui, 311, isSuccess: true)),
        ("DungeonResult.Quick", (ui, _) => ui.Open<DungeonResultUI_Simple, DungeonResultUI_Simple.Param>(
            eUI_TYPE.DungeonResult_Simple,
            new([.. Done().Reward.Asset_rewards.Select(asset => new RewardGroup { Reward_info = asset }), new() { Items = Done().Reward.Items }]))),
        ("DungeonResult.Lost", (ui, _) => End(ui, 311, isSuccess: false)),
        ("DarklairResult", (ui, _) => Floor(ui, isSuccess: true)),
        ("DarklairResult.Lost", (ui, _) => Floor(ui, isSuccess: false)),
        ("DarklairNote", (ui, _) => ui.Open<DungeonUI_DarklairPopup, DungeonUI_DarklairPopup.Param>(
            eUI_TYPE.DarklairFloorInfoPopup, new("Floor 15", "Somebody is on duty up here. Bring a draught, and manners.", null))),
        ("DarklairBoxes", (ui, _) => Boxes(ui, new() { Reward_meta_ids = [1001, 1002, 1003, 1004, 1005] })),
        ("DarklairBoxes.Open", (ui, _) => Boxes(ui, new() { Reward_meta_ids = [1001, 1002, 1003, 1004, 1005], Normal_reward_meta_id = 1004 })),
    ];

    /// <summary>
    /// The zone comes from the dungeon's first step, so the dungeon must exist and have at least
    /// one step. from is in ticks, while the duration is in minutes.
    /// </summary>
    static active_info Open(int dungeon, long from, int minutes) => new()
    {
        Event_zone_meta_id = MetaTable.Instance.Get<dungeon_step_data>(MetaTable.Instance.Get<dungeon_data>(dungeon)!.Step_meta_ids![0])!.Zone_meta_id,
        Zone_ex_meta_id = dungeon, Open_time = from, Close_time = from + TimeSpan.FromMinutes(minutes).Ticks,
    };

    static void Hall(UIManager ui, DungeonType_e type)
    {
        ((Dictionary<SyncVar, int>)DataManager.Instance.Player!)[SyncVar.PC_COMBAT_POWER] = 2293;
        // The window is opened first, and the counts follow as if they were the server's answer.
        ui.Open(eUI_TYPE.DungeonUI, new DungeonParam(type));
        // The counts differ on purpose: 311 is used once out of two, 321 is used up and 331 is
        // untouched.
        DungeonManager.Instance.SetDungeonSelectInfo(new()
        {
            Dungeon_count_info = [Count(311, 2, 1), Count(321, 1, 1), Count(331, 1, 0), Count(341, 0, 0), Count(351, 0, 0)], Darklair_step = 11,
        });
    }

    /// <summary>
    /// max comes before used in the arguments, so Count(311, 2, 1) means one use out of two.
    /// </summary>
    static DungeonCountInfo Count(int id, int max, int used) => new() { Meta_id = id, Max_count = max, Use_count = used, Full_party_count = 3 };

    static void Enter(int dungeon)
    {
        // Makes the dungeon the current one and its last step the current step. If the dungeon is
        // missing or has no steps, the lookup is made with id 0.
        Dungeon run = DataManager.Instance.Access<Dungeon>();
        run.DungeonMeta = MetaTable.Instance.Get<dungeon_data>(dungeon);
        run.DungeonStepMeta = MetaTable.Instance.Get<dungeon_step_data>(run.DungeonMeta?.Step_meta_ids?.LastOrDefault() ?? 0);
    }

    static void Play(UIManager ui, eUI_TYPE board, int dungeon)
    {
        // The dungeon must be stored before the board opens. The time and the start message come
        // last, when the board is there to receive them.
        Enter(dungeon);
        SampleGame.InDungeon(3, () => ui.Open(board));
        MessageSender.Instance.DungeonUpdateTime(0, 271_000);
        MessageSender.Instance.DungeonStartProcess();
    }

    /// <summary>
    /// Builds a new outcome on each call, so callers don't share its lists. The play time of
    /// 401,000 ms is 6 minutes 41 seconds and equals the time End passes. Vote_count matches the
    /// value in the vote row.
    /// </summary>
    static sa_dungeon_complete Done() => new()
    {
        Play_time_ms = 401_000, Rank_point_64 = 640, Vote_count = 2,
        Reward = new()
        {
            Asset_rewards = [new() { Reward_type = RewardType_e.gold, Value = 2170 }, new() { Reward_type = RewardType_e.exp, Value = 8580 }],
            Items = [new() { Item_db_id = 1, Item_meta_id = SampleGame.Tonic, Item_count = 3 },
                new() { Item_db_id = 2, Item_meta_id = SampleGame.Potion, Item_count = 12 }],
        },
        Local_rank_infos =
        [
            Deed(Dungeon_rank_point_type_e.attack, 1, 1204, 30), Deed(Dungeon_rank_point_type_e.hunt, 2, 22, 44),
            Deed(Dungeon_rank_point_type_e.revival, 1, 2, 2),
            Deed(Dungeon_rank_point_type_e.defence, 3, 860, 12), Deed(Dungeon_rank_point_type_e.vote, 0, 2, 10),
        ],
    };

    /// <summary>
    /// The arguments run rank, value, point: the hunt row is rank 2, with a value of 22 worth 44
    /// points.
    /// </summary>
    static dungeon_local_rank_info Deed(Dungeon_rank_point_type_e type, int rank, long value, int point) =>
        new() { Type = type, Rank = rank, Value = value, Point = point };

    static void End(UIManager ui, int dungeon, bool isSuccess)
    {
        // Enter has to come before the next line, because it sets the step that is cleared there.
        Enter(dungeon);
        DataManager.Instance.Access<Dungeon>().DungeonStepMeta = null; // hides the page on which players vote for each other
        // Only a success carries an outcome; a defeat passes null in its place.
        ui.Open<DungeonResultUI, DungeonResultUI.Param>(eUI_TYPE.DungeonResult, new(isSuccess, 401_000, null, null, isSuccess ? Done() : null, null));
    }

    static void Floor(UIManager ui, bool isSuccess)
    {
        // Enter makes the last step of 361 current, and its zone is read below. The step must
        // therefore exist, unlike in End, which clears it.
        Enter(361);
        // The reward entry for this floor is updated before the result window opens, and holds
        // only the zone, with the reward ids left at their defaults.
        DungeonManager.Instance.UpdateDarklairRewards(new()
        {
            Update_reward_infos = [new() { Zone_meta_id = DataManager.Instance.Access<Dungeon>().DungeonStepMeta!.Zone_meta_id }],
        });
        ui.Open<DungeonDarklairResultUI, DungeonDarklairResultUI.Param>(eUI_TYPE.DarklairResult, new(isSuccess, 95_000, null, isSuccess ? Done() : null, null));
    }

    /// <summary>
    /// info decides the state of the boxes. Both entries offer the same five rewards, but the open
    /// one also names 1004 as the reward received, which is one of the five.
    /// </summary>
    static void Boxes(UIManager ui, darklair_reward_info info)
    {
        // An empty step stands in if the table has no row 3605, so the popup still gets a step.
        dungeon_step_data step = MetaTable.Instance.Get<dungeon_step_data>(3605) ?? new();
        ui.Open<DungeonUI_DarklairRewardPopup, DungeonUI_DarklairRewardPopup.Param>(eUI_TYPE.DarklairRewardPopup,
            new(new(step, DarkLairFloorSteps.Clear, info)));
    }
}
