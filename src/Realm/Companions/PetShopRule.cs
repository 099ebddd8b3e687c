using Ardo.Realm.Commerce;
using item_meta;
using storeproduct_meta;

namespace Ardo.Realm.Companions;

/// <summary>Prevents characters from buying a pet that they own already, or more pets than allowed.</summary>
sealed class PetShopRule(GameServer server) : IShopRule
{
    public ResultCode_e? Check(Character character, storeproduct_data product) =>
        server.Data.Find<item_data>(product.Item_meta_id)?.Item_type is not (ItemType_e.PetBaby or ItemType_e.PetDog or ItemType_e.PetCat) ? null
        : character.Items.Exists(item => item.MetaId == product.Item_meta_id)
            || PetGrowth.CountOf(character, server.Data) >= server.Data.Config.inventory.max_inventory_pet ? ResultCode_e.STORE_CANNOT_BUY
        : null;
}
