using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using zone_meta;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>The map of one zone, which can be zoomed and scrolled. A tap on it lets the character walk there.</summary>
public sealed class WorldMapUI_Mini : Component
{
    const float UPDATE_LINE_TIME = 1, GUILD_INTERVAL = 3, NEAREST = 2, STEP = 0.2f, ICON_STEP = 0.1f;
    const string BOSS_ICON = "boss_map_icon";
    const int STAND_UP = 53304, FISHING = 53306, NAME_PADDING = 24, NAME_ABOVE = 28;

    /// <summary>Scrolls the map when it is larger than its frame.</summary>
    public ScrollView m_mapRootScrollView = null!;

    /// <summary>Node that is scaled with the zoom.</summary>
    public Node m_objMapRoot = null!;

    public TextureWidget m_texMap = null!;
    public Button m_btnMap = null!, m_btnZoomUp = null!, m_btnZoomDown = null!;

    /// <summary>Layer with the icons. It lies over the map and isn't scaled with the zoom.</summary>
    public WorldMapIcon m_mgrIcon = null!;

    public Node m_objArrow = null!, m_objSelectCheckMark = null!;

    /// <summary>Switches the icons of party members on and off.</summary>
    public Toggle m_tgParty = null!;

    /// <summary>Switches the icons of guild members on and off.</summary>
    public Toggle m_tgGuild = null!;

    /// <summary>Buttons that show the previous and the next zone.</summary>
    public Button m_btnPageLeft = null!, m_btnPageRight = null!;

    /// <summary>Items that can drop in the zone.</summary>
    public RowPool<RewardItem.IRewardData> m_bossDropItem = null!;
    public Node m_objDrops = null!;

    /// <summary>Shows the name of the icon under the mouse pointer.</summary>
    public Sprite m_sprName = null!;
    public Label m_lbName = null!;

    RouteLine m_line = null!;
    MapProjection? m_map;
    IReadOnlyList<IconInfo> m_rows = [];
    Vector3? m_vSelected;
    int m_currentViewZoneId, m_nZoom;

    static PCController? PC => UnitManager.Instance?.PC;

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    static Data.World World => DataManager.Instance.Access<Data.World>();

    bool IsHere => m_currentViewZoneId == World.ZoneMetaID;

    /// <summary>The zoom factor, from 1 to 2 in steps of 0.2.</summary>
    float ScaleRate => 1 + (m_nZoom * STEP);

    public void Initialize(Action<int> onChangeArea)
    {
        m_btnPageLeft.Clicked.Add(() => onChangeArea(-1));
        m_btnPageRight.Clicked.Add(() => onChangeArea(1));
        m_mgrIcon.CreatePool();
        m_line = new(m_mgrIcon, UPDATE_LINE_TIME);
        m_btnMap.Node.GetOrAddComponent<MapWheel>().Turned.Add(delta => Zoom(m_nZoom + Math.Sign(delta)));
        m_btnZoomUp.Clicked.Add(() => Zoom(m_nZoom + 1));
        m_btnZoomDown.Clicked.Add(() => Zoom(m_nZoom - 1));
        m_tgParty.Changed.Add(ShowMembers);
        m_tgGuild.Changed.Add(ShowMembers);
        Every(GUILD_INTERVAL, AskForGuild, realTime: true);
        AskForGuild();
        m_objSelectCheckMark.Active = false;
    }

    public void SetInfo(int nZoneMetaId, string strMap)
    {
        SaveMapScaleInfo();
        (m_currentViewZoneId, m_rows, m_vSelected) = (nZoneMetaId, [], null);
        m_texMap.mainTexture = WorldMapUI.MapTextureOf(strMap);
        zone_data? zone = MetaTable.Instance.Get<zone_data>(nZoneMetaId);
        m_map = MapProjection.Of(zone, m_texMap.Width, m_texMap.Height);
        m_texMap.Node.LocalPosition = zone?.BoundInfo?.Minimap_padding is { } padding ? new((float)padding.X, (float)padding.Y, 0) : Vector3.Zero;
        m_objDrops.Active = !World.IsGuildWar;
        m_bossDropItem.Fill(
            (zone?.Dropitem_list ?? []).Select(item =>
                RewardItem.RewardTypeData.GetRewardType(new reward_meta.reward_type_value { Type = RewardType_e.item_meta_id, Value = item })));
        LoadMapScaleInfo();
    }

    /// <summary>Marks the places of the list's entries on the map, and clears the selection.</summary>
    public void SetIconPosition(IReadOnlyList<IconInfo> rows)
    {
        (m_rows, m_vSelected) = (rows, null);
        SetIcons();
    }

    public void SetSelectPosition(Vector3 position)
    {
        m_vSelected = position;
        PlaceSelection();
    }

    /// <summary>Updates the icons after a change of quests or of the party.</summary>
    public void Renew()
    {
        if (m_map is not null) SetIcons();
    }

    /// <summary>Stores zoom and scroll position for the shown zone.</summary>
    public void SaveMapScaleInfo()
    {
        if (m_currentViewZoneId != 0)
            Account.SaveWorldMapInfoData(
                m_currentViewZoneId, ScaleRate, m_mapRootScrollView.Node.LocalPosition, m_mapRootScrollView.panel.ClipOffset);
    }

    /// <summary>Lets the character walk to a place, or shows why it can't. Zone 0 is the current one.</summary>
    public static void Walk(Vector3 place, int zone = 0) => Walk(new MoveControllerData(place, zone != 0 ? zone : World.ZoneMetaID));

    public static void Walk(IAutoControllerData way)
    {
        if (PC is not { } pc) return;
        int refusal = pc.p_UnitState.IsSit() || pc.p_UnitState.IsChairSit() ? STAND_UP : pc.p_UnitState.IsFishing() ? FISHING : 0;
        if (refusal != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(refusal));
        else AutoPlayManager.Instance.PlayAuto(way);
    }

    protected override void Update()
    {
        m_objArrow.Active = IsHere && m_map is not null && PC is not null;
        if (m_objArrow.Active)
        {
            m_objArrow.LocalRotation = SpaceMath.Euler(0, 0, -PC!.Yaw);
            m_objArrow.LocalPosition = OnIconLayer(PC.p_Transform.Position);
        }
        m_mgrIcon.UpdateUnitPosition();
        if (IsHere) m_line.UpdateLine();
        ShowName();
    }

    protected override void OnDisabled() => SaveMapScaleInfo();

    public void OnGuildPositionInfo(List<Float3> infos)
    {
        m_mgrIcon.SetGuildPositions([.. infos.Select(LogicFunc.MF3toVec3)]);
        ShowMembers();
    }

    void AskForGuild()
    {
        m_tgGuild.Node.Active = PC?.p_UnitData.GuildDbId is not (null or 0);
        if (Node.ActiveInTree && m_tgGuild is { Node.Active: true, Value: true } && IsHere && !World.IsGuildWar)
            NetworkManager.Instance?.cq_zone_guild_position_info();
    }

    void ShowName()
    {
        InGameInfoMinimapIcon? mark = UiCamera.Scheme == ControlScheme.Mouse && UiCamera.Hovered == m_btnMap.Node && UIManager.Instance?.p_UICamera is { } eye
            ? m_mgrIcon.MarkAt(m_mgrIcon.Node.ToLocal(eye.RayAt(Input.MousePosition).Origin) with { Z = 0 }) : null;
        string name = mark is null ? "" : m_rows.FirstOrDefault(row => row.MetaId == mark.InstacneId)?.Name
            ?? MetaTable.Instance.Get<quest_meta.quest_data>(mark.InstacneId)?.Meta_name ?? "";
        m_sprName.Active = name.Length > 0;
        if (mark is null || name.Length == 0) return;
        m_lbName.Text = Label.Escape(name);
        m_sprName.Width = (int)m_lbName.TextSize.X + NAME_PADDING;
        m_sprName.Node.LocalPosition = mark.Node.LocalPosition + new Vector3(0, NAME_ABOVE, 0);
    }

    void LoadMapScaleInfo()
    {
        m_nZoom = 0;
        m_mapRootScrollView.ResetPosition();
        WorldMapInfoData.WorldMapInfo? view = Account.GetWorldDataInfo(m_currentViewZoneId);
        Scale(view is null ? 0 : (int)MathF.Round((view.ScaleRate - 1) / STEP));
        if (view is null || m_nZoom == 0) return;
        m_mapRootScrollView.Node.LocalPosition = new(view.LocalPositionX, view.LocalPositionY, view.LocalPositionZ);
        m_mapRootScrollView.panel.ClipOffset = new(view.UIOffsetX, view.UIOffsetY);
    }

    void Zoom(int nZoom)
    {
        Scale(nZoom);
        SetIcons();
    }

    /// <summary>
    /// Sets the zoom level and keeps the centre of the view in place, as far as the map's edges allow. The caller must place the icons again.
    /// </summary>
    void Scale(int nZoom)
    {
        float before = ScaleRate;
        m_nZoom = Math.Clamp(nZoom, 0, (int)MathF.Round((NEAREST - 1) / STEP));
        (m_btnZoomUp.isEnabled, m_btnZoomDown.isEnabled) = (ScaleRate < NEAREST, m_nZoom > 0);
        m_objMapRoot.LocalScale = new(ScaleRate, ScaleRate, 1);
        // The bounds come from the map alone: icons and names may reach beyond its edges, and still have the positions of the last zoom or zone.
        Vector3 half = new Vector3(m_texMap.Width, m_texMap.Height, 0) * ScaleRate / 2;
        m_mapRootScrollView.bounds = new(-half, half);
        m_mapRootScrollView.DisableSpring();
        Vector2 middle = m_mapRootScrollView.panel.FinalClip.Center;
        m_mapRootScrollView.MoveRelative(new(middle * (1 - (ScaleRate / before)), 0));
        m_mapRootScrollView.RestrictWithinBounds(instant: true);
        m_line.Hide();
    }

    void SetIcons()
    {
        float size = 1 + (m_nZoom * ICON_STEP);
        m_mgrIcon.Map = m_map?.Zoomed(ScaleRate);
        m_mgrIcon.AllDisableMiniMapIcon();
        m_objArrow.LocalScale = new(size, size, 1);
        foreach (MapMark mark in MapMarks.QuestMarks(m_currentViewZoneId, isLargeMap: true)) m_mgrIcon.SetMiniMapIcon(mark)?.SetIconScale(ScaleRate);
        foreach (IconInfo row in m_rows)
        {
            int depth = row.Spawner?.Map_icon_depth ?? 0;
            string icon = row.Action == IconInfo.eActionType.Boss ? BOSS_ICON : row.IconPath;
            m_mgrIcon.SetMiniMapIcon(new(eICON_TYPE.None, row.MetaId, row.Pos, Sprite: icon, Depth: depth))?.SetIconScale(size);
        }
        m_mgrIcon.ResolveOverlaps();
        m_mgrIcon.SetAreaNames(m_currentViewZoneId, size);
        ShowMembers();
        SetAutoMove();
        PlaceSelection();
    }

    /// <summary>Shows the route of auto-play if the map shows the zone in which the player is.</summary>
    public void SetAutoMove()
    {
        if (IsHere) m_line.SetAutoMove();
        else m_line.Hide();
    }

    /// <summary>Shows where the members of the player's party and guild are. In a guild war they aren't shown.</summary>
    void ShowMembers()
    {
        m_mgrIcon.AllOffUnit();
        if (World.IsGuildWar) return;
        if (m_tgParty.Value) m_mgrIcon.SetParty(m_currentViewZoneId);
        if (m_tgGuild is { Node.Active: true, Value: true } && IsHere) m_mgrIcon.SetGuild();
    }

    void PlaceSelection()
    {
        m_objSelectCheckMark.Active = m_vSelected is not null && m_map is not null;
        if (m_objSelectCheckMark.Active) m_objSelectCheckMark.LocalPosition = OnIconLayer(m_vSelected!.Value);
    }

    Vector3 OnIconLayer(Vector3 place) => new(m_map!.Value.ToMap(place) * ScaleRate, 0);

    /// <summary>Prevents a drag from counting as a click, even if the whole map is visible and so the drag moves nothing.</summary>
    [Bound]
    void OnMapPress() => UiCamera.Touch?.ClickNeedsRest = true;

    [Bound]
    void OnMapMove()
    {
        if (!IsHere || m_map is not { } map || PC is not { } pc || UiCamera.Touch is not { } touch) return;
        Vector3 point = touch.On(m_btnMap.Node);
        Vector3 place = map.ToWorld(new(point.X, point.Y)) with { Y = pc.p_Transform.Position.Y };
        // For a point that can't be walked on, such as a roof or a lake, the nearest waypoint is used.
        if (!NavMeshManager.getNearestPoint(place, ref place)) place = MapWaypoints.GetNearPlace(place);
        if (place != default) Walk(place);
        m_line.SetAutoMove();
    }
}
