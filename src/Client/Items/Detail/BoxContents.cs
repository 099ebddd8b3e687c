using Ardo.Data;
using ardo_define;
using item_meta;
using money_meta;
using reward_meta;
using rewardgold_meta;
using rewardgroup_meta;
using rewarditem_meta;
using Drawn = rewarditem_meta.RewardItem;

namespace Ardo.Items;

/// <summary>Lists the possible contents of boxes and other rewards with their probabilities.</summary>
public static class BoxContents
{
    /// <summary>Rewards can contain other rewards. <c>DEEPEST</c> ends the search if they contain each other.</summary>
    const int CERTAIN = 10_000, EVERYBODY = -1, DEEPEST = 4;

    /// <summary>Returns the contents of a box as text lines such as "Red potion x 3  20%".</summary>
    public static List<string> Of(item_data box) => Of(box.Extra_value);

    /// <summary>Returns the contents of a reward as text lines.</summary>
    public static List<string> Of(int reward) =>
        [.. Money(reward), .. ItemTextsOf(reward)];

    /// <summary>Returns the items of a reward as text lines, without currencies.</summary>
    public static List<string> ItemTextsOf(int reward) =>
    [
        .. Draws(reward).Select(draw => draw.Chance >= 1
            ? Name(draw.Item, draw.Count) : $"{Name(draw.Item, draw.Count)}  {draw.Chance * 100:0.##}%"),
    ];

    /// <summary>Returns the entries of a reward. An entry that stands for another reward is replaced by that reward's entries.</summary>
    static IEnumerable<reward_type_value> EntriesOf(int reward, int depth) => (MetaTable.Instance.Get<reward_data>(reward)?.Reward_type_value_list ?? [])
        .SelectMany(entry => entry.Type != RewardType_e.reward_meta_id ? [entry] : depth > 0 ? EntriesOf(entry.Value, depth - 1) : []);

    /// <summary>Returns the currencies of a reward, such as "500 Gold", or "100–200 Gold" for a random amount.</summary>
    static IEnumerable<string> Money(int reward)
    {
        foreach (reward_type_value entry in EntriesOf(reward, DEEPEST))
        {
            if (entry.Type == RewardType_e.rewardgold_meta_id && MetaTable.Instance.Get<rewardgold_data>(entry.Value) is { Gold_max: > 0 } gold)
                yield return $"{UiFormat.Number(gold.Gold_min)}–{UiFormat.Number(gold.Gold_max)} {GameDataFunc.GetMoneyLocalizeName(money_type_e.gold)}";
            else if (GameDataFunc.ToMoneyType(entry.Type) is not 0 and var money && entry.Value > 0)
                yield return $"{UiFormat.Number(entry.Value)} {GameDataFunc.GetMoneyLocalizeName(money)}";
        }
    }

    /// <summary>Returns the items of a reward with their probabilities from 0 to 1.</summary>
    public static IEnumerable<(int Item, int Count, double Chance)> Draws(int reward)
    {
        foreach (reward_type_value entry in EntriesOf(reward, DEEPEST))
        {
            if (entry.Type == RewardType_e.item_meta_id) yield return (entry.Value, Math.Max(1, entry.Count), 1);
            if (entry.Type != RewardType_e.rewardgroup_meta_id || MetaTable.Instance.Get<rewardgroup_data>(entry.Value) is not { } group) continue;
            List<Drawn> things = Things(group);
            double all = things.Sum(thing => thing.Weight_rate), falls = Math.Min(1, group.Make_rate / (double)CERTAIN);
            foreach (Drawn thing in things) yield return (thing.Item_meta_id, Math.Max(1, thing.Item_count), falls * thing.Weight_rate / all);
        }
    }

    /// <summary>Returns the items of a reward group for the player's class and level.</summary>
    static List<Drawn> Things(rewardgroup_data group)
    {
        IPlayerUnit? player = DataManager.Instance.Player;
        int unit = player?.UnitMetaData.Meta_id ?? 0, level = player?.Level ?? 1;
        RewardGroupMatch? mine = group.Rewardgroup_list?.Find(
            match => (match.Unit_meta_id == EVERYBODY || match.Unit_meta_id == unit) && level >= match.Level_min && level <= match.Level_max);
        return MetaTable.Instance.Get<rewarditem_data>(mine?.Rewarditem_meta_id ?? 0)?.Reward_items?.FindAll(item => item.Weight_rate > 0) ?? [];
    }

    static string Name(int item, int count)
    {
        string name = MetaTable.Instance.Get<item_data>(item)?.ItemName ?? "";
        return count > 1 ? $"{name} × {count}" : name;
    }
}
