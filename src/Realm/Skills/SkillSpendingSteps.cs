using Ardo.Wire;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>How many points must be spent on one kind of skill for each step of thanks.</summary>
static class SkillSpendingSteps
{
    /// <summary>The step that so many points have reached; 0 for none yet.</summary>
    public static int Reached(this GameConstants.SkillAddAbility steps, SkillType_e kind, long points) => (kind switch
    {
        SkillType_e.Active => steps.Active,
        SkillType_e.RelateActive => steps.RelateActive,
        SkillType_e.Special => steps.Special,
        _ => [],
    }).Count(step => step.accumulate_point <= points);
}
