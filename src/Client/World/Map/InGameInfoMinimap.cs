using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using guildwar_meta;
using zone_meta;

namespace Ardo.World;

/// <summary>The minimap. Its picture moves below an arrow that stands for the player's character.</summary>
public sealed partial class InGameInfoMinimap : Component
{
    const int NO_TRAVEL = 20502, ZONE_WITHOUT_TRAVEL = 21101011;
    const int ICON_RESERVE_COUNT = 5, UNIT_RESERVE_COUNT = 3, UNIT_RESERVE_COUNT_GUILDWAR = 10;
    const float MIN_MINIMAP_SIZE = 1, MAX_MINIMAP_SIZE = 3, SIZE_STEP = 0.1f, UPDATE_LINE_TIME = 0.2f;

    public TextureWidget m_texMap = null!;

    /// <summary>The visible part of the map.</summary>
    public Panel m_mapRoot = null!;

    /// <summary>The map's frame and background, which are hidden together with the map.</summary>
    public Node m_objFrame = null!;

    /// <summary>The node that is rotated as the zone's data demands.</summary>
    public Node m_objTurn = null!;

    public Node m_objArrow = null!;
    public Label m_lbZoneName = null!;
    public Button m_cbWorldMap = null!;

    /// <summary>The layer with the icons, which moves with the picture.</summary>
    public WorldMapIcon m_mgrIcon = null!;

    public float m_Scale = 1;

    RouteLine m_line = null!;
    MapProjection? m_bounds;
    float m_fDefulatScale, m_rotation, m_PaddingX, m_PaddingY;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void Initialize()
    {
        m_cbWorldMap.Clicked.Add(OpenMap);
        m_cbWorldMap.Node.GetOrAddComponent<MapWheel>().Turned.Add(delta => ChangeSize(delta > 0));
        m_fDefulatScale = m_Scale;
        m_objFx.Reset();
        m_mgrIcon.CreatePool(ICON_RESERVE_COUNT, World.IsGuildWar ? UNIT_RESERVE_COUNT_GUILDWAR : UNIT_RESERVE_COUNT);
        (m_line, m_listFoe) = (new(m_mgrIcon, UPDATE_LINE_TIME), new(m_objFoe));
    }

    public void Clear()
    {
        m_texMap.mainTexture = null;
        m_mgrIcon.Map = m_bounds = null;
        m_dicFhishingFx.Clear();
    }

    /// <summary>Loads the picture, bounds and icons of the current zone.</summary>
    public void Set()
    {
        if (World.ZoneMetaData is not { } zone) return;
        m_lbZoneName.Text = zone.ZoneName ?? "";
        m_texMap.mainTexture = MapAttributeHandler.Instance?.GetMinimapTexture();
        m_texMap.Enabled = m_texMap.mainTexture is not null;
        if (zone.Minimap_rotation > 0) m_mgrIcon.Turn = m_rotation = zone.Minimap_rotation;
        m_objTurn.LocalRotation = SpaceMath.Euler(0, 0, m_rotation);
        SetBoundInfo(zone.Meta_id);
        SetScale(m_fDefulatScale);
    }

    public void SetBoundInfo(int nZoneID)
    {
        zone_data? zone = MetaTable.Instance.Get<zone_data>(nZoneID);
        if (MapProjection.Of(zone, m_texMap.Width, m_texMap.Height) is not { } bounds) return;
        Float2 padding = zone!.BoundInfo.Minimap_padding ?? new();
        (m_bounds, m_PaddingX, m_PaddingY) = (bounds, (float)padding.X, (float)padding.Y);
    }

    /// <summary>Sets the zoom and places the icons again, so that they stay at their places on the picture.</summary>
    public void SetScale(float fScale)
    {
        m_Scale = Math.Clamp(fScale, MIN_MINIMAP_SIZE, MAX_MINIMAP_SIZE);
        m_texMap.Node.LocalScale = new(m_Scale, m_Scale, 1);
        m_mgrIcon.Map = m_bounds?.Zoomed(m_Scale);
        SetIcons();
        m_line.Hide();
        SetAutoMove();
    }

    public void ChangeSize(bool bPlus) => SetScale(m_Scale + (bPlus ? SIZE_STEP : -SIZE_STEP));

    public void SetAutoMove() => m_line.SetAutoMove();

    public void UpdateMinimap(bool bHideUI)
    {
        if (bHideUI || !m_objFrame.Active || m_mgrIcon.Map is not { } map || UnitManager.Instance?.PC is not { } pc) return;
        Vector2 here = map.ToMap(pc.p_Transform.Position);
        UpdateArrowRotation(pc);
        UpdateInPosition(here);
        UpdateIconPosition(map, here);
        m_mgrIcon.UpdateUnitPosition();
        UpdateFoes(map, here);
        m_line.UpdateLine();
    }

    /// <summary>Whether this is a guild war for flags, which has a map of its own.</summary>
    public static bool IsOccupation() => World is { ZoneType: AreaType_e.GuildWar, ZoneMetaData: { } zone }
        && MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id)?.Guild_war_type == GuildWarType_e.Occupation;

    void UpdateArrowRotation(PCController pc) => m_objArrow.LocalRotation = SpaceMath.Euler(0, 0, -pc.Yaw);

    void UpdateInPosition(Vector2 here)
    {
        m_texMap.Node.LocalPosition = new(new Vector2(m_PaddingX, m_PaddingY) - here, 0);
        m_mgrIcon.Node.LocalPosition = new(-here, 0);
    }

    /// <summary>Opens the map of the zone. If the player can't travel here, tells him so instead.</summary>
    public static void OpenMap()
    {
        bool travels = World is { MayTravel: true, ZoneMetaID: not ZONE_WITHOUT_TRAVEL }
            && World.GetZoneInfoData(World.ZoneMetaID)?.World_map_display == true;
        if (travels || IsOccupation())
            UIManager.Instance?.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(World.ZoneMetaID));
        else InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(NO_TRAVEL) });
    }

    [Bound]
    void OnClickPlus() => ChangeSize(bPlus: true);

    [Bound]
    void OnClickMinus() => ChangeSize(bPlus: false);

    [Bound]
    void OnClickHide() => m_objFrame.Active = !m_objFrame.Active;
}
