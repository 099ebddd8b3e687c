using skill_meta;

namespace Ardo.Wire;

/// <summary>How much a blow kindles a fighting spirit. What is less than one counts, too.</summary>
public static class SpiritGains
{
    const int Whole = 10_000;

    /// <summary>With what the character gains more than others; <see cref="SyncVar.PC_END"/> stands for no such gain.</summary>
    public static double Of(int amount, SyncVar rate, Func<SyncVar, int> valueOf) =>
        rate == SyncVar.PC_END ? amount : (double)amount * (Whole + valueOf(rate) + valueOf(SyncVar.UNIT_SPIRITGAINUP_RATE)) / Whole;

    /// <summary>What counts for whoever strikes.</summary>
    public static SyncVar RateFor(SkillType_e attack) =>
        attack == SkillType_e.Normal ? SyncVar.UNIT_NORMALATTACKSPIRITGAINUP_RATE : SyncVar.UNIT_SKILLATTACKSPIRITGAINUP_RATE;
}
