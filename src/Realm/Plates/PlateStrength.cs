/*
 * Adds the abilities of the plates on the present page, and of the carvings under them, to a
 * character's strength. AddTo goes through the slots of that page and hands up to two packages per
 * plate to Add, which resolves each into its abilities.
 */
using abilitypackage_meta;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Realm.Plates;

/// <summary>What the plates of the present page give, with the carvings under them.</summary>
internal sealed class PlateStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        PlatePages pages = character.Of<PlatePages>();
        foreach (int slot in PlateSlots.OfPage(pages.Page))
        {
            // A carving works only under a plate: an empty slot is skipped before its carving is
            // looked up.
            if (character.Items.Find(character.Equips.GetValueOrDefault(slot)) is not { } plate || data.Find<item_data>(plate.MetaId) is not { } row)
                continue;
            bool special = row.Item_type == ItemType_e.SpecialPlate;
            Add(strength, row.Extra_value, special, data);
            // The entry is chosen by the plate's grade, counted from 1, so a grade 4 plate takes
            // index 3. A missing entry becomes package 0.
            if (data.Find<plateslotoption_data>(pages.Carvings.GetValueOrDefault(slot)) is { } carving)
                Add(strength, carving.Optionlist?.ElementAtOrDefault(Math.Max(0, (int)row.Grade - 1))?.Abilitypackage_meta_id ?? 0, special, data);
        }
    }

    private static void Add(Strength strength, int package, bool special, GameData data)
    {
        // An ID without a row adds nothing.
        if (data.Find<abilitypackage_data>(package) is not { } row)
            return;
        strength.Add(row.Ability_meta_id);
        if (special)
            strength.Add(row.S_ability_meta_id);
    }
}
