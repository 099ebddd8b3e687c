using ardo_msg_buff;
using ardo_msg_skill;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Items;
using Ardo.Net;
using Ardo.Wire;
using Ardo.World;
using buff_meta;
using item_meta;
using skill_meta;
using weapon_meta;

namespace Ardo.Combat;

/// <summary>Handles the server's messages about skills, hits and buffs of units near the player.</summary>
sealed class CombatReceiver : FeatureReceiver
{
    const float NUMBER_HEIGHT = 0.5f;

    /// <summary>For two monsters of lessons (unit_data ids), the hit reaction that the lesson needs.</summary>
    static readonly Dictionary<int, BeAttacked_e> s_LessonHits = new() { [202092] = BeAttacked_e.AIRBORNE, [102052] = BeAttacked_e.ATTACKED };

    static UnitManager? AllUnits => UnitManager.Instance;

    /// <summary>Upper limit for the projectiles of one shot: their number comes from another player's client and can't be trusted.</summary>
    const int MOST_SHOTS = 64;

    void sn_skill_cast(sn_skill_cast notice)
    {
        if (UnitsReceiver.OtherUnit(notice.UnitInstantId) is { } unit && MetaTable.Instance.Get<skill_data>(notice.SkillMetaId) is { } skill)
            unit.p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, UnitSkill.E_PROCESS.Cast, Direction(notice.Unit_pos_angle)));
    }

    void sn_skill_shot(sn_skill_shot notice)
    {
        if (AllUnits?.IsPc(notice.Attack_instant_id) != false) return;
        LogicManager.OnShot(
            notice.Skill_meta_id, notice.Attack_instant_id, notice.Target_instant_id, Direction(notice.Src_angle),
            new((float)notice.Src_x, (float)notice.Src_y, (float)notice.Src_z), notice.Projectile_hi);
    }

    void sn_skill_hit(sn_skill_hit notice)
    {
        if (AllUnits?.GetUnit(notice.AttackInstantId) is not { } attacker) return;
        if (notice.Projectile_id > 0) AIProjectileManager.remove(AIProjectileManager.find(notice.Projectile_id));
        foreach (HitInfo hit in notice.HitInfos ?? [])
        {
            if (AllUnits.GetUnit(hit.DefenderInstantId) is not { } defender) continue;
            // The client has shown the player's own hits already; only the knock-back of other players is still missing.
            if (attacker is not PCController) React(attacker, defender, hit, notice.Hit_attribute_type);
            else if (defender is OtherPCController and not PCController) Drive(attacker, defender, hit);
            if (defender is PCController pc && attacker != pc && !attacker.p_UnitData.UnitMetaData.Not_selectable)
                pc.p_TargetProcessor.SetAttackMonsterID(notice.AttackInstantId);
            LogicManager.OnDamage(
                defender, attacker, NumberPlace(attacker, defender, hit), hit.Damage, hit.CurrentHp,
                hit.HitAnimation == BeAttacked_e.HIT_GUARD ? UnitDamageFontItem.eHitResult.Block : (UnitDamageFontItem.eHitResult)hit.Ui_result);
        }
    }

    /// <summary>
    /// Runs after <see cref="sn_skill_hit"/> for the first hit in a lesson of several steps. If the attacker is in <see cref="s_LessonHits"/>, shows the hit
    /// again with the reaction that the lesson needs.
    /// </summary>
    void sn_skill_hit_for_guide(sn_skill_hit notice)
    {
        GuideManager.Instance.ReleaseSkillGuideCallback();
        if (notice.HitInfos is not [{ } first, ..] || AllUnits?.GetUnit(notice.AttackInstantId) is not { } attacker
            || !s_LessonHits.TryGetValue(attacker.p_UnitData.UnitMetaData.Meta_id, out BeAttacked_e reaction)) return;
        first.HitAnimation = reaction;
        sn_skill_hit(notice);
    }

    void sn_skill_pull(sn_skill_pull notice) => LogicManager.Instance?.Pulling(notice.PulledObjectInfo ?? [], (float)notice.Sensitivity, (float)notice.Time);

    void sn_skill_hitted_wide_multishot(sn_skill_hitted_wide_multishot notice)
    {
        if (UnitsReceiver.OtherUnit(notice.AttackerId) is not { } unit || notice is not { ShotPosition: { } place, ShotDirection: { } way }) return;
        LogicManager.Instance?.MultiProjectile(
            unit, notice.SkillMetaId, 0, LogicFunc.MF3toVec3(place), LogicFunc.MF3toVec3(way),
            notice.OffSet is { } offset ? LogicFunc.MF3toVec3(offset) : Vector3.Zero,
            notice.ShotName ?? "", (float)notice.AroundAngle, Math.Min(notice.ShotCount, MOST_SHOTS), (float)notice.DelayTime, BeAttacked_e.NONE);
    }

    void sn_skill_target_crash(sn_skill_target_crash notice)
    {
        if (AllUnits?.IsPc(notice.AttackerId) == false)
            LogicManager.Instance?.RemoteTargetHit(Known(notice.TargetIds), notice.EffectName ?? "", (float)notice.DelayTime, null, 0, 0, 0, 0,
                ardo_define.TargetType_e.Enemy);
    }

    void sn_skill_link_shot(sn_skill_link_shot notice)
    {
        if (UnitsReceiver.OtherUnit(notice.AttackerId) is { } unit)
            LogicManager.Instance?.RemoteTargetProjectile(
                unit, Known(notice.TargetIds), notice.ProjectileName ?? "", (float)notice.IntervalTime,
                new((float)notice.ShootPosition_x, (float)notice.ShootPosition_y, (float)notice.ShootPosition_z), 0, 0, BeAttacked_e.NONE);
    }

    void sn_skill_target_unit(sn_skill_target_unit notice)
    {
        (AllUnits?.GetUnit(notice.UnitInstantId) as MonsterController)?.setTarget(notice.TargetInstantId);
        MessageSender.Instance.GameUpdateInGameInfoTarget(notice.TargetInstantId);
        MessageSender.Instance.PartyGameBoardTagetUnit(notice.TargetInstantId);
        MessageSender.Instance.GameUpdateUnitStatusMobState(notice.UnitInstantId,
            notice.TargetInstantId == 0 ? ardo_msg_area.MobPlayState_e.Normal : ardo_msg_area.MobPlayState_e.Battle);
    }

    void sn_skill_rotate(sn_skill_rotate notice)
    {
        if (AllUnits?.GetUnit(notice.Instant_id) is not { } unit) return;
        if (MathF.Abs(MathF.IEEERemainder(unit.Yaw - (float)notice.Dest_angle, 360)) < 0.001f) unit.LookAt((float)notice.Dest_angle);
        else LogicManager.OnRotate(unit, notice.Animation_time * 0.001f, (float)notice.Dest_angle);
    }

    void sn_buff_attach(sn_buff_attach notice)
    {
        if (AllUnits?.GetUnit(notice.UnitInstantId) is not { } unit || notice.Info2 is not { } info) return;
        BuffManager.Instance?.OnAttachBuff(unit, info, bAdd: true);
        // The player's own hot spot buffs aren't announced here: another notice at the same place shows how far the blessing has grown.
        if (MetaTable.Instance.Get<buff_data>(info.Buff_meta_id) is { BuffText: { Length: > 0 } text } row
            && !(row.Pause_type == PauseType_e.Hotspot && AllUnits.IsPc(notice.UnitInstantId)))
            MessageSender.Instance.GameBuffNotify(notice.UnitInstantId, text, row.Result_type);
    }

    void sn_buff_detach(sn_buff_detach notice) => BuffManager.Instance?.OnDetachBuff(notice.UnitInstantId, notice.BuffMetaId);

    void sn_buff_resist(sn_buff_resist notice) => BuffManager.OnBuffResist(notice.Unit_instant_id);

    static Vector3 Direction(double angle) => Vector3.Transform(Vector3.UnitZ, SpaceMath.Euler(0, (float)angle, 0));

    static List<UnitController> Known(List<int>? ids) => [.. (ids ?? []).Distinct().Select(id => AllUnits?.GetUnit(id)).OfType<UnitController>()];

    static void React(UnitController attacker, UnitController defender, HitInfo hit, hitattribute_meta.HitAttributeType_e attribute)
    {
        bool own = defender is PCController;
        defender.p_UnitState.OnHitEffect(HitDetection.PointOn(defender, attacker.p_Transform.Position), attacker, attribute, hit.HitAnimation, bShow: own);
        if (own) attacker.p_UnitRender.OnHitSound(defender, attribute);
        Drive(attacker, defender, hit);
        if (defender is not PCController pc) return;
        pc.SetBattleMode(true);
        if (ItemManager.GetWeaponDataFromDbID(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon1)) is weapon_data weapon)
            pc.IncreaseSpirit(weapon.Defence_spirit_gauge, SyncVar.UNIT_DEFENSESPIRITGAINUP_RATE);
    }

    /// <summary>Plays the hit reaction of the defender (stagger, launch, knock-down) and moves it to the position that the server sends.</summary>
    static void Drive(UnitController attacker, UnitController defender, HitInfo hit)
    {
        // A character blocks only while he stands or walks. His skills aren't interrupted.
        bool isBusy = hit.HitAnimation == BeAttacked_e.HIT_GUARD && defender is OtherPCController && defender.p_UnitState.IsSkill();
        if (!isBusy && hit.HitAnimation is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE) && defender is not PCController { p_Unbeatable: true })
            LogicManager.OnHit(
                attacker, defender, new((float)hit.DestPosition_x, (float)hit.DestPosition_y, (float)hit.DestPosition_z),
                new((float)hit.HitDirection_x, 0, (float)hit.HitDirection_z),
                (float)hit.Knockdown_time, hit.HitAnimation);
    }

    /// <summary>
    /// Returns the position of a damage number: where the player's own hit landed, at the centre of his character when it is hit, and at the defender in fights
    /// of his summoned creature.
    /// </summary>
    static Vector3 NumberPlace(UnitController attacker, UnitController defender, HitInfo hit)
    {
        Vector3 met = new((float)hit.HitPosition_x, (float)hit.HitPosition_y, (float)hit.HitPosition_z);
        if (attacker is PCController) return met;
        if (defender is PCController) return defender.p_UnitParts?.p_dummy_center?.Position ?? met;
        if (!LogicManager.checkDamageHud(attacker, defender)) return met;
        Vector3 place = defender.p_Transform.Position;
        float radius = (float)defender.p_UnitData.UnitMetaData.Radius;
        if (radius > 1) place += SpaceMath.Normalize((attacker.p_Transform.Position - place) with { Y = 0 }) * radius;
        return place + (Vector3.UnitY * NUMBER_HEIGHT);
    }
}
