using buff_meta;

namespace Ardo.Realm.Companions;

/// <summary>The stat bonuses of the active pet, of the total level of all pets, and of the buff that the character has got from a pet.</summary>
sealed class PetBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        if (PetGrowth.PresentOf(character, data) is { } present)
            statBonuses.Add(PetGrowth.AbilityOf(present, data));
        int levels = character.Items.Where(item => PetGrowth.RowOf(item, data) is not null).Sum(PetGrowth.LevelOf);
        statBonuses.Add(TotalLevels.AbilityOf(TotalLevels.Pets, levels, data));
        if (character.Get<PetBuffState>().Buff is not 0 and var mood && data.Find<buff_data>(mood)?.Level_data_list is [var level, ..])
            statBonuses.Add(level.Ability_meta_id);
    }
}
