using Ardo.Data;
using ardo_define;
using static Ardo.World.InGameInfoMinimapIcon;

namespace Ardo.World;

// The icons of places on the minimap.
public sealed partial class InGameInfoMinimap
{
    /// <summary>The greatest distance from the map's centre to the edge of a pinned icon, in UI units.</summary>
    const float MAP_HALF_WIDTH = 80, MAP_HALF_HEIGHT = 68;

    const float EVENT_RADIUS = 15;

    public InGameInfoMinimapFx m_objFx = null!;

    /// <summary>The pulse effects of big fish that can be caught now, by the instance ids of the fish.</summary>
    readonly Dictionary<int, InGameInfoMinimapFx> m_dicFhishingFx = [];

    public void UpdateIcon() => SetIcons();

    /// <summary>Removes all icons and places them again.</summary>
    public void SetIcons()
    {
        m_mgrIcon.AllDisableMiniMapIcon();
        m_objFx.Reset();
        foreach (MapMark mark in MapMarks.Tasks(World.ZoneMetaID).Concat(MapMarks.Spawners(World.ZoneMetaID)))
            m_mgrIcon.SetMiniMapIcon(mark);
        if (DataManager.Instance.Access<FieldPvp>().GetPvpInfoPC() is { } duel)
            SetIcon(0, duel.Pos, duel.Radius, eICON_TYPE.FieldPvp, bAlways: false);
        if (World.ZoneType == AreaType_e.TerritoryWar && War.IsActiveGimmick)
            m_objFx.SetTarget(SetIcon(0, War.GimmickPos, 0, eICON_TYPE.GuildTerritoryGimmick, bAlways: true));
        foreach ((int id, InGameInfoMinimapFx fx) in m_dicFhishingFx) SetFishIcon(id, fx);
        SetHideAndSeekGimmicks();
        if (!World.IsGuildWar && !World.IsMiniGame) m_mgrIcon.SetParty(World.ZoneMetaID);
        m_mgrIcon.SetAreaNames(World.ZoneMetaID, 1);
    }

    /// <summary>Places an icon. Returns null if the zone has no bounds.</summary>
    public InGameInfoMinimapIcon? SetIcon(
        int instanceId, Vector3 vPos, float fRadius, eICON_TYPE eIconType, bool bAlways, string strIconName = "", int nDepth = 0) =>
        m_mgrIcon.SetMiniMapIcon(new(eIconType, instanceId, vPos, fRadius, bAlways, strIconName, nDepth));

    public void RemoveIcon(eICON_TYPE eIconType) => m_mgrIcon.Icons.Find(icon => icon.IsUse && icon.iconType == eIconType)?.SetUse(false);

    public void RemoveIcon(int instanceId) =>
        m_mgrIcon.Icons.Find(icon => icon.IsUse && instanceId > 0 && icon.InstacneId == instanceId)?.SetUse(false);

    /// <summary>Marks a big fish as long as it can be caught.</summary>
    public void UpdateGimmick(int nInstantId, ObjectStateType_e objectState)
    {
        if (m_dicFhishingFx.Remove(nInstantId, out InGameInfoMinimapFx? old))
        {
            old.Node.Destroy(now: true);
            RemoveIcon(nInstantId);
        }
        if (objectState != ObjectStateType_e.Open || UnitManager.Instance?.GetUnit(nInstantId) is null) return;
        SetFishIcon(nInstantId, m_dicFhishingFx[nInstantId] = m_objFx.Node.Copy(m_mgrIcon.Node).Get<InGameInfoMinimapFx>()!);
    }

    void SetFishIcon(int nInstantId, InGameInfoMinimapFx fx)
    {
        fx.Reset();
        if (UnitManager.Instance?.GetUnit(nInstantId) is { } fish)
            fx.SetTarget(SetIcon(nInstantId, fish.p_Transform.Position, EVENT_RADIUS, eICON_TYPE.FishingGimmick, bAlways: true));
    }

    /// <summary>Keeps pinned icons visible at the map's edge if their place is too far away. The icon's area isn't shown at the edge.</summary>
    void UpdateIconPosition(MapProjection map, Vector2 here)
    {
        foreach (InGameInfoMinimapIcon icon in m_mgrIcon.Icons)
        {
            if (!icon.IsUse || !icon.IsAlways) continue;
            Vector2 half = new Vector2(MAP_HALF_WIDTH, MAP_HALF_HEIGHT) - new Vector2(icon.m_sprIcon.Width / 2f);
            Vector2 seen = Turned(map.ToMap(icon.WorldPos) - here, m_rotation), shown = Vector2.Clamp(seen, -half, half);
            icon.UpdateIcon(here + Turned(shown, -m_rotation), seen == shown ? 2 * icon.Radius * map.Rate : default);
        }
        m_objFx.UpdateFx();
    }

    static Vector2 Turned(Vector2 place, float degrees) =>
        degrees == 0 ? place : Vector2.Transform(place, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));
}
