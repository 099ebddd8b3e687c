using Ardo.Wire;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>The bonuses for spending many points on one skill type.</summary>
static class SkillPointBonusSteps
{
    /// <summary>Returns how many bonus steps this number of points has reached.</summary>
    public static int Reached(this GameConstants.SkillAddAbility steps, SkillType_e kind, long points) => (kind switch
    {
        SkillType_e.Active => steps.Active,
        SkillType_e.RelateActive => steps.RelateActive,
        SkillType_e.Special => steps.Special,
        _ => [],
    }).Count(step => step.accumulate_point <= points);
}
