using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg;
using item_meta;
using skill_meta;

namespace Ardo.World;

// What the player lets the character do: blows, skills, evading, changing the weapon.
public sealed partial class PCController
{
    /// <summary>After this pause the first blow of the row comes again.</summary>
    const float ROW_ENDS = 1.2f;

    const int NOT_RIDING = 76701, NOT_FISHING = 50156, NOT_SEATED = 50159;

    float m_fSinceBlow;
    int m_nBlow;

    public int GetNormalAttackIndex() => m_nBlow;

    /// <summary>Answers a blow, strikes out of the step aside, or strikes the next blow of the weapon's row.</summary>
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

    /// <summary>Takes the other weapon with a blow, as soon as the server has said what is worn: its answer would take the hands back, but here only.</summary>
    public void CommandSwap()
    {
        if (!p_UnitData.IsTransform && ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetWeapon((int)EquipSlot_e.Weapon2), out _))
            WantExtra(SkillType_e.Swap, pc => pc.canActiveSkillShotFrame() && NetworkManager.Instance?.IsWaitingFor(Id_e.sa_items_equip) != true, OnSwap);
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
            Want(() => SkillManager.Instance.GetExtraSkill(type), pc => !pc.p_UnitState.IsDodgeSkill() || pc.p_UnitSkill.IsLink(), SpaceMath.Normalize(way));
    }
}
