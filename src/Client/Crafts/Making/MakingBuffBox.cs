using Ardo.Ui;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows by how much the player's stats shorten a craft.</summary>
public sealed class MakingBuffBox : Row<recipe_type_e>
{
    public Label labelName = null!, labelValue = null!;

    protected override void Show(recipe_type_e craft)
    {
        labelName.Text = GameDataFunc.GetRecipeTypeString(craft);
        labelValue.Text = $"{SkilledCategory.GetReduceRate(craft) / 100f}%";
    }
}
