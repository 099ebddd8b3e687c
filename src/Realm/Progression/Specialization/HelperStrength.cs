/*
 * Adds one ability for each place, by its helper's level, and one for the level that the total
 * points reach.
 */
using Ardo.Wire;
using specialdeploy_meta;

namespace Ardo.Realm.Progression;

/// <summary>What helpers bring, each at his place and all of them together.</summary>
sealed class HelperStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        OwnHelpers own = character.Of<OwnHelpers>();
        // This row holds the steps for the total; a place's row ID is this number plus the place,
        // so place 3 is row + 3.
        int rows = data.Limits.specialization.specialization_level_metaid;
        foreach ((int place, Helper helper) in own.Places)
            strength.Add(data.Find<specialdeploy_data>(rows + place)?.Level_data_list?.Find(step => step.Level == helper.Level)?.Ability_meta_id ?? 0);
        specialdeploy_data? steps = data.Find<specialdeploy_data>(rows);
        int level = Company.At(steps, own.Points).Level;
        strength.Add(steps?.Level_set_list?.Find(step => step.Level == level)?.Ability_meta_id ?? 0);
    }
}
