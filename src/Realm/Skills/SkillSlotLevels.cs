using Ardo.Wire;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>
/// The character levels at which skill slots open. The configuration lists them by skill type, in this order: active, linked, special, role and passive role
/// skills.
/// </summary>
static class SkillSlotLevels
{
    static readonly SkillType_e[] s_order = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special, SkillType_e.RoleGeneral,
        SkillType_e.RolePassive];

    public static int Of(this GameConstants.SlotOpenLevel_Skill levels, SkillType_e kind, int slot)
    {
        int before = s_order.TakeWhile(other => other != kind).Sum(other => SkillSlots.Of(other).Last - SkillSlots.Of(other).First + 1);
        return levels.list.ElementAtOrDefault(before + slot - SkillSlots.Of(kind).First)?.openLevel ?? 0;
    }
}
