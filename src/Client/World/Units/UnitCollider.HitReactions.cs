using Ardo.Wire;
using ardo_define;
using buff_meta;
using skill_meta;

namespace Ardo.World;

// How units react to a hit. Some of them block it or can't be moved.
public sealed partial class UnitCollider
{
    /// <summary>Returns the unit's actual reaction to a hit that should cause <paramref name="reaction"/>; _BEGIN or NONE if the unit isn't moved.</summary>
    public static BeAttacked_e canHitEvent(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        BeAttacked_e answer = Filter(defender, skill, reaction, targetType);
        if (answer != BeAttacked_e.PVP_ONLY_DAMAGE) return answer;
        return defender.GetControllerType() == UnitController.eControllerType.PLAYER ? BeAttacked_e._BEGIN : BeAttacked_e.ATTACKED;
    }

    static BeAttacked_e Filter(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        (UnitData data, UnitState state) = (defender.p_UnitData, defender.p_UnitState);
        if (reaction == BeAttacked_e._BEGIN || targetType == TargetType_e.Ally) return BeAttacked_e._BEGIN;
        // A unit that destroys itself keeps 1 health until it does.
        if (data[SyncVar.UNIT_STATE_NO_DAMAGE] > 0 || data is { UnitMetaData.Selfdestruction_skill_meta_id: not 0, Health: 1 }) return BeAttacked_e.NONE;
        if (UnitManager.IsPropOrFlag(defender)) return BeAttacked_e.ATTACKED;
        if (data.IsVehicle() && skill.SkillType == SkillType_e.Normal) return BeAttacked_e._BEGIN;
        if (state.IsHitGuard()) return BeAttacked_e.NONE;
        if (Blocks(defender) && (state.IsIdle() || state.IsMove()) && !data.IsParalyse()) return BeAttacked_e.HIT_GUARD;
        if (data.p_BuffInfo.isBuff(BuffFunction_e.SuperArmor) != 0) return BeAttacked_e._BEGIN;
        // A normal attack doesn't interrupt a monster that appears or turns, although it uses no skill then.
        if (defender is MonsterController && skill is { SkillType: SkillType_e.Normal, BreakArmor: false } && !data.IsShock
            && state.CurrentState is UnitState.eSTATE.Spawn or UnitState.eSTATE.Rotate) return BeAttacked_e._BEGIN;
        return FootingOf(defender).IsStaggeredBy(skill) ? reaction : BeAttacked_e._BEGIN;
    }

    static StaggerState FootingOf(UnitController unit)
    {
        bool isPlayer = unit.GetControllerType() == UnitController.eControllerType.PLAYER;
        return new(isPlayer ? null : unit.p_UnitData.UnitMetaData.Scale, unit.p_UnitSkill.GetSkillType())
        {
            IsShocked = unit.p_UnitData.IsShock,
            IsGettingUp = unit.p_UnitAnimation.IsCurrent(unit.p_UnitState.p_GetUpActionMeta),
            IsOffBalance = unit is not MonsterController || unit.p_UnitState.IsGather() || unit.p_UnitState.IsAlwaysHited(),
        };
    }

    static bool Blocks(UnitController unit) => unit.GetControllerType() switch
    {
        UnitController.eControllerType.PLAYER => unit.p_UnitData.p_BuffInfo.isBuff(BuffFunction_e.Block) != 0,
        UnitController.eControllerType.CREATURE => unit.p_UnitData[SyncVar.CREATURE_SHIELD_STATE] != 0,
        _ => false,
    };
}
