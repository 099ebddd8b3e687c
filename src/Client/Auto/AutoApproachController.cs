using Ardo.Net;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Walks the player's character up to a unit, round what stands in the way, and speaks to it there.</summary>
public sealed class AutoApproachController : Component
{
    const float PAUSE_TIME = 0.2f, NEAR = 1, CORNER = 0.5f, LOOKS_AGAIN = 0.5f;

    Vector3[] m_path = [];
    float m_fPauseTime, m_fPathAge;
    int m_nCorner;

    public UnitController? ApproachUnit { get => field.Live(); private set; }

    public bool IsPause => m_fPauseTime > 0;

    public void SetApproachUnit(UnitController? targetObject)
    {
        if (targetObject is null && ApproachUnit is not null) UnitManager.Instance?.PC?.MoveStop(bForceStop: false);
        (ApproachUnit, m_path, m_fPauseTime) = (targetObject, [], 0);
    }

    /// <summary>With the timer it goes on by itself shortly after the last pause.</summary>
    public void SetPauseAuto(bool bPause, bool bTimer) => m_fPauseTime = !bPause ? 0 : bTimer ? PAUSE_TIME : float.PositiveInfinity;

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc || ApproachUnit is not { } unit || pc.p_UnitState.IsDead())
        {
            ApproachUnit = null;
            return;
        }
        m_fPauseTime -= Clock.Delta;
        if (IsPause) return;
        Vector3 way = (unit.p_Transform.Position - pc.p_Transform.Position) with { Y = 0 };
        if (way.Length() <= Reach(unit))
        {
            SetApproachUnit(null);
            pc.LookAt(way);
            if (unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc) NetworkManager.Instance?.cq_talk_npc(unit.p_UnitData.InstantID);
            return;
        }
        if (NextCorner(pc.p_Transform.Position, unit.p_Transform.Position) is { } corner) pc.CommandMove(CameraHandler.Instance?.TurnToCamera(corner) ?? corner);
        else SetApproachUnit(null);
    }

    static float Reach(UnitController unit) => Math.Max(NEAR, (float)unit.p_UnitData.UnitMetaData.Radius) + (unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc ? CORNER : 0);

    /// <summary>The direction to go in; none when no way leads there.</summary>
    Vector3? NextCorner(Vector3 here, Vector3 goal)
    {
        m_fPathAge += Clock.Delta;
        if (m_path.Length == 0 || m_fPathAge > LOOKS_AGAIN)
        {
            if (NavMeshManager.findPath(here, goal) is not { Length: > 1 } path) return null;
            (m_path, m_nCorner, m_fPathAge) = (path, 1, 0);
        }
        while (m_nCorner < m_path.Length - 1 && ((m_path[m_nCorner] - here) with { Y = 0 }).Length() < CORNER) m_nCorner++;
        return Space.Unit((m_path[m_nCorner] - here) with { Y = 0 });
    }
}
