using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using money_meta;
using recipe_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Items;

/// <summary>Finds the products of recipes, checks their materials, and opens recipes in the workshop.</summary>
public static class Recipes
{
    /// <summary>Text id of the message that no more recipes can be bookmarked.</summary>
    internal const int NO_MORE_MARKS = 79015;

    const int POINTS = 52437;

    static Making Making => DataManager.Instance.Access<Making>();

    /// <summary>Whether the recipe's product is shown with a count. Equipment, accessories and plates are always made one at a time.</summary>
    public static bool IsViewItemCountFromRecipeMeta(recipe_data recipeMeta) =>
        recipeMeta.Type is not (recipe_type_e.equip or recipe_type_e.accessory or recipe_type_e.skillplate);

    /// <summary>Lists the item that a recipe makes or, if the result is random, all possible ones.</summary>
    public static void MakeListItemMetaFromRecipe(recipe_data recipeMeta, List<item_data> itemList)
    {
        itemList.Clear();
        IEnumerable<int> items = recipeMeta.Complete_item_meta_id != 0
            ? [recipeMeta.Complete_item_meta_id] : RewardItems(recipeMeta.Reward_meta_id);
        itemList.AddRange(items.Select(id => MetaTable.Instance.Get<item_data>(id)).OfType<item_data>());
    }

    /// <summary>Bookmarks a recipe, or removes its bookmark.</summary>
    public static void ToggleBookMark(recipe_data recipe)
    {
        if (Making.GetListBookMark().Contains(recipe.Meta_id)) NetworkManager.Instance?.cq_making_del_bookmark(recipe.Meta_id);
        else if (Making.GetBookMarkCount() < Making.s_nMaxBookMarkCount) NetworkManager.Instance?.cq_making_add_bookmark(recipe.Meta_id);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_MORE_MARKS));
    }

    /// <summary>Returns the recipe's result, or the first possible one; null if there is none.</summary>
    public static item_data? FirstResult(recipe_data recipe)
    {
        List<item_data> results = [];
        MakeListItemMetaFromRecipe(recipe, results);
        return results.FirstOrDefault();
    }

    /// <summary>Returns a sentence with the craft experience and the season points for one product; empty if there are none.</summary>
    public static string PointsOf(recipe_data recipe) =>
        recipe.Making_acc_exp > 0 ? LocalizeText.Translation(POINTS, UiFormat.Number(recipe.Making_acc_exp)) : "";

    public static int GetMakingLevel(recipe_type_e craft) =>
        Making.GetLeveldataType(craft) is { } row ? Making.GetMakingTypeSkilledLevel(row.Meta_id) : 1;

    public static bool IsUnLock(recipe_data recipe) =>
        recipe.Milestone.IsReached() && (recipe.Unlock || Making.GetListUnLockRecipe().Contains(recipe.Meta_id));

    /// <summary>Whether the player has all materials and the gold for a recipe. Without a list of materials, a recipe can't be made.</summary>
    public static bool HasAll(recipe_data recipe) => recipe.Need_item_list is { } needs
        && needs.All(need => Held(need.Item_meta_id) >= need.Count) && InventoryManager.CheckEnoughPrice(money_type_e.gold, recipe.Need_gold);

    /// <summary>Returns how many items of this type the player has, without worn ones.</summary>
    public static int Held(int item) => ItemManager.GetItemTotalCount(item)
        - DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(item)
            .Sum(id => ItemManager.GetElement(id, out Item.Element element) && element.IsEquipped ? element.Count : 0);

    /// <summary>Opens a recipe in the workshop.</summary>
    public static void Show(recipe_data recipe) =>
        Open(new(MakingParam.eMakingType.eMakingReQuest, (MakingParam.eTabPage)(recipe.Type - 1), recipe.Meta_id));

    /// <summary>
    /// Opens the workshop for one of these recipes. If one of them is in production, the production list opens; otherwise a recipe opens, preferably one for
    /// which the player has all materials.
    /// </summary>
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
        return MetaTable.Instance.Get<rewarditem_data>(group.Rewarditem_meta_id)?.Reward_items?.Select(item => item.Item_meta_id) ?? [];
    }
}
