/*
 * Turns a recipe into the items it can yield: a nonzero Complete_item_meta_id is the only result,
 * while zero leads through the reward tables. The caller's list is emptied first, and ids without
 * item data are left out, so it may end up empty.
 */
using Ardo.Data;
using item_meta;
using recipe_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Crafts;

// What a recipe makes.
public sealed partial class MakingPossible
{
    /// <summary>What is made one by one shows no count.</summary>
    public static bool IsViewItemCountFromRecipeMeta(recipe_data recipeMeta) =>
        recipeMeta.Type is not (recipe_type_e.equip or recipe_type_e.accessory or recipe_type_e.skillplate);

    /// <summary>The items that a recipe makes, or that it may bring.</summary>
    public static void MakeListItemMetaFromRecipe(recipe_data recipeMeta, List<item_data> itemList)
    {
        itemList.Clear();
        IEnumerable<int> items = recipeMeta.Complete_item_meta_id != 0
            ? [recipeMeta.Complete_item_meta_id] : RewardItems(recipeMeta.Reward_meta_id);
        itemList.AddRange(items.Select(id => MetaTable.Instance.Get<item_data>(id)).OfType<item_data>());
    }

    /// <summary>
    /// Goes from reward to reward group to reward items, taking just the first entry at the first
    /// two steps. A missing row or an empty list at either one yields no ids.
    /// </summary>
    static IEnumerable<int> RewardItems(int rewardId)
    {
        if (MetaTable.Instance.Get<reward_data>(rewardId)?.Reward_type_value_list is not [{ } first, ..]) return [];
        if (MetaTable.Instance.Get<rewardgroup_data>(first.Value)?.Rewardgroup_list is not [{ } group, ..]) return [];
        return MetaTable.Instance.Get<rewarditem_data>(group.Rewarditem_meta_id)?.Reward_items.Select(item => item.Item_meta_id) ?? [];
    }
}
