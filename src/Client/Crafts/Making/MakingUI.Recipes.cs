using ardo_define;
using Ardo.Data;
using Ardo.Items;
using item_meta;
using recipe_meta;

namespace Ardo.Crafts;

// Texts for recipes and production times.
public sealed partial class MakingUI
{
    const int PIECES = 52316, LESS_THAN_A_MINUTE = 20136, SECONDS = 20137, MINUTES = 20138, HOURS = 20139, DAYS = 20140;

    /// <summary>Returns the texts and the icon of the item that a recipe makes. If the result is random, returns the recipe's own texts and icon.</summary>
    public static RecipeData GetRecipeData(recipe_data recipe, bool bNameWithCount)
    {
        if (MetaTable.Instance.Get<item_data>(recipe.Complete_item_meta_id) is not { } item)
            return new(recipe.Meta_name, recipe.Meta_note, recipe.Reward_Grade, ItemManager.GetIconTexture(RewardIconOf(recipe)), recipe.Use_limit_level, 0);
        string name = item.ItemName.Replace("%n", "");
        if (bNameWithCount && recipe.Complete_item_num > 1) name = $"{name} {LocalizeText.Translation(PIECES, recipe.Complete_item_num)}";
        return new(name, item.Description, recipe.Reward_Grade, ItemManager.GetIconTexture(item), recipe.Use_limit_level, item.Extra_type);
    }

    /// <summary>Returns the icon of a recipe with a random result; empty for none. Female characters see a separate icon for armour.</summary>
    static string RewardIconOf(recipe_data recipe) => recipe.Reward_Icon is null or "0" ? ""
        : recipe.Type2 == filter_type_e.armor && DataManager.Instance.Player?.CharacterMetaData?.Sex == sex_e.female ? $"{recipe.Reward_Icon}_female"
        : recipe.Reward_Icon;

    /// <summary>Formats a duration in days, hours and minutes without zero parts. Less than a minute is shown in seconds or as "less than a minute".</summary>
    public static string GetStringTime(double fTotalSecond, bool bViewUnderMinute)
    {
        TimeSpan time = TimeSpan.FromSeconds(Math.Max(0, Math.Floor(fTotalSecond)));
        (int Count, int Unit)[] parts = [((int)time.TotalDays, DAYS), (time.Hours, HOURS), (time.Minutes, MINUTES)];
        string text = string.Join(' ', parts.Where(part => part.Count > 0).Select(part => $"{part.Count} {LocalizeText.Translation(part.Unit)}"));
        if (text != "") return text;
        return bViewUnderMinute ? $"{time.TotalSeconds} {LocalizeText.Translation(SECONDS)}" : LocalizeText.Translation(LESS_THAN_A_MINUTE);
    }

    public readonly record struct RecipeData(
        string StrName, string StrDescription, ItemGrade_e eGrade, Texture? Picture, int nLimitLevel, Extra_Type_e eExtraType)
    {
        /// <summary>Shows the product's picture, the level that it needs, and whether it is food for vehicles or pets.</summary>
        public void ShowIn(ItemIcon icon)
        {
            icon.SetTexture(Picture);
            icon.SetFrame(eGrade);
            icon.SetLimitLevel(nLimitLevel);
            icon.SetExtraType(eExtraType);
        }
    }
}
