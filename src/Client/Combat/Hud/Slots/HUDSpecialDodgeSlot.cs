using skill_meta;

namespace Ardo.Combat;

/// <summary>The slot for the special dodge, which replaces the normal dodge while the character is being hit.</summary>
public sealed class HUDSpecialDodgeSlot : HUDDodgeSlot
{
    public override void Initialize()
    {
        SpecialDodge = true;
        base.Initialize();
        setActive(false);
    }

    protected override skill_data? GetSkillMeta() => SkillManager.Instance.GetExtraSkill(SkillType_e.SpecialDodge);
}
