/*
 * Takes a client with real scenes and windows into zones against a scripted server and checks
 * loading, its messages and what the GameManager does afterwards. The constructor fills the
 * tables, prepares the server's answer with the character and connects. A test then calls Enter to
 * start the change of scene and usually Arrive to wait until loading is complete. Singletons such
 * as GameManager, UIManager and DataManager hold the state that tests read and change, while
 * m_Server records the requests in order. Waits that depend on the server pass live: true.
 */
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using item_meta;
using loading_meta;
using world_meta;
using zone_meta;

namespace Ardo.World;

public class GameManagerTests : GameHost
{
    /// <summary>
    /// TITLE and PLACE are text keys: the loading row's title and the town's name. The other three
    /// are zone ids.
    /// </summary>
    const int TOWN = 10, PROLOGUE = 11, DUNGEON = 12, TITLE = 20106, PLACE = 20500;

    readonly ScriptedServer m_Server = new();

    public GameManagerTests()
        : base(scenes: true, patched: true)
    {
        MetaTable.Instance.With(
            new zone_data { Meta_id = TOWN, Type = AreaType_e.Town, Soft_limit_usercount = 2, ZoneName_localkey = PLACE },
            new zone_data { Meta_id = PROLOGUE, Type = AreaType_e.Field, Prologue = true },
            new zone_data { Meta_id = DUNGEON, Type = AreaType_e.Dungeon },
            new loading_data
            {
                Meta_id = 1, ConditionType = ConditionType_e.ENTER_FIELD, MainQuest_list = [0], Title_localkey = TITLE,
                Tips_list = [new() { Tip = "one" }, new() { Tip = "two" }],
            },
            new unit_meta.unit_data { Meta_id = 1, UnitType = unit_meta.UnitType_e.Pc, Unit_ex_meta_id = 5 },
            new character_meta.character_data { Meta_id = 5, JobType = JobType_e.Warrior, Sex = sex_e.male });
        // Loading waits for this answer, so a test that replaces it with an empty one can hold the
        // loading at this point.
        m_Server.On(Id_e.cq_zone_character_info, _ => m_Server.Send(m_Server.Packet(Id_e.sa_zone_character_info2, Character(), encrypted: true)));
        UIManager.Instance!.Get<IntroUI>(eUI_TYPE.Intro)!.RegisterEvent(() => { });
        Until(() => !SceneManager.Instance!.IsChanging);
        // Enter and some tests set fields of Main.Instance, so the component has to exist, though
        // it is disabled.
        new Node("Main").Add<Main>().Enabled = false;
        Assert.True(Result(NetworkManager.Instance!.Connect("127.0.0.1", m_Server.Port)));
        // The answer with the character is sent encrypted, so the server must have its keys before
        // a test enters a zone.
        Until(() => m_Server.Connections > 0 && m_Server.Keys is not null, live: true);
    }

    [Fact]
    public void AZoneLoadsBehindItsWindow()
    {
        Enter(TOWN);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.Loading));
        LoadingUI window = UIManager.Instance!.Get<LoadingUI>(eUI_TYPE.Loading)!;
        Assert.Equal((LocalizeText.Translation(PLACE), LocalizeText.Translation(TITLE)), (window.m_lbCategory!.Text, window.m_lbTitle!.Text));
        string last = "";
        // Reads the percentage on each poll and keeps the last one, since the window can be gone
        // by the time the state is LOAD_COMPLETE.
        Until(() =>
        {
            if (window.Live() is not null) last = window.m_lbLoadingPercent!.Text;
            return GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
        }, live: true);
        // The window may close before it has shown 100 %.
        Assert.InRange(int.Parse(last.TrimEnd('%')), 66, 100);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.Loading));
        // A town brings more than 20 requests, whereas zones without menus stop at 4, as
        // WithoutMenusThereAreNoBadges checks.
        Until(() => m_Server.Requests.Count > 20, live: true);
        Assert.Equal([Id_e.cq_zone_character_info, Id_e.cq_zone_loading_complete],
            m_Server.Requests.Take(2).Select(request => (Id_e)request.p_PacketID));
        // Each feature requests its own data, but all requests together have a fixed order.
        Id_e[] order = [Id_e.cq_dungeon_select_info, Id_e.cq_achievement_info, Id_e.cq_hottime_events, Id_e.cq_making_list, Id_e.cq_npclike_list,
            Id_e.cq_mission_info, Id_e.cq_mail_list, Id_e.cq_costume_list];
        Until(() => Array.TrueForAll(order, Asked), live: true);
        // Other requests may stand between these, so they are filtered out. Distinct keeps the
        // first of each id, so a repeated request doesn't disturb the order.
        Assert.Equal(order, m_Server.Requests.Select(request => (Id_e)request.p_PacketID).Where(order.Contains).Distinct());
    }

    /// <summary>The dark lair uses the loading window of towns and fields, but has its own row in the loading table.</summary>
    [Fact]
    public void TheWayIntoTheDarkLairSaysSo()
    {
        // One id joins three tables: the zone points to the dungeon row with it, and the loading
        // row lists it in Dungeon_list.
        const int LAIR = 361;
        MetaTable.Instance.Get<zone_data>(DUNGEON)!.Zone_ex_meta_id = LAIR;
        MetaTable.Instance.With(new dungeon_meta.dungeon_data { Meta_id = LAIR, Type = dungeon_meta.DungeonType_e.DarkLair });
        MetaTable.Instance.With(
            new loading_data { Meta_id = 2, ConditionType = ConditionType_e.DUGEON_DARKLAIR, Dungeon_list = [LAIR], Title_localkey = PLACE });
        Enter(DUNGEON);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.Loading));
        // PLACE is the title of the lair's row. The row for fields would give TITLE.
        Assert.Equal(LocalizeText.Translation(PLACE), UIManager.Instance!.Get<LoadingUI>(eUI_TYPE.Loading)!.m_lbTitle!.Text);
    }

    /// <summary>
    /// On the server cool-downs go on while the player visits the lobby, and end when the player changes the zone. The client's cool-downs have to do the same.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(PROLOGUE, false)]
    public void OnlyAJourneyMakesSkillsReady(int next, bool waits)
    {
        MetaTable.Instance.With(new skill_meta.skill_data { Meta_id = 1, SkillType = skill_meta.SkillType_e.Active, CoolTime = 60_000 });
        Enter(TOWN);
        Arrive();
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, 1, 60_000);
        // The new zone has to be set before the GameManager goes, because its end decides about
        // the cool-downs. With next at 0 the zone stays the same, as on a visit to the lobby, and
        // the 60 seconds go on.
        if (next != 0) DataManager.Instance.Access<Data.World>().SetZoneMetaData(next);
        GameManager.Instance!.Node.Destroy();
        Step();
        Assert.Equal(waits, DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, 1) > 0);
    }

    /// <summary>A lost connection stops the loading. A stopped loading must not send messages into the next one.</summary>
    [Fact]
    public void AStoppedLoadSaysNoMore()
    {
        // Takes the place of the constructor's answer, so the loading hangs after its first
        // request and can be stopped there.
        m_Server.On(Id_e.cq_zone_character_info, _ => { });
        Enter(TOWN);
        Until(() => Asked(Id_e.cq_zone_character_info), live: true);
        GameManager.Instance!.LoadingStop();
        Pass(2);
        // Serves as a marker. Requests arrive in the order of sending, so once this one is there,
        // a completion message sent during the two seconds would have arrived before it.
        NetworkManager.Instance!.cq_zone_leave();
        Until(() => Asked(Id_e.cq_zone_leave), live: true);
        Assert.False(Asked(Id_e.cq_zone_loading_complete));
    }

    /// <summary>
    /// The server refuses potions while the zone loads, but the client's cool-down would start and delay the next potion. So automatic potions wait for the end
    /// of the loading.
    /// </summary>
    [Fact]
    public void WhoeverComesHurtDrinksAfterTheLoad()
    {
        MetaTable.Instance.With(new item_data
        {
            Meta_id = 1, Item_type = ItemType_e.UsePotion, Equip_type = EquipType_e.PotionRecovery, ConsumeCooltime = 5000,
        });
        Enter(TOWN);
        Arrive();
        DataManager.Instance.Access<Item>().InsertElement(new() { Item_db_id = 1, Item_meta_id = 1, Item_count = 3 }, bNew: false);
        DataManager.Instance.Access<QuickSlot>().SetItem(0, new() { Item_meta_id = 1 });
        // Puts the state back by hand after a complete loading, so that potion, quick slot and
        // player are ready and the state alone holds the drinking back.
        GameManager.Instance!.p_LoadedState = GameManager.LOAD_STATE.LOADING;
        // The character came with 1 health, so a maximum of 100 makes it badly hurt.
        UnitManager.Instance!.PC!.p_UnitData[SyncVar.UNIT_MAXHP] = 100;
        Pass(1);
        Assert.False(Drinks());
        GameManager.Instance.p_LoadedState = GameManager.LOAD_STATE.LOAD_COMPLETE;
        Pass(1);
        Assert.True(Drinks());

        // Tells drinking by the cool-down it starts, not by a request to the server.
        static bool Drinks() => DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, 0) > 0;
    }

    [Fact]
    public void TheCharacterRunsOnTheWayToTheNextZone()
    {
        Enter(TOWN);
        Arrive();
        LoadingManager loading = LoadingManager.Instance;
        loading.UpdatePlayerInfos();
        Assert.False(loading.bShowPlayer, "there is no body to show");
        // The loading finds the body by this node under the player. Without it, bShowPlayer stays
        // false, as checked just above.
        new Node("hero_ingame", UnitManager.Instance!.PC!.Node);
        loading.UpdatePlayerInfos();
        Assert.True(loading is { bShowPlayer: true, IsShowPlayer: false });

        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.InGame);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.Loading));
        LoadingUI window = UIManager.Instance!.Get<LoadingUI>(eUI_TYPE.Loading)!;
        // The change of scene has used up the request: bShowPlayer is false again and IsShowPlayer
        // says that the body is in the window.
        Assert.True(loading is { bShowPlayer: false, IsShowPlayer: true });
        Assert.Equal((true, false), (window.m_objLoadingModel!.Active, window.m_objLoadingImage!.Active));
        Assert.Same(window.m_transModel, loading.m_player!.Parent!.Parent);
        // In world units half of the screen's height is 1. The tolerance allows for the window's opening animation.
        Assert.Equal(-0.5f, loading.m_player.Position.Y - window.m_transModel!.Position.Y, 0.03f);
        Arrive();
        Assert.False(loading.IsShowPlayer);
        // The body has to outlive the window that showed it.
        Assert.NotNull(loading.m_player.Live());
    }

    [Fact]
    public void TheFirstWayIntoTheWorldBeginsWithItsStory()
    {
        // Has to be set before Enter, since the film depends on the zone being the one of the
        // prologue.
        DataManager.Instance.Access<Data.World>().PrologueZoneMetaId = PROLOGUE;
        Enter(PROLOGUE);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.Movie));
        // Loading must not begin behind the film. Skipping it starts the loading within the same
        // call, without a step in between.
        Assert.Equal(GameManager.LOAD_STATE.NOT_LOAD, GameManager.Instance!.p_LoadedState);
        UIManager.Instance!.Get<MovieUI>(eUI_TYPE.Movie)!.m_PatchMovie.Skip();
        Assert.Equal(GameManager.LOAD_STATE.LOADING, GameManager.Instance.p_LoadedState);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.Movie));
        Arrive();
        // Goes past Enter, which would set bFirstCharacterLogin again. Entering the same zone a
        // second time must load at once, without the film.
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.InGame);
        Until(() => GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOADING });
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.Movie));
    }

    [Theory]
    [InlineData(PROLOGUE)]
    [InlineData(DUNGEON)]
    public void WithoutMenusThereAreNoBadges(int zone)
    {
        Enter(zone);
        Arrive();
        Until(() => m_Server.Requests.Count == 4, live: true);
        Assert.Equal([Id_e.cq_zone_character_info, Id_e.cq_zone_loading_complete, Id_e.cq_platform_info, Id_e.cq_social_list],
            m_Server.Requests.Select(request => (Id_e)request.p_PacketID));
    }

    /// <summary>Only the player's own defeats count, and nobody else's revival withdraws the advice.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoHasLostADungeonIsOfferedAdviceInTheTown(bool lost)
    {
        const int NEIGHBOUR = 8;
        Enter(TOWN);
        // The player's own instance id is 7, from Character. The neighbour gets 8, so the messages
        // below concern somebody else.
        Arrive();
        (byte[] mask, byte[] values) = Variables(NEIGHBOUR);
        UnitManager.Instance!.FadeIn([new() { Name = "Ash", Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values }]);
        if (lost) FakeServerMessages.Take(new ardo_msg_dungeon.sn_dungeon_state { State = Event_Zone_Step_e.Ended });
        // With a lost dungeon, the neighbour's revival on the spot must not take the advice away.
        // Without one, the neighbour's revival at a point must not count as the player's defeat.
        // Both cases therefore name the neighbour.
        FakeServerMessages.Take(new sn_zone_revival { Dest_instant_id = NEIGHBOUR, Type = lost ? ReviveType_e.Curr : ReviveType_e.Point });
        GameManager.RequestBadge(bFirst: false);
        Assert.Equal(lost, UIManager.Instance!.IsOpenUI(eUI_TYPE.GuidePopup));
    }

    [Fact]
    public void TheWorldKnowsWhatIsOpen()
    {
        MetaTable.Instance.With(
            new world_data { Meta_id = 1, Milestone = (Milestone)1, Zone_infos = [new() { Zone_meta_link = TOWN }] },
            new world_data { Meta_id = 2, Milestone = (Milestone)2 },
            new world_data { Meta_id = 3, WorldType = WorldType_e.TerritoryWar, Zone_infos = [new() { Zone_meta_link = DUNGEON }] });
        // The milestone comes before InitLoadTable, which filters by it: world 2 needs milestone 2
        // and is left out. World 3 is a territory war and goes to WarAreaList.
        Main.Instance!.p_Milestone = (Milestone)1;
        Data.World world = DataManager.Instance.Access<Data.World>();
        world.InitLoadTable();
        Assert.Equal([1, 3, PROLOGUE], [.. world.WorldList.Concat(world.WarAreaList).Select(row => row.Meta_id), world.PrologueZoneMetaId]);
        Assert.Equal(1, world.GetWorldInfo(TOWN)?.Meta_id);
        // The dungeon belongs to world 3, and GetWorldInfo doesn't give worlds of the territory
        // war.
        Assert.Null(world.GetWorldInfo(DUNGEON));
        world.SetZoneMetaData(TOWN);
        Assert.True(world.IsChangeChannel);
        // True means that the vehicle may be used, contrary to what the name suggests: it turns
        // false right after SetVehicleTime.
        Assert.True(world.isVehicleCoolTime());
        world.SetVehicleTime();
        Assert.False(world.isVehicleCoolTime());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SowingIsAskedForOnlyWhenNothingBrokeItOff(bool brokenOff)
    {
        Enter(DUNGEON);
        Arrive();
        PCController pc = UnitManager.Instance!.PC!;
        GameManager.Instance!.OnCropGather(new() { Meta_id = 30, Extra_value = 31 }, pc.p_UnitData.InstantID);
        // Half a second is within the gathering, so the state can still be broken off. The further
        // second below lets it end.
        Pass(0.5f);
        Assert.True(pc.p_UnitState.IsGather());
        if (brokenOff) pc.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        Pass(1);
        Assert.Equal(brokenOff ? 0 : 30, DataManager.Instance.Access<Farm>().FarmSeedMetaId);
        // A marker as in AStoppedLoadSaysNoMore: when it has arrived, a request for sowing sent
        // earlier has arrived too.
        NetworkManager.Instance!.cq_zone_leave();
        Until(() => Asked(Id_e.cq_zone_leave), live: true);
        Assert.Equal(!brokenOff, Asked(Id_e.cq_making_add));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(40, true)]
    [InlineData(41, false)]
    public void TheWayBackIsOfferedOnceToWhoeverCameForThisBoss(int nextBoss, bool offered)
    {
        Enter(DUNGEON);
        Arrive();
        (GameManager game, UIManager ui) = (GameManager.Instance!, UIManager.Instance!);
        game.SetSummonBoss(40);
        game.SetSummonBossWarp(true);
        // An id of 0 or the same boss keeps the way back, while another boss, 41 instead of 40,
        // cancels it.
        game.SetSummonBoss(nextBoss);
        game.CheckSummonBossWarpReturn();
        Assert.Equal(offered, ui.IsOpenUI(eUI_TYPE.QuestOutBreakReturnPosition));
        if (!offered) return;
        Pass(0.5f);
        Tap(ui.Get<Quests.OutBreakReturnPosition>(eUI_TYPE.QuestOutBreakReturnPosition)!.m_btnConfirm);
        Until(() => Asked(Id_e.cq_warp_summon_boss_pos_return), live: true);
        Pass(0.5f);
        // Confirming uses the offer up, so the second check must not open the window again.
        game.CheckSummonBossWarpReturn();
        Assert.False(ui.IsOpenUI(eUI_TYPE.QuestOutBreakReturnPosition));
    }

    [Fact]
    public void TheDevelopersSceneAsksNoServer()
    {
        (Main.Instance!.DEV.GameMode, Main.Instance.DEV.Zone, Main.Instance.DEV.PcModel) = (Developer.GAME_MODE.TEST, TOWN, 1);
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.TestInGame);
        Until(() => UIManager.Instance!.IsOpenUI(eUI_TYPE.Loading));
        // The window has to be seen open first. Otherwise this wait would end before the loading
        // has begun.
        Until(() => !UIManager.Instance!.IsOpenUI(eUI_TYPE.Loading));
        // The unit comes from DEV.PcModel here, as the server is never asked for a character.
        Assert.Equal(1, UnitManager.Instance!.PC!.p_UnitData.UnitMetaData.Meta_id);
        Assert.Empty(m_Server.Requests);
    }

    /// <summary>
    /// Looks through the whole record of requests, so it stays true once the request has arrived.
    /// </summary>
    bool Asked(Id_e id) => m_Server.Requests.Any(request => request.p_PacketID == (ushort)id);

    static sa_zone_character_info2 Character()
    {
        (byte[] mask, byte[] values) = Variables(7);
        return new() { CharacterInfo = new() { Name = "Rowan", Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values } };
    }

    /// <summary>
    /// Gives no maximum health, so a test that needs a hurt player sets it itself. Unit 1 is the
    /// warrior from the constructor's tables.
    /// </summary>
    static (byte[] Mask, byte[] Values) Variables(int id) => SyncVars.Encode(
        new Dictionary<SyncVar, int> { [SyncVar.UNIT_META_ID] = 1, [SyncVar.UNIT_INSTANT_ID] = id, [SyncVar.UNIT_HP] = 1 });

    /// <summary>
    /// GameManager.Instance can be null while scenes change. The pattern is false then, so the wait
    /// goes on.
    /// </summary>
    void Arrive() => Until(() => GameManager.Instance is { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }, live: true);

    /// <summary>
    /// Only starts the journey. The zone has to be set before the scene changes, as the loading
    /// reads it, and callers wait with Arrive or Until.
    /// </summary>
    static void Enter(int zone)
    {
        Main.Instance!.bFirstCharacterLogin = true;
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(zone);
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.InGame);
    }
}
