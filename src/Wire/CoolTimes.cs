using skill_meta;

namespace Ardo.Wire;

/// <summary>How long skills rest.</summary>
public static class CoolTimes
{
    const int Whole = 10_000;

    /// <summary>What somebody's values take off it, in ten-thousandths; each kind of skill has its own.</summary>
    public static int ReductionFor(SkillType_e kind, Func<SyncVar, int> valueOf, bool isBurning) => kind switch
    {
        SkillType_e.Special => valueOf(SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE),
        SkillType_e.Swap => valueOf(SyncVar.UNIT_SWAPCOOLTIMEDOWN_RATE),
        SkillType_e.Dodge => valueOf(SyncVar.UNIT_EVADECOOLTIMEDECREASE_RATE),
        _ => valueOf(SyncVar.UNIT_SKILLCOOLDOWN_RATE) + (isBurning ? valueOf(SyncVar.UNIT_SPIRITCOOLTIMEDOWN_RATE) : 0),
    };

    /// <summary>The milliseconds that are left of a cool time.</summary>
    public static long Reduced(skill_data skill, int less) => (long)Math.Round(skill.CoolTime * (double)Math.Max(0, Whole - less) / Whole);
}
