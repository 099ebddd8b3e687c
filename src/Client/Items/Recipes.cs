using Ardo.Data;
using Ardo.Ui;
using item_meta;
using money_meta;
using recipe_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Items;

/// <summary>What recipes make, what the player lacks for them, and the way to the workshop.</summary>
public static class Recipes
{
    const int POINTS = 52437;

    static Making Making => DataManager.Instance.Access<Making>();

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

    /// <summary>The craft experience and season score that one product brings, as a sentence; empty for a recipe without them.</summary>
    public static string PointsOf(recipe_data recipe) =>
        recipe.Making_acc_exp > 0 ? LocalizeText.Translation(POINTS, UiFormat.Number(recipe.Making_acc_exp)) : "";

    public static int GetMakingLevel(recipe_type_e craft) =>
        Making.GetLeveldataType(craft) is { } row ? Making.GetMakingTypeSkilledLevel(row.Meta_id) : 1;

    public static bool IsUnLock(recipe_data recipe) =>
        recipe.Milestone.IsReached() && (recipe.Unlock || Making.GetListUnLockRecipe().Contains(recipe.Meta_id));

    /// <summary>Everything that goes into it is at hand, and the gold.</summary>
    public static bool HasAll(recipe_data recipe) => recipe.Need_item_list is { Count: > 0 } needs
        && needs.All(need => Held(need.Item_meta_id) >= need.Count) && InventoryManager.CheckEnoughPrice(money_type_e.gold, recipe.Need_gold);

    /// <summary>How many there are beside those that are worn.</summary>
    public static int Held(int item) => ItemManager.GetItemTotalCount(item)
        - DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(item)
            .Sum(id => ItemManager.GetElement(id, out Item.Element element) && element.IsEquipped ? element.Count : 0);

    /// <summary>One recipe, ready to be made.</summary>
    public static void Show(recipe_data recipe) =>
        Open(new(MakingParam.eMakingType.eMakingReQuest, (MakingParam.eTabPage)(recipe.Type - 1), recipe.Meta_id));

    /// <summary>For somebody who wants one of these: what is being made already, or the recipe that he has everything for.</summary>
    public static void ShowOneOf(IReadOnlyCollection<int> recipes)
    {
        if (Making.ListMaking.Any(item => recipes.Contains(item.Recipe_meta_id))) Open(new(MakingParam.eMakingType.eMakingCheck, 0));
        else if (recipes.Select(MetaTable.Instance.Get<recipe_data>).OfType<recipe_data>().OrderByDescending(HasAll).FirstOrDefault() is { } recipe)
            Show(recipe);
        else Open(new(MakingParam.eMakingType.eMakingReQuest, 0));
    }

    static void Open(MakingParam param) => UIManager.Instance?.Open(eUI_TYPE.Making, param);

    static IEnumerable<int> RewardItems(int rewardId)
    {
        if (MetaTable.Instance.Get<reward_data>(rewardId)?.Reward_type_value_list is not [{ } first, ..]) return [];
        if (MetaTable.Instance.Get<rewardgroup_data>(first.Value)?.Rewardgroup_list is not [{ } group, ..]) return [];
        return MetaTable.Instance.Get<rewarditem_data>(group.Rewarditem_meta_id)?.Reward_items.Select(item => item.Item_meta_id) ?? [];
    }
}
