using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using ardo_define;
using recipe_meta;

namespace Ardo.Crafts;

// Filtering and sorting of the recipe list.
public sealed partial class MakingPossible
{
    static JobType_e MyJob => DataManager.Instance.Player?.JobType ?? 0;

    public static List<recipe_data> GetPossibleItem(MakingFilter filter)
    {
        HashSet<recipe_data> asked = MakingFilter.m_bQuestItem ? AskedOf(filter.eRecipeType) : [];
        int level = Recipes.GetMakingLevel(filter.eRecipeType);
        Func<recipe_data, bool>[] wishes =
        [
            Recipes.IsUnLock,
            recipe => recipe.Type != recipe_type_e.equip || IsMatchJob(MakingFilter.m_bOnlyMine ? MyJob : filter.m_eJobType, recipe),
            recipe => asked.Count == 0 || asked.Contains(recipe),
            recipe => filter.eFilterType == 0 || filter.eFilterType == recipe.Type2,
            recipe => filter.eFilterType2 == 0 || filter.eFilterType2 == recipe.Type3,
            recipe => filter.m_nGradeBit == 0 || (filter.m_nGradeBit & (1 << (int)recipe.Reward_Grade)) != 0,
            recipe => !MakingFilter.m_bMaterialSatisfied || Recipes.HasAll(recipe),
            recipe => !MakingFilter.m_bOnlyAchieveLevel || level >= recipe.Making_level,
        ];
        List<recipe_data> recipes = [.. MetaTable.Instance.All<recipe_data>()
            .Where(recipe => recipe.Type == filter.eRecipeType && wishes.All(wish => wish(recipe)))];
        SortAscending(MakingFilter.m_bAscending, recipes);
        return recipes;
    }

    /// <summary>
    /// The known recipes of one craft that quests ask for. Other crafts don't count: the quest filter is on by default, and a quest for a meal must not empty
    /// the list of weapons.
    /// </summary>
    static HashSet<recipe_data> AskedOf(recipe_type_e craft) =>
        [.. QuestManager.Instance.GetQuestHandler.GetQuestRecipeList().Select(id => MetaTable.Instance.Get<recipe_data>(id)).OfType<recipe_data>()
            .Where(recipe => recipe.Type == craft && Recipes.IsUnLock(recipe))];

    /// <summary>Sorts by level, then by grade. Recipes with the same level and grade stay sorted by id in either direction.</summary>
    public static void SortAscending(bool bAscending, List<recipe_data> recipes)
    {
        int way = bAscending ? 1 : -1;
        recipes.Sort((one, other) =>
            (one.Making_level, (int)one.Reward_Grade).CompareTo((other.Making_level, (int)other.Reward_Grade)) is not 0 and var order
                ? order * way : one.Meta_id.CompareTo(other.Meta_id));
    }

    /// <summary>Returns whether the class can use the recipe's result. A recipe for all classes matches every class.</summary>
    static bool IsMatchJob(JobType_e eJobType, recipe_data recipe) =>
        eJobType == JobType_e.All || recipe.Job is 0 or JobType_e.All || recipe.Job == eJobType;
}
