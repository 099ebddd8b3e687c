using Ardo.Combat;
using Ardo.Net;
using unit_meta;

namespace Ardo.World;

// Things that stand in the way: nobody walks through them, and whom they close in on is moved aside.
public sealed partial class UnitManager
{
    /// <summary>The width of whatever has none in its row.</summary>
    const float THIN = 0.3f;

    bool m_bPushedOut;

    /// <summary>The nearest place to a destination at which the unit stands in no obstacle.</summary>
    public Vector3 CheckObstacleCollider(UnitController unit, Vector3 dest, out bool isCollide)
    {
        isCollide = false;
        foreach (UnitController other in (UnitController[])Units)
        {
            if (other == unit || other.p_UnitData.UnitMetaData is not { UnitType: UnitType_e.Prop or UnitType_e.Gimmick } row || other.p_UnitState.IsDead()) continue;
            Vector3 foot = other.p_Transform.Position, away = (dest - foot) with { Y = 0 };
            float reach = Width(other) + Width(unit);
            if (away.LengthSquared() >= reach * reach || dest.Y > foot.Y + row.Height || dest.Y + unit.p_UnitData.UnitMetaData.Height < foot.Y) continue;
            isCollide = true;
            away = Space.Unit(away);
            dest = (foot + ((away == Vector3.Zero ? Vector3.UnitZ : away) * reach)) with { Y = dest.Y };
        }
        return dest;
    }

    static float Width(UnitController unit) => unit.p_UnitData.UnitMetaData.Radius > 0 ? (float)unit.p_UnitData.UnitMetaData.Radius : THIN;

    /// <summary>Moves the player's character out of what has closed in on it, and tells the server where that led.</summary>
    void PushOut(PCController pc)
    {
        Vector3 here = pc.p_Transform.Position, free = CheckObstacleCollider(pc, here, out bool inside);
        if (inside)
        {
            Vector3 way = free - here;
            float step = Math.Min(way.Length(), (BattleSetting.Instance?.KnockbackSpeed ?? 0) * Clock.Delta);
            here += Space.Unit(way) * step;
            NavMeshManager.getNearestPoint(here, ref here);
            pc.p_Transform.Position = here;
        }
        else if (m_bPushedOut) NetworkManager.Instance?.cn_zone_push_back(pc.p_UnitData.InstantID, here, here, pc.Yaw);
        m_bPushedOut = inside;
    }
}
