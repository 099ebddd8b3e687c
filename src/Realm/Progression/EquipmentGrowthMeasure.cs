/*
 * Fills in the growth points for gear, plates, potentials and skills by summing over what the
 * character wears and has learned. Plate slots are kept out of the gear sums and counted on their
 * own, by grade instead of combat power. Values are assigned, not added, so measuring again gives
 * no double count.
 */
using Ardo.Realm.Plates;
using Ardo.Realm.Skills;
using Ardo.Realm.Smelting;
using ability_meta;
using ardo_msg_define;
using item_meta;
using money_meta;
using potential_meta;
using skill_meta;

namespace Ardo.Realm.Progression;

/// <summary>Measures the worn equipment with its upgrades and socket items, the skill plates, the potentials and the spent skill points.</summary>
sealed class EquipmentGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data)
    {
        // Equips maps slots to item IDs. IDs for which no item is found drop out here, so the sums
        // below need no null checks for the worn items.
        Item[] worn = [.. character.Equips.Where(place => !PlateSlots.Is(place.Key)).Select(place => character.Items.Find(place.Value)).OfType<Item>()];
        points.Equip = worn.Sum(item => PowerOf(item, data));
        points.Reinforce = worn.Sum(item => item.ReinforceLevel + item.Transcend);
        // An item without a linked one adds 0, since PowerOf accepts null.
        points.Links = worn.Sum(item => PowerOf(character.Items.Find(item.LinkId), data));
        // Only the active page counts, and an empty slot adds 0: plates of grades 3, 3 and 2 give
        // 8.
        points.SkillPlate = PlateSlots.OfPage(character.Get<PlateState>().Page)
            .Sum(place => (int)(RowOf(character.Items.Find(character.Equips.GetValueOrDefault(place)), data)?.Grade ?? 0));
        PotentialState potentials = character.Get<PotentialState>();
        // Levels are counted above 1, so potentials at levels 1, 1 and 4 give 0 + 0 + 3 = 3.
        points.Potential = data.Rows<potential_data>().Keys.Sum(id => potentials.LevelOf(id) - 1);
        points.Skill = (int)SkillCosts.Spent(character, data, Enum.GetValues<SkillType_e>()).GetValueOrDefault(money_type_e.skillpoint_basic);
    }

    static item_data? RowOf(Item? item, GameData data) => item is null ? null : data.Find<item_data>(item.MetaId);

    /// <summary>Returns the combat power of an item without its upgrades.</summary>
    static int PowerOf(Item? item, GameData data) => data.Find<ability_data>(RowOf(item, data)?.Basic_ability_meta_id ?? 0)?.Combat_power ?? 0;
}
