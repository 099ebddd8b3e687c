/*
 * Adds the recipe in the item's Extra_value to the character's MakingState and tells the client
 * about it.
 */
using Ardo.Realm.Crafts;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Realm.Items;

/// <summary>Items that teach a recipe.</summary>
sealed class RecipeUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.recipe;

    /// <summary>
    /// A recipe with Unlock set counts as already learned for everyone, so its item is refused just
    /// like that of a recipe in the character's own collection.
    /// </summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<recipe_data>(row.Extra_value) is not { } recipe ? ResultCode_e.MAKING_INVALID_RECIPE_META_ID
        : recipe.Unlock || avatar.Character.Get<MakingState>().Recipes.Contains(recipe.Meta_id) ? ResultCode_e.ITEM_USE_ALREADY_LEARNED_RECIPE
        : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        avatar.Character.Get<MakingState>().Recipes.Add(row.Extra_value);
        avatar.Player.Send(new sn_making_add_recipe { Recipe_meta_id = row.Extra_value });
    }
}
