using Ardo.Auto;
using Ardo.Combat;
using Ardo.Net;

namespace Ardo.World;

// Units that others can't walk through. A unit that gets into one of them is pushed out.
public sealed partial class UnitManager
{
    /// <summary>The radius in metres of units whose table row has none.</summary>
    const float THIN = 0.3f;

    /// <summary>The distance in metres between the speakers of a dialogue.</summary>
    const float STEP_BEFORE = 1.3f;

    const float TOUCHES = 0.01f;

    readonly List<UnitController> m_listObstacle = [];

    bool m_bPushedOut;

    /// <summary>Returns the position nearest to a destination at which the unit isn't inside an obstacle.</summary>
    public Vector3 CheckObstacleCollider(UnitController unit, Vector3 dest, out bool isCollide)
    {
        isCollide = false;
        foreach (UnitController other in m_listObstacle)
        {
            if (other == unit || other.p_UnitState.IsDead() || !Stops(other, unit)) continue;
            Vector3 foot = other.p_Transform.Position, away = (dest - foot) with { Y = 0 };
            float reach = Width(other) + Width(unit);
            if (away.LengthSquared() >= reach * reach || dest.Y > foot.Y + other.p_UnitData.UnitMetaData.Height
                || dest.Y + unit.p_UnitData.UnitMetaData.Height < foot.Y) continue;
            isCollide = true;
            away = SpaceMath.Normalize(away);
            dest = (foot + ((away == Vector3.Zero ? Vector3.UnitZ : away) * reach)) with { Y = dest.Y };
        }
        return dest;
    }

    /// <summary>Returns how many metres before a place a walk to it ends: <see cref="STEP_BEFORE"/> if an NPC stands there, else 0.</summary>
    public float StopDistanceAt(Vector3 place) =>
        m_listObstacle.Exists(other => other is NPCController and not MonsterController
            && LogicFunc.GetTargetDistance(other.p_Transform.Position, place) < Width(other)) ? STEP_BEFORE : 0;

    static float Width(UnitController unit) => unit.p_UnitData.UnitMetaData.Radius > 0 ? (float)unit.p_UnitData.UnitMetaData.Radius : THIN;

    /// <summary>
    /// Whether one unit is an obstacle for another. Large monsters block only the player, because the server decides where other monsters are.
    /// </summary>
    static bool Stops(UnitController other, UnitController unit) =>
        other is MonsterController ? unit is PCController && !FindsItsOwnWay(unit) : other is not (GimmickController or NPCController) || !FindsItsOwnWay(unit);

    /// <summary>Whether auto-play moves the unit. Its paths ignore small obstacles, so these must not stop the unit, or it would get stuck.</summary>
    static bool FindsItsOwnWay(UnitController unit) =>
        unit is PCController && AutoPlayManager.Instance is { IsAuto: true, IsPause: false } && !unit.p_UnitState.IsSkill();

    /// <summary>Pushes units out of obstacles. If the player was pushed, informs the server.</summary>
    void UpdateObstacles()
    {
        if (m_listObstacle.Count == 0) return;
        // The server moves other units, so they are pushed only when they have arrived.
        foreach (UnitController unit in (UnitController[])Units)
            if (unit is MonsterController { p_UnitAgent.p_IsMove: false } and not PCController) PushOut(unit);
        if (PC is not { } pc) return;
        bool inside = PushOut(pc);
        if (m_bPushedOut && !inside && !pc.p_UnitAgent.p_IsMove)
            NetworkManager.Instance?.cn_zone_push_back(pc.p_UnitData.InstantID, pc.p_Transform.Position, pc.p_Transform.Position, pc.Yaw);
        m_bPushedOut = inside;
    }

    bool PushOut(UnitController unit)
    {
        Vector3 here = unit.p_Transform.Position, way = CheckObstacleCollider(unit, here, out _) - here;
        // A unit that only touches an obstacle isn't inside it.
        if (way.Length() < TOUCHES) return false;
        here += SpaceMath.Normalize(way) * Math.Min(way.Length(), (BattleSetting.Instance?.KnockbackSpeed ?? 0) * Clock.Delta);
        NavMeshManager.getNearestPoint(here, ref here);
        unit.p_Transform.Position = here;
        return true;
    }
}
