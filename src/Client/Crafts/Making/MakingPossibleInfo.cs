using Ardo.Data;
using Ardo.Ui;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows the selected craft and the player's level in it, above the recipe list.</summary>
public sealed class MakingPossibleInfo : Component
{
    const int MARKED = 79010;

    public Label labelLevel = null!;
    public SkilledCategory skilledCategory = null!;

    public void Set(MakingParam.eTabPage page)
    {
        bool craft = page < MakingParam.eTabPage.eBookMark;
        recipe_type_e type = (recipe_type_e)page + 1;
        labelLevel.Text = craft ? GameDataFunc.GetRecipeTypeString(type) : LocalizeText.Translation(MARKED);
        skilledCategory.Node.Active = craft;
        if (craft) skilledCategory.Set(type);
    }
}
