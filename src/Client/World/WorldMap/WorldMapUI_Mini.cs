using Ardo.Assets;
using Ardo.Data;
using zone_meta;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>The map of one zone, which can be drawn nearer and moved. A tap on it sends the character there.</summary>
public sealed class WorldMapUI_Mini : Component
{
    const float UPDATE_LINE_TIME = 1, NEAREST = 2, STEP = 0.2f, ICON_STEP = 0.1f;
    const int STAND_UP = 53304, NO_WAY = 71107;

    /// <summary>Shows a part of the map when that is larger than its frame.</summary>
    public ScrollView m_mapRootScrollView = null!;

    /// <summary>Grows with the map.</summary>
    public Node m_objMapRoot = null!;

    public TextureWidget m_texMap = null!;
    public Button m_btnMap = null!, m_btnZoomUp = null!, m_btnZoomDown = null!;

    /// <summary>Lies over the map; what is on it keeps its size.</summary>
    public Node m_mgrIcon = null!;

    public Node m_objArrow = null!, m_objSelectCheckMark = null!, m_objGoalPositionMark = null!;
    public InGameInfoMinimapIcon m_objIcon = null!;
    public InGameInfoMinimapUnit m_objUnit = null!;
    public Label m_lbTempLabel = null!;
    public Sprite m_objRoutePoint = null!;

    MapPool<InGameInfoMinimapIcon> m_listIcon = null!;
    MapPool<InGameInfoMinimapUnit> m_listPartyUnit = null!;
    MapPool<Label> m_listLabel = null!;
    RouteLine m_line = null!;
    MapProjection? m_map;
    IReadOnlyList<IconInfo> m_rows = [];
    Vector3? m_vSelected;
    int m_currentViewZoneId, m_nZoom;

    static PCController? PC => UnitManager.Instance?.PC;

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    bool IsHere => m_currentViewZoneId == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>From 1 to 2, in six steps.</summary>
    float ScaleRate => 1 + (m_nZoom * STEP);

    public void Initialize()
    {
        (m_listIcon, m_listPartyUnit, m_listLabel, m_line) = (new(m_objIcon), new(m_objUnit), new(m_lbTempLabel), new(m_objRoutePoint, m_objGoalPositionMark, UPDATE_LINE_TIME));
        m_btnMap.Clicked.Add(OnMapMove);
        m_btnMap.Node.GetOrAddComponent<MapWheel>().Turned.Add(delta => Zoom(m_nZoom + Math.Sign(delta)));
        m_btnZoomUp.Clicked.Add(() => Zoom(m_nZoom + 1));
        m_btnZoomDown.Clicked.Add(() => Zoom(m_nZoom - 1));
        m_objGoalPositionMark.Active = m_objRoutePoint.Active = m_objSelectCheckMark.Active = false;
    }

    public void SetInfo(int nZoneMetaId, string strMap, IReadOnlyList<IconInfo> rows)
    {
        SaveMapScaleInfo();
        (m_currentViewZoneId, m_rows, m_vSelected) = (nZoneMetaId, rows, null);
        m_texMap.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + strMap);
        m_map = MapProjection.Of(MetaTable.Instance.Get<zone_data>(nZoneMetaId), m_texMap.Width, m_texMap.Height);
        LoadMapScaleInfo();
    }

    public void SetSelectPosition(Vector3 position)
    {
        m_vSelected = position;
        PlaceSelection();
    }

    /// <summary>Keeps how the player looks at this zone.</summary>
    public void SaveMapScaleInfo()
    {
        if (m_currentViewZoneId != 0) Account.SaveWorldMapInfoData(m_currentViewZoneId, ScaleRate, m_mapRootScrollView.Node.LocalPosition, m_mapRootScrollView.panel.ClipOffset);
    }

    /// <summary>Sends the character somewhere, or says why it can't go.</summary>
    public static void Walk(Vector3 place)
    {
        if (PC is not { } pc) return;
        if (pc.p_UnitState.CurrentState == UnitState.eSTATE.Sit) CommonFunc.ShowFeedbackMessage(LocalizeText.Translation(STAND_UP));
        else if (!MapWalk.PlayAuto(pc, place)) CommonFunc.ShowFeedbackMessage(LocalizeText.Translation(NO_WAY));
    }

    protected override void Update()
    {
        m_objArrow.Active = IsHere && m_map is not null && PC is not null;
        if (m_objArrow.Active)
        {
            m_objArrow.LocalRotation = Space.Euler(0, 0, -PC!.Yaw);
            m_objArrow.LocalPosition = OnIconLayer(PC.p_Transform.Position);
        }
        m_listPartyUnit.Begin();
        if (IsHere && m_map is not null) MarkParty();
        m_listPartyUnit.End();
        m_line.UpdateLine(IsHere ? m_map : null, ScaleRate);
    }

    protected override void OnDisabled() => SaveMapScaleInfo();

    void LoadMapScaleInfo()
    {
        m_nZoom = 0;
        m_mapRootScrollView.ResetPosition();
        WorldMapInfoData.WorldMapInfo? view = Account.GetWorldDataInfo(m_currentViewZoneId);
        Zoom(view is null ? 0 : (int)MathF.Round((view.ScaleRate - 1) / STEP));
        if (view is null || m_nZoom == 0) return;
        m_mapRootScrollView.Node.LocalPosition = new(view.LocalPositionX, view.LocalPositionY, view.LocalPositionZ);
        m_mapRootScrollView.panel.ClipOffset = new(view.UIOffsetX, view.UIOffsetY);
    }

    /// <summary>The point in the middle stays there, as far as the map reaches.</summary>
    void Zoom(int nZoom)
    {
        float before = ScaleRate;
        m_nZoom = Math.Clamp(nZoom, 0, (int)MathF.Round((NEAREST - 1) / STEP));
        (m_btnZoomUp.isEnabled, m_btnZoomDown.isEnabled) = (ScaleRate < NEAREST, m_nZoom > 0);
        m_objMapRoot.LocalScale = new(ScaleRate, ScaleRate, 1);
        m_mapRootScrollView.DisableSpring();
        Vector2 middle = m_mapRootScrollView.panel.FinalClip.Center;
        m_mapRootScrollView.MoveRelative(new(middle * (1 - (ScaleRate / before)), 0));
        m_mapRootScrollView.RestrictWithinBounds(instant: true);
        SetIcons();
    }

    void SetIcons()
    {
        float size = 1 + (m_nZoom * ICON_STEP);
        m_listIcon.Begin();
        m_listLabel.Begin();
        if (m_map is { } map)
        {
            foreach (MapMark mark in MapMarks.Tasks(m_currentViewZoneId).Concat(m_rows.Select(row => new MapMark(eICON_TYPE.None, row.MetaId, row.Pos, Sprite: row.IconPath))))
            {
                InGameInfoMinimapIcon icon = m_listIcon.Take();
                icon.Set(mark, 2 * mark.Radius * ScaleRate * map.Rate / size);
                (icon.Node.LocalPosition, icon.Node.LocalScale) = (OnIconLayer(mark.Place), new(size));
            }
            foreach (world_meta.zone_display area in DataManager.Instance.Access<Data.World>().GetZoneInfoData(m_currentViewZoneId)?.Zone_display_list ?? [])
            {
                Label label = m_listLabel.Take();
                label.Text = LocalizeText.Translation(area.Area_name_id);
                label.FontSize = (int)(Math.Max(area.Font_size, 14) * size);
                label.Node.LocalPosition = new((float)area.Area_x * ScaleRate, (float)area.Area_y * ScaleRate, 0);
            }
        }
        m_listIcon.End();
        m_listLabel.End();
        PlaceSelection();
    }

    void PlaceSelection()
    {
        m_objSelectCheckMark.Active = m_vSelected is not null && m_map is not null;
        if (m_objSelectCheckMark.Active) m_objSelectCheckMark.LocalPosition = OnIconLayer(m_vSelected!.Value);
    }

    void MarkParty()
    {
        Party party = DataManager.Instance.Access<Party>();
        for (int i = 0; i < party.GetLoginPartyUserCount(exceptMe: true); i++)
            if (party.GetLoginPartyMember(i, exceptMe: true) is { } member && member.ZoneMetaId == m_currentViewZoneId)
            {
                Vector3 place = OnIconLayer(UnitManager.Instance?.GetUnit(member.InstantId)?.p_Transform.Position ?? member.Pos);
                m_listPartyUnit.Take().Set(InGameInfoMinimapUnit.eTYPE.Party, new(place.X, place.Y));
            }
    }

    Vector3 OnIconLayer(Vector3 place) => new(m_map!.Value.ToMap(place) * ScaleRate, 0);

    void OnMapMove()
    {
        if (!IsHere || m_map is not { } map || PC is not { } pc || UiCamera.Touch is not { } touch) return;
        Vector3 point = touch.On(m_texMap.Node);
        Walk(map.ToWorld(new(point.X, point.Y)) with { Y = pc.p_Transform.Position.Y });
    }
}
