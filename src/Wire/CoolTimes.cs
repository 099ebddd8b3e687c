using skill_meta;

namespace Ardo.Wire;

/// <summary>Calculates the cool-downs of skills.</summary>
public static class CoolTimes
{
    const int Whole = 10_000;

    /// <summary>
    /// Returns by how much a character's stats reduce the cool-down of a skill type, in hundredths of a percent. <paramref name="isBurning"/>: the fighting
    /// spirit is active.
    /// </summary>
    public static int ReductionFor(SkillType_e kind, Func<SyncVar, int> valueOf, bool isBurning) => kind switch
    {
        SkillType_e.Special => valueOf(SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE),
        SkillType_e.Swap => valueOf(SyncVar.UNIT_SWAPCOOLTIMEDOWN_RATE),
        SkillType_e.Dodge => valueOf(SyncVar.UNIT_EVADECOOLTIMEDECREASE_RATE),
        SkillType_e.RoleGeneral => 0,
        _ => valueOf(SyncVar.UNIT_SKILLCOOLDOWN_RATE) + (isBurning ? valueOf(SyncVar.UNIT_SPIRITCOOLTIMEDOWN_RATE) : 0),
    };

    /// <summary>Returns a skill's reduced cool-down in milliseconds.</summary>
    public static long Reduced(skill_data skill, int less) => (long)Math.Round(skill.CoolTime * (double)Math.Max(0, Whole - less) / Whole);
}
