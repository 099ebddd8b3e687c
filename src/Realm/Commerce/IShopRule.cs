using item_meta;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>
/// Special rules of the shops for a type of product: who may buy it, and what happens with items that don't go to the inventory. Implementations are found by
/// reflection and created with the <see cref="Net.GameServer"/>. All methods run in the transaction of the purchase.
/// </summary>
interface IShopRule
{
    /// <summary>Whether the shop shows the product to the character.</summary>
    bool Shows(Character character, storeproduct_data product) => true;

    /// <summary>Returns why the character can't buy the product now; null if this rule has no objection.</summary>
    ResultCode_e? Check(Character character, storeproduct_data product) => null;

    /// <summary>Whether <see cref="Give"/> hands over items of this type instead of adding them to the inventory.</summary>
    bool Handles(item_data thing) => false;

    /// <summary>Hands over an item for which <see cref="Handles"/> is true. Returns what the client shows: the item, or pieces that replace it.</summary>
    ItemInfo Give(Character character, item_data thing, int count) => new() { Item_meta_id = thing.Meta_id, Item_count = count };

    /// <summary>
    /// Hands over items that belong to someone other than the buyer, for example to the buyer's guild. Returns false if they belong to the buyer.
    /// </summary>
    bool TryGiveToOther(Character character, storeproduct_data product, int item, int count) => false;

    /// <summary>Called after each purchase, when its items have been handed over. For products that are neither items nor rewards, such as a pass.</summary>
    void OnSold(Character character, storeproduct_data product, int count)
    {
    }
}
