/*
 * Passes one ability ID per potential row to the strength total; level 3 reads entry 2, and a
 * missing entry passes 0.
 */
using potential_meta;

namespace Ardo.Realm.Smelting;

/// <summary>What a character's potentials give.</summary>
sealed class PotentialStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        SavedPotentials own = character.Of<SavedPotentials>();
        foreach ((int id, potential_data row) in data.Rows<potential_data>())
            strength.Add(row.Level_data_list?.ElementAtOrDefault(own.LevelOf(id) - 1)?.Ability_meta_id ?? 0);
    }
}
