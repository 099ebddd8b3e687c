using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_party;
using spawner_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>The map around the player: its picture moves below the arrow that stands for the character.</summary>
public sealed class InGameInfoMinimap : Component
{
    const int NO_TRAVEL = 20502;
    const float UPDATE_LINE_TIME = 0.2f;

    public TextureWidget m_texMap = null!;
    public Panel m_mapRoot = null!;
    public Node m_objArrow = null!;
    public Label m_lbZoneName = null!;
    public Button m_cbWorldMap = null!;

    /// <summary>Lies over the picture and moves with it; the marks of places are on it.</summary>
    public Node m_mgrIcon = null!;

    public InGameInfoMinimapIcon m_objIcon = null!;
    public InGameInfoMinimapUnit m_objUnit = null!;
    public Sprite m_objRoutePoint = null!;
    public Node m_objGoalPositionMark = null!;

    MapPool<InGameInfoMinimapIcon> m_listIcon = null!;
    MapPool<InGameInfoMinimapUnit> m_listUnit = null!;
    RouteLine m_line = null!;
    MapProjection? m_map;
    Vector2 m_vHalf;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void Initialize()
    {
        m_cbWorldMap.Clicked.Add(OnClickMiniMap);
        (m_listIcon, m_listUnit, m_line) = (new(m_objIcon), new(m_objUnit), new(m_objRoutePoint, m_objGoalPositionMark, UPDATE_LINE_TIME));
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
        SetIcons();
    }

    /// <summary>Places all marks anew.</summary>
    public void SetIcons()
    {
        m_listIcon.Begin();
        if (m_map is { } map)
        {
            foreach (spawner_data spawner in World.GetMapGimmickInfoSpawnerList(World.ZoneMetaID)) SetSpawner(map, spawner, InGameInfoMinimapIcon.eICON_TYPE.Resource);
            foreach (spawner_data spawner in World.GetMapNpcInfoSpawnerList(World.ZoneMetaID)) SetSpawner(map, spawner, InGameInfoMinimapIcon.eICON_TYPE.Npc);
            foreach (TreasureMap.TreasureMapInfo treasure in DataManager.Instance.Access<TreasureMap>().ActiveTreasureMapList)
                if (treasure.ZoneMetaId == World.ZoneMetaID && MetaTable.Instance.Get<spawner_data>(treasure.SpawnerMetaId) is { } place)
                    SetIcon(map, place, InGameInfoMinimapIcon.eICON_TYPE.Treasure, (float)place.Radius, "");
        }
        m_listIcon.End();
    }

    public void UpdateMinimap()
    {
        if (m_map is not { } map || UnitManager.Instance?.PC is not { } pc) return;
        Vector2 here = map.ToMap(pc.p_Transform.Position);
        m_objArrow.LocalRotation = Space.Euler(0, 0, -pc.Yaw);
        m_texMap.Node.LocalPosition = m_mgrIcon.LocalPosition = new(-here, 0);
        m_listUnit.Begin();
        foreach (UnitController unit in UnitManager.Instance.Units)
            if (unit != pc && TypeOf(unit) is { } type) Mark(type, map.ToMap(unit.p_Transform.Position) - here);
        MarkParty(map, here);
        m_listUnit.End();
        m_line.UpdateLine(map, scale: 1);
    }

    void SetSpawner(MapProjection map, spawner_data spawner, InGameInfoMinimapIcon.eICON_TYPE type)
    {
        if (spawner.Use_zone_initialize) SetIcon(map, spawner, type, fRadius: 0, spawner.Map_icon_path);
    }

    void SetIcon(MapProjection map, spawner_data spawner, InGameInfoMinimapIcon.eICON_TYPE type, float fRadius, string strIconName)
    {
        Vector3 place = new((float)spawner.X, (float)spawner.Y, (float)spawner.Z);
        InGameInfoMinimapIcon icon = m_listIcon.Take();
        icon.Set(spawner.Meta_id, place, type, 2 * fRadius * map.Rate, strIconName, spawner.Map_icon_depth);
        icon.Node.LocalPosition = new(map.ToMap(place), 0);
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
        if (MathF.Abs(place.X) < m_vHalf.X && MathF.Abs(place.Y) < m_vHalf.Y) m_listUnit.Take().Set(type, place);
    }

    void OnClickMiniMap()
    {
        if (World is { IsFieldOrTown: true, ZoneMetaData.Prologue: false }) UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.WorldMap, default);
        else
            UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(
                eUI_TYPE.InGameNotice, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = LocalizeText.Translation(NO_TRAVEL) });
    }
}
