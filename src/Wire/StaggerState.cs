using skill_meta;
using unit_meta;

namespace Ardo.Wire;

/// <summary>The state of a unit when it is hit, which decides whether it staggers.</summary>
/// <param name="Size">The size of a monster; null for characters, whom every attack can make stagger.</param>
/// <param name="Running">Type of the skill that the unit is using; <see cref="SkillType_e._BEGIN"/> for none.</param>
public readonly record struct StaggerState(UnitScaleType_e? Size, SkillType_e Running)
{
    public bool IsShocked { get; init; }

    public bool IsGettingUp { get; init; }

    /// <summary>Whether every attack makes the unit stagger, because it is still staggering from the last attack, or works on an object.</summary>
    public bool IsOffBalance { get; init; }

    public bool IsStaggeredBy(skill_data blow)
    {
        if (IsShocked || blow.BreakArmor)
            return true;
        bool moves = Size is not { } size || StaggerRules.Moves(blow.SkillType, size);
        return !IsGettingUp && (IsOffBalance || (moves && StaggerRules.Breaks(blow.SkillType, Running)));
    }
}
