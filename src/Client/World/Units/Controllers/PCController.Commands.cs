using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using item_meta;
using skill_meta;

namespace Ardo.World;

// The player's commands to his character: attacks, skills, dodging and changing the weapon.
public sealed partial class PCController
{
    /// <summary>If the player hasn't attacked for this many seconds, his next normal attack is the first of the series again.</summary>
    const float ROW_ENDS = 1.2f;

    const int NOT_RIDING = 76701, NOT_FISHING = 50156, NOT_SEATED = 50159;

    float m_fSinceBlow;
    int m_nBlow;

    public int GetNormalAttackIndex() => m_nBlow;

    /// <summary>Uses a reaction to an enemy's attack if one is possible, a dash attack during a dodge, or the next normal attack of the series.</summary>
    public void CommandNormalAttack()
    {
        // Further presses of the attack button must not replace a skill that the player has requested and that hasn't started yet.
        if (UseReactionSkill() || m_Wish is { IsPlain: false }) return;
        if (p_UnitState.IsDodgeSkill() && SkillManager.Instance.GetExtraSkill(SkillType_e.DashAttack) is not null) CommandDashAttack();
        else Want(NextAttack, pc => pc.canSkillShotFrame(true), Vector3.Zero, () => (m_nBlow, m_fSinceBlow) = (m_nBlow + 1, 0), isPlain: true);
    }

    /// <summary>
    /// Repeats the normal attack while the player holds the button. This request ends soon after the next one is due, so that the character doesn't strike
    /// again when the player lets go of the button.
    /// </summary>
    public void RepeatNormalAttack()
    {
        CommandNormalAttack();
        if (m_Wish is { IsPlain: true })
            m_fWishTime = Math.Min(m_fWishTime, (BattleSetting.Instance?.LockNormalAttackTime ?? TheGlobal.LOCK_SKILL_TIME) + REPEAT_MARGIN);
    }

    public void CommandDashAttack() => WantExtra(SkillType_e.DashAttack, pc => pc.canActiveSkillShotFrame(), isPlain: true);

    /// <summary>Dodges in the direction of the pad, or backwards without one.</summary>
    public void CommandDodge(Vector3 dir)
    {
        // A dodge doesn't wait for the end of an attack.
        if (IsReady(SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge)))
            Want(() => SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge), pc => !pc.p_UnitState.IsDodgeSkill() || pc.p_UnitSkill.IsLink(), WayOut(dir));
    }

    /// <summary>Uses the special dodge, which gets the character out of a hit at once. If it isn't ready, uses a normal dodge after the hit.</summary>
    public void CommandSpecailDodge(Vector3 dir)
    {
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.SpecialDodge) is not { } skill || !IsReady(skill)) CommandDodge(dir);
        else if (CanAnswer(skill)) Begin(skill, WayOut(dir), bForce: true);
        else Want(() => skill, pc => pc.canSkillShotFrame(true), WayOut(dir));
    }

    /// <summary>Uses an active skill. Returns false if that isn't possible now.</summary>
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

    /// <summary>Makes a gesture. If the character rides, fishes or sits, tells the player why that isn't possible.</summary>
    public void CommandGestureSkill(int nSkillMetaId)
    {
        int refusal = p_UnitData.IsVehicle() ? NOT_RIDING : p_UnitState.IsFishing() ? NOT_FISHING
            : p_UnitState.IsSit() || p_UnitState.IsChairSit() ? NOT_SEATED : 0;
        if (refusal != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(refusal));
        else WantSkill(MetaTable.Instance.Get<skill_data>(nSkillMetaId), pc => pc.canSkillShotFrame(true));
    }

    /// <summary>
    /// Swaps the weapons with an attack. A pending change of equipment has to be answered first, because the answer would undo the swap on the client only.
    /// </summary>
    public void CommandSwap()
    {
        if (!p_UnitData.IsTransform && ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2), out _))
            WantExtra(SkillType_e.Swap, pc => pc.canActiveSkillShotFrame() && NetworkManager.Instance?.IsWaitingFor(Id_e.sa_items_equip) != true, OnSwap);
    }

    /// <summary>Swaps the weapons, and informs the server. The skill to swap back gets a cool-down, too.</summary>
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

    /// <summary>Returns the direction of the pad. Without one, returns the direction to the selected enemy, if there is one, or straight ahead.</summary>
    public Vector3 GetAttackDir(UnitController? selected = null) => InputManager.Instance?.GetDirectionByPad() is { } dir && dir != Vector3.Zero ? dir
        : selected is null ? Ahead : LogicFunc.GetTargetDir(selected.p_Transform.Position, p_Transform.Position);

    /// <summary>Whether the next attack may follow the running skill now.</summary>
    public bool canSkillShotFrame(bool bCheck) => !bCheck || !p_UnitState.IsSkill() || p_UnitSkill.IsLink();

    /// <summary>Whether no skill is running, or another active skill may follow it now.</summary>
    public bool canActiveSkillShotFrame() => !p_UnitState.IsSkill() || p_UnitSkill.IsSkillLink();

    skill_data? NextAttack()
    {
        if (m_fSinceBlow > ROW_ENDS || SkillManager.Instance.GetNormalSkill(m_nBlow) is null) m_nBlow = 0;
        return SkillManager.Instance.GetNormalSkill(m_nBlow);
    }

    /// <summary>Returns the direction of a dodge: that of the pad, or backwards without one.</summary>
    Vector3 WayOut(Vector3 dir) => SpaceMath.Normalize(dir == Vector3.Zero ? -Ahead : CameraHandler.Instance?.TurnByCamera(dir) ?? dir);
}
