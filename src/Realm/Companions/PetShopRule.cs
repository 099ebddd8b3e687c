using Ardo.Realm.Commerce;
using item_meta;
using storeproduct_meta;

namespace Ardo.Realm.Companions;

/// <summary>Nobody buys a pet of a kind that he has, or more of them than he may keep.</summary>
sealed class PetShopRule(GameServer server) : IShopRule
{
    public ResultCode_e? Check(Character character, storeproduct_data product) =>
        server.Data.Find<item_data>(product.Item_meta_id)?.Item_type is not (ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat) ? null
        : character.Items.Exists(item => item.MetaId == product.Item_meta_id)
            || PetGrowth.CountOf(character, server.Data) >= server.Data.Config.inventory.max_inventory_pet ? ResultCode_e.STORE_CANNOT_BUY
        : null;
}
