using Ardo.Assets;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using ardo_msg_guild;
using spawner_meta;
using unit_meta;
using warppoint_meta;
using zone_meta;
using static Ardo.World.IconInfo;

namespace Ardo.World;

/// <summary>The world map and the maps of its zones. The player can walk or warp to places on it.</summary>
public sealed class WorldMapUI : UIBaseMenuCommon, IUIParam<WorldMapUI.FieldParam>, IUIParam<WorldMapUI.InvestigateParam>
{
    const int FIRST_PART = 52575, CHAPTER_PART = 71106, FIELD_BOSS = 52617, ELITE = 52618, CALLED = 23407, STRENGTH = 71151, WORLD_PAGE = 0, AREA_PAGE = 1,
        TRAVEL = 20501, TRAVEL_ASK = 20500, BOSS_BACK = 71190, SHARES = 71193, HELD = 900992500, FISHING = 53306, ISLETS = 57084, LAND_OFFSET = 140;

    const string TOO_STRONG = "E82222", STRONG_ENOUGH = "7EC306", BLUE_TEAM = "57B2FF", RED_TEAM = "FD5A53";

    /// <summary>Icon for spawners that have no map icon of their own.</summary>
    const string DEFAULT_SPAWNER_ICON = "sign_skull";

    public UIToggleGroup m_tgPage = null!;
    public WorldMapUI_Episode m_pEpisode = null!;
    public WorldMapUI_Mini m_pArea = null!;
    public WorldMapUI_Info m_info = null!;

    /// <summary>The captions of the two pages' tabs.</summary>
    public Label m_lbWorldTab = null!, m_lbZoneTab = null!;

    /// <summary>Overlay on which the player sends a pet to explore a zone.</summary>
    public PetInvestigateMap m_pInvestigate = null!;

    /// <summary>The selected entry of each tab.</summary>
    readonly Dictionary<eActionType, IconInfo> m_dicSelectData = [];

    /// <summary>The tab that was shown last; kept while the window is closed.</summary>
    static eActionType s_eAction = eActionType.Boss;

    int m_nCurrentArea;

    /// <summary>The entries of all tabs.</summary>
    List<IconInfo> m_rows = [];

    /// <summary>Owner and capture progress of each flag in the current guild war.</summary>
    List<guildwar_flag_info> m_flags = [];

    /// <summary>The zone to show, and optionally a spawner to select in it.</summary>
    public sealed record FieldParam(int ZoneMetaID, spawner_data? SpawnerData = null);

    /// <summary>Opens the map with the overlay that sends a pet out to explore.</summary>
    public sealed record InvestigateParam(int ZoneMetaID);

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static int Here => World.ZoneMetaID;

    public override eUI_TYPE GetUIType() => eUI_TYPE.WorldMap;

    public override void Initialize()
    {
        m_tgPage.SetEvent(OnSelectPage);
        m_pArea.Initialize(OnChangeArea);
        m_info.Initialize(OnSelectItem, OnSelectAction, OnMove, OnWarp);
        // Dungeons are on no world's map. In a dungeon the first world is shown, so that the player can still look things up.
        if ((World.GetWorldInfo(Here) ?? World.WorldList.FirstOrDefault()) is { } world) m_pEpisode.SetData(world, Here, OnSelectZone);
        ChoosePage(AREA_PAGE);
        On<Message.GameUpdateMinimapIcon>(m_pArea.Renew);
        On<Message.GuildPositionInfo>(message => m_pArea.OnGuildPositionInfo(message.infos));
        On<Message.GuildWarWorldMapUpdateFlag>(message => SetFlags(message.flagList));
        On<Message.GuildWarWorldMapUpdate>(message => OnFlagTaken(message.instanceID, message.teamID));
    }

    public override void Destroy()
    {
    }

    public override void Set() => Set(new FieldParam(Here));

    public void Set(FieldParam param)
    {
        ChoosePage(AREA_PAGE);
        SetExploring(false);
        bool war = InGameInfoMinimap.IsOccupation();
        m_pArea.m_btnPageLeft.Active = m_pArea.m_btnPageRight.Active = m_info.m_tgInfoGroup.Node.Active = !war;
        if (war) SetFlags([]);
        else SetZoneData(param.ZoneMetaID, param.SpawnerData);
    }

    public void Set(InvestigateParam param)
    {
        ChoosePage(WORLD_PAGE);
        SetExploring(true);
        m_pEpisode.Select(param.ZoneMetaID);
        m_pInvestigate.Open();
    }

    /// <summary>Returns the map of a zone. For an empty name returns the map of the current zone.</summary>
    public static Texture? MapTextureOf(string map) =>
        map.Length == 0 ? MapAttributeHandler.Instance?.GetMinimapTexture() : RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + map);

    /// <summary>Goes back from a zone's map to the world map. Closes the window if the world map is already shown.</summary>
    public override eBACK_TYPE Back()
    {
        if (!m_pArea.Node.Active || !m_tgPage.Node.Active) return base.Back();
        ChoosePage(WORLD_PAGE);
        return eBACK_TYPE.FALSE;
    }

    protected override void InitializeTitle()
    {
        base.InitializeTitle();
        if (InGameInfoMinimap.IsOccupation()) m_strTitle = LocalizeText.Translation(ISLETS);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (m_pInvestigate.Node.Active) m_pInvestigate.Open();
        else m_pArea.Renew();
    }

    void ChoosePage(int nPage)
    {
        m_tgPage.Check(nPage);
        ShowPage(nPage);
    }

    void SetExploring(bool on)
    {
        (m_pInvestigate.Node.Active, m_tgPage.Node.Active) = (on, !on);
        // The land is in the left part of the picture, beside the panel for sending out a pet. Without the panel, the picture is moved so that the land is in
        // the middle.
        m_pEpisode.Node.LocalPosition = on ? default : new(LAND_OFFSET, 0, 0);
    }

    void OnSelectZone(int nZoneMetaId)
    {
        if (m_pInvestigate.Node.Active)
        {
            m_pInvestigate.OnSelect_Zone(nZoneMetaId);
            return;
        }
        SetZoneData(nZoneMetaId);
        ChoosePage(AREA_PAGE);
    }

    void SetZoneData(int nZoneMetaId, spawner_data? wanted = null)
    {
        if (MetaTable.Instance.Get<zone_data>(nZoneMetaId) is not { } zone || World.GetZoneInfoData(nZoneMetaId) is not { } info) return;
        m_nCurrentArea = nZoneMetaId;
        (m_lbWorldTab.Text, m_lbZoneTab.Text) = (World.GetWorldInfo(nZoneMetaId)?.WorldName ?? "", zone.ZoneName ?? "");
        m_dicSelectData.Clear();
        m_rows = [.. Rows(zone)];
        IconInfo? goal = wanted is null ? null : m_rows.Find(row => row.MetaId == wanted.Meta_id && !row.IsWarpPoint) ?? Row(wanted);
        if (goal is not null && !m_rows.Contains(goal)) m_rows.Insert(0, goal);
        m_info.SetZone(zone.ZoneName ?? "", info.Description ?? "", info.Minimap_path ?? "", Levels(nZoneMetaId));
        m_pArea.SetInfo(nZoneMetaId, info.Minimap_path ?? "");
        m_pEpisode.Select(nZoneMetaId);
        if (goal is not null) m_dicSelectData[goal.Action] = goal;
        RefreshList(goal?.Action ?? s_eAction);
    }

    /// <summary>Shows the entries of one tab, in the list and on the map.</summary>
    void RefreshList(eActionType action)
    {
        s_eAction = action;
        m_info.m_tgInfoGroup.Check((int)action - 1, bUseEvent: false);
        ShowRows([.. m_rows.Where(row => row.Action == action)], m_dicSelectData.GetValueOrDefault(action));
    }

    void OnSelectAction(eActionType action)
    {
        if (action != s_eAction) RefreshList(action);
    }

    void ShowRows(List<IconInfo> rows, IconInfo? selected)
    {
        m_pArea.SetIconPosition(rows);
        m_info.SetData(rows, selected);
        SetButtons();
    }

    /// <summary>Shows the flags of a guild war in their owners' colours. Warping isn't possible in a guild war, but the player can walk to a flag.</summary>
    void SetFlags(List<guildwar_flag_info> flags)
    {
        bool isSame = flags.Select(flag => flag.Team_id).SequenceEqual(m_flags.Select(flag => flag.Team_id));
        m_flags = flags;
        if (World.ZoneMetaData is not { } zone || (m_nCurrentArea == zone.Meta_id && isSame)) return;
        (m_nCurrentArea, m_tgPage.Node.Active) = (zone.Meta_id, false);
        Guild war = DataManager.Instance.Access<Guild>();
        List<IconInfo> rows = [.. World.GetMapSpawnerList(zone.Meta_id)
            .Where(spawner => MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id)?.UnitType == UnitType_e.Flag)
            .Select((spawner, i) => Row(spawner) with { IconPath = war.FlagIcon(i, flags.ElementAtOrDefault(i)?.Team_id ?? HolderOf(i)), LiveDetail = () =>
            SharesOf(i) })];
        int? chosen = m_info.Selected?.MetaId;
        m_info.SetZone(zone.ZoneName ?? "", "", "", null);
        m_info.m_lbLevel.Text = "";
        m_pArea.SetInfo(zone.Meta_id, "");
        ShowRows(rows, rows.Find(row => row.MetaId == chosen));

        // Used until the server has first reported the flags, which it does once per second.
        long HolderOf(int flag) => UnitManager.Instance?.GetUnit(war.FlagList.ElementAtOrDefault(flag))?.p_UnitData.TeamId.Value ?? 0;
    }

    /// <summary>Shows a flag's new holder at once, since the server reports the flags only once per second.</summary>
    void OnFlagTaken(int flag, long team)
    {
        if (!m_flags.Exists(info => info.Flag_unit_id == flag)) return;
        SetFlags([.. m_flags.Select(info => info.Flag_unit_id != flag ? info : new()
        {
            Flag_unit_id = flag, Team_id = team, Blue_team_gauge_value = info.Blue_team_gauge_value, Red_team_gauge_value = info.Red_team_gauge_value,
        })]);
    }

    /// <summary>Returns the text for a flag: both teams' capture progress while it is neutral, otherwise that it is held, in its holder's colour.</summary>
    string SharesOf(int flag)
    {
        if (m_flags.ElementAtOrDefault(flag) is not { } info) return "";
        Guild war = DataManager.Instance.Access<Guild>();
        if (info.Team_id != 0) return $"[{(war.IsBlueHolder(info.Team_id) ? BLUE_TEAM : RED_TEAM)}]{LocalizeText.Translation(HELD)}[-]";
        (int ours, int theirs) = war.Turn(info.Blue_team_gauge_value, info.Red_team_gauge_value);
        return LocalizeText.Translation(SHARES, ours, theirs);
    }

    /// <summary>Returns the entries of a zone's list: bosses, then warp points, then all other units.</summary>
    static IEnumerable<IconInfo> Rows(zone_data zone)
    {
        foreach (spawner_data spawner in World.GetMapBossInfoSpawnerList(zone.Meta_id))
            if (MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is { } boss)
                yield return Row(spawner) with { LiveDetail = () => BossDetail(spawner, boss), NameColor = KindOf(boss).Color };
        foreach (int id in zone.WarpPointLists ?? [])
            if (MetaTable.Instance.Get<warppoint_data>(id) is { Position: { } at } warp)
            {
                bool open = QuestHandler.IsPriorQuest(warp.Prior_quest_id);
                string icon = MarkLook.GetIconImgName(open ? InGameInfoMinimapIcon.eICON_TYPE.WarpPoint : InGameInfoMinimapIcon.eICON_TYPE.WarpPointDisable);
                string lockedBy = open ? "" : LocalizeText.Translation(CHAPTER_PART,
                    QuestManager.ChapterOf(warp.Prior_quest_id)?.Chapter_num ?? 0, QuestManager.Instance.GetQuestIndex(warp.Prior_quest_id));
                yield return new(warp.WarpPoint_Name ?? "", icon, id, new((float)at.X, (float)at.Y, (float)at.Z), IsWarpPoint: true, lockedBy)
                {
                    Action = eActionType.MovePoint,
                };
            }
        foreach (spawner_data spawner in World.GetMapGimmickInfoSpawnerList(zone.Meta_id).Concat(World.GetMapNpcInfoSpawnerList(zone.Meta_id))
            .Where(MapMarks.IsVisible)
            .Concat(MapMarks.QuestSpawners(zone.Meta_id)).DistinctBy(spawner => spawner.Meta_id)) yield return Row(spawner);
    }

    /// <summary>Returns the name of the chapter and quest that unlocks a warp point; empty if the point is open.</summary>
    static string LockOf(int point) => MetaTable.Instance.Get<warppoint_data>(point) is not { } warp || QuestHandler.IsPriorQuest(warp.Prior_quest_id) ? ""
        : LocalizeText.Translation(FIRST_PART, QuestRewardBaseView.ChapterTitle(QuestManager.ChapterOf(warp.Prior_quest_id)?.Chapter_name),
            QuestManager.Instance.GetQuestIndex(warp.Prior_quest_id));

    /// <summary>Returns the text and the name colour for a boss's type.</summary>
    static (int Text, Color? Color) KindOf(unit_data boss) => boss.ExceptionType switch
    {
        UnitExceptionType_e.FieldBoss => (FIELD_BOSS, ConfigData.UIColor.UNIT_NAME_FIELD_BOSS_MONSTER),
        UnitExceptionType_e.EliteUnit => (ELITE, ConfigData.UIColor.UNIT_NAME_ELITE_MONSTER),
        UnitExceptionType_e.SummonBoss => (CALLED, ConfigData.UIColor.UNIT_NAME_SUMMON_MONSTER),
        _ => (0, null),
    };

    /// <summary>Returns the description of a boss: its type, level and recommended combat power, which is red if the player's own is lower.</summary>
    static string About(unit_data boss)
    {
        int power = UnitManager.Instance?.PC?.p_UnitData[Wire.SyncVar.PC_COMBAT_POWER] ?? 0;
        string strength = boss.Combat_power == 0 ? "" : '\n' + LocalizeText.Translation(
            STRENGTH, $"[{(power < boss.Combat_power ? TOO_STRONG : STRONG_ENOUGH)}]{UiFormat.Number(boss.Combat_power)}[-]", UiFormat.Number(power));
        return $"{LocalizeText.Translation(KindOf(boss).Text)}, Lv.{boss.Level}{strength}";
    }

    /// <summary>Returns the time until a dead boss respawns, or the level of a living one.</summary>
    static string BossDetail(spawner_data spawner, unit_data boss)
    {
        // The server lets a boss that the player's story needs respawn much sooner.
        bool soon = QuestHandler.MainQuestInfo is { IsAbleQuest: true, MetaData: { } story } && story.Objective_meta_id1 == boss.Meta_id;
        return !soon && World.GetBossReturnTime(spawner) is { } away
            ? LocalizeText.Translation(BOSS_BACK, UiFormat.Clock(away)) : $"Lv.{boss.Level}";
    }

    static IconInfo Row(spawner_data spawner)
    {
        unit_data? unit = MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id);
        return new(unit?.Meta_name ?? spawner.Meta_name ?? "", spawner.Map_icon_path is { Length: > 0 } icon ? icon : DEFAULT_SPAWNER_ICON,
            spawner.Meta_id, spawner.MapPlace, Detail: UpgradeNpcs.JobOf(spawner.Unit_meta_id))
        {
            IsQuest = MapMarks.IsWanted(spawner), Spawner = spawner,
            Action = unit switch
            {
                { UnitType: UnitType_e.Gimmick } => eActionType.ResourceInfo,
                { ExceptionType: UnitExceptionType_e.FieldBoss or UnitExceptionType_e.EliteUnit or UnitExceptionType_e.SummonBoss } => eActionType.Boss,
                _ => eActionType.MovePoint,
            },
        };
    }

    static (int From, int To)? Levels(int nZoneMetaId)
    {
        int[] levels = [.. World.GetMapSpawnerList(nZoneMetaId).Select(spawner => MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id))
            .Where(unit => unit?.UnitType is UnitType_e.Monster or UnitType_e.Boss).Select(unit => unit!.Level)];
        return levels.Length == 0 ? null : (levels.Min(), levels.Max());
    }

    /// <summary>Shows the next or previous zone of the same world that is visible on the map, wrapping around at the ends.</summary>
    void OnChangeArea(int nStep)
    {
        int[] areas = [.. (World.GetWorldInfo(m_nCurrentArea)?.Zone_infos ?? []).Where(info => WorldMapUI_Episode.IsShown(info))
            .Select(info => info.Zone_meta_link)];
        if (areas.Length > 1) SetZoneData(areas[(Array.IndexOf(areas, m_nCurrentArea) + nStep + areas.Length) % areas.Length]);
    }

    void OnSelectPage(int nPage, bool bOn)
    {
        if (!bOn) return;
        ShowPage(nPage);
    }

    void ShowPage(int nPage) =>
        (m_pEpisode.Node.Active, m_pArea.Node.Active, m_info.Node.Active) = (nPage == WORLD_PAGE, nPage == AREA_PAGE, nPage == AREA_PAGE);

    void OnSelectItem(IconInfo row)
    {
        m_dicSelectData[row.Action] = row;
        m_pArea.SetSelectPosition(row.Pos);
        spawner_data? foe = World.GetMapBossInfoSpawnerList(m_nCurrentArea).FirstOrDefault(boss => boss.Meta_id == row.MetaId);
        if (MetaTable.Instance.Get<unit_data>(foe?.Unit_meta_id ?? 0) is { } boss)
            m_info.ShowAbout(About(boss), boss.Reward_meta_id, boss.Summon_reward_meta_id);
        else m_info.ShowAbout(row.IsWarpPoint ? LockOf(row.MetaId) : UpgradeNpcs.LockOf(row.Spawner?.Unit_meta_id ?? 0));
        SetButtons();
    }

    void SetButtons()
    {
        const int NO_WAY = 71107, CHOOSE = 71191, CHOOSE_POINT = 71192;
        if (UnitManager.Instance?.PC?.p_UnitState.IsFishing() == true)
        {
            m_info.m_btnMove.DisabledReason = m_info.m_btnWarp.DisabledReason = LocalizeText.Translation(FISHING);
            return;
        }
        bool open = m_nCurrentArea == Here && m_info.Selected is null;
        m_info.m_btnMove.DisabledReason = WalkGoal() is not null ? "" : LocalizeText.Translation(open ? CHOOSE : NO_WAY);
        int point = WarpPoint();
        bool others = point == 0 && MetaTable.Instance.Get<zone_data>(m_nCurrentArea)?.WarpPointLists is { Count: > 0 };
        m_info.m_btnWarp.DisabledReason = CanWarp(point) ? ""
            : LocalizeText.Translation(!World.MayTravel ? QuestManager.NOT_FROM_HERE : others ? CHOOSE_POINT : QuestManager.NO_POINT);
    }

    /// <summary>Whether the player can reach the zone's bosses, things and people: its first warp point must be open.</summary>
    static bool IsWarpActiveZone(int nZoneMetaId) => nZoneMetaId == ConfigManager.Instance.config.cresthollow_zone_meta_id
        ? ContentsOpenManager.Instance.IsOpenContentsFromUIType(ardo_define.DisplayUIType_e.Cresthollow)
        : MetaTable.Instance.Get<zone_data>(nZoneMetaId) is { WarpPointLists.Count: > 0 } zone && QuestHandler.CheckCanWarpZone(zone, 0);

    /// <summary>Returns the position to walk to: the selected entry, or the exit towards another zone. Null if there is none.</summary>
    Vector3? WalkGoal()
    {
        if (m_info.Selected?.Spawner is not null && !InGameInfoMinimap.IsOccupation() && !IsWarpActiveZone(m_nCurrentArea)) return null;
        if (m_nCurrentArea == Here || (m_info.Selected is not null && Auto.AutoActionWarp.IsOpen(m_nCurrentArea))) return m_info.Selected?.Pos;
        Vector4 exit = World.GetNextZoneWarpPosition(Here, m_nCurrentArea);
        return exit == default ? null : new(exit.X, exit.Y, exit.Z);
    }

    /// <summary>
    /// Returns the id of the selected warp point. If nothing is selected and the map shows another zone, returns that zone's first warp point. 0 if there is
    /// none.
    /// </summary>
    int WarpPoint() => m_info.Selected is { } row
        ? row.IsWarpPoint ? row.MetaId : 0
        : m_nCurrentArea == Here ? 0 : MetaTable.Instance.Get<zone_data>(m_nCurrentArea)?.WarpPointLists?.FirstOrDefault() ?? 0;

    /// <summary>Whether the player may warp to this point now: the quest that unlocks the point must be done.</summary>
    bool CanWarp(int point) => point != 0 && World.MayTravel && MetaTable.Instance.Get<zone_data>(m_nCurrentArea) is { WarpPointLists: { } points } zone
        && QuestHandler.CheckCanWarpZone(zone, points.IndexOf(point));

    void OnMove()
    {
        if (WalkGoal() is not { } goal) return;
        // The character walks to a boss in order to fight it repeatedly.
        if (m_info.Selected is { } row && World.GetMapBossInfoSpawnerList(m_nCurrentArea).FirstOrDefault(boss => boss.Meta_id == row.MetaId) is { } spawner)
            AutoPlayManager.Instance.PlayAuto(new RepeatBattleControllerData(m_nCurrentArea, row.Pos, spawner.Unit_meta_id, spawner, 1));
        else if (m_info.Selected?.Spawner is { } place) AutoPlayManager.Instance.PlayAuto(new SpawnerMoveControllerData(place, m_nCurrentArea));
        else WorldMapUI_Mini.Walk(goal, m_info.Selected is null ? Here : m_nCurrentArea);
        m_pArea.SetAutoMove();
        // The window from which the map was opened would come back when the map closes, and keep the character from going on after the walk.
        UIManager.Instance?.UICloseAllMenu(but: eUI_TYPE.WorldMap);
    }

    void OnWarp()
    {
        (int point, int zone) = (WarpPoint(), m_nCurrentArea);
        if (!CanWarp(point)) return;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TRAVEL), LocalizeText.Translation(TRAVEL_ASK), () => QuestManager.CheckExitQuestAsk(() =>
        {
            UnitManager.Instance?.PC?.StandUp();
            AutoPlayManager.Instance.BeginTravel(point, zone);
            SelfClose();
        }));
    }
}
