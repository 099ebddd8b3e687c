using item_meta;

namespace Ardo.Realm.Items;

/// <summary>
/// The effect of using items of one type. Implementations are found by reflection and constructed with the <see cref="Net.GameServer"/>. If <see cref="Check"/>
/// returns null, one item is consumed and <see cref="Use"/> is called, in the same transaction.
/// </summary>
interface IItemUse
{
    ItemType_e Kind { get; }

    /// <summary>Whether the item is switched on and off instead of being consumed.</summary>
    bool Stays => false;

    /// <summary>Returns why the character can't use the item now; null if the character can.</summary>
    ResultCode_e? Check(Avatar avatar, Item item, item_data row);

    void Use(Avatar avatar, Item item, item_data row);
}
