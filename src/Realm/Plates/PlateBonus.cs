/*
 * Turns the skill plates on a character's active page into stat bonuses and into a damage factor
 * for single skills. Both public methods walk the same sequence from PackagesOf, which yields
 * package IDs paired with whether the plate is special. AddTo takes the abilities of each package,
 * while ShareFor looks only at its buffs. Nothing is cached, so each call reads the current page,
 * equipment and slot options.
 */
using abilitypackage_meta;
using buff_meta;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Realm.Plates;

/// <summary>Stat bonuses of the skill plates on the active page, and of the options of their slots.</summary>
sealed class PlateBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach ((int package, bool special) in PackagesOf(character, data))
            Add(statBonuses, package, special, data);
    }

    /// <summary>Returns the factor by which the plates increase the damage of a skill.</summary>
    public static double ShareFor(int skill, Character character, GameData data)
    {
        // Buffs name the skill they strengthen by its normal form, so the given skill is mapped to
        // that form before the comparison below.
        int normal = Skills.AdvancedJobs.NormalOf(skill, character, data);
        StatBonuses gained = new(data);
        foreach ((int package, bool special) in PackagesOf(character, data))
        {
            if (data.Find<abilitypackage_data>(package) is not { } row)
                continue;
            // A plate that isn't special contributes 0 in place of the third buff ID, so the
            // special buff counts only for special plates.
            foreach (int gift in (ReadOnlySpan<int>)[row.Buff_meta_id1, row.Buff_meta_id2, special ? row.S_buff_meta_id : 0])
            {
                // The pattern needs a first level that isn't null and reads only that one. Buffs
                // without levels, or whose condition names another skill, are passed over.
                if (data.Find<buff_data>(gift) is { Level_data_list: [{ } level, ..] } && level.Condition_value == normal)
                    gained.Add(level.Ability_meta_id);
            }
        }
        return gained.FactorOf(StatType_e.SkillPower_Rate);
    }

    static IEnumerable<(int Package, bool Special)> PackagesOf(Character character, GameData data)
    {
        PlateState pages = character.Get<PlateState>();
        foreach (int slot in PlateSlots.OfPage(pages.Page))
        {
            // An empty slot, an item that is gone or one without a table row yields nothing, and
            // the option of that slot then has no effect either.
            if (character.Items.Find(character.Equips.GetValueOrDefault(slot)) is not { } plate || data.Find<item_data>(plate.MetaId) is not { } row)
                continue;
            bool special = row.Item_type == ItemType_e.SpecialPlate;
            yield return (row.Extra_value, special);
            // The plate's grade picks the entry of the option: grade 3 reads index 2, while grades
            // 0 and 1 both read index 0. A list too short for the grade gives package 0.
            if (data.Find<plateslotoption_data>(pages.Carvings.GetValueOrDefault(slot)) is { } carving)
                yield return (carving.Optionlist?.ElementAtOrDefault(Math.Max(0, (int)row.Grade - 1))?.Abilitypackage_meta_id ?? 0, special);
        }
    }

    static void Add(StatBonuses statBonuses, int package, bool special, GameData data)
    {
        if (data.Find<abilitypackage_data>(package) is not { } row)
            return;
        statBonuses.Add(row.Ability_meta_id);
        if (special)
            statBonuses.Add(row.S_ability_meta_id);
    }
}
