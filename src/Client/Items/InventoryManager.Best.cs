using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Items;

// Equips the best items in the inventory.
public sealed partial class InventoryManager
{
    const int NOTHING_BETTER = 22501;

    /// <summary>Opens a window that proposes the best equipment, or tells the player that it is worn already.</summary>
    public void EquipBest()
    {
        equipInfos wanted = CollectBestItems();
        if (IsWorn(wanted)) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOTHING_BETTER));
        else UIManager.Instance?.Open<EquipAutoUI, EquipAutoUI.Param>(eUI_TYPE.EquipAuto, new EquipAutoUI.EquipParam(wanted));
    }

    /// <summary>Whether wearing this item would end a set effect that is worth more than what the player gains by the item.</summary>
    public static bool EndsBetterSet(Item.Element item)
    {
        int place = ItemManager.SlotOf(item);
        Dictionary<int, long> equips = new(DataManager.Instance.Access<Equip>().IeDicEquipDbIDs) { [place] = item.DbId };
        return KeepSets(equips)[place] != item.DbId;
    }

    static bool IsWorn(equipInfos equips)
    {
        IReadOnlyDictionary<int, long> worn = DataManager.Instance.Access<Equip>().IeDicEquipDbIDs;
        return equips.Item_db_ids.All(place => worn.GetValueOrDefault(place.Key) == place.Value);
    }

    /// <summary>
    /// Puts worn items back into the proposed equipment if replacing them would end a set effect that is worth more. Compares all combinations, because several
    /// better items together may be worth more than the set effect.
    /// </summary>
    static Dictionary<int, long> KeepSets(Dictionary<int, long> wanted)
    {
        IReadOnlyDictionary<int, long> worn = DataManager.Instance.Access<Equip>().IeDicEquipDbIDs;
        foreach (ePREFIX_TYPE type in Enum.GetValues<ePREFIX_TYPE>())
        {
            // Skips types without a set effect, because this method runs whenever an item is added or removed.
            if (!GetPrefixMeta(type).IsApplied) continue;
            // Of equally strong combinations the first one counts, which has the most new items.
            List<Dictionary<int, long>> choices = [wanted];
            foreach (int place in PlacesOf(type))
            {
                long held = worn.GetValueOrDefault(place);
                if (choices[0].GetValueOrDefault(place) != held)
                    choices.AddRange([.. choices.Select(equips => new Dictionary<int, long>(equips) { [place] = held })]);
            }
            wanted = choices.MaxBy(BasePowerOf)!;
        }
        return wanted;
    }

    /// <summary>Returns the combat power of this equipment with its set effects, but without reinforcement, which new items can take over.</summary>
    static int BasePowerOf(Dictionary<int, long> equips)
    {
        EquipBox[] boxes = [.. equips.Values.Select(Bag.GetEquipBox).OfType<EquipBox>()];
        return WornWeapons.ThatCount(boxes, static box => box.itemMeta.Equip_type == EquipType_e.Weapon, static box => box.nBasePower)
            .Sum(static box => box.nBasePower) + GetPrefixPower(equips);
    }
}
