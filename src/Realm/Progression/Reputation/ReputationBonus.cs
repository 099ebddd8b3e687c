using reputation_meta;

namespace Ardo.Realm.Progression;

/// <summary>Stat bonuses of the character's reputation grade in each town. The first grade has none.</summary>
sealed class ReputationBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach ((int id, int points) in character.Get<ReputationState>().Points)
        {
            if (data.Find<reputation_data>(id) is { } town && Reputations.GradeOf(town, points) is > 0 and var grade)
                statBonuses.Add(town.Benefit_list[grade].Benefit_ability_meta_id);
        }
    }
}
