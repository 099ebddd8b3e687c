using Ardo.World;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for dodging.</summary>
public class HUDDodgeSlot : HUDCoolTimeSlot
{
    /// <summary>Whether this is the special dodge, which also works while the character is being hit.</summary>
    public bool SpecialDodge;

    public override void Initialize()
    {
        base.Initialize();
        UpdateIcon(false);
        SetLock(false, 0);
    }

    public override void OnPressButton(bool bPress)
    {
        if (bPress) InputManager.Instance?.InputDodge();
    }

    protected override bool GetUpdateBuffState() => UnitManager.Instance?.PC is { } pc
        && (SpecialDodge ? pc.canSkillShotFrame(true) && pc.CanAnswer(m_pMetaData) : pc.p_UnitState.IsSkillChangePossible(null));

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge);
}
