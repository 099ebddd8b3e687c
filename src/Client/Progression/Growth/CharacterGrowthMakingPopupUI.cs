/*
 * Fills a popup with food for pets or for vehicles, depending on the type it is opened with. The
 * grid shows items from id lists in the configuration, whereas RecipesFor searches the recipe
 * table by the extra type of the finished item.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using item_meta;
using recipe_meta;

namespace Ardo.Progression;

/// <summary>Popup beside the crafting window that lists the food for pets or vehicles.</summary>
public sealed class CharacterGrowthMakingPopupUI : UIBase2D, IUIParam<CharacterGrowthMakingPopupUI.CharacterGrowthParam>
{
    const int MOUNTS = 900969289, PETS = 900969290, TITLE = 900969291, TIP = 900969292;

    public Label m_lbTitle = null!, m_lbTip = null!;
    public RowPool<item_data> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GrowthMakingPopup;

    public void Set(CharacterGrowthParam param)
    {
        // Each type other than Making_Cooking_Pet counts as vehicles, here and in RecipesFor.
        bool pets = param.eUIType == DisplayUIType_e.Making_Cooking_Pet;
        string who = LocalizeText.Translation(pets ? PETS : MOUNTS);
        (m_lbTitle.Text, m_lbTip.Text) = (LocalizeText.Translation(TITLE, who), LocalizeText.Translation(TIP, who));
        ConfigManager.Config config = ConfigManager.Instance.config;
        // An id without an item_data row gives null, which OfType drops, so the grid gets no empty
        // entries.
        m_grid.Fill((pets ? config.growth_pet_food : config.growth_vehicle_food).Select(id => MetaTable.Instance.Get<item_data>(id)).OfType<item_data>());
    }

    /// <summary>Returns the recipes of food for pets or vehicles.</summary>
    internal static IEnumerable<recipe_data> RecipesFor(DisplayUIType_e type)
    {
        Extra_Type_e food = type == DisplayUIType_e.Making_Cooking_Pet ? Extra_Type_e.Pet_AddExp : Extra_Type_e.Vehicle_AddExp;
        // A recipe whose finished item isn't in the table gives null here and doesn't match.
        return MetaTable.Instance.All<recipe_data>().Where(recipe => MetaTable.Instance.Get<item_data>(recipe.Complete_item_meta_id)?.Extra_type == food);
    }

    public readonly record struct CharacterGrowthParam(DisplayUIType_e eUIType);
}
