/*
 * Adds one ability per potential row; level 1 reads entry 0, and a missing list or a level beyond
 * its end adds ID 0.
 */
using potential_meta;

namespace Ardo.Realm.Smelting;

/// <summary>Stat bonuses of a character's potentials.</summary>
sealed class PotentialBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        PotentialState own = character.Get<PotentialState>();
        foreach ((int id, potential_data row) in data.Rows<potential_data>())
            statBonuses.Add(row.Level_data_list?.ElementAtOrDefault(own.LevelOf(id) - 1)?.Ability_meta_id ?? 0);
    }
}
