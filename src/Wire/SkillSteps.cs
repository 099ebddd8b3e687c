using skill_meta;

namespace Ardo.Wire;

/// <summary>What raising a skill costs: the row of each level holds the price of the next level.</summary>
public static class SkillSteps
{
    /// <summary>The price of going from one level to another, in the money of the first step.</summary>
    public static (RequireType_e Money, int Amount) PriceOf(skill_data skill, int from, int to)
    {
        List<SkillLevelDamage> steps = [.. (skill.SkillLevels ?? []).Skip(from - 1).Take(to - from)];
        return (steps.FirstOrDefault()?.RequireType1 ?? 0, steps.Sum(step => step.RequireValue1));
    }
}
