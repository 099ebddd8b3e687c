using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// Potions and their quick slots.
public sealed partial class InventoryManager
{
    public static int HealthPotionCount => GetPotionItems(EquipType_e.PotionRecovery).Sum(draught => draught.Count);

    /// <summary>Number of health potions used since the client was started.</summary>
    public int HealthPotionsUsed { get; internal set; }

    /// <summary>Returns the type of potion for a quick slot.</summary>
    public static EquipType_e GetEquipPositionType(int nUseIndex) => nUseIndex switch
    {
        0 => EquipType_e.PotionRecovery,
        1 => EquipType_e.PotionStatus,
        _ => EquipType_e.PotionEtc,
    };

    public static IEnumerable<Item.Element> GetPotionItems(EquipType_e eType) =>
        DataManager.Instance.Access<Item>().Elements.Where(
            element => element.AbilityMeta.Item_type == ItemType_e.UsePotion && element.AbilityMeta.Equip_type == eType);

    /// <summary>Puts the strongest health potion into its quick slot, if it is stronger than the current one.</summary>
    /// <param name="level">The player's level.</param>
    /// <param name="above">Only potions that require a higher level than this are considered. Weaker potions may have been left in the inventory on
    /// purpose.</param>
    public static void EquipBestPotion(int level, int above = -1)
    {
        Item.Element best = GetPotionItems(EquipType_e.PotionRecovery)
            .Where(potion => potion.Meta.Use_limit_level > above && potion.Meta.Use_limit_level <= level)
            .OrderByDescending(potion => potion.Meta.Healing_value).FirstOrDefault();
        QuickSlot slots = DataManager.Instance.Access<QuickSlot>();
        item_data? ready = MetaTable.Instance.Get<item_data>(slots.GetItem(0).MetaId);
        if ((above < 0 && slots.IsPlayerChoice) || !best.IsValid || best.Meta.Healing_value <= (ready?.Healing_value ?? 0)) return;
        slots.AutoPotionId = best.MetaId;
        best.Equip();
    }
}
