using buff_meta;
using costume_meta;
using costumeCollection_meta;
using costumeset_meta;

namespace Ardo.Realm.Costumes;

/// <summary>
/// The stat bonuses of costumes: of each worn piece, of sets, of extracted abilities, of the number of owned costumes, and of completed collections.
/// </summary>
sealed class CostumeBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        CostumeState costumeState = character.Get<CostumeState>();
        List<costume_data> worn = [.. costumeState.Worn.Values.Select(data.Find<costume_data>).OfType<costume_data>()];
        worn.ForEach(row => statBonuses.Add(row.Ability_meta_id));
        foreach (IGrouping<int, costume_data> set in worn.Where(row => row.CostumeSet_meta_id != 0).GroupBy(row => row.CostumeSet_meta_id))
        {
            // Only the highest step counts: its ability includes the abilities of the lower steps.
            statBonuses.Add(data.Find<costumeset_data>(set.Key)?.Ability_list?.LastOrDefault(step => step.Set_level <= set.Count())?.Ability_meta_id ?? 0);
        }
        foreach ((int slot, ExtractedAbility taken) in costumeState.Strengths)
        {
            if (costumeState.Worn.ContainsKey(slot))
                statBonuses.Add(taken.Ability);
        }
        foreach (Wire.GameConstants.CostumeValue.Buff step in data.Config.costume.buff.Where(step => costumeState.Owned.Count >= step.count))
            statBonuses.Add(data.Find<buff_data>(step.buff_meta_id)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0);
        foreach (int collection in costumeState.Collected)
            statBonuses.Add(data.Find<costumeCollection_data>(collection)?.Reward_Ability_Id ?? 0);
    }
}
