using skill_meta;

namespace Ardo.Wire;

/// <summary>How much sooner than its row says somebody may use a skill again.</summary>
public static class CoolTimes
{
    private const int Whole = 10_000;

    /// <summary>What gear takes off it stands in this variable; each kind of skill has its own.</summary>
    public static SyncVar VariableOf(SkillType_e kind) => kind switch
    {
        SkillType_e.Special => SyncVar.UNIT_SPECIALCOOLTIMEDECREASE_RATE,
        SkillType_e.Swap => SyncVar.UNIT_SWAPCOOLTIMEDOWN_RATE,
        SkillType_e.Dodge => SyncVar.UNIT_EVADECOOLTIMEDECREASE_RATE,
        _ => SyncVar.UNIT_SKILLCOOLDOWN_RATE,
    };

    /// <summary>The share that is taken off, in ten-thousandths; a burning spirit takes off more.</summary>
    public static int RateOf(SkillType_e kind, Func<SyncVar, int> value, bool burns) => value(VariableOf(kind)) + (burns ? value(SyncVar.UNIT_SPIRITCOOLTIMEDOWN_RATE) : 0);

    /// <summary>Milliseconds that are left of a cool time.</summary>
    public static long Shorten(long time, int rate) => (long)Math.Round(time * (double)Math.Max(0, Whole - rate) / Whole);
}
