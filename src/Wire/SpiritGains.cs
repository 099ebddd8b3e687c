using skill_meta;

namespace Ardo.Wire;

/// <summary>Calculates how much fighting spirit a hit adds. The result isn't rounded.</summary>
public static class SpiritGains
{
    const int Whole = 10_000;

    /// <summary>
    /// Returns the amount after the character's bonuses. <paramref name="rate"/> is the variable with the bonus for this type of hit; <see
    /// cref="SyncVar.PC_END"/> means that there are no bonuses.
    /// </summary>
    public static double Of(int amount, SyncVar rate, Func<SyncVar, int> valueOf) =>
        rate == SyncVar.PC_END ? amount : (double)amount * (Whole + valueOf(rate) + valueOf(SyncVar.UNIT_SPIRITGAINUP_RATE)) / Whole;

    /// <summary>Returns the variable that holds the attacker's bonus for this type of attack.</summary>
    public static SyncVar RateFor(SkillType_e attack) =>
        attack == SkillType_e.Normal ? SyncVar.UNIT_NORMALATTACKSPIRITGAINUP_RATE : SyncVar.UNIT_SKILLATTACKSPIRITGAINUP_RATE;
}
