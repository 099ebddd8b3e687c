using skill_meta;

namespace Ardo.Realm.Rules;

/// <summary>The slots of a skill deck that each type of skill can use.</summary>
static class SkillSlots
{
    public static (int First, int Last) Of(SkillType_e type) => type switch
    {
        SkillType_e.Active or SkillType_e.RoleGeneral => (1, 3),
        SkillType_e.RelateActive => (4, 6),
        SkillType_e.Special => (7, 7),
        SkillType_e.RolePassive => (7, 9),
        _ => (1, 0),
    };

    public static bool IsOfRole(SkillType_e type) => type is SkillType_e.RoleGeneral or SkillType_e.RolePassive;

    public static bool Fits(SKILL_DECK_e deck, int slot, SkillType_e type)
    {
        (int first, int last) = Of(type);
        // Each role has three columns in a deck: two for the skills of its weapons, and one for the role's own skills.
        return slot >= first && slot <= last && ((int)deck % 3 == 2) == IsOfRole(type);
    }
}
