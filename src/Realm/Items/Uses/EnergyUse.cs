/*
 * Restores energy by crediting a potion's Energy_value to the wallet as money of type energy.
 */
using Ardo.Realm.Crafts;
using item_meta;
using money_meta;

namespace Ardo.Realm.Items;

/// <summary>Potions that restore energy.</summary>
sealed class EnergyUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.EnergyChargePotion;

    /// <summary>
    /// Only a full character is refused: with a maximum of 100, a potion still passes at 99.
    /// </summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        row.Energy_value < 1 ? ResultCode_e.ITEM_USE
        : avatar.Character.Energy >= Energy.MaxOf(avatar.Character, server.Data) ? ResultCode_e.ITEM_USE_MAX_ENERGY
        : null;

    public void Use(Avatar avatar, Item item, item_data row) => server.Wallet.Earn(avatar.Character, money_type_e.energy, row.Energy_value);
}
