using Ardo.Data;
using static Ardo.World.InGameInfoMinimapUnit;

namespace Ardo.World;

/// <summary>The layer above a map's picture, with icons, names, units and the route. They have the same size at every zoom.</summary>
public sealed class WorldMapIcon : Component
{
    /// <summary>The size of the picture for which the tables give the positions of names.</summary>
    const float TABLE_SIZE = 512;

    const int SMALLEST_FONT = 14;

    /// <summary>The most rounds in which overlapping icons are moved apart. More rounds would move them too far from their places.</summary>
    const int ROUNDS = 12;

    public InGameInfoMinimapIcon m_objMiniMapUnitIcon = null!;
    public InGameInfoMinimapUnit m_objSocialUnitIcon = null!;
    public Sprite m_objRoutePoint = null!;
    public Label m_lbTempLabel = null!;
    public Node m_objGoalPositionMark = null!;

    MapPool<InGameInfoMinimapIcon> m_listIcon = null!;
    MapPool<InGameInfoMinimapUnit> m_listUnit = null!;
    MapPool<Sprite> m_listRoute = null!;
    MapPool<Label> m_listLabel = null!;

    /// <summary>The positions of guild members, as the server has reported them last.</summary>
    IReadOnlyList<Vector3> m_listGuildPos = [];

    /// <summary>The projection for the current picture and zoom; null if nothing can be placed.</summary>
    public MapProjection? Map { get; set; }

    /// <summary>The map's rotation in degrees. Icons are turned back by it, so that they stay upright.</summary>
    public float Turn { get; set; }

    /// <summary>All icons, including unused ones.</summary>
    public List<InGameInfoMinimapIcon> Icons => m_listIcon.Items;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    static Party Party => DataManager.Instance.Access<Party>();

    public void CreatePool(int nIcons = 0, int nUnits = 0)
    {
        (m_listIcon, m_listUnit) = (new(m_objMiniMapUnitIcon), new(m_objSocialUnitIcon));
        (m_listRoute, m_listLabel) = (new(m_objRoutePoint), new(m_lbTempLabel));
        m_listIcon.Reserve(nIcons);
        m_listUnit.Reserve(nUnits);
    }

    public InGameInfoMinimapIcon? SetMiniMapIcon(MapMark mark)
    {
        if (Map is not { } map) return null;
        InGameInfoMinimapIcon icon = m_listIcon.Take(static icon => !icon.IsUse);
        icon.InstacneId = mark.Id;
        icon.SetUse(true);
        icon.Set(mark.Place, mark.Radius, mark.Type, mark.Pinned);
        if (mark.Sprite.Length > 0) icon.SetIconSprite(mark.Sprite, mark.Depth);
        icon.UpdateIcon(map.ToMap(mark.Place), 2 * mark.Radius * map.Rate);
        KeepUpright(icon.Node);
        return icon;
    }

    public void AllDisableMiniMapIcon() => Icons.ForEach(icon => icon.SetUse(false));

    /// <summary>Moves overlapping icons apart.</summary>
    public void ResolveOverlaps()
    {
        InGameInfoMinimapIcon[] marks = [.. Icons.Where(icon => icon.IsUse && icon.m_sprIcon.Active)];
        for (int round = 0; round < ROUNDS; round++)
            for (int i = 1; i < marks.Length; i++)
                for (int j = 0; j < i; j++) Part(marks[j], marks[i], (WidthOf(marks[i]) + WidthOf(marks[j])) / 2, i);

        static float WidthOf(InGameInfoMinimapIcon icon) => icon.m_sprIcon.Width * icon.m_sprIcon.Node.LocalScale.X;
    }

    /// <summary>Returns the icon at or near a point; null for none.</summary>
    public InGameInfoMinimapIcon? MarkAt(Vector3 point)
    {
        InGameInfoMinimapIcon? near = Icons.Where(icon => icon.IsUse && icon.m_sprIcon.Active)
            .MinBy(icon => Vector3.DistanceSquared(icon.Node.LocalPosition, point));
        return near is not null && Vector3.Distance(near.Node.LocalPosition, point) < near.m_sprIcon.Width * near.m_sprIcon.Node.LocalScale.X ? near : null;
    }

    public void SetRoute(int x, int y) => m_listRoute.Take().Node.LocalPosition = new(x, y, 0);

    public void DeactiveRouteIcon() => m_listRoute.Clear();

    public void SetLabel(string strText, Vector2 vPos, int nSize, float fScale)
    {
        Label label = m_listLabel.Take();
        (label.Text, label.FontSize, label.Node.LocalPosition) = (strText, (int)(Math.Max(nSize, SMALLEST_FONT) * fScale), new(vPos, 0));
        KeepUpright(label.Node);
    }

    public void DeactiveLabel() => m_listLabel.Clear();

    /// <summary>Shows the names of a zone's areas.</summary>
    public void SetAreaNames(int nZoneMetaId, float fScale)
    {
        DeactiveLabel();
        if (Map is not { } map) return;
        foreach (world_meta.zone_display area in World.GetZoneInfoData(nZoneMetaId)?.Zone_display_list ?? [])
        {
            Vector2 place = new Vector2((float)area.Area_x, (float)area.Area_y) * map.Size / TABLE_SIZE;
            SetLabel(LocalizeText.Translation(area.Area_name_id), place, area.Font_size, fScale);
        }
    }

    public InGameInfoMinimapUnit? FindUnit(int nInstantId) => m_listUnit.Items.Find(unit => unit.IsUsing && unit.InstantId == nInstantId);

    /// <summary>Sets the type of a unit's marker. A unit without a marker gets one.</summary>
    public InGameInfoMinimapUnit SetUnit(int nInstantId, eTYPE eType)
    {
        InGameInfoMinimapUnit marker = FindUnit(nInstantId) ?? m_listUnit.Take(static unit => !unit.IsUsing);
        marker.Set(nInstantId, eType);
        Place(marker);
        return marker;
    }

    public void AllOffUnit() => m_listUnit.Items.ForEach(unit => unit.SetUse(false));

    /// <summary>Shows the party members who are in the zone, and no other units.</summary>
    public void SetParty(int nZoneMetaId)
    {
        AllOffUnit();
        for (int i = 0; Party.GetLoginPartyMember(i, exceptMe: true) is { } member; i++)
            if (member.ZoneMetaId == nZoneMetaId && !member.IsOnOtherChannel) SetUnit(member.InstantId, eTYPE.Party);
    }

    public void SetGuildPositions(IReadOnlyList<Vector3> places) => m_listGuildPos = places;

    /// <summary>Shows the members of the guild. Only their positions are known, so the markers have numbers below 0 instead of instance ids.</summary>
    public void SetGuild()
    {
        for (int i = 0; i < m_listGuildPos.Count; i++) SetUnit(-1 - i, eTYPE.Guild);
    }

    /// <summary>Updates the positions of all markers. Called in each frame.</summary>
    public void UpdateUnitPosition()
    {
        foreach (InGameInfoMinimapUnit marker in m_listUnit.Items)
            if (marker.IsUsing) Place(marker);
    }

    /// <summary>
    /// Updates a marker's position. A party member who is out of sight is shown where the server has reported him last. A player who has left a guild war is
    /// hidden.
    /// </summary>
    void Place(InGameInfoMinimapUnit marker)
    {
        if (Map is not { } map) return;
        if (marker.InstantId < 0) marker.UpdateIcon(map.ToMap(m_listGuildPos[-1 - marker.InstantId]), 0);
        else if (UnitManager.Instance?.GetUnit(marker.InstantId) is { } unit)
            marker.UpdateIcon(map.ToMap(unit.p_Transform.Position), marker.Turns ? -unit.Yaw : -Turn);
        else if (World.IsGuildWar) marker.SetUse(false);
        else if (Party.GetPartyMemberByUnitId(marker.InstantId) is { } member) marker.UpdateIcon(map.ToMap(member.Pos), 0);
    }

    /// <summary>Moves two icons apart. If they are at the same place, <paramref name="number"/> decides in which direction.</summary>
    static void Part(InGameInfoMinimapIcon one, InGameInfoMinimapIcon other, float room, int number)
    {
        Vector3 way = other.Node.LocalPosition - one.Node.LocalPosition;
        float distance = way.Length();
        if (distance >= room) return;
        Vector3 step = (distance > 0.1f ? way / distance : new(MathF.Cos(number), MathF.Sin(number), 0)) * ((room - distance) / 2);
        one.Node.LocalPosition -= step;
        other.Node.LocalPosition += step;
    }

    void KeepUpright(Node mark) => mark.LocalRotation = SpaceMath.Euler(0, 0, -Turn);
}
