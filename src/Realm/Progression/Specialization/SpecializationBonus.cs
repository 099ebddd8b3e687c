using specializationallocate_meta;

namespace Ardo.Realm.Progression;

/// <summary>Stat bonuses of the levels that a character has bought with specialization points.</summary>
sealed class SpecializationBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach ((int path, int level) in character.Get<SpecializationState>().Levels)
            statBonuses.Add(StepOf(data.Find<specializationallocate_data>(path), level)?.Ability_meta_id ?? 0);
    }

    public static allocate_data? StepOf(specializationallocate_data? path, int level) => path?.Allocate_list?.Find(step => step.Allocate_index == level);
}
