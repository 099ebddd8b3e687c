using Ardo.Assets;
using Ardo.Data;
using zone_meta;

namespace Ardo.World;

/// <summary>The map of one zone. A tap on it sends the character there.</summary>
public sealed class WorldMapUI_Mini : Component
{
    const float UPDATE_LINE_TIME = 1;
    const int STAND_UP = 53304, NO_WAY = 71107;

    public TextureWidget m_texMap = null!;
    public Button m_btnMap = null!;
    public Node m_objArrow = null!, m_objSelectCheckMark = null!, m_objGoalPositionMark = null!;
    public InGameInfoMinimapIcon m_objIcon = null!;
    public Sprite m_objRoutePoint = null!;

    MapPool<InGameInfoMinimapIcon> m_listIcon = null!;
    RouteLine m_line = null!;
    MapProjection? m_map;
    int m_currentViewZoneId;

    static PCController? PC => UnitManager.Instance?.PC;

    bool IsHere => m_currentViewZoneId == DataManager.Instance.Access<Data.World>().ZoneMetaID;

    public void Initialize()
    {
        (m_listIcon, m_line) = (new(m_objIcon), new(m_objRoutePoint, m_objGoalPositionMark, UPDATE_LINE_TIME));
        m_btnMap.Clicked.Add(OnMapMove);
        m_objGoalPositionMark.Active = m_objRoutePoint.Active = m_objSelectCheckMark.Active = false;
    }

    public void SetInfo(int nZoneMetaId, string strMap, IEnumerable<IconInfo> rows)
    {
        m_currentViewZoneId = nZoneMetaId;
        m_texMap.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + strMap);
        m_map = MapProjection.Of(MetaTable.Instance.Get<zone_data>(nZoneMetaId), m_texMap.Width, m_texMap.Height);
        m_objSelectCheckMark.Active = false;
        m_listIcon.Begin();
        if (m_map is { } map)
            foreach (IconInfo row in rows)
            {
                InGameInfoMinimapIcon icon = m_listIcon.Take();
                icon.Set(row.MetaId, row.Pos, InGameInfoMinimapIcon.eICON_TYPE.None, strIconName: row.IconPath);
                icon.Node.LocalPosition = new(map.ToMap(row.Pos), 0);
            }
        m_listIcon.End();
    }

    public void SetSelectPosition(Vector3 position)
    {
        if (m_map is not { } map) return;
        m_objSelectCheckMark.Active = true;
        m_objSelectCheckMark.LocalPosition = new(map.ToMap(position), 0);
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
            m_objArrow.LocalPosition = new(m_map!.Value.ToMap(PC.p_Transform.Position), 0);
        }
        m_line.UpdateLine(IsHere ? m_map : null, scale: 1);
    }

    void OnMapMove()
    {
        if (!IsHere || m_map is not { } map || PC is not { } pc || UiCamera.Touch is not { } touch) return;
        Vector3 point = touch.On(m_texMap.Node);
        Walk(map.ToWorld(new(point.X, point.Y)) with { Y = pc.p_Transform.Position.Y });
    }
}
