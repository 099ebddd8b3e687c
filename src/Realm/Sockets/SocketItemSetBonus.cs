using buff_meta;
using itemset_meta;

namespace Ardo.Realm.Sockets;

/// <summary>Set bonuses of awakened socket items in worn equipment. Only the highest bonus step that a set has reached counts.</summary>
sealed class SocketItemSetBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        IEnumerable<int> sets = character.Equips.Values.Distinct().Select(id => character.Items.Find(character.Items.Find(id)?.LinkId ?? 0)?.Awaken ?? 0);
        foreach (IGrouping<int, int> jewels in sets.Where(set => set != 0).GroupBy(set => set))
        {
            // Buffs beyond the number of ItemsetSkills are ignored, since the client shows only that many bonus steps.
            itemset_data? row = data.Find<itemset_data>(jewels.Key);
            List<int> steps = [.. (row?.Itemset_buff_ids ?? []).Take(row?.ItemsetSkills?.Count ?? 0)];
            int buff = steps.ElementAtOrDefault(Math.Min(jewels.Count(), steps.Count) - 1);
            statBonuses.Add(data.Find<buff_data>(buff)?.Level_data_list?.FirstOrDefault()?.Ability_meta_id ?? 0);
        }
    }
}
