/*
 * Fills one row of the recipe list with a recipe's icon and name, and marks it if a quest asks for
 * it. The player's level in the craft decides whether the making time or the required level is
 * shown.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Ui;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows a recipe in the list.</summary>
public sealed class MakingRecipeRow : Row<recipe_data>
{
    const int FROM_LEVEL = 52431;

    public ItemIcon m_ItemIcon = null!;
    public Label m_lbItemName = null!;
    public Label m_lbMakingTime = null!;

    /// <summary>Visible while the player has everything that the recipe needs.</summary>
    public Node m_objReady = null!;

    protected override void Show(recipe_data recipe)
    {
        MakingUI.RecipeData data = MakingUI.GetRecipeData(recipe, bNameWithCount: true);
        data.ShowIn(m_ItemIcon);
        m_ItemIcon.ItemMeta = Recipes.FirstResult(recipe);
        m_ItemIcon.SetQuestVisible(QuestManager.Instance.GetQuestHandler.GetQuestRecipeList().Contains(recipe.Meta_id));
        m_lbItemName.Text = data.StrName;
        m_lbItemName.Color = GameDataFunc.GetItemGradeColor(data.eGrade);
        bool known = Recipes.GetMakingLevel(recipe.Type) >= recipe.Making_level;
        m_lbMakingTime.Text = known ? MakingUI.GetStringTime(recipe.Making_time, bViewUnderMinute: false)
            : LocalizeText.Translation(FROM_LEVEL, recipe.Making_level);
        // Materials alone are not enough: at level 3 a recipe for level 5 stays unmarked even if
        // HasAll is true.
        m_objReady.Active = known && Recipes.HasAll(recipe);
    }
}
