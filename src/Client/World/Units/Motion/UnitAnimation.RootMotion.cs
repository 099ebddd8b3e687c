using Ardo.Data;
using action_meta;

namespace Ardo.World;

// Some actions carry the unit along: lunges, dodges, leaps.
public partial class UnitAnimation
{
    /// <summary>Where an action would bring the unit.</summary>
    public Vector3 GetDest(int actionMetaId)
    {
        Vector3 here = m_Owner?.p_Transform.Position ?? default;
        string clip = MetaTable.Instance.Get<action_data>(actionMetaId)?.Animclip_name ?? "";
        return m_UnitRootMotion?.IsExistRootMotion(clip) == true ? here + Along(m_UnitRootMotion.GetRootMotionDest(clip)) : here;
    }

    void updateRootMotion()
    {
        if (m_UnitRootMotion is not { } motion || m_Owner is not { } unit || !motion.IsExistRootMotion(CurrentAnimation)) return;
        float from = m_PrevFrame, to = m_PrevFrame = Math.Min(ClipTime, m_AniState!.Length - 1e-4f) * FRAMES;
        Vector3 way = to >= from
            ? motion.GetAniDistance(CurrentAnimation, from, to)
            : motion.GetAniDistance(CurrentAnimation, from, m_AniState.Length * FRAMES) + motion.GetAniDistance(CurrentAnimation, 0, to);
        if (way == Vector3.Zero || unit.p_UnitAgent.p_IsMove) return;
        Vector3 here = unit.p_Transform.Position, dest = here + Along(way);
        if (unit is PCController && !unit.p_UnitState.IsDodgeSkill() && RunsInto(unit, here, dest)) return;
        NavMeshManager.getNearestPoint(dest, ref dest);
        if ((unit is OtherPCController || unit.p_UnitSkill.SkillMetaData?.IsRaycastCheck == true) && NavMeshManager.GetRaycast(here, dest, ref dest) && dest.Y == 0) dest.Y = here.Y;
        unit.p_UnitAgent.MoveWarp(dest, checkNearestPoint: true, checkRayCast: false);
    }

    /// <summary>A lunge ends at the body that it is meant for.</summary>
    static bool RunsInto(UnitController unit, Vector3 here, Vector3 dest)
    {
        foreach (UnitController other in UnitManager.Instance?.Units ?? [])
        {
            float bodies = (float)(other.p_UnitData.UnitMetaData.Radius + unit.p_UnitData.UnitMetaData.Radius), gap = LogicFunc.GetTargetDistance(other.p_Transform.Position, dest);
            if (gap < bodies && gap < LogicFunc.GetTargetDistance(other.p_Transform.Position, here) && unit.p_UnitState.canAttackTarget(other, bTarget: false)) return true;
        }
        return false;
    }

    /// <summary>Models count towards their back. A body that still turns already goes where it will look.</summary>
    Vector3 Along(Vector3 way) => Vector3.Transform(new(way.X, 0, -way.Z), Space.Euler(0, m_Owner!.Yaw, 0));
}
