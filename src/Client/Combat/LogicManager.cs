using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_skill;
using hitattribute_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Shows on the units what the server tells of fights.</summary>
public sealed class LogicManager : SingletonMB<LogicManager>
{
    const float KNOCKBACK_SPEED = 7;

    /// <summary>Another unit begins a skill where the server saw it.</summary>
    public static void OnShot(sn_skill_shot shot)
    {
        if (UnitManager.Instance is not { } units || units.IsPc(shot.Attack_instant_id) || units.GetUnit(shot.Attack_instant_id) is not { } attacker) return;
        if (MetaTable.Instance.Get<skill_data>(shot.Skill_meta_id) is not { } skill)
        {
            Debug.LogWarning($"ShotSkill: {shot.Skill_meta_id} skill is null!!");
            return;
        }
        attacker.p_UnitAgent.MoveWarp(new((float)shot.Src_x, (float)shot.Src_y, (float)shot.Src_z), checkNearestPoint: true, checkRayCast: false);
        attacker.p_UnitSkill.Excute(skill, Vector3.Transform(Vector3.UnitZ, Space.Euler(0, (float)shot.Src_angle, 0)));
    }

    /// <summary>The unit reacts to a hit; the player's own is not torn out of what it does.</summary>
    public static void OnHit(UnitController? attacker, UnitController defender, Vector3 direction, BeAttacked_e hitType, HitAttributeType_e kind, float push)
    {
        defender.p_UnitRender.OnHit(defender.p_Transform.Position, attacker, kind);
        attacker?.p_UnitRender.OnHitSound(defender, kind);
        if (hitType is BeAttacked_e.NONE or BeAttacked_e._BEGIN || (defender is PCController && !defender.p_UnitState.IsMoveAble())) return;
        if (attacker is not null) defender.LookAt(attacker.p_Transform.Position - defender.p_Transform.Position);
        defender.p_UnitState.ChangeState(UnitState.eSTATE.HitUpPush);
        if (push > 0 && !defender.p_UnitState.IsDead()) defender.p_UnitAgent.Push(direction * push, KNOCKBACK_SPEED);
    }

    /// <summary>Health falls, and a number tells how much when the player has a part in it.</summary>
    public static void OnDamage(UnitController? attacker, UnitController defender, HitInfo hit)
    {
        defender.p_UnitData[SyncVar.UNIT_HP] = hit.CurrentHp;
        UnitManager.UpdateStatusBar(defender, bRevival: false);
        if (attacker is PCController || defender is PCController)
        {
            Vector3 place = defender.p_Transform.Position + Vector3.UnitY * (float)defender.p_UnitData.UnitMetaData.Height;
            MessageSender.Instance.GameDamageFont(place, defender is not PCController, hit.Damage, hit.Ui_result == HitInfoUIResult_e.Critical ? UnitDamageFontItem.eHitResult.Critical : UnitDamageFontItem.eHitResult.Normal);
        }
        if (defender is PCController) MessageSender.Instance.GameUpdateCharacterInfo(bInit: false);
    }
}
