using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// The draughts at hand.
public sealed partial class InventoryManager
{
    /// <summary>How many draughts for health the player has.</summary>
    public static int DraughtsLeft => GetPotionItems(EquipType_e.PotionRecovery).Sum(draught => draught.Count);

    /// <summary>How many of them were drunk since the game started.</summary>
    public int DraughtsDrunk { get; internal set; }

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

    /// <summary>Lays something stronger at hand for health, if the bag holds it.</summary>
    /// <param name="level">The player's.</param>
    /// <param name="above">Only what is for higher levels than this: what was left in the bag on purpose stays there.</param>
    public static void LayBestDraught(int level, int above = -1)
    {
        Item.Element best = GetPotionItems(EquipType_e.PotionRecovery)
            .Where(potion => potion.Meta.Use_limit_level > above && potion.Meta.Use_limit_level <= level)
            .OrderByDescending(potion => potion.Meta.Healing_value).FirstOrDefault();
        QuickSlot slots = DataManager.Instance.Access<QuickSlot>();
        item_data? ready = MetaTable.Instance.Get<item_data>(slots.GetItem(0).MetaId);
        if ((above < 0 && slots.IsChosen) || !best.IsValid || best.Meta.Healing_value <= (ready?.Healing_value ?? 0)) return;
        slots.Laid = best.MetaId;
        best.Equip();
    }
}
