/*
 * Turns world positions into offsets on the map picture. Set derives a scale and a middle from the
 * bounds of the zone, and UpdateMinimap uses both to shift the picture and to place markers for
 * the units nearby. Until Set has found usable bounds the scale is zero, so picture and markers
 * stay in the middle.
 */
using Ardo.Data;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The map around the player: its picture moves below the arrow that stands for the character.</summary>
public sealed class InGameInfoMinimap : Component
{
    const int HALF_WIDTH = 80, HALF_HEIGHT = 68;

    public TextureWidget m_texMap = null!;
    public Node m_objArrow = null!;
    public Label m_lbZoneName = null!;

    /// <summary>What a unit's marker is copied from.</summary>
    public Sprite m_objUnit = null!;

    readonly List<Sprite> m_listUnit = [];

    /// <summary>Canvas units of the picture for each metre, and the middle of the zone.</summary>
    Vector2 m_vRate, m_vCenter;

    /// <summary>Takes picture and bounds of the current zone.</summary>
    public void Set()
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) return;
        m_lbZoneName.Text = zone.ZoneName ?? "";
        m_texMap.mainTexture = MapAttributeHandler.Instance?.GetMinimapTexture();
        m_texMap.Enabled = m_texMap.mainTexture is not null;
        // Bounds without any extent in X or Z would lead to a division by zero below, so scale and
        // middle keep their previous values.
        if (zone.BoundInfo is not { Lt: { } lt, Rb: { } rb } || lt.X == rb.X || lt.Z == rb.Z)
        {
            Debug.LogErrorFormat("Zone {0} Bound Setting is Empty!", zone.Name);
            return;
        }
        m_vRate = new((float)(m_texMap.Width / Math.Abs(rb.X - lt.X)), (float)(m_texMap.Height / Math.Abs(lt.Z - rb.Z)));
        m_vCenter = new((float)(lt.X + rb.X) / 2, (float)(lt.Z + rb.Z) / 2);
    }

    public void UpdateMinimap()
    {
        if (UnitManager.Instance?.PC is not { } pc) return;
        Vector3 here = pc.p_Transform.Position;
        m_objArrow.LocalRotation = Space.Euler(0, 0, -pc.Yaw);
        // With a zone from X -100 to 100 and a picture 800 wide, the rate is 4: at X 30 the
        // picture moves to -120.
        m_texMap.Node.LocalPosition = new((m_vCenter.X - here.X) * m_vRate.X, (m_vCenter.Y - here.Z) * m_vRate.Y, 0);
        int used = 0;
        foreach (UnitController unit in UnitManager.Instance.Units)
        {
            Vector3 way = unit.p_Transform.Position - here;
            Vector2 place = new(way.X * m_vRate.X, way.Z * m_vRate.Y);
            if (unit == pc || unit.UnitState.IsDead() || MathF.Abs(place.X) > HALF_WIDTH || MathF.Abs(place.Y) > HALF_HEIGHT) continue;
            // Markers are reused between calls. A copy is made only when the list is too short,
            // and the loop at the end hides the leftovers.
            if (used == m_listUnit.Count) m_listUnit.Add(m_objUnit.Node.Copy(m_objUnit.Node.Parent).Get<Sprite>()!);
            Sprite marker = m_listUnit[used++];
            marker.Active = true;
            marker.Color = UnitStatusBarItem.ColorOf(unit);
            marker.Node.LocalPosition = new(place, 0);
        }
        for (; used < m_listUnit.Count; used++) m_listUnit[used].Active = false;
    }
}
