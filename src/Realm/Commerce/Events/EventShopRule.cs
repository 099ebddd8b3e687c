using money_meta;
using store_meta;
using storeproduct_meta;

namespace Ardo.Realm.Commerce;

/// <summary>The event shop sells only products that are paid with the current event's currency item.</summary>
sealed class EventShopRule(GameServer server) : IShopRule
{
    public bool Shows(Character character, storeproduct_data product) =>
        server.Data.Find<store_data>(product.Store_meta_id)?.Type != store_category_e.event_group1
        || (product.Price1_type == money_type_e.item && product.Price_item_meta_id == server.Get<LiveEvents>().TradeItem);

    public ResultCode_e? Check(Character character, storeproduct_data product) => Shows(character, product) ? null : ResultCode_e.STORE_CANNOT_BUY;
}
