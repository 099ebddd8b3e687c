/*
 * Works out whether a blow moves a unit, is guarded or leaves it standing. Filter goes through its
 * checks from top to bottom and the first that matches decides, so their order is part of the
 * rules; canHitEvent then replaces the one answer that depends on who is hit. Hit uses the result:
 * _BEGIN and NONE leave the unit where it is, other values become its hit animation.
 */
using ardo_define;
using Ardo.Wire;
using buff_meta;
using skill_meta;

namespace Ardo.World;

// How whoever is met takes a blow: some stand firm, guard themselves or can't be moved at all.
public sealed partial class UnitCollider
{
    /// <summary>How a unit answers a blow that wants to move it.</summary>
    public static BeAttacked_e canHitEvent(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        BeAttacked_e answer = Filter(defender, skill, reaction, targetType);
        // PVP_ONLY_DAMAGE is only an instruction: a player isn't moved by it, others react as to
        // ATTACKED.
        if (answer != BeAttacked_e.PVP_ONLY_DAMAGE) return answer;
        return defender.GetControllerType() == UnitController.eControllerType.PLAYER ? BeAttacked_e._BEGIN : BeAttacked_e.ATTACKED;
    }

    static BeAttacked_e Filter(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        (UnitData data, UnitState state) = (defender.p_UnitData, defender.p_UnitState);
        if (reaction == BeAttacked_e._BEGIN || targetType == TargetType_e.Ally) return BeAttacked_e._BEGIN;
        if (data[SyncVar.UNIT_STATE_NO_DAMAGE] > 0) return BeAttacked_e.NONE;
        if (UnitManager.IsPropOrFlag(defender)) return BeAttacked_e.ATTACKED;
        if (data.IsVehicle() && skill.SkillType == SkillType_e.Normal) return BeAttacked_e._BEGIN;
        if (state.IsHitGuard()) return BeAttacked_e.NONE;
        // A unit guards only while it stands or walks; in the middle of a skill it goes on to the
        // checks below.
        if (Blocks(defender) && (state.IsIdle() || state.IsMove()) && !data.IsParalyse()) return BeAttacked_e.HIT_GUARD;
        if (data.p_BuffInfo.isBuff(BuffFunction_e.SuperArmor) != 0) return BeAttacked_e._BEGIN;
        // Comes before the check for getting up, so a shocked unit is moved even then. SuperArmor
        // has already been answered, so BreakArmor doesn't get past it.
        if (data.IsShock || skill.BreakArmor || state.IsGather()) return reaction;
        if (defender.p_UnitAnimation.IsCurrent(state.p_GetUpActionMeta)) return BeAttacked_e._BEGIN;
        return IsHitState(defender, skill.SkillType) ? reaction : BeAttacked_e._BEGIN;
    }

    static bool Blocks(UnitController unit) => unit.GetControllerType() switch
    {
        UnitController.eControllerType.PLAYER => unit.p_UnitData.p_BuffInfo.isBuff(BuffFunction_e.Block) != 0,
        UnitController.eControllerType.CREATURE => unit.p_UnitData[SyncVar.CREATURE_SHIELD_STATE] != 0,
        _ => false,
    };

    /// <summary>Whether a kind of skill is strong enough to stop a unit in what it does.</summary>
    static bool IsHitState(UnitController defender, SkillType_e attack)
    {
        if (defender is not MonsterController || defender.p_UnitState.IsAlwaysHited()) return true;
        // Scale counts only for monsters that aren't of type PLAYER.
        if (defender.GetControllerType() != UnitController.eControllerType.PLAYER
            && !Staggering.Moves(attack, defender.p_UnitData.UnitMetaData.Scale)) return false;
        return Staggering.Breaks(attack, defender.p_UnitSkill.GetSkillType());
    }
}
