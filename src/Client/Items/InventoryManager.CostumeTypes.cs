using item_meta;

namespace Ardo.Items;

public sealed partial class InventoryManager
{
    /// <summary>The places that a costume can cover, in the order in which they are searched.</summary>
    public static readonly EquipType_e[] COSTUME_TYPES =
        [EquipType_e.Weapon, EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Wing, EquipType_e.Chair];
}
