/*
 * Turns the ability rows of a facility's current and next level into stat lines. Of walks the
 * s_values table in order, reads each value through its delegate and drops those that are zero at
 * the current level, even if the next level has one. Without a current row the result is empty.
 */
using Ardo.Items;
using abilitygroup_meta;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>The combat stats of a territory's facility.</summary>
static class FacilityStats
{
    /// <summary>
    /// The order here is the order of the resulting lines. With attack power 100 now and 120 at the
    /// next level, the line gets 120 followed by 100; without a next level it gets 100 followed by
    /// null.
    /// </summary>
    static readonly (StatType_e Type, Func<abilitygroup_data, int> Of)[] s_values =
    [
        (StatType_e.AttackPower_Base, row => row.Attackpower),
        (StatType_e.Defense_Base, row => row.Defense),
        (StatType_e.MaxHp_Base, row => row.Maxhp),
        (StatType_e.PVPHP_Rate, row => row.Pvphp),
        (StatType_e.Critical_Base, row => row.Critical),
        (StatType_e.CriticalDamage_Base, row => row.Critical_damage * 100),
        (StatType_e.HPRegen_BaseRate, row => row.Hpregen),
        (StatType_e.MeleeDamageDown_Base, row => row.Melee_damagedown),
        (StatType_e.RangeDamageDown_Base, row => row.Range_damagedown),
        (StatType_e.PVPDamageDown_Base, row => row.Pvp_damagedown_rate),
        (StatType_e.PVPDamageDown_Base, row => row.Pvp_damagedown),
        (StatType_e.Stun_Resist_Base, row => row.Stun_resist),
        (StatType_e.Silence_Resist_Base, row => row.Silence_resist),
        (StatType_e.Slow_Resist_Base, row => row.Slow_resist),
        (StatType_e.Freezing_Resist_Base, row => row.Freezing_resist),
        (StatType_e.Shock_Resist_Base, row => row.Shock_resist),
        (StatType_e.Critical_Resistance_Base, row => row.Critical_resist),
        (StatType_e.Penetration_Base, row => row.Penetration),
    ];

    /// <summary>Returns the stats that aren't zero, each with its value at the next level if there is one.</summary>
    public static IEnumerable<StatLine> Of(abilitygroup_data? now, abilitygroup_data? next) =>
        now is null ? [] : s_values.Where(value => value.Of(now) != 0)
            .Select(value => new StatLine(value.Type, "", value.Of(next ?? now), next is null ? null : value.Of(now)));
}
