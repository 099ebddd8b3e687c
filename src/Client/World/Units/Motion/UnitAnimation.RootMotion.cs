using Ardo.Data;
using action_meta;
using skill_meta;

namespace Ardo.World;

// Actions that move the unit, such as lunges, dodges and jumps.
public partial class UnitAnimation
{
    /// <summary>The number of steps in which the way of an action is checked for enemies.</summary>
    const int DEST_STEPS = 30;

    UnitRootMotion? m_UnitRootMotion;
    Node? m_Transform;
    float m_PrevFrame;

    /// <summary>Returns where an action would move the unit. An enemy in the way stops it, unless it passes through.</summary>
    public Vector3 GetDest(int actionMetaId)
    {
        Vector3 here = Node.Position;
        string clip = MetaTable.Instance.Get<action_data>(actionMetaId)?.Animclip_name ?? "";
        if (m_Owner is not { } unit || m_UnitRootMotion?.IsExistRootMotion(clip) != true) return here;
        Vector3 step = Along(m_UnitRootMotion.GetRootMotionDest(clip)) / DEST_STEPS;
        for (int i = 0; i < DEST_STEPS && (GoesThrough(unit) || !RunsInto(unit, here, here + step)); i++) here += step;
        return here;
    }

    /// <summary>Returns where the unit stops at an obstacle. If it is inside the obstacle, it stays where it is.</summary>
    public Vector3 OutToInCollisionCheck(Vector3 vHitPos, bool inArea) => inArea ? Node.Position : vHitPos;

    void InitRootMotion(string? name)
    {
        m_Transform = Node;
        if (RootMotionManager.Instance?.Get(name ?? "") is not { name: not null } record) return;
        m_UnitRootMotion = new();
        m_UnitRootMotion.Initialize(record);
    }

    void updateRootMotion()
    {
        if (m_Owner is not { } unit || m_UnitRootMotion?.IsExistRootMotion(CurrentAnimation) != true) return;
        Vector3 way = GetRootMotionDistance(m_UnitRootMotion);
        if (way == Vector3.Zero || unit.p_UnitAgent.p_IsMove) return;
        Vector3 here = m_Transform!.Position, dest = here + Along(way);
        if (unit is PCController && !GoesThrough(unit) && RunsInto(unit, here, dest)) return;
        bool stopsAtWalls = unit is OtherPCController || unit.p_UnitSkill.SkillMetaData?.IsRaycastCheck == true;
        unit.p_UnitAgent.MoveWarp(
            NavMeshManager.GetReachablePoint(here, dest, checkRayCast: stopsAtWalls), checkNearestPoint: true, checkRayCast: false);
    }

    /// <summary>
    /// Returns how far the clip has moved the model since the last update. If the clip has started again, the rest of its last round is included.
    /// </summary>
    Vector3 GetRootMotionDistance(UnitRootMotion motion)
    {
        float end = MathF.Truncate(m_AniState!.Length * FRAMES) - UnitRootMotion.BEFORE_END;
        float from = m_PrevFrame, to = m_PrevFrame = Math.Min(ClipTime * FRAMES, end);
        if (to >= from) return motion.GetAniDistance(CurrentAnimation, from, to);
        return motion.GetAniDistance(CurrentAnimation, from, end) + motion.GetAniDistance(CurrentAnimation, 0, to);
    }

    /// <summary>Whether the unit passes through others: during a dodge, or a skill that includes one.</summary>
    static bool GoesThrough(UnitController unit) => unit.p_UnitState.IsDodgeSkill()
        || unit.p_UnitSkill.SkillMetaData is { Dodge: true, SkillType: SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special };

    /// <summary>Whether a movement would lead into the body of an enemy, where a lunge has to end.</summary>
    static bool RunsInto(UnitController unit, Vector3 here, Vector3 dest)
    {
        IReadOnlyList<UnitController> all = UnitManager.Instance?.Units ?? [];
        for (int i = 0; i < all.Count; i++)
        {
            Vector3 place = all[i].p_Transform.Position;
            float bodies = (float)(all[i].p_UnitData.UnitMetaData.Radius + unit.p_UnitData.UnitMetaData.Radius);
            float gap = LogicFunc.GetTargetDistance(place, dest);
            if (gap < bodies && gap < LogicFunc.GetTargetDistance(place, here) && unit.p_UnitState.canAttackTarget(all[i], bTarget: false))
                return true;
        }
        return false;
    }

    /// <summary>Converts a movement of the model to the world. Models face backwards. If the unit is still turning, its final direction counts.</summary>
    Vector3 Along(Vector3 way) => Vector3.Transform(new(way.X, 0, -way.Z), SpaceMath.Euler(0, m_Owner!.Yaw, 0));
}
