using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_party;
using unit_meta;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

/// <summary>The map around the player: its picture moves below the arrow that stands for the character.</summary>
public sealed class InGameInfoMinimap : Component
{
    const int NO_TRAVEL = 20502;
    const float UPDATE_LINE_TIME = 0.2f, FISH_RADIUS = 15, EDGE = 10;

    public TextureWidget m_texMap = null!;

    /// <summary>The part of the map that shows; what is below it may be turned.</summary>
    public Panel m_mapRoot = null!;

    /// <summary>Turned as the zone wants it.</summary>
    public Node m_objTurn = null!;

    public Node m_objArrow = null!;
    public Label m_lbZoneName = null!;
    public Button m_cbWorldMap = null!;

    /// <summary>Lies over the picture and moves with it; the marks of places are on it.</summary>
    public Node m_mgrIcon = null!;

    public InGameInfoMinimapIcon m_objIcon = null!;
    public InGameInfoMinimapUnit m_objUnit = null!;
    public Label m_lbTempLabel = null!;
    public Sprite m_objRoutePoint = null!;
    public Node m_objGoalPositionMark = null!;

    /// <summary>Big fish that can be caught now.</summary>
    readonly List<int> m_dicFhishingFx = [];

    readonly List<InGameInfoMinimapIcon> m_listPinned = [];

    MapPool<InGameInfoMinimapIcon> m_listIcon = null!;
    MapPool<InGameInfoMinimapUnit> m_listUnit = null!;
    MapPool<Label> m_listLabel = null!;
    RouteLine m_line = null!;
    MapProjection? m_map;
    Vector2 m_vHalf;
    float m_rotation;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void Initialize()
    {
        m_cbWorldMap.Clicked.Add(OnClickMiniMap);
        (m_listIcon, m_listUnit, m_listLabel, m_line) = (new(m_objIcon), new(m_objUnit), new(m_lbTempLabel), new(m_objRoutePoint, m_objGoalPositionMark, UPDATE_LINE_TIME));
        m_objGoalPositionMark.Active = m_objRoutePoint.Active = false;
        m_vHalf = new(m_mapRoot.Width / 2f, m_mapRoot.Height / 2f);
        Set();
    }

    /// <summary>Takes picture, bounds and marks of the current zone.</summary>
    public void Set()
    {
        if (World.ZoneMetaData is not { } zone) return;
        m_lbZoneName.Text = zone.ZoneName ?? "";
        m_texMap.mainTexture = MapAttributeHandler.Instance?.GetMinimapTexture();
        m_texMap.Enabled = m_texMap.mainTexture is not null;
        m_map = MapProjection.Of(zone, m_texMap.Width, m_texMap.Height);
        if (zone.Minimap_rotation > 0) m_rotation = zone.Minimap_rotation;
        m_objTurn.LocalRotation = Space.Euler(0, 0, m_rotation);
        SetIcons();
    }

    /// <summary>Places all marks anew.</summary>
    public void SetIcons()
    {
        m_listIcon.Begin();
        m_listPinned.Clear();
        if (m_map is { } map)
        {
            foreach (MapMark mark in MapMarks.Tasks(World.ZoneMetaID).Concat(MapMarks.Spawners(World.ZoneMetaID)).Concat(Events())) SetIcon(map, mark);
            SetLabels(map);
        }
        m_listIcon.End();
    }

    public void UpdateMinimap(bool bHideUI)
    {
        if (bHideUI || m_map is not { } map || UnitManager.Instance?.PC is not { } pc) return;
        Vector2 here = map.ToMap(pc.p_Transform.Position);
        m_objArrow.LocalRotation = Space.Euler(0, 0, -pc.Yaw);
        m_texMap.Node.LocalPosition = m_mgrIcon.LocalPosition = new(-here, 0);
        UpdateIconPosition(map, here);
        UpdateUnitPosition(map, here, pc);
        m_line.UpdateLine(map, scale: 1);
    }

    /// <summary>A fish that bites is marked until somebody has it.</summary>
    public void UpdateGimmick(int nInstantId, ObjectStateType_e objectState)
    {
        m_dicFhishingFx.Remove(nInstantId);
        if (objectState == ObjectStateType_e.Open) m_dicFhishingFx.Add(nInstantId);
        SetIcons();
    }

    /// <summary>What happens just now.</summary>
    IEnumerable<MapMark> Events()
    {
        if (DataManager.Instance.Access<FieldPvp>().GetPvpInfoPC() is { } duel) yield return new(eICON_TYPE.FieldPvp, 0, duel.Pos, duel.Radius);
        foreach (int id in m_dicFhishingFx)
            if (UnitManager.Instance?.GetUnit(id) is { } fish) yield return new(eICON_TYPE.FishingGimmick, id, fish.p_Transform.Position, FISH_RADIUS, Pinned: true);
    }

    void SetIcon(MapProjection map, MapMark mark)
    {
        InGameInfoMinimapIcon icon = m_listIcon.Take();
        icon.Set(mark, 2 * mark.Radius * map.Rate);
        icon.Node.LocalPosition = new(map.ToMap(mark.Place), 0);
        KeepUpright(icon.Node);
        if (mark.Pinned) m_listPinned.Add(icon);
    }

    /// <summary>The names of the parts of a zone.</summary>
    void SetLabels(MapProjection map)
    {
        m_listLabel.Begin();
        foreach (world_meta.zone_display area in World.GetZoneInfoData(World.ZoneMetaID)?.Zone_display_list ?? [])
        {
            Label label = m_listLabel.Take();
            label.Text = LocalizeText.Translation(area.Area_name_id);
            label.FontSize = Math.Max(area.Font_size, 14);
            label.Node.LocalPosition = new((float)area.Area_x, (float)area.Area_y, 0);
            KeepUpright(label.Node);
        }
        m_listLabel.End();
    }

    /// <summary>What is pinned stays in sight; there it has no area.</summary>
    void UpdateIconPosition(MapProjection map, Vector2 here)
    {
        foreach (InGameInfoMinimapIcon icon in m_listPinned)
        {
            Vector2 way = map.ToMap(icon.WorldPos) - here, shown = InSight(way);
            icon.Node.LocalPosition = new(here + shown, 0);
            icon.UpdateIconRadius(way == shown ? 2 * icon.Radius * map.Rate : default);
        }
    }

    void UpdateUnitPosition(MapProjection map, Vector2 here, PCController pc)
    {
        m_listUnit.Begin();
        foreach (UnitController unit in UnitManager.Instance!.Units)
            if (unit != pc && TypeOf(unit) is { } type) Mark(type, map.ToMap(unit.p_Transform.Position) - here);
        MarkParty(map, here);
        m_listUnit.End();
    }

    /// <summary>Only what may attack the player; friends have marks of their own.</summary>
    static InGameInfoMinimapUnit.eTYPE? TypeOf(UnitController unit) =>
        unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Monster or UnitType_e.Boss && !unit.p_UnitState.IsDead() ? InGameInfoMinimapUnit.eTYPE.Red : null;

    void MarkParty(MapProjection map, Vector2 here)
    {
        Party party = DataManager.Instance.Access<Party>();
        if (!party.IsParty || World.IsGuildWar || World.IsMiniGame) return;
        for (int i = 0; i < party.GetLoginPartyUserCount(exceptMe: true); i++)
        {
            if (party.GetLoginPartyMember(i, exceptMe: true) is not { } member || member.Grade == party_member_grade_e.Invited || member.ZoneMetaId != World.ZoneMetaID) continue;
            // Whoever is too far to be seen is where the server said last.
            Vector3 place = UnitManager.Instance?.GetUnit(member.InstantId)?.p_Transform.Position ?? member.Pos;
            Mark(InGameInfoMinimapUnit.eTYPE.Party, map.ToMap(place) - here);
        }
    }

    void Mark(InGameInfoMinimapUnit.eTYPE type, Vector2 place)
    {
        if (IsInSight(place, m_vHalf)) m_listUnit.Take().Set(type, place);
    }

    void KeepUpright(Node mark) => mark.LocalRotation = Space.Euler(0, 0, -m_rotation);

    /// <summary>The nearest point to this one that shows; both are seen from the character, on the map before it is turned.</summary>
    Vector2 InSight(Vector2 place)
    {
        Vector2 half = m_vHalf - new Vector2(EDGE);
        return Turned(Vector2.Clamp(Turned(place, m_rotation), -half, half), -m_rotation);
    }

    bool IsInSight(Vector2 place, Vector2 half)
    {
        Vector2 seen = Turned(place, m_rotation);
        return MathF.Abs(seen.X) < half.X && MathF.Abs(seen.Y) < half.Y;
    }

    static Vector2 Turned(Vector2 place, float degrees) =>
        degrees == 0 ? place : Vector2.Transform(place, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));

    void OnClickMiniMap()
    {
        if (World is { IsFieldOrTown: true, ZoneMetaData.Prologue: false }) UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.WorldMap, default);
        else CommonFunc.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(NO_TRAVEL) });
    }
}
