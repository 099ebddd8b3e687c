using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Selects the targets of automatic play: the nearest monster that can be reached.</summary>
public sealed class AutoTargets
{
    /// <summary>Distance in metres within which targets are searched.</summary>
    public const float SEARCH_DISTANCE = 30;

    /// <summary>Seconds for which an unreachable target is ignored.</summary>
    const float AVOID_TIME = 15;

    /// <summary>How many of the nearest targets are compared by the length of the path to them.</summary>
    const int MOST_CANDIDATES = 3;

    /// <summary>A target is ignored if the path to it is longer than SHORT_WAY metres and DETOUR times the straight distance.</summary>
    const float DETOUR = 3, SHORT_WAY = 8;

    /// <summary>Bosses that are more than this many levels above the character are only fought if the caller asks for their unit id.</summary>
    const int MAX_BOSS_LEVEL_GAP = 2;

    readonly Dictionary<int, double> m_dicAvoided = [];
    readonly List<(float Distance, UnitController Unit)> m_listNear = [];

    public void Avoid(UnitController unit) => m_dicAvoided[unit.p_UnitData.InstantID] = Clock.Time + AVOID_TIME;

    public void Clear() => m_dicAvoided.Clear();

    /// <summary>
    /// Selects a target, unless there is one already: an attacker, or else the nearest monster of the given kinds (of any kind if none is given). Returns
    /// whether there is a target.
    /// </summary>
    public bool Find(PCController pc, IReadOnlyCollection<int>? kinds = null, float distance = SEARCH_DISTANCE)
    {
        TargetProcessor targets = pc.p_TargetProcessor;
        if (targets.IsTarget() || targets.CheckAttackMonsterID()) return true;
        if (Nearest(pc, kinds, distance) is not { } unit) return false;
        targets.SetTarget(unit, 0);
        return true;
    }

    public UnitController? Nearest(PCController pc, IReadOnlyCollection<int>? kinds, float distance)
    {
        m_listNear.Clear();
        Vector3 here = pc.p_Transform.Position;
        foreach (UnitController unit in UnitManager.Instance?.Units ?? [])
        {
            unit_data row = unit.p_UnitData.UnitMetaData;
            if (kinds is { Count: > 0 } ? !kinds.Contains(row.Meta_id) : row.UnitType == UnitType_e.Boss
                && row.Level > pc.p_UnitData.Level + MAX_BOSS_LEVEL_GAP)
                continue;
            float away = WalkPath.Distance(here, unit.p_Transform.Position);
            if (away > distance || !pc.p_UnitState.canAttackTarget(unit, bTarget: true)) continue;
            if (m_dicAvoided.GetValueOrDefault(unit.p_UnitData.InstantID) < Clock.Time) m_listNear.Add((away, unit));
        }
        m_listNear.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        (UnitController? best, float least) = (null, float.MaxValue);
        for (int i = 0; i < Math.Min(MOST_CANDIDATES, m_listNear.Count); i++)
        {
            (float straight, UnitController unit) = m_listNear[i];
            if (straight >= least) break;
            float way = MapWaypoints.GetNavMeshCost(here, unit.p_Transform.Position);
            if (way < least && way < Math.Max(SHORT_WAY, straight * DETOUR)) (best, least) = (unit, way);
        }
        return best;
    }

    /// <summary>
    /// Of the objects that can be used and have a purpose in the current quest or dungeon, returns the one with the shortest path; null if there is none.
    /// </summary>
    public GimmickController? NearestObject(PCController pc) => UnitManager.Instance?.Units.OfType<GimmickController>()
        .Where(thing => thing.HasPurpose() && AutoApproachController.CanUse(thing) && m_dicAvoided.GetValueOrDefault(thing.p_UnitData.InstantID) < Clock.Time)
        .MinBy(thing => MapWaypoints.GetNavMeshCost(pc.p_Transform.Position, thing.p_Transform.Position));
}
