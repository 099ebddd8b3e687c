using skill_meta;
using unit_meta;

namespace Ardo.Wire;

/// <summary>Defines which types of attack make a unit stagger.</summary>
public static class StaggerRules
{
    static readonly SkillType_e[] s_strong = [SkillType_e.Active, SkillType_e.Swap, SkillType_e.DashAttack, SkillType_e.Ride];

    static readonly SkillType_e[] s_strongest =
        [SkillType_e.Special, SkillType_e.RelateActive, SkillType_e.SpecialCounter, SkillType_e.RoleGeneral, SkillType_e.WakeUp_Attack,
            SkillType_e.AirealCounter];

    static readonly SkillType_e[] s_unbroken = [SkillType_e.Special, SkillType_e.SpecialCounter, SkillType_e.WakeUp_Attack, SkillType_e.AirealCounter];

    /// <summary>Whether an attack of this type can make a unit of that size stagger.</summary>
    public static bool Moves(SkillType_e attack, UnitScaleType_e size) => size switch
    {
        UnitScaleType_e.Small => attack == SkillType_e.Normal || s_strong.Contains(attack) || s_strongest.Contains(attack),
        UnitScaleType_e.Middle => s_strong.Contains(attack) || s_strongest.Contains(attack),
        UnitScaleType_e.Large => s_strongest.Contains(attack),
        _ => false,
    };

    /// <summary>Whether an attack interrupts the skill that a unit is using. <see cref="SkillType_e._BEGIN"/> means that the unit is using none.</summary>
    public static bool Breaks(SkillType_e attack, SkillType_e running) => attack switch
    {
        SkillType_e.Stand => false,
        SkillType_e.Normal => running is SkillType_e._BEGIN or SkillType_e.Stand,
        SkillType_e.Special => !s_unbroken.Contains(running),
        _ when s_strong.Contains(attack) => !s_strong.Contains(running) && !s_strongest.Contains(running),
        _ when s_strongest.Contains(attack) => !s_strongest.Contains(running),
        _ => true,
    };
}
