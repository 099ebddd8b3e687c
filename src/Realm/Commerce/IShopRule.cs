using item_meta;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>
/// What the shops must know of one kind of goods: who may buy it, and what happens with it when the bag isn't its place. Whatever implements
/// this is found by itself, and made with the <see cref="Net.GameServer"/>. All of it belongs to the step in which somebody buys.
/// </summary>
interface IShopRule
{
    /// <summary>Whether the character finds a product on the shelf at all.</summary>
    bool Shows(Character character, storeproduct_data product) => true;

    /// <summary>Why the character can't buy a product now; null when it can, or when it is no product of this kind.</summary>
    ResultCode_e? Check(Character character, storeproduct_data product) => null;

    /// <summary>Whether things like this don't go into the bag, so that <see cref="Give"/> hands them over.</summary>
    bool Takes(item_data thing) => false;

    /// <summary>Hands over what it <see cref="Takes"/>, and says what the buyer is shown: the thing, or pieces in its place.</summary>
    ItemInfo Give(Character character, item_data thing, int count) => new() { Item_meta_id = thing.Meta_id, Item_count = count };

    /// <summary>Takes things that were bought where they belong to somebody else than the buyer, such as his guild; false when they are his.</summary>
    bool Keeps(Character character, storeproduct_data product, int item, int count) => false;

    /// <summary>Somebody has bought a product: for what is neither a thing nor a reward.</summary>
    void Sold(Character character, storeproduct_data product, int count)
    {
    }
}
