using Ardo.Data;
using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The one great skill of the deck.</summary>
public sealed class HUDSpecialSkillSlot : HUDCoolTimeSlot
{

    public override void Initialize()
    {
        base.Initialize();
        UpdateIcon(false);
        SetLock(false, 0);
    }

    public override void Set(iSlotData data)
    {
        if (data is not SpecialSkillSlotData special) return;
        m_pMetaData = GetSkillMeta();
        SetIcon(m_pMetaData?.IconPath.Trim());
        if (m_pMetaData is not { } skill)
        {
            SetEnable(false);
            return;
        }
        SetID(skill.Meta_id);
        SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
        if (special.bChangeSwap) SlotEffect.Play(this, ConfigData.EFFECT_UI_SLOT_SWAP);
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress) InputManager.Instance?.InputSpecialSkill();
    }

    public override void SetSilence(bool bSilence)
    {
        if (!bSilence || m_pMetaData is null) base.SetSilence(false);
        else if (UnitManager.Instance?.PC?.p_UnitState.IsSkillChangePossible(m_pMetaData) == false) base.SetSilence(true);
    }

    protected override bool GetUpdateBuffState() => m_pMetaData is null
        || (UnitManager.Instance?.PC is { } pc && pc.canActiveSkillShotFrame() && pc.p_UnitState.IsSkillChangePossible(m_pMetaData));

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetSpecialSkill();
}
