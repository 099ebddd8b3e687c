/*
 * Builds the states of the guild window, its wars, territories and popups from invented guilds.
 * Nearly every sample starts from Leave, which takes the player's guild away, or Join, which calls
 * Leave and then sets a guild and its alliance. Page and Home join and open the window on a page,
 * and the sample then sends the messages that would bring that page its data. GuildManager and its
 * Model are shared, so samples rebuild or clear what they depend on; At switches the zone only
 * while a war window opens.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Guilds.Storage;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using store_meta;
using GuildInfo = ardo_define_guild.GuildInfo;
using GuildMemberInfo = ardo_define_guild.GuildMemberInfo;

namespace Ardo.Gallery;

/// <summary>The guild window, for the guild's master, for other members and for a player without a guild.</summary>
static class GuildSamples
{
    /// <summary>
    /// The ids of the player's guild, of a second guild and of the alliance that holds both.
    /// Members, flags, bids and battles refer to them, so that the windows can tell the player's
    /// side from the others.
    /// </summary>
    const long HOUSE = 71, OTHER = 72, ALLIANCE = 81;

    /// <summary>
    /// The first name takes the player's place in a guild that he belongs to, and the second is the
    /// next in rank.
    /// </summary>
    static readonly string[] s_names = ["Isa", "Oona", "Bram", "Tamsin", "Morwen", "Hazel", "Jorun", "Ottilie", "Quill"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Guild", (ui, _) => Home(ui)),
        ("Guild.War", (ui, _) =>
        {
            Home(ui);
            MessageSender.Instance.GuildWarBattleSlotInfos(
            [
                new()
                {
                    // The battle is still to come: it starts in 12.7 minutes, which leaves a
                    // countdown to show.
                    Battle_slot_state = BattleSlotState_e.Wait, Guildwar_type = GuildWarType_e.Occupation,
                    Start_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(12.7).Ticks, Other_guild_info = new() { Name = "Loud Hammers" },
                },
            ]);
        }),
        ("Guild.Member", (ui, _) => Home(ui, GuildMemberGrade_e.Normal)),
        ("Guild.Other", (ui, _) =>
        {
            // The player has no guild of his own here and looks at a foreign one. Its details are
            // sent after the window has opened for the same id.
            Leave();
            GuildInfo other = House(OTHER, "Ferrymice", 13, GuildMemberGrade_e._BEGIN);
            other.Notice = "On time, within reason.";
            Open(ui, GuildUI.ePAGE.InfoMain, OTHER);
            MessageSender.Instance.GuildInfoUpdate(other);
        }),
        ("Guild.Search", (ui, _) => Search(ui, 4)),
        ("Guild.Search.None", (ui, _) => Search(ui, 0)),
        ("Guild.People", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.InfoMember);
            ((GuildMemberUI)House(ui, GuildUI.ePAGE.InfoMember)).m_Member.m_reuseGrid.ChooseAt(1);
        }),
        ("Guild.Door", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.InfoMember);
            ((GuildMemberUI)House(ui, GuildUI.ePAGE.InfoMember)).m_tab.Check(1);
            // The applicants are the five names from Morwen on. They have levels 19 to 23, and
            // each applied a day earlier than the one before, the first of them just now.
            MessageSender.Instance.GuildApplicantsInfo(
                [
                    .. s_names.Skip(4)
                        .Select((name, i) => new GuildApplicantInfo
                        {
                            Player_db_id = 600 + i, Name = name, Level = (short)(19 + i), Unit_meta_id = Unit(i), Cp = 2100 + (i * 340),
                            Apply_date = TimeManager.ServerTicks - (i * TimeSpan.TicksPerDay),
                        })]);
        }),
        ("Guild.Skills", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.InfoSkill);
            MessageSender.Instance.GuildBuffList(Skills(), HOUSE);
        }),
        ("Guild.Skills.Poor", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.InfoSkill);
            // Page has just built a guild with 48,200 gold, so the sum can be lowered only after
            // it. It comes before the list of skills is sent, so that the page is filled with the
            // small sum in place.
            GuildManager.Instance.GuildInfo!.Guild_money_gold = 900;
            MessageSender.Instance.GuildBuffList(Skills(), HOUSE);
        }),
        ("Guild.Quests", (ui, _) => Tasks(ui, GuildUI.ePAGE.InfoGuildQuest)),
        ("Guild.Missions", (ui, _) => Tasks(ui, GuildUI.ePAGE.InfoGuildMission)),
        ("Guild.Shop", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.InfoStore);
            ShopSamples.Sell(store_category_e.guild_metertial);
        }),
        ("Guild.Store", (ui, _) => Store(ui)),
        ("Guild.Store.Given", (ui, _) =>
        {
            // The result view is set directly with three members already chosen, as if the item
            // had been shared out. Their power falls by 310 each, from 4820 to 4200.
            Store(ui);
            ((GuildStorage)House(ui, GuildUI.ePAGE.Storage)).m_inventory.m_result.Set(new(SampleGame.Tonic,
            [
                .. s_names.Take(3).Select((name, i) => new GuildStorage_MemberItem.Member(i, name, 2, 0, IsChosen: true)
                {
                    UnitMetaId = Unit(i), Level = 29 - i, Power = 4820 - (i * 310),
                }),
            ]));
        }),
        ("Guild.Store.Alliance", (ui, _) =>
        {
            Store(ui);
            GuildStorage page = (GuildStorage)House(ui, GuildUI.ePAGE.Storage);
            page.m_tab.Check((int)GuildStorage.eMenu.Alliance);
            // The stock is sent a moment after the change of tab, so that it follows whatever the
            // change does at once. It is marked as the alliance's, unlike the stock that Store has
            // sent before.
            page.After(.1f, () => Fill(isAlliance: true));
        }),
        ("Guild.Store.Sort", (ui, _) =>
        {
            Store(ui);
            ui.Open<GuildUI_StorageFilterPopup, GuildUI_StorageFilterPopup.Param>(eUI_TYPE.GuildStorageFilterPopup,
                new(GuildStorage_Inventory.eSortType.Grade_Desc));
        }),
        ("Guild.Store.Book", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.Storage);
            ((GuildStorage)House(ui, GuildUI.ePAGE.Storage)).m_tab.Check(2);
            // Five entries, one a day going back from now, with 2 to 6 pieces each. The receivers
            // 501 to 505 are the ids that House gives to Oona through Hazel, so their names can be
            // found in the guild.
            MessageSender.Instance.GuildStorageLog(false,
                [
                    .. Enumerable.Range(0, 5)
                        .Select(i => new GuildStorageLog
                        {
                            Log_date = TimeManager.ServerTicks - (i * TimeSpan.TicksPerDay), Item_meta_id = SampleGame.Tonic, Item_count = 2 + i,
                            Dst_member_pc_db_id = 501 + i,
                        })]);
        }),
        ("Guild.Cellars", (ui, _) => Page(ui, GuildUI.ePAGE.RaidMain)),
        ("Guild.Cellars.Beacons", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.DungeonInfo);
            MessageSender.Instance.DungeonTypeSelect(default);
        }),
        ("Guild.Cellars.Choice", (ui, _) => Page(ui, GuildUI.ePAGE.RaidSelect)),
        ("Guild.Cellar", (ui, _) => Cellar(ui, 1)),
        ("Guild.Cellar.Open", (ui, _) => Cellar(ui, 0)),
        ("Guild.Cellar.Locked", (ui, _) => Cellar(ui, 3)),
        ("GuildRaidEnterPopup", (ui, _) =>
        {
            Cellar(ui, 1);
            // Takes the second step of the first raid, the same index that Cellar has just
            // selected behind the popup.
            ui.Open<GuildRaidUI_EnterPopup, GuildRaidUI_EnterPopup.PopupParam>(eUI_TYPE.GuildRaidEnterPopup,
                new(MetaTable.Instance.Get<dungeon_step_meta.dungeon_step_data>(GuildManager.ListRaidDungeonMeta.First().Step_meta_ids![1])!, () => { }));
        }),
        ("Guild.Wars", (ui, _) => Wars(ui)),
        ("Guild.Opponents", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.WarSearch);
            // The signs also make up the ids, so these guilds get 302, 315 and 313. The last has
            // fought no wars yet.
            MessageSender.Instance.GuildWarRecommand([Rival("Loud Hammers", 2, 5, 12), Rival("Nightcaps", 15, 6, 9), Rival("Ferrymice", 13, 3, 0)]);
        }),
        ("GuildWarChallenge", (ui, _) =>
        {
            Join();
            ui.Open<GuildWarChallengeUI, GuildWarChallengeUI.GuildWarChallengeParam>(eUI_TYPE.GuildWarChallenge,
                new(7, "Loud Hammers", 3, true))!.m_TypeInfoes.Choose(_ => true);
        }),
        ("GuildWarRewardInfo", (ui, _) =>
        {
            Join();
            ui.Open<GuildUI_WarRewardInfoPopup, UIEmptyParam>(eUI_TYPE.GuildWarRewardInfoPopup, default);
        }),
        ("GuildWarBoard", (ui, _) => Board(ui, eUI_TYPE.GuildWarBoard, GuildWarType_e.FreeForAll)),
        ("GuildWarBoard.Leaders", (ui, _) =>
        {
            Board(ui, eUI_TYPE.GuildWarBoard, GuildWarType_e.FreeForAll);
            // The names of the leaders are written straight into the view, after Board has opened
            // it.
            GuildWarBoardUI.LeaderView leaders = ui.Get<GuildWarBoardUI>(eUI_TYPE.GuildWarBoard)!.m_LeaderView;
            (leaders.objRoot.Active, leaders.lbBlue.Text, leaders.lbRed.Text) = (true, "Bodkin", "Saffron");
        }),
        ("GuildWarHuntBoard", (ui, _) => Board(ui, eUI_TYPE.GuildWarHuntBoard, GuildWarType_e.HUNT)),
        ("GuildWarOccupationBoard", (ui, _) =>
        {
            Board(ui, eUI_TYPE.GuildWarOccupationBoard, GuildWarType_e.Occupation);
            // Flags also sets the player's team in the model. It is evaluated before the message
            // goes out, so the team is known when the flags are drawn.
            MessageSender.Instance.GuildWarUpdateFlag(Flags());
        }),
        ("WorldMap.Flags", (ui, _) => At(GuildWarType_e.Occupation, () =>
        {
            // The map is opened within At, while the zone is still that of the occupation war, and
            // gets its flags afterwards.
            Ardo.World.InGameInfoMinimap.OpenMap();
            MessageSender.Instance.GuildWarWorldMapUpdateFlag(Flags());
        })),
        ("InGameInfo.War", (ui, _) =>
        {
            Join();
            // The zone is set before the HUD opens and stays set afterwards, unlike with At, which
            // puts the former zone back.
            DataManager.Instance.Access<Data.World>().SetZoneMetaData(21401001);
            ui.Open(eUI_TYPE.InGameInfo);
            // Battles of earlier samples would otherwise stand beside this one. It began five and
            // a half minutes ago and has four and a half left.
            GuildManager.Instance.BattleSlots.Clear();
            GuildManager.Instance.UpdateBattleSlot(War(GuildWarType_e.Occupation, BattleSlotState_e.Game, -5.5));
        }),
        ("GuildWarResult", (ui, _) =>
        {
            Join();
            At(GuildWarType_e.Occupation, () =>
            {
                // The popup is given only the winner, so the finished battle has to be in the
                // model beforehand.
                GuildManager.Model.BattleSlotInfo = War(GuildWarType_e.Occupation, BattleSlotState_e.End, 0);
                ui.Open<GuildWarResultPopup, GuildWarResultPopup.Param>(eUI_TYPE.GuildWarResultPopup,
                    new(HOUSE, new() { Db_id = HOUSE, Guildwar_ranking = 5, Guildwar_ranking_point = 1016, Guild_member_count = 9 }, won: true, 120, 24, 9761));
            });
        }),
        ("GuildWarResult.Nobody", (ui, _) =>
        {
            Join();
            At(GuildWarType_e.Occupation, () =>
            {
                GuildManager.Model.BattleSlotInfo = War(GuildWarType_e.Occupation, BattleSlotState_e.End, 0);
                // The winner's id is 0 and there is no guild to go with it, which is the case of a
                // war that nobody has won.
                ui.Open<GuildWarResultPopup, GuildWarResultPopup.Param>(eUI_TYPE.GuildWarResultPopup, new(0, null));
            });
        }),
        ("Guild.Beacons", (ui, _) => Beacons(ui)),
        ("Guild.Beacons.Bids", (ui, _) =>
        {
            // The tab of bids is chosen before the bids arrive for it.
            Beacons(ui).m_toggleGroup.Check(1);
            Bid();
        }),
        ("Guild.Beacons.Walls", (ui, _) =>
        {
            // The order follows the way a player takes: open the tab, receive the list of beacons,
            // choose one, then receive its walls. The facilities are for 502, the first beacon in
            // the list. One facility, at index 1, is a level above the others.
            TerritoryWarUI_Detail map = Beacons(ui);
            map.m_tabBtns.Check(1);
            MessageSender.Instance.AllianceLodgmentJoinInfo([Fighter(502, "Late Lamps", 0), Fighter(501, "Nightcaps", 15)]);
            map.m_zoneLayer.m_joinLayer.Choose(_ => true);
            MessageSender.Instance.TerritoryFacilityInfo(502,
                [
                    .. Enumerable.Range(0, 5)
                        .Select(i => new facility_info
                        {
                            Facility_type = (FacilityType)i, Level = (short)(i == 1 ? 2 : 1), Alliance_db_id = ALLIANCE, Zone_meta_id = 21505001,
                        })]);
        }),
        ("Guild.Beacons.People", (ui, _) =>
        {
            TerritoryWarUI_Detail map = Beacons(ui);
            map.m_tabBtns.Check(2);
            GuildManager.Instance.AllianceMembersGuilds = [new() { Guild_db_id = HOUSE, Guild_name = "Late Lamps" },
                new() { Guild_db_id = OTHER, Guild_name = "Nightcaps", Guild_emblem = 15 }];
            // Indexes 0, 3 and 6 belong to the second guild and have no beacon, while the others
            // are stationed at 502. Oona, at index 1, leads them. Even indexes are online, so both
            // states occur among the stationed and the free.
            GuildManager.Instance.AllianceMembers =
                [
                    .. s_names.Select((name, i) => new alliance_member_mini_info
                    {
                        Name = name, Level = (short)(29 - i), Cp = 4820 - (i * 310), Guild_db_id = i % 3 == 0 ? OTHER : HOUSE,
                        Territory_meta_id = i % 3 == 0 ? 0 : 502, Twar_pos = i == 1 ? TwarPosition.Leader : TwarPosition.Soldier,
                        Status = i % 2 == 0 ? social_status.online : social_status.offline,
                    })];
            MessageSender.Instance.AllianceLodgmentJoinInfo([Fighter(502, "Late Lamps", 0)]);
            map.m_barracksLayer.m_joinLayer.Choose(_ => true);
            // The members were assigned directly, without a message, so the page is asked to
            // refresh once the beacon is chosen.
            MessageSender.Instance.GuildPageRefresh();
        }),
        ("Guild.Beacons.Wars", (ui, _) =>
        {
            Join();
            // The battle is added after joining and before the page opens, so that the page has it
            // from the start.
            GuildManager.Instance.TerritoryBattleSlots.Add(Battle(21505101));
            Open(ui, GuildUI.ePAGE.WarTerritory, HOUSE);
        }),
        ("TerritoryBidding", (ui, _) =>
        {
            Join();
            ui.Open<TerritoryWarUI_BiddingPopup, TerritoryWarUI_BiddingPopup.Param>(eUI_TYPE.TerritoryBiddingKeyPad,
                new(TerritoryInfoEx.Create(new() { Territory_meta_id = 504 })!, 0, 48_200));
        }),
        ("GuildTerritoryBoard", (ui, _) => At(GuildWarType_e.TerritoryWar, () =>
        {
            // Builds a running territory battle step by step before its two windows open: the
            // guild, the battle, the teams, the gates and tower, then the started step. The battle
            // entered has the same zone as the slot added just before.
            Join();
            GuildManager guilds = GuildManager.Instance;
            guilds.TerritoryBattleSlots.Add(Battle(21505101));
            guilds.EnterTerritoryBattle(new() { Zone_meta_id = 21505101 });
            // The three guilds are the defender and the two attackers of Battle. Teams count from
            // 1, so the player's guild at index 1 is team 2, and the own team set below must agree
            // with that.
            guilds.SetTerritoryTeamInfos([.. new long[] { 302, HOUSE, 315 }.Select((guild, i) =>
                new alliance_team_info { Guild_db_id = guild, Team_no = i + 1, Team_id = Wire.TeamId.Side(i + 1) })]);
            GuildManager.Model.OwnTeamID = Wire.TeamId.Side(2);
            guilds.SetGatesAndTower(new() { Door_unit_ids = [1, 2], Tower_unit_ids = [3] });
            guilds.SetTerritoryStep(Event_Zone_Step_e.Started);
            ui.Open(eUI_TYPE.GuildTerritoryInGameHUD);
            ui.Open(eUI_TYPE.GuildTerritoryInGameBoard);
            // Both windows are open by now, so the message reaches them with all of the battle's
            // data in place.
            MessageSender.Instance.GuildTerritoryUpdateGameInfo();
            ui.ShowAnswerWait(false);
        })),
        ("Guild.Standing", (ui, _) =>
        {
            // The ranks are filled in before the page that lists them opens.
            RankingSamples.Rank();
            Page(ui, GuildUI.ePAGE.InfoRanking);
        }),
        ("Guild.Alliance", (ui, _) => Page(ui, GuildUI.ePAGE.AllianceMain)),
        ("Guild.Alliance.People", (ui, _) => Page(ui, GuildUI.ePAGE.AllianceMember)),
        ("Guild.Alliance.Beacons", (ui, _) =>
        {
            Page(ui, GuildUI.ePAGE.AllianceLodgment);
            MessageSender.Instance.AllianceLodgmentInfo(
                [new() { Territory_meta_id = 502, Owner_guild_name = "Late Lamps", Owner_guild_level = 5, Occupation_cycle = 2 }]);
            MessageSender.Instance.AllianceLodgmentJoinInfo([Fighter(502, "Late Lamps", 0), Fighter(501, "Nightcaps", 15)]);
        }),
        ("Guild.Alliances", (ui, _) =>
        {
            Join();
            // Join puts the guild into an alliance, so the id is cleared again to show the search
            // as a guild without one sees it. This must come before the page opens.
            GuildManager.Instance.GuildInfo!.Alliance_db_id = 0;
            Open(ui, GuildUI.ePAGE.AllianceSearch, HOUSE);
            MessageSender.Instance.AllianceSearchResult(
            [
                new()
                {
                    Db_id = 1, Name = "Earlyrisers", Emblem = 5, Guild_count = 2, Master_pc_name = "Saffron", Introduce = "Up before the lamps go out.",
                    Automatic_join_approval = true, Join_min_level = 3,
                },
                new()
                {
                    Db_id = 2, Name = "Latecomers", Emblem = 4, Guild_count = 2, Master_pc_name = "Merle", Introduce = "We will be there.",
                    Join_min_level = 1,
                },
            ], 2);
        }),
        ("CreateGuild", (ui, _) => Found(ui, CreateGuildBaseUI.ePOPUP_TYPE.Create)),
        ("CreateGuild.Marks", (ui, _) =>
        {
            // The popup is opened first, and its button for changing the mark is then pressed as a
            // player would do.
            Found(ui, CreateGuildBaseUI.ePOPUP_TYPE.Create);
            ui.Get<CreateGuildUI>(eUI_TYPE.CreateGuild)!.m_btnMarkChange.OnClick();
        }),
        ("CreateGuild.Rules", (ui, _) =>
        {
            // The rules are those of an existing guild, so the player has to be in one, whereas
            // founding a guild needs none.
            Join();
            Found(ui, CreateGuildBaseUI.ePOPUP_TYPE.Admin);
        }),
        ("CreateAlliance", (ui, _) =>
        {
            Join();
            ui.Open<CreateAllianceUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateAlliance, new(CreateGuildBaseUI.ePOPUP_TYPE.Create));
        }),
        ("CreateAlliance.Rules", (ui, _) =>
        {
            Join();
            ui.Open<CreateAllianceUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateAlliance, new(CreateGuildBaseUI.ePOPUP_TYPE.Admin));
        }),
        ("GuildInfoPopup", (ui, _) =>
        {
            Join();
            ui.Open<GuildUI_InfoPopup, UIEmptyParam>(eUI_TYPE.GuildInfoPopup, default);
        }),
        ("GuildInfoPopup.Mine", (ui, _) =>
        {
            Join();
            ui.Open<GuildUI_InfoPopup, UIEmptyParam>(eUI_TYPE.GuildInfoPopup, default)!.m_tab.Check(1);
        }),
        ("AllianceInfoPopup", (ui, _) =>
        {
            Join();
            ui.Open<AllianceInfo_PopupUI, UIEmptyParam>(eUI_TYPE.AllianceInfoPopup, default);
        }),
        ("GuildDonation", (ui, _) => Give(ui, 2)),
        ("GuildDonation.Thanks", (ui, _) =>
        {
            // The message of a successful donation arrives while the window is open.
            Give(ui, 2);
            MessageSender.Instance.GuildDonationResult();
        }),
        ("GuildDonation.Given", (ui, _) => Give(ui, GuildManager.GetMetaLevelInfo(4)!.Donation_count)),
        ("GuildReward", (ui, _) => ui.Open<GuildUI_RewardPopup, GuildUI_RewardPopup.Param>(eUI_TYPE.GuildRewardPopup, new(9741, true))),
        ("GuildMasterQuest", (ui, _) =>
        {
            Join();
            // Quests 702 and 703 are on the list, and 701 is under way with a count of 120.
            GuildQuestHandler.SetGuildMasterQuestList([702, 703], [Task(701, QuestType_e.GuildQuest, 0, 120, QuestStates_e.Progress)]);
            ui.Open<GuildMasterQuestUI, UIEmptyParam>(eUI_TYPE.GuildMasterQuest, default);
        }),
    ];

    /// <summary>
    /// The id of the player's own character, read afresh each time because other samples change it.
    /// </summary>
    static long Own => DataManager.Instance.Access<Data.Account>().CharacterDbID;

    /// <summary>
    /// Goes round the first four rows of the character table, so index 5 gives the same unit as
    /// index 1. The table must have at least four rows.
    /// </summary>
    static int Unit(int i) => MetaTable.Instance.All<character_meta.character_data>().ElementAt(i % 4).Unit_meta_id;

    /// <summary>
    /// Looks up a page of the guild window, which has to be open already. Callers cast the result
    /// to the page's own class. The overload below is unrelated: it builds the data of a guild.
    /// </summary>
    static GuildBase House(UIManager ui, GuildUI.ePAGE page) => ui.Get<GuildUI>(eUI_TYPE.GuildInfo)!.m_menus[page];

    /// <summary>
    /// Builds a guild with nine members. Unless `own` is zero, the first member takes the player's
    /// id and that grade; with zero, the first is a stranger with id 500. The second makes sure
    /// that there is a master: if the player is Master, Oona is SemiMaster, and otherwise Oona is
    /// Master. All others are Normal. Values fall with the index, so Bram, at index 2, has level 27
    /// and power 4200, and was last seen 14 hours ago. Indexes 0, 3 and 6 are online.
    /// </summary>
    static GuildInfo House(long id, string name, int sign, GuildMemberGrade_e own) => new()
    {
        Db_id = id, Name = name, Emblem = sign, Level = 4, Exp = 3720, Guild_money_gold = 48_200, Guild_money_key = 6, Guildwar_total_count = 14,
        Hunt_win_count = 5, Join_min_level = 12,
        Introduce = "We come to fight and stay for the soup.", Automatic_join_approval = true, Guildwar_enabled = true,
        Guildwar_req_grade = GuildMemberGrade_e.Master,
        Notice = "Islets tonight at half past eight. Bring a draught and a friend. The soup is Bram's turn. We all know what that means.",
        Members =
        [
            .. s_names.Select((member, i) => new GuildMemberInfo
            {
                Player_db_id = i == 0 && own != 0 ? Own : 500 + i, Name = member, Level = (short)(29 - i), Unit_meta_id = Unit(i), Cp = 4820 - (i * 310),
                This_week_contribution = 120 - (i * 13), Contribution = 2400 - (i * 260),
                Grade = i == 0 && own != 0 ? own : i == 1 ? own is GuildMemberGrade_e.Master ? GuildMemberGrade_e.SemiMaster : GuildMemberGrade_e.Master
                    : GuildMemberGrade_e.Normal, Online = i % 3 == 0,
                Last_login_date = TimeManager.ServerTicks - (i * 7 * TimeSpan.TicksPerHour), Join_date = new DateTime(2026, 3, 5 + i).Ticks, Donation_count = 2,
            }),
        ],
    };

    /// <summary>
    /// Sets the server clock to now, unlocks all contents and takes the guild away. The clock comes
    /// first, as the data built afterwards is dated by the server's time.
    /// </summary>
    static void Leave()
    {
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        Menus.ContentsOpenManager.Instance.OnAllContentsOpen();
        GuildManager.Instance.GuildInfo = null;
    }

    /// <summary>
    /// Puts the player into the house guild with the given grade and into its alliance. It starts
    /// from Leave, so that nothing of a guild changed by an earlier sample remains: samples may
    /// freely alter the guild they get.
    /// </summary>
    static void Join(GuildMemberGrade_e grade = GuildMemberGrade_e.Master)
    {
        Leave();
        GuildInfo guild = House(HOUSE, "Late Lamps", 0, grade);
        guild.Alliance_db_id = ALLIANCE;
        GuildManager.Instance.GuildInfo = guild;
        // The totals agree with the two guilds listed below: 9 and 14 members make 23, and 41,000
        // and 43,300 power make 84,300. Change them together.
        GuildManager.Instance.AllianceInfoReqComplete(new()
        {
            Db_id = ALLIANCE, Name = "Earlyrisers", Emblem = 5, Guild_count = 2, Alliance_member_count = 23, Alliance_total_cp = 84_300,
            Master_guild_dbid = HOUSE, Master_guild_name = "Late Lamps",
            Master_pc_name = "Isa", Notice = "Beacons on Friday.", Introduce = "Up before the lamps go out.",
        }, GuildUI.ePAGE.AllianceMain);
        GuildManager.Instance.SetAllianceMemberInfo(new()
        {
            Alliance_db_id = ALLIANCE,
            Infos =
            [
                new()
                {
                    Guild_db_id = HOUSE, Name = "Late Lamps", Level = 4, Grade = GuildGrade_e.Master, Member_count = 9, Total_cp = 41_000, Contribute = 900,
                    Join_date = new DateTime(2026, 4, 2).Ticks,
                },
                new()
                {
                    Guild_db_id = OTHER, Name = "Nightcaps", Emblem = 15, Level = 6, Grade = GuildGrade_e.Normal, Member_count = 14, Total_cp = 43_300,
                    Contribute = 640, Join_date = new DateTime(2026, 5, 9).Ticks,
                },
            ],
        });
    }

    static void Open(UIManager ui, GuildUI.ePAGE page, long guild)
    {
        ui.Open<GuildUI, GuildUI.GuildParam>(eUI_TYPE.GuildInfo, new(page, guild));
        // Ends the display of waiting for an answer, since the samples deliver the data
        // themselves.
        ui.ShowAnswerWait(false);
    }

    /// <summary>
    /// Joins with the grade of master and opens a page. Because Join makes a new guild, changes to
    /// the guild must come after this call, not before it.
    /// </summary>
    static void Page(UIManager ui, GuildUI.ePAGE page)
    {
        Join();
        Open(ui, page, HOUSE);
    }

    static void Home(UIManager ui, GuildMemberGrade_e grade = GuildMemberGrade_e.Master)
    {
        Join(grade);
        Open(ui, GuildUI.ePAGE.InfoMain, HOUSE);
        // The skills are sent last, when the main page is open to show them.
        MessageSender.Instance.GuildBuffList(Skills(), HOUSE);
    }

    /// <summary>
    /// The first skill has a level and runs for another 100 minutes; the other two have neither
    /// level nor end time.
    /// </summary>
    static List<guild_buff> Skills() =>
    [
        new() { Buff_meta_id = 9361, Level_index = 1, End_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(100).Ticks },
        new() { Buff_meta_id = 9362 }, new() { Buff_meta_id = 9363 },
    ];

    /// <summary>
    /// Opens the search without a guild and answers it with the first `count` guilds. The number is
    /// sent as the total too, so it must lie between 0 and 4, the number of guilds below.
    /// </summary>
    static void Search(UIManager ui, int count)
    {
        Leave();
        Open(ui, GuildUI.ePAGE.InfoSearch, 0);
        GuildInfoMinimal[] all =
        [
            new()
            {
                Db_id = 1, Name = "Nightcaps", Emblem = 15, Level = 6, Guild_master_name = "Saffron", Guild_member_count = 14, Guild_rank = 2,
                Introduce = "Asleep by nine. Unbeaten by ten.", Automatic_join_approval = true, Join_min_level = 18,
            },
            new()
            {
                Db_id = 2, Name = "Leftboots", Emblem = 10, Level = 5, Guild_master_name = "Bodkin", Guild_member_count = 11, Guild_rank = 3,
                Introduce = "Each of us has lost something.", Automatic_join_approval = true, Join_min_level = 18,
            },
            new()
            {
                Db_id = 3, Name = "Soupspoons", Emblem = 8, Level = 4, Guild_master_name = "Ottilie", Guild_member_count = 9,
                Introduce = "We come to fight and stay for the soup.", Join_min_level = 20,
            },
            new()
            {
                Db_id = 4, Name = "Ferrymice", Emblem = 13, Level = 3, Guild_master_name = "Merle", Guild_member_count = 8,
                Introduce = "On time, within reason.", Automatic_join_approval = true, Join_min_level = 18,
            },
        ];
        MessageSender.Instance.GuildSearchResult([.. all.Take(count)], count);
    }

    /// <summary>
    /// Shortens the lists of quests below, where `count` is the progress so far.
    /// </summary>
    static QuestStepInfo Task(int id, QuestType_e type, int step, int count, QuestStates_e state) =>
        new() { Meta_id = id, Type = type, Step = step, Count = count, States = state };

    static void Tasks(UIManager ui, GuildUI.ePAGE page)
    {
        Page(ui, page);
        // Quests and missions go into one list, whichever of the two pages is open, so both
        // samples share this data. Between them the entries cover progress, a reward waiting and
        // completion.
        GuildQuestHandler.SetGuildQuestList(
        [
            Task(701, QuestType_e.GuildQuest, 0, 120, QuestStates_e.Progress), Task(703, QuestType_e.GuildQuest, 1, 80, QuestStates_e.Rewardable),
            Task(711, QuestType_e.GuildMission, 0, 12, QuestStates_e.Progress), Task(712, QuestType_e.GuildMission, 1, 2, QuestStates_e.Complete),
            Task(713, QuestType_e.GuildMission, 0, 5, QuestStates_e.Rewardable),
        ]);
    }

    static void Store(UIManager ui)
    {
        Page(ui, GuildUI.ePAGE.Storage);
        Fill();
    }

    /// <summary>
    /// Sends five kinds of items in amounts of 3, 7, 11, 15 and 19, in a store of 36 places. The
    /// flag decides whether they are the guild's or the alliance's.
    /// </summary>
    static void Fill(bool isAlliance = false)
    {
        int[] things = [SampleGame.Tonic, SampleGame.Potion, 30000009, 30000034, 30001023];
        MessageSender.Instance.GuildStorage(new()
        {
            Items = [.. things.Select((id, i) => new ItemInfo { Item_db_id = 1 + i, Item_meta_id = id, Item_count = 3 + (i * 4) })], Max_size = 36,
            Alliance_storage = isAlliance,
        });
    }

    /// <summary>Opens the page of the guild raids while the first raid is running, and selects the raid with the index `step`.</summary>
    static void Cellar(UIManager ui, int step)
    {
        Page(ui, GuildUI.ePAGE.RaidInfo);
        // The zone is read from the first row of the page's own grid, so the page must be open and
        // its grid filled by then.
        int cellar = GuildManager.ListRaidDungeonMeta.First().Meta_id,
            zone = ((GuildRaidUI_Info)House(ui, GuildUI.ePAGE.RaidInfo)).m_reuseGrid.Data[0].Step.Zone_meta_id;
        // The raid has been open for six minutes with five players inside. The dictionary is keyed
        // by the dungeon, whereas the room is known by its zone.
        GuildManager.Instance.SetRaidRoomInfos(
            [new()
            {
                Zone_meta_id = zone, Guild_raid_state = guild_raid_state_e.OPEN, Guild_raid_player_count = 5, Play_count = 3,
                Start_time = TimeManager.ServerTicks - TimeSpan.FromMinutes(6).Ticks,
            }],
            new() { [cellar] = 0 });
        // The rooms were set in the manager just before, so the message brings an empty list and
        // serves to update the page. The row is chosen after that, to show the new state.
        MessageSender.Instance.GuildRaidUpdateRoomList([]);
        ((GuildRaidUI_Info)House(ui, GuildUI.ePAGE.RaidInfo)).m_reuseGrid.Choose(cell => cell.Index == step);
    }

    /// <summary>
    /// Derives a foreign guild from its sign. For sign 2 and 12 wars that gives id 302, six hunts
    /// won, rank 2 and 1038 points. Guilds with the same sign would share an id, so keep the signs
    /// different.
    /// </summary>
    static GuildInfoMinimal Rival(string name, int sign, short level, int wars) => new()
    {
        Db_id = 300 + sign, Name = name, Emblem = sign, Level = level, Guild_master_name = "Bodkin", Guild_master_level = 27, Guild_member_count = 11,
        Guildwar_enabled = true, Guildwar_total_count = wars,
        Hunt_win_count = wars / 2, Guildwar_ranking = sign, Guildwar_ranking_point = 1040 - sign,
    };

    /// <summary>
    /// Builds a battle of ten minutes that starts `minutes` from now; a negative number means that
    /// it has begun. With -5.5 it ends in four and a half minutes. Only a battle in the Game state
    /// is given the started step.
    /// </summary>
    static BattleSlotInfo War(GuildWarType_e kind, BattleSlotState_e state, double minutes) => new()
    {
        Battleslotinfo_db_id = 1 + (int)kind, Guildwar_type = kind, Battle_slot_state = state, Other_guild_info = Rival("Loud Hammers", 2, 5, 12),
        Start_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(minutes).Ticks,
        End_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(minutes + 10).Ticks, Our_guild_entry_count = 4, Other_guild_entry_count = 5,
        Our_guild_point = 142, Other_guild_point = 117, Is_win = true,
        Guildwar_step = state == BattleSlotState_e.Game ? Event_Zone_Step_e.Started : 0,
    };

    static void Wars(UIManager ui)
    {
        Join();
        GuildManager.Instance.GuildInfo!.Level = 4;
        GuildManager.Instance.BattleSlots.Clear();
        // One battle is still 73 hours away and the other is going on, so the page shows a waiting
        // and a running war side by side. The list is cleared first because it keeps battles from
        // earlier samples.
        GuildManager.Instance.BattleSlots.AddRange(
            [War(GuildWarType_e.FreeForAll, BattleSlotState_e.Wait, 4380), War(GuildWarType_e.Occupation, BattleSlotState_e.Game, -5.5)]);
        Open(ui, GuildUI.ePAGE.GuildWar, HOUSE);
    }

    /// <summary>
    /// A territory battle that starts now and lasts 14 minutes. The player's guild is the first of
    /// two attackers and leads the defender by 30 points to 20, while the second attacker has none.
    /// </summary>
    static TerritoryBattleSlotInfo Battle(int zone) => new()
    {
        Battleslotinfo_db_id = 9, Zone_meta_id = zone,
        Start_time = TimeManager.ServerTicks, End_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(14).Ticks,
        Battle_slot_state = BattleSlotState_e.Game, Defend_guild_info = new() { Guild_info = Rival("Loud Hammers", 2, 5, 12), Point = 20 },
        Attack_guild_infos =
        [
            new() { Guild_info = new() { Db_id = HOUSE, Name = "Late Lamps", Level = 4 }, Point = 30 },
            new() { Guild_info = Rival("Nightcaps", 15, 6, 9) },
        ],
    };

    /// <summary>
    /// An entry for a beacon that the alliance has men at; the callers vary only the beacon and the
    /// guild's name and sign.
    /// </summary>
    static territory_bid_info Fighter(int beacon, string guild, int sign) =>
        new()
        {
            Territory_meta_id = beacon, Bid_guild_name = guild, Bid_guild_emblem = sign, Total_cp = 41_000, Deployment = 7, Bid_guild_db_id = HOUSE,
            Bid_guild_level = 5, Bid_guild_master_name = "Bodkin",
        };

    /// <summary>
    /// Opens the territory page in the middle of the bidding and returns it, so that samples can go
    /// on to its tabs.
    /// </summary>
    static TerritoryWarUI_Detail Beacons(UIManager ui)
    {
        Join();
        // Raises the guild from the level 4 that House gives it, before the page opens.
        GuildManager.Instance.GuildInfo!.Level = 6;
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        long now = TimeManager.ServerTicks, minute = TimeSpan.TicksPerMinute;
        // Bidding began 18 minutes ago and ends in 22. The war is made ready at that same moment,
        // begins five minutes later and lasts 15. The times must stay in this order, with now
        // between the first two, for the page to be in its bidding phase.
        GuildManager.Instance.SetTerritorySchedule(new()
        {
            Bid_begin = now - (18 * minute), Bid_end = now + (22 * minute), War_ready = now + (22 * minute), War_begin = now + (27 * minute),
            War_end = now + (42 * minute),
        });
        Open(ui, GuildUI.ePAGE.GuildTerritory, HOUSE);
        // The four beacons cover the kinds of owner: a foreign guild with an alliance, a guild
        // without one, the player's own guild, and nobody. The rank of 2 at 504 matches the
        // player's place in Bid.
        MessageSender.Instance.TerritoryWorldInfo(
        [
            new()
            {
                Territory_meta_id = 504, Owner_guild_db_id = 302, Owner_guild_name = "Loud Hammers", Owner_guild_emblem = 2, Owner_alliance_db_id = 5,
                Owner_alliance_name = "Latecomers", Owner_alliance_emblem = 4, Alliance_bid_rank = 2,
            },
            new() { Territory_meta_id = 501, Owner_guild_db_id = 7, Owner_guild_name = "Kettle Crown", Owner_guild_emblem = 7 },
            new()
            {
                Territory_meta_id = 502, Owner_guild_db_id = HOUSE, Owner_guild_name = "Late Lamps", Owner_alliance_db_id = ALLIANCE,
                Owner_alliance_name = "Earlyrisers", Owner_alliance_emblem = 5,
            },
            new() { Territory_meta_id = 503 },
        ]);
        return (TerritoryWarUI_Detail)House(ui, GuildUI.ePAGE.GuildTerritory);
    }

    /// <summary>
    /// The player's guild is second with 9,000, behind 12,000. The last argument is the sum of both
    /// bids, so it changes with them.
    /// </summary>
    static void Bid() => MessageSender.Instance.RefreshTerritoryBidInfo(504,
    [
        new() { Guild_db_id = 9, Guild_name = "Nightcaps", Guild_emblem = 15, Alliance_name = "Earlyrisers", Ranking = 1, Bid_money = 12_000 },
        new() { Guild_db_id = HOUSE, Guild_name = "Late Lamps", Alliance_name = "Earlyrisers", Alliance_db_id = ALLIANCE, Ranking = 2, Bid_money = 9_000 },
    ], 21_000);

    /// <summary>Returns the flags of a guild war: each team holds two flags, and the teams fight for the fourth flag.</summary>
    static List<guildwar_flag_info> Flags()
    {
        // A team's number stands in the upper 32 bits of its id, and 0 means that no team holds
        // the flag. That is the flag at index 3, whose gauges of 35 and 65 add up to 100; held
        // flags have both at 0. The player is put on the first team.
        long[] teams = [1L << 32, 2L << 32, 1L << 32, 0, 2L << 32];
        GuildManager.Model.OwnTeamID = teams[0];
        return
            [
                .. teams.Select((team, i) => new guildwar_flag_info
                {
                    Flag_unit_id = 900 + i, Team_id = team, Blue_team_gauge_value = team == 0 ? 35 : 0, Red_team_gauge_value = team == 0 ? 65 : 0,
                })];
    }

    /// <summary>
    /// Runs `show` in the zone of the first war of this kind and then returns the player to the
    /// former zone. Whatever depends on the zone must happen within the action itself, as anything
    /// delayed would run after the return. The table must have a row for the kind.
    /// </summary>
    static void At(GuildWarType_e kind, Action show)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        int town = world.ZoneMetaID;
        world.SetZoneMetaData(MetaTable.Instance.All<guildwar_meta.guildwar_data>().First(row => row.Guild_war_type == kind).Zone_meta_id);
        show();
        world.SetZoneMetaData(town);
    }

    /// <summary>
    /// Opens one of the boards in the midst of a battle. The guild, the battle and its time are set
    /// before the window opens, and the score comes last. Its four numbers repeat the points and
    /// entries in War, so that the board stays consistent.
    /// </summary>
    static void Board(UIManager ui, eUI_TYPE board, GuildWarType_e kind) => At(kind, () =>
    {
        Join();
        GuildManager.Model.BattleSlotInfo = War(kind, BattleSlotState_e.Game, -5.5);
        GuildManager.Instance.UpdateWarTime(Event_Zone_Step_e.Started, 330_000);
        ui.Open(board);
        MessageSender.Instance.GuildWarUpdateScore(142, 117, 4, 5);
    });

    static void Found(UIManager ui, CreateGuildBaseUI.ePOPUP_TYPE type) => ui.Open<CreateGuildUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateGuild, new(type));

    /// <summary>
    /// Opens the donation window with `given` donations already made by the player. The sample for
    /// the exhausted case passes the count from the row of level 4, the level that House gives the
    /// guild.
    /// </summary>
    static void Give(UIManager ui, int given)
    {
        Join();
        // The lookup relies on Join having listed the player under his own id. The count must be
        // changed before the window opens.
        GuildManager.GetMyMemberInfo(GuildManager.Instance.GuildInfo)!.Donation_count = (short)given;
        ui.Open<GuildDonation, UIEmptyParam>(eUI_TYPE.GuildDonation, default);
    }
}
