/*
 * Puts the colosseum and PK zone windows on screen with invented data. An entry of All pairs a
 * name with an action that receives the UI manager and the scene node. The helpers share the state
 * in DataManager, MessageSender and PvpManager. Gate and Hunt set up schedules, Against the
 * loading windows and Board the score boards, while Members invents the players. Data a window
 * reads on opening is set before the Open call, and messages follow it.
 */
using Ardo.Content;
using Ardo.Data;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_pvp;
using character_meta;
using guildwar_meta;
using zone_meta;

namespace Ardo.Gallery;

/// <summary>The windows of the colosseum and of the PK zones.</summary>
static class ColosseumSamples
{
    /// <summary>
    /// Members indexes this array with the player's number, so a request may not reach past the
    /// eighth name. Board turns the whole array into score rows.
    /// </summary>
    static readonly string[] s_names = ["Oona", "Isa", "Hazel", "Bram", "Clover", "Bodkin", "Rowan", "Pasco"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Round", (ui, scene) => Gate(ui, scene)),
        ("Round.Record", (ui, scene) =>
        {
            // Gate has to run first, since it opens the window and supplies the schedule behind
            // the slots. First throws if no slot has the team deathmatch type.
            Gate(ui, scene);
            ui.Get<ColosseumUI>(eUI_TYPE.Colosseum)!.m_Slots.Rows.Cast<ColosseumUI_Slot>()
                .First(slot => slot.Data.Guild_war_type == GuildWarType_e.TeamDeathmatch).m_RecordInfo.Node.Active = true;
        }),
        ("Round.Against", (ui, _) => Against(ui, eUI_TYPE.ColosseumLoading, GuildWarType_e.TeamDeathmatch, 4)),
        ("Round.AgainstOne", (ui, _) => Against(ui, eUI_TYPE.ColosseumLoadingDual, GuildWarType_e.Dualmatch, 1)),
        ("Round.Teams", (ui, scene) => Board(ui, scene, eUI_TYPE.ColosseumBoardTeam, GuildWarType_e.TeamDeathmatch)),
        ("Round.Eight", (ui, scene) => Board(ui, scene, eUI_TYPE.ColosseumBoardFreeForAll, GuildWarType_e.ColosseumFreeForAll)),
        ("Round.End",
            (ui, _) => ui.Open<ColosseumWinnerLabelUI, ColosseumWinnerLabelUI.Param>(eUI_TYPE.ColosseumWinnerLabel,
                new("The Round", ColosseumResultUI.ResultType.Win))),
        ("Round.Fallen", (ui, _) => ui.Open(eUI_TYPE.ColosseumDie, new ColosseumDieParam(5))),
        ("Round.Result",
            (ui, _) => ui.Open<ColosseumResultUI, ColosseumResultUI.ColosseumResultParam>(eUI_TYPE.ColosseumResult,
                new(GuildWarType_e.TeamDeathmatch, ColosseumResultUI.ResultType.Win)
        {
            Rank = 12, RankPrev = 15, RankPointPrev = 1040, RankPoint = 1056, ColosseumPoint = 85, KillPoint = 4, DeathPoint = 1, AssistPoint = 6,
            Damage = 21_340, Constribution = 38, ConstributionRank = 1,
        })),
        ("Collars", (ui, _) => Hunt(ui, isOpen: false)),
        ("PkZones.Wanted", (ui, _) =>
        {
            // Only a false isOpen makes Hunt open the list popup that the next line fetches. With
            // true or null, ui.Get would have no popup to find.
            Hunt(ui, isOpen: false);
            ui.Get<FieldPvpListPopupUI>(eUI_TYPE.FieldPVPListPopup)!.m_grpToggle.Check(1);
            // Five wanted players with levels falling from 30 to 26 and rewards rising from 20 to
            // 40 in steps of 5. Those at even places carry a guild id, so rows with and without a
            // guild both appear.
            MessageSender.Instance.FieldPVPWantedList([.. Members(0, 5).Select((one, i) => new pkzone_wanted_player_info
            {
                Name = one.Name, Character_meta_id = one.Character_meta_id, Character_level = 30 - i, Pc_db_id = i + 1, Guild_name = one.Guild_name,
                Guild_db_id = i % 2 == 0 ? 1 : 0, Guild_emblem = 9, Wanted_reward_point = 20 + (i * 5),
            })]);
        }),
        ("InGameInfo.Collars", (ui, _) => Hunt(ui, isOpen: true)),
        ("InGameInfo.CollarsSoon", (ui, _) => Hunt(ui, isOpen: null)),
    ];

    /// <summary>Sets up the schedule of the PK zones. The current zone is open (true), opens in three minutes (null) or in 40 minutes (false).</summary>
    static void Hunt(UIManager ui, bool? isOpen)
    {
        // The server time is set before the opening times below are worked out from ServerTicks.
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        zone_data[] places = [.. MetaTable.Instance.All<zone_data>().Where(zone => zone.Pk_zone)];
        // The player stands in the first PK zone, which makes places[0] the current zone. The
        // tables must hold at least one PK zone, or the index fails.
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(places[0].Meta_id);
        ui.Open(eUI_TYPE.InGameInfo);
        // Zone i opens i hours after the first and stays open for ten minutes. With null, the
        // first zone runs from minute 3 to minute 13 and the second from minute 63 to 73. With
        // true, the first opened a minute ago and has nine minutes left.
        long opens = TimeManager.ServerTicks + (TimeSpan.TicksPerMinute * (isOpen switch { true => -1, null => 3, false => 40 }));
        PvpManager.SetFieldPvpActiveInfo([.. places.Select((place, i) => new pkzone_active_info
        {
            Event_zone_meta_id = place.Meta_id, Open_time = opens + (i * TimeSpan.TicksPerHour),
            Close_time = opens + (i * TimeSpan.TicksPerHour) + (10 * TimeSpan.TicksPerMinute), Value = 5,
        })]);
        // The comparisons are explicit because isOpen can be null; that case gets neither the
        // points message nor the popup.
        if (isOpen == true) MessageSender.Instance.FieldPVPGetPoint(5, 25);
        if (isOpen == false) ui.Open(eUI_TYPE.FieldPVPListPopup);
    }

    static void Gate(UIManager ui, Node scene)
    {
        PvpManager contests = scene.Add<PvpManager>();
        ui.Open(eUI_TYPE.Colosseum);
        long now = TimeManager.ServerTicks;
        // The third zone opens in 20 minutes (a third of an hour). The others opened one tick ago,
        // so they already count as begun, and the closing time is one hour ahead for each zone.
        contests.SetColosseumActiveInfo(
            [.. MetaTable.Instance.All<zone_data>().Where(zone => zone.Type == AreaType_e.Colosseum).Select((zone, i) => new active_info
        {
            Event_zone_meta_id = zone.Meta_id, Open_time = now + (i == 2 ? TimeSpan.TicksPerHour / 3 : -1), Close_time = now + TimeSpan.TicksPerHour,
        })]);
        // Seven wins in twelve battles. The Cleric entry leaves Win at 0, which gives a row of two
        // battles without a win.
        PvpManager.UpdateRecord(new()
        {
            Colosseum_type = GuildWarType_e.TeamDeathmatch, Win = 7, Battle = 12, Matching_point = 1056, Best_straight_win = 4, Best_straight_lose = 2,
            Vs_records = new() { [JobType_e.Archer] = new() { Win = 1, Battle = 3 }, [JobType_e.Cleric] = new() { Battle = 2 } },
        });
    }

    /// <summary>
    /// Makes the players numbered from to from + count - 1. The number is also the index into
    /// s_names, so from + count may not exceed 8. Members(4, 4) gives the last four names, with win
    /// rates from 52 to 61.
    /// </summary>
    static match_member_info[] Members(int from, int count)
    {
        // Only open characters are used. The remainder in the next statement keeps the index in
        // range however few there are, provided there is at least one.
        character_data[] kinds = [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];
        return [.. Enumerable.Range(from, count).Select(i => new match_member_info
        {
            Character_meta_id = kinds[(i * 3) % kinds.Length].Meta_id, Name = s_names[i], Level = 30, Win_rate = 40 + (i * 3),
            Guild_name = i % 2 == 0 ? "Nightcaps" : "", Guild_db_id = i % 2 == 0 ? 1 : 0, Guild_emblem = 9, Role = Role_e.Dealer,
        })];
    }

    static void Against(UIManager ui, eUI_TYPE window, GuildWarType_e kind, int each)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // The window is opened while the world is set to the zone of the requested contest. The
        // earlier zone is remembered and put back afterwards, so samples opened later don't
        // inherit the contest's zone.
        int town = world.ZoneMetaID;
        world.SetZoneMetaData(MetaTable.Instance.All<guildwar_data>().First(row => row.Guild_war_type == kind).Zone_meta_id);
        // The second side starts at the fifth name, so the sides don't overlap while each is at
        // most 4. A value of 5 would run past the end of s_names.
        DataManager.Instance.Access<Matching>().SetColossumMember(1, [.. Members(0, each)], [.. Members(4, each)]);
        ui.Open(window);
        world.SetZoneMetaData(town);
    }

    static void Board(UIManager ui, Node scene, eUI_TYPE window, GuildWarType_e kind)
    {
        // The manager joins the scene before the board opens, and the messages are sent last, when
        // the board is there to show them.
        scene.Add<PvpManager>();
        ui.Open<IWindow, ColosseumBoardUI.ColosseumBoardParam>(window, new(kind));
        MessageSender messages = MessageSender.Instance;
        messages.ColosseumUpdateScore(7, 5);
        messages.ColosseumNoticeKillLog(new(1, 2, "Oona", "Clover", 60, true));
        messages.ColosseumNoticeKillLog(new(5, 4, "Bodkin", "Bram", 60, false));
        messages.ColosseumNoticeKill("Oona", true, 2, 1, 2);
        messages.ColosseumNoticeAssist("Clover", true, 3, 2);
        // Kills fall as deaths rise, in step with the rank: the first row has 9 kills, 0 deaths
        // and rank 1, the eighth 2 kills, 7 deaths and rank 8.
        messages.ColosseumTeamScore(
            [.. s_names.Select((name, i) => new team_score_info { Unit_name = name, Count_kill = 9 - i, Count_death = i, Rank = i + 1 })]);
    }
}
