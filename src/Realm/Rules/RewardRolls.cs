using Ardo.Realm.Quests;
using character_meta;
using reward_meta;
using rewardgold_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Realm.Rules;

/// <summary>Rolls the random parts of a reward for a character. The result contains only fixed amounts and items.</summary>
static class RewardRolls
{
    const int Certain = 10_000, EveryUnit = -1;

    // Rewards can contain other rewards. This limit prevents an endless loop if the tables contain a cycle.
    const int Deepest = 4;

    public static List<reward_type_value> Roll(int reward, Character character, GameData data, Random random)
    {
        List<reward_type_value> prizes = [];
        Roll(reward, character, data, random, prizes, Deepest);
        return prizes;
    }

    /// <summary>Returns all items that a reward can give this character, each with its highest number and whether it is guaranteed.</summary>
    public static IEnumerable<(int Item, long Count, bool IsSure)> Possible(int reward, Character character, GameData data, int depth = Deepest)
    {
        foreach (reward_type_value entry in data.Find<reward_data>(reward)?.Reward_type_value_list ?? [])
        {
            IEnumerable<(int, long, bool)> things = entry.Type switch
            {
                RewardType_e.item_meta_id => [(entry.Value, Math.Max(1, entry.Count), true)],
                RewardType_e.reward_meta_id when depth > 0 => Possible(entry.Value, character, data, depth - 1),
                RewardType_e.rewardgroup_meta_id when data.Find<rewardgroup_data>(entry.Value) is { Make_rate: > 0 } group =>
                    Things(group, character, data)
                        .Select(item => (item.Item_meta_id, (long)Math.Max(1, item.Item_count) * Math.Max(1, Math.Max(group.Count_min, group.Count_max)),
                            GuaranteedItem(entry.Value, character, data) is not null)),
                _ => [],
            };
            foreach ((int, long, bool) thing in things)
                yield return thing;
        }
    }

    static void Roll(int reward, Character character, GameData data, Random random, List<reward_type_value> prizes, int depth)
    {
        foreach (reward_type_value entry in data.Find<reward_data>(reward)?.Reward_type_value_list ?? [])
        {
            if (entry.Type == RewardType_e.reward_meta_id && depth > 0)
                Roll(entry.Value, character, data, random, prizes, depth - 1);
            else if (entry.Type == RewardType_e.rewardgold_meta_id && Gold(entry.Value, data, random) is > 0 and int gold)
                prizes.Add(new() { Type = RewardType_e.gold, Value = gold });
            else if (entry.Type == RewardType_e.rewardgroup_meta_id && Thing(entry.Value, character, data, random) is { } thing)
                prizes.Add(thing);
            else if (entry.Type is not (RewardType_e.reward_meta_id or RewardType_e.rewardgold_meta_id or RewardType_e.rewardgroup_meta_id))
                prizes.Add(entry);
        }
    }

    static int Gold(int id, GameData data, Random random) =>
        data.Find<rewardgold_data>(id) is { } row && Falls(row.Make_rate, random) ? random.Next(row.Gold_min, Math.Max(row.Gold_min, row.Gold_max) + 1) : 0;

    /// <summary>Draws one of the group's items for this character, by weight. Returns null if the group gives nothing this time.</summary>
    static reward_type_value? Thing(int group, Character character, GameData data, Random random)
    {
        if (data.Find<rewardgroup_data>(group) is not { } row || !Falls(row.Make_rate, random))
            return null;
        RewardItem? drawn = WeightedChoice.Draw(Things(row, character, data), item => item.Weight_rate, random);
        int times = random.Next(Math.Max(1, row.Count_min), Math.Max(1, Math.Max(row.Count_min, row.Count_max)) + 1);
        return drawn is null ? null : new() { Type = RewardType_e.item_meta_id, Value = drawn.Item_meta_id, Count = Math.Max(1, drawn.Item_count) * times };
    }

    /// <summary>Returns the item that a group always gives this character; null if the group is random.</summary>
    public static int? GuaranteedItem(int group, Character character, GameData data) =>
        data.Find<rewardgroup_data>(group) is { Make_rate: >= Certain } row && Things(row, character, data) is [var only] ? only.Item_meta_id : null;

    /// <summary>Returns the group's items for this character; none if the group belongs to a quest that isn't in progress.</summary>
    static List<RewardItem> Things(rewardgroup_data row, Character character, GameData data)
    {
        if (row.Quest_meta_id != 0 && !character.Get<QuestLog>().Running.Exists(quest => quest.Id == row.Quest_meta_id))
            return [];
        int unit = data.Find<character_data>(character.MetaId)?.Unit_meta_id ?? 0;
        RewardGroupMatch? match = row.Rewardgroup_list?.Find(m =>
            (m.Unit_meta_id == EveryUnit || m.Unit_meta_id == unit) && character.Level >= m.Level_min && character.Level <= m.Level_max);
        return data.Find<rewarditem_data>(match?.Rewarditem_meta_id ?? 0)?.Reward_items?.FindAll(item => item.Weight_rate > 0) ?? [];
    }

    static bool Falls(int rate, Random random) => random.Next(Certain) < rate;
}
