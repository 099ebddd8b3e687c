using item_meta;

namespace Ardo.Items;

// Which gear takes jewels.
public sealed partial class ItemManager
{
    /// <summary>The item has a place for a jewel.</summary>
    public static bool CheckWithSocket(item_data? itemMeta) => itemMeta is
    {
        Item_type: ItemType_e.EquipNormal,
        Equip_type: EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes
            or EquipType_e.Weapon or EquipType_e.Necklace or EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet,
    };
}
