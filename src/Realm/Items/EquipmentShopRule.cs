using Ardo.Realm.Commerce;
using character_meta;
using item_meta;
using storeproduct_meta;

namespace Ardo.Realm.Items;

/// <summary>
/// Shops offer only equipment for the character's class. Of each kind they show the best piece that the character can wear, and the next better one.
/// </summary>
sealed class EquipmentShopRule(GameServer server) : IShopRule
{
    public bool Shows(Character character, storeproduct_data product)
    {
        if (GearOf(product) is not { } gear)
            return true;
        int now = gear.Use_limit_level;
        return IsFor(character, gear) && !Others(product, gear).Exists(other => now <= character.Level
            ? other > now && other <= character.Level
            : other < now && other > character.Level);
    }

    public ResultCode_e? Check(Character character, storeproduct_data product) =>
        GearOf(product) is { } gear && !IsFor(character, gear) ? ResultCode_e.STORE_CONDITION_ERROR : null;

    item_data? GearOf(storeproduct_data product) =>
        server.Data.Find<item_data>(product.Item_meta_id) is { Item_type: ItemType_e.EquipNormal } gear ? gear : null;

    bool IsFor(Character character, item_data gear) =>
        gear.JobType is 0 or JobType_e.All || gear.JobType == server.Data.Find<character_data>(character.MetaId)?.JobType;

    /// <summary>Returns the required levels of all equipment of the same kind in the same shop.</summary>
    List<int> Others(storeproduct_data product, item_data gear) =>
    [
        .. server.Data.Rows<storeproduct_data>().Values.Where(other => other.Store_meta_id == product.Store_meta_id).Select(GearOf).OfType<item_data>()
            .Where(other => other.JobType == gear.JobType && other.Equip_type == gear.Equip_type && other.Extra_value == gear.Extra_value)
            .Select(other => (int)other.Use_limit_level),
    ];
}
