/*
 * Turns a book's Extra_type into a craft through one table and adds its Extra_value to that
 * craft's experience in MakingState, then has Making report to the player.
 */
using Ardo.Realm.Crafts;
using item_meta;
using recipe_meta;

namespace Ardo.Realm.Items;

/// <summary>Books that give experience in a craft.</summary>
sealed class MakingBookUse(GameServer server) : IItemUse
{
    /// <summary>
    /// Check refuses a book whose type is missing here, which is why Use can index the table
    /// without a test.
    /// </summary>
    static readonly Dictionary<Extra_Type_e, recipe_type_e> s_crafts = new()
    {
        [Extra_Type_e.CraftExpEquip] = recipe_type_e.equip,
        [Extra_Type_e.CraftExpAccessory] = recipe_type_e.accessory,
        [Extra_Type_e.CraftExpSkillPlate] = recipe_type_e.skillplate,
        [Extra_Type_e.CraftExpPotion] = recipe_type_e.potion,
        [Extra_Type_e.CraftExpFood] = recipe_type_e.food,
    };

    public ItemType_e Kind => ItemType_e.ExpCommon;

    /// <summary>
    /// A craft that is already complete refuses the book, so it isn't consumed for nothing.
    /// </summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        !s_crafts.TryGetValue(row.Extra_type, out recipe_type_e craft) || row.Extra_value < 1 ? ResultCode_e.ITEM_USE
        : MakingLevels.IsComplete(avatar.Character.Get<MakingState>(), craft, server.Data) ? ResultCode_e.ITEM_USE_MAX_CHARACTER_EXP
        : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        MakingLevels.Learn(avatar.Character.Get<MakingState>(), s_crafts[row.Extra_type], row.Extra_value, server.Data);
        server.Get<Making>().Tell(avatar.Player);
    }
}
