using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using skill_meta;

namespace Ardo.World;

// What the player lets the character do: blows, skills, evading, changing the weapon.
public sealed partial class PCController
{
    /// <summary>A command that comes a little early is kept for as long as this.</summary>
    const float PATIENCE = 0.4f;

    /// <summary>After this pause the first blow of the row comes again.</summary>
    const float ROW_ENDS = 1.2f;

    /// <summary>How much further than the weapon the character looks for somebody to turn to.</summary>
    const float LOOKS_FURTHER = 3;

    const int NOT_RIDING = 76701, NOT_FISHING = 50156, NOT_SEATED = 50159;

    Wish? m_Wish;
    float m_fWishTime, m_fSinceBlow;
    int m_nBlow;

    /// <summary>Nothing throws the character off its feet in the first moment of a strong skill.</summary>
    public bool p_Unbeatable { get; private set; }

    /// <summary>A skill that the player wants, and when the running one makes way for it.</summary>
    sealed record Wish(Func<skill_data?> Skill, Func<PCController, bool> MayFollow, Vector3 Direction, Action? Begun = null, bool IsPlain = false);

    public int GetNormalAttackIndex() => m_nBlow;

    /// <summary>The next blow of the weapon's row.</summary>
    public void CommandNormalAttack()
    {
        if (AnswerBlow()) return;
        if (p_UnitState.IsDodgeSkill() && SkillManager.Instance.GetExtraSkill(SkillType_e.DashAttack) is not null) CommandDashAttack();
        // Whoever strikes on means no less the skill for which he has just asked, and which waits for its moment.
        else if (m_Wish is null or { IsPlain: true })
            Want(NextBlow, pc => pc.canSkillShotFrame(true), Vector3.Zero, () => (m_nBlow, m_fSinceBlow) = (m_nBlow + 1, 0), isPlain: true);
    }

    public void CommandDashAttack() => WantExtra(SkillType_e.DashAttack, pc => pc.canActiveSkillShotFrame());

    /// <summary>Gets out of the way: where the pad points, else backwards.</summary>
    public void CommandDodge(Vector3 dir) => Evade(SkillType_e.Dodge, dir);

    /// <summary>Gets out from under a blow; whoever hasn't learned that gets out of the way as always.</summary>
    public void CommandSpecailDodge(Vector3 dir) =>
        Evade(SkillManager.Instance.GetExtraSkill(SkillType_e.SpecialDodge) is null ? SkillType_e.Dodge : SkillType_e.SpecialDodge, dir);

    /// <summary>One of the skills at hand; false when it can't be used now.</summary>
    public bool CommandActiveSkill(int index) =>
        SkillManager.Instance.GetActiveSkill(getRelateActiveSkillOnSpirit(index) ? 1 : 0, index) is { } skill
        && WantSkill(skill, pc => pc.canActiveSkillShotFrame());

    public void CommandSpecialSkill() => WantSkill(SkillManager.Instance.GetSpecialSkill(), pc => pc.canActiveSkillShotFrame());

    public void CommandRoleSkill(int index)
    {
        if (WantSkill(SkillManager.Instance.GetOpenRoleSkill(index), pc => pc.canActiveSkillShotFrame())) MessageSender.Instance.GameShotSkillRole(index);
    }

    public void CommandSpecialCounter() => Answer(SkillType_e.SpecialCounter, MessageSender.Instance.GameChangeSpecialCounter);

    public void CommandWakeUpAttack() => Answer(SkillType_e.WakeUp_Attack, MessageSender.Instance.GameChangeWakeUpAttack);

    public void CommandAirCounterAttack() => Answer(SkillType_e.AirealCounter, MessageSender.Instance.GameChangeAirCounterAttack);

    public void CommandMiniGameSkill(int nSkillMetaId) => WantSkill(MetaTable.Instance.Get<skill_data>(nSkillMetaId), pc => pc.canSkillShotFrame(true));

    /// <summary>Shows a gesture; who rides, fishes or sits is told why not.</summary>
    public void CommandGestureSkill(int nSkillMetaId)
    {
        int refusal = p_UnitData.IsVehicle() ? NOT_RIDING : p_UnitState.IsFishing() ? NOT_FISHING
            : p_UnitState.IsSit() || p_UnitState.IsChairSit() ? NOT_SEATED : 0;
        if (refusal != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(refusal));
        else WantSkill(MetaTable.Instance.Get<skill_data>(nSkillMetaId), pc => pc.canSkillShotFrame(true));
    }

    /// <summary>Takes the other weapon with a blow.</summary>
    public void CommandSwap()
    {
        if (!p_UnitData.IsTransform && ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2), out _))
            WantExtra(SkillType_e.Swap, pc => pc.canActiveSkillShotFrame(), OnSwap);
    }

    /// <summary>The weapons change hands, here and for everybody who sees it. The way back rests as long as the way there.</summary>
    public void OnSwap()
    {
        DataManager.Instance.Access<Equip>().SwapWeapon();
        LogicManager.OnWeaponSwap(this);
        SkillManager.Instance.Swap();
        NetworkManager.Instance?.cn_item_swapmainweapon();
        m_nBlow = 0;
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.Swap) is { } back) Rest(back);
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: true);
    }

    /// <summary>Where the pad points, else ahead.</summary>
    public Vector3 GetAttackDir() => InputManager.Instance?.GetDirectionByPad() is { } dir && dir != Vector3.Zero ? dir : Ahead;

    /// <summary>Whether the next blow may follow the running skill by now.</summary>
    public bool canSkillShotFrame(bool bCheck) => !bCheck || !p_UnitState.IsSkill() || p_UnitSkill.IsLink();

    /// <summary>No skill runs, or its next one may follow already.</summary>
    public bool canActiveSkillShotFrame() => !p_UnitState.IsSkill() || p_UnitSkill.IsSkillLink();

    static bool IsAimed(skill_data skill) =>
        skill.SkillType is not (SkillType_e.Dodge or SkillType_e.SpecialDodge or SkillType_e.Swap or SkillType_e.ItemSkill);

    skill_data? NextBlow()
    {
        if (m_fSinceBlow > ROW_ENDS || SkillManager.Instance.GetNormalSkill(m_nBlow) is null) m_nBlow = 0;
        return SkillManager.Instance.GetNormalSkill(m_nBlow);
    }

    void Evade(SkillType_e type, Vector3 dir)
    {
        Vector3 way = dir == Vector3.Zero ? -Ahead : CameraHandler.Instance?.TurnByCamera(dir) ?? dir;
        // Whoever must get away waits for no blow of his own.
        if (IsReady(SkillManager.Instance.GetExtraSkill(type)))
            Want(() => SkillManager.Instance.GetExtraSkill(type), pc => !pc.p_UnitState.IsDodgeSkill() || pc.p_UnitSkill.IsLink(), Space.Unit(way));
    }

    void WantExtra(SkillType_e type, Func<PCController, bool> mayFollow, Action? begun = null) =>
        WantSkill(SkillManager.Instance.GetExtraSkill(type), mayFollow, begun);

    bool WantSkill(skill_data? skill, Func<PCController, bool> mayFollow, Action? begun = null)
    {
        if (!IsReady(skill) || !p_UnitState.IsSkillChangePossible(skill)) return false;
        Want(() => skill, mayFollow, Vector3.Zero, begun);
        return true;
    }

    /// <summary>Whoever rides gets off first.</summary>
    void Want(Func<skill_data?> skill, Func<PCController, bool> mayFollow, Vector3 direction, Action? begun = null, bool isPlain = false)
    {
        if (p_UnitData.IsVehicle() && m_Wish is null) SendVehicle();
        (m_Wish, m_fWishTime) = (new(skill, mayFollow, direction, begun, isPlain), PATIENCE);
    }

    bool IsReady(skill_data? skill) => skill is not null && skill.LevelLimit <= p_UnitData.Level
        && DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) <= 0;

    /// <summary>Does what the player asked for as soon as it can be done.</summary>
    void UpdateWish()
    {
        m_fWishTime -= Clock.Delta;
        m_fSinceBlow += Clock.Delta;
        if (m_fWishTime < 0) m_Wish = null;
        if (m_Wish is not { } wish || p_UnitData.IsVehicle() || !p_UnitState.IsSkillChangePossible(null) || !wish.MayFollow(this)) return;
        m_Wish = null;
        if (wish.Skill() is not { } skill) return;
        wish.Begun?.Invoke();
        Begin(skill, wish.Direction, bForce: false);
    }

    void Begin(skill_data skill, Vector3 direction, bool bForce)
    {
        UnitController? target = IsAimed(skill) ? FindTarget((float)skill.AttackDistance + LOOKS_FURTHER) : null;
        Vector3 way = direction != Vector3.Zero ? direction : target is null ? GetAttackDir()
            : LogicFunc.GetTargetDir(target.p_Transform.Position, p_Transform.Position);
        Rest(skill);
        if (p_UnitAgent.p_IsMove) TellStop();
        SetBattleMode(skill.SkillType != SkillType_e.Gesture);
        if (skill.SkillType is SkillType_e.RelateActive or SkillType_e.Special) BeUnbeatable();
        UnitSkill.E_PROCESS process = skill.Cast_start > 0 ? UnitSkill.E_PROCESS.CastToFinish : skill.Shot_start > 0 ? UnitSkill.E_PROCESS.ShotToFinish
            : UnitSkill.E_PROCESS.Finish;
        p_UnitState.ChangeState(UnitState.eSTATE.Skill, new UnitState.SkillParam(skill, process, way == Vector3.Zero ? Ahead : way, target), bForce);
        if (skill.SkillType is SkillType_e.Active or SkillType_e.RelateActive) BringLinked(skill);
    }

    void Rest(skill_data skill) => DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, skill.Meta_id, getCoolTime(skill));

    /// <summary>While the spirit is awake, a skill and the one behind it take turns.</summary>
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
        After(BattleSetting.Instance?.m_UnbeatableOnSkill ?? 0, () => p_Unbeatable = false);
    }

    /// <summary>Whom the character turns to: the chosen target, else the nearest enemy in reach, one before it first.</summary>
    UnitController? FindTarget(float reach) =>
        p_TargetProcessor.p_Target is { } chosen && p_UnitState.canAttackTarget(chosen, bTarget: true) && Gap(chosen) < reach
            ? chosen : UnitManager.Instance?.Units
        .Where(unit => p_UnitState.canAttackTarget(unit, bTarget: true) && Gap(unit) < reach)
        .MinBy(unit => Gap(unit) * (Vector3.Dot(LogicFunc.GetTargetDir(unit.p_Transform.Position, p_Transform.Position), p_Transform.Forward) > 0.3f ? 1 : 2));

    float Gap(UnitController unit) => LogicFunc.GetTargetDistance(unit.p_Transform.Position, p_Transform.Position) - (float)unit.p_UnitData.UnitMetaData.Radius;
}
