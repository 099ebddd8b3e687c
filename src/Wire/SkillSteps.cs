using skill_meta;

namespace Ardo.Wire;

/// <summary>The prices of skill levels. The price for reaching a level is in the row of the level before.</summary>
public static class SkillSteps
{
    /// <summary>Returns the price of raising a skill from one level to another, in the currency of the first step.</summary>
    public static (RequireType_e Money, int Amount) PriceOf(skill_data skill, int from, int to)
    {
        List<SkillLevelDamage> steps = [.. (skill.SkillLevels ?? []).Skip(from - 1).Take(to - from)];
        return (steps.FirstOrDefault()?.RequireType1 ?? 0, steps.Sum(step => step.RequireValue1));
    }
}
