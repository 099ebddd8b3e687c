using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// The draughts at hand.
public sealed partial class InventoryManager
{
    /// <summary>The kind of potion that a quick slot holds.</summary>
    public static EquipType_e GetEquipPositionType(int nUseIndex) => nUseIndex switch
    {
        0 => EquipType_e.PotionRecovery,
        1 => EquipType_e.PotionStatus,
        _ => EquipType_e.PotionEtc,
    };

    public static IEnumerable<Item.Element> GetPotionItems(EquipType_e eType) =>
        DataManager.Instance.Access<Item>().Elements.Where(
            element => element.AbilityMeta.Item_type == ItemType_e.UsePotion && element.AbilityMeta.Equip_type == eType);
}
