using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using ardo_msg_skill;
using hitattribute_meta;
using skill_meta;

namespace Ardo.World;

// How skills start: a request by the player is kept until the skill can begin. Then UnitSkill carries the skill out, and UnitCollider finds the units that it
// hits. Their messages to the server are sent by the methods at the end of this file.
public sealed partial class PCController
{
    /// <summary>Seconds for which a request is kept if the skill can't begin yet.</summary>
    const float PATIENCE = 0.4f;

    /// <summary>Seconds for which a repeated request is kept after the next repetition is due, since that may come a frame later.</summary>
    const float REPEAT_MARGIN = 0.05f;

    /// <summary>Metres beyond the skill's range in which the character looks for a target to turn to.</summary>
    const float LOOKS_FURTHER = 3;

    Routine? m_coUnbeatable;
    SkillRequest? m_Wish;
    float m_fWishTime;

    /// <summary>Whether hits don't interrupt the character, as at the beginning of special and linked skills.</summary>
    public bool p_Unbeatable { get; private set; }

    /// <summary>A skill that the player has requested, and the condition on which it may interrupt the running one.</summary>
    sealed record SkillRequest(Func<skill_data?> Skill, Func<PCController, bool> MayFollow, Vector3 Direction, Action? Begun = null, bool IsPlain = false);

    void WantExtra(SkillType_e type, Func<PCController, bool> mayFollow, Action? begun = null, bool isPlain = false) =>
        WantSkill(SkillManager.Instance.GetExtraSkill(type), mayFollow, begun, isPlain);

    bool WantSkill(skill_data? skill, Func<PCController, bool> mayFollow, Action? begun = null, bool isPlain = false)
    {
        // A character who is being hit or is sitting uses the skill as soon as he stands, as with a normal attack.
        if (!IsReady(skill) || !(p_UnitState.IsSkillChangePossible(skill) || p_UnitState.IsPossibleSpecailSkill() || p_UnitState.IsSeated())) return false;
        Want(() => skill, mayFollow, Vector3.Zero, begun, isPlain);
        return true;
    }

    /// <summary>Keeps a request. If the character rides, he dismounts first.</summary>
    void Want(Func<skill_data?> skill, Func<PCController, bool> mayFollow, Vector3 direction, Action? begun = null, bool isPlain = false)
    {
        if (p_UnitData.IsVehicle() && m_Wish is null) SendVehicle();
        (m_Wish, m_fWishTime) = (new(skill, mayFollow, direction, begun, isPlain), PATIENCE);
    }

    bool IsReady(skill_data? skill) => skill is not null && skill.LevelLimit <= p_UnitData.Level
        && DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) <= 0;

    /// <summary>Starts the requested skill as soon as that is possible.</summary>
    void UpdateSkillRequest()
    {
        // The time doesn't run while the character is held by a hit, or still sits because the server hasn't let him stand up yet.
        if (!p_UnitState.IsHitedState(bGuard: true) && !p_UnitState.IsSeated()) m_fWishTime -= Clock.Delta;
        m_fSinceBlow += Clock.Delta;
        if (m_fWishTime < 0) m_Wish = null;
        if (m_Wish is not null && p_UnitState.IsSeated()) GetUp();
        if (m_Wish is not { } skillRequest || p_UnitData.IsVehicle()) return;
        // Some skills free the character, so they can be used although he is frozen or stunned.
        if (!p_UnitState.IsSkillChangePossible(p_UnitData.IsParalyse() ? skillRequest.Skill() : null) || !skillRequest.MayFollow(this)) return;
        m_Wish = null;
        if (skillRequest.Skill() is not { } skill || !p_UnitState.IsSkillChangePossible(skill)) return;
        skillRequest.Begun?.Invoke();
        Begin(skill, skillRequest.Direction, bForce: false);
    }

    /// <summary>Turns the character to a target, and hands the skill over to <see cref="UnitSkill"/>.</summary>
    void Begin(skill_data skill, Vector3 direction, bool bForce)
    {
        if (skill.Crowd_controler) p_UnitAnimation.ActionResume();
        UnitController? target = IsAimed(skill) ? FindTarget(skill) : null;
        // Bows and orbs reach further than the search for targets, so the first shot selects the enemy.
        if (target is not null && skill.Weapon_type != 0 && !p_TargetProcessor.IsTarget()) p_TargetProcessor.SetTarget(target, 0);
        // If no enemy is in reach, the character turns to the selected target, for example after he has dodged away from it.
        Vector3 way = direction != Vector3.Zero ? direction
            : target is null ? GetAttackDir(IsAimed(skill) && p_TargetProcessor.IsTarget() ? p_TargetProcessor.p_Target : null)
            : LogicFunc.GetTargetDir(target.p_Transform.Position, p_Transform.Position);
        Rest(skill);
        m_inspiring.RemoveWhere(blow => blow.Skill == skill.Meta_id);
        if (p_UnitAgent.p_IsMove) TellStop();
        SetBattleMode(skill.SkillType != SkillType_e.Gesture);
        if (skill.SkillType is SkillType_e.RelateActive or SkillType_e.Special) BeUnbeatable();
        UnitSkill.E_PROCESS process = skill.Cast_start > 0 ? UnitSkill.E_PROCESS.CastToFinish : skill.Shot_start > 0 ? UnitSkill.E_PROCESS.ShotToFinish
            : UnitSkill.E_PROCESS.Finish;
        p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, process, way == Vector3.Zero ? Ahead : way, target), bForce);
        if (skill.SkillType is SkillType_e.Active or SkillType_e.RelateActive) BringLinked(skill);
    }

    /// <summary>
    /// After a skill was used, puts its linked skill into the same slot, or puts the first skill back. Does so only while the fighting spirit is ready or
    /// active.
    /// </summary>
    void BringLinked(skill_data skill)
    {
        if (!IsReadyAwaken() && !IsAwaken()) return;
        for (short i = 0; i < LINKED_SLOTS; i++)
        {
            int link = getRelateActiveSkillOnSpirit(i) ? 1 : 0;
            if (SkillManager.Instance.GetActiveSkill(link, i) != skill || SkillManager.Instance.GetActiveSkill(1 - link, i) is null
                || !IsOpen(1 - link, i)) continue;
            setRelateActiveSkillOnSpirit(i, link == 0);
            MessageSender.Instance.GameChangeSkillActive(0, i, bCheckCoolTime: true);
        }
    }

    void BeUnbeatable()
    {
        p_Unbeatable = true;
        m_coUnbeatable?.Stop();
        m_coUnbeatable = After(BattleSetting.Instance?.m_UnbeatableOnSkill ?? 0, () => p_Unbeatable = false);
    }

    static bool IsAimed(skill_data skill) =>
        skill.SkillType is not (SkillType_e.Dodge or SkillType_e.SpecialDodge or SkillType_e.Swap or SkillType_e.ItemSkill or SkillType_e.Gesture);

    /// <summary>
    /// Returns the unit to which the character turns: the selected target if it is in reach, else the nearest enemy. Enemies in front of the character are
    /// preferred.
    /// </summary>
    UnitController? FindTarget(skill_data skill)
    {
        float range = (float)skill.AttackDistance;
        UnitController[] foes = [.. (UnitManager.Instance?.Units ?? []).Where(unit => p_UnitState.canAttackTarget(unit, bTarget: true)
            && Gap(unit) < range + LOOKS_FURTHER)];
        if (Array.Find(foes, unit => unit == p_TargetProcessor.p_Target) is not { } chosen) return Nearest(foes);
        // Projectiles fly further than their range, and skills can carry the character to the target. Only a normal melee attack would miss a target beyond its
        // range, so the character turns to an enemy who attacks him from nearby instead.
        bool misses = Gap(chosen) >= range && skill.SkillType == SkillType_e.Normal
            && !p_UnitSkill.AttackEventsOf(skill).Any(hit => hit.Event_type == action_meta.TimeLineEventType_e.EventProjectile);
        return misses ? Nearest(foes.Where(unit => unit is MonsterController { AttackTarget: PCController } && Gap(unit) < range)) ?? chosen : chosen;
    }

    UnitController? Nearest(IEnumerable<UnitController> foes) => foes
        .MinBy(unit => Gap(unit) * (Vector3.Dot(LogicFunc.GetTargetDir(unit.p_Transform.Position, p_Transform.Position), p_Transform.Forward) > 0.3f ? 1 : 2));

    float Gap(UnitController unit) => LogicFunc.GetTargetDistance(unit.p_Transform.Position, p_Transform.Position) - (float)unit.p_UnitData.UnitMetaData.Radius;

    /// <summary>Tells the server that the character begins to cast a skill.</summary>
    public void ReqCastSkill(int nSkillMetaId) => NetworkManager.Instance?.cq_skill_cast(p_UnitData.InstantID, nSkillMetaId, p_Transform.Position, Yaw);

    /// <summary>Tells the server that a skill is released, and where it moves the character.</summary>
    public void TellShotSkill(int nSkillMetaId, int nTargetId, int nActionMetaId, Vector3 vDir)
    {
        Vector3 here = p_Transform.Position, dest = NavMeshManager.GetReachablePoint(here, p_UnitAnimation.GetDest(nActionMetaId));
        NetworkManager.Instance?.cn_skill_shot(nSkillMetaId, nTargetId, vDir, here, dest);
    }

    /// <summary>Tells the server which units an attack has hit, and plays the sound of the hit.</summary>
    public void TellHitSkill(int nSkillMetaId, int nIndex, List<HitInfo> listHits, bool bHitSound, HitAttributeType_e atrributeType, float fWeight = 1)
    {
        if (bHitSound) p_UnitState.OnHitSound(listHits, atrributeType, fWeight);
        NetworkManager.Instance?.cn_skill_hit(p_UnitData.InstantID, nSkillMetaId, nIndex, listHits);
    }
}
