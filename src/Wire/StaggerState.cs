using skill_meta;
using unit_meta;

namespace Ardo.Wire;

/// <summary>How somebody stands when a blow meets him: by that it throws him off his feet, or doesn't.</summary>
/// <param name="Size">None for people, whom every blow moves.</param>
/// <param name="Running">The skill that he is in the middle of; <see cref="SkillType_e._BEGIN"/> for none.</param>
public readonly record struct StaggerState(UnitScaleType_e? Size, SkillType_e Running)
{
    public bool IsShocked { get; init; }

    /// <summary>He is just getting up.</summary>
    public bool IsGettingUp { get; init; }

    /// <summary>He has no hold at all: he reels from the last blow, or bends over a herb.</summary>
    public bool IsOffBalance { get; init; }

    public bool IsStaggeredBy(skill_data blow)
    {
        if (IsShocked || blow.BreakArmor)
            return true;
        bool moves = Size is not { } size || StaggerRules.Moves(blow.SkillType, size);
        return !IsGettingUp && (IsOffBalance || (moves && StaggerRules.Breaks(blow.SkillType, Running)));
    }
}
