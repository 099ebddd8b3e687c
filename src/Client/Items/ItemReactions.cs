/*
 * Reacts to events of items by changing the stored data first and then telling the windows, slots
 * and maps that show it. A handler gets the item as a copy, so a change made to the copy has no
 * effect until Store.SetData writes it back. New data from the server goes through Renew instead,
 * which works by the item's id. The handlers for potions, food, seeds and treasure maps also keep
 * the quick slot, Vehicle, Farm or TreasureMap in line with the inventory.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using static Ardo.Data.Item;

namespace Ardo.Items;

/// <summary>Handles events of items, such as their use or a change of their data.</summary>
static class ItemReactions
{
    const int USED = 20188, LEARNED = 57223;

    static InventoryManager Bag => InventoryManager.Instance;

    static ItemManager Store => ItemManager.Instance;

    static TreasureMap Maps => DataManager.Instance.Access<TreasureMap>();

    /// <summary>Reduces the count of a used item and shows a notice; health potions are used without a notice.</summary>
    public static void Used(Element item, UseParam param)
    {
        // Decrease may remove the item at 0, but this copy keeps its name and type for the code
        // below.
        Store.Decrease(item.DbId, param.nCount, bUsePotion: true);
        if (item.AbilityMeta.Equip_type == EquipType_e.PotionRecovery) Bag.HealthPotionsUsed += param.nCount;
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(USED, item.Name));
    }

    /// <summary>Handles the use of an item that gives craft experience.</summary>
    public static void Studied(Element item, UseParam param)
    {
        Store.Decrease(item.DbId, param.nCount, bUsePotion: true);
        InGameNoticeUI.ShowFeedbackMessage(
            LocalizeText.Translation(USED, item.Name) + " " + LocalizeText.Translation(LEARNED, item.AbilityMeta.Extra_value));
    }

    public static void Counted(Element item, UpdateParam param)
    {
        // An update that leaves the count as it was doesn't refresh the list.
        if (param.nPrevCount != item.Count) InventoryManager.SendUpdateItemList(item.DbId);
    }

    /// <summary>
    /// Change edits the stored item by reference, so no SetData is needed; the copy in "item" keeps
    /// its old link.
    /// </summary>
    public static void Linked(Element item, LinkParam param) =>
        ItemManager.Change(item.DbId, (ref changed) => changed.LinkDbId = param.lItemDbId);

    public static void Enhanced(Element item, EnhanceParam param)
    {
        // The data is renewed before the message, so that whoever receives it finds the new values
        // in the store.
        Renew(item, param.netItemInfo);
        MessageSender.Instance.SmeltingShowEnhanceResult();
    }

    public static void Relocated(Element item, RelocateParam param) => Renew(item, param.netItemInfo);

    public static void Transcended(Element item, TranscendParam param) => Renew(item, param.netItemInfo);

    /// <summary>Applies an evolved item's new data, and its new look if the character shows it.</summary>
    public static void Evolved(Element item, EvolveParam param)
    {
        Renew(item, param.netItemInfo);
        // The id survives the evolution, so the old copy is enough for this check. The weapon in
        // slot 2 doesn't count as shown, so its evolution doesn't update the character's parts.
        bool isShown = item.IsEquipped && item.DbId != DataManager.Instance.Access<Equip>().GetWeapon(2);
        if (isShown && UnitManager.Instance?.PC is { } pc) UnitManager.UpdateParts(pc);
    }

    public static void Absorbed(Element item, AbsorbParam param) => Renew(item, param.netItemInfo);

    public static void Awakened(Element item, AwakenParam param)
    {
        ItemManager.Change(item.DbId, (ref changed) => changed.Awaken = param.nAwaken);
        MessageSender.Instance.SocketShowResult();
    }

    public static void GrownExp(Element item, GrowExpParam param)
    {
        // Changes only the copy; the next line stores it, and this must happen before the result
        // is shown.
        item.SetExp(param.nItemExp);
        Store.SetData(item);
        ShowGrowth(item);
    }

    /// <summary>Gives an evolved item its new table row. Returns false if the table doesn't have this row.</summary>
    public static bool GrownGrade(Element item, GrowGradeParam param)
    {
        // The row is checked before anything is changed, so a failure leaves the item as it was.
        if (MetaTable.Instance.Get<item_data>(param.nItemMetaId) is not { } row)
        {
            Debug.LogWarning($"Invalid Item Grow - Not Found Item Meta ({param.nItemMetaId})");
            return false;
        }
        // Must be read before SetMeta overwrites it, because the inventory needs both the old and
        // the new id.
        int before = item.MetaId;
        item.SetMeta(row);
        // The values of the old grade are reset along with the row: experience, for example,
        // starts again at 0.
        item.SetAbilityMeta(0);
        item.SetExp(0);
        item.UpdateUpgrade(null);
        DataManager.Instance.Access<Inventory>().ChangeMetaId(item.DbId, before, item.MetaId);
        Store.SetData(item);
        ShowGrowth(item);
        return true;
    }

    public static void PotionAdded(Element item, AddParam param)
    {
        Bag.AddItem(item.DbId, param);
        RefreshSlot(item);
    }

    public static void PotionRemoved(Element item, RemoveParam param)
    {
        Bag.RemoveItem(item.DbId, param);
        RefreshSlot(item);
        // The item still counts as held during its removal, so a total above its own count means
        // that another stack is left. With stacks of 5 and 3, removing the 5 gives 8 > 5 and the
        // slot stays; without the 3, 5 > 5 is false and the slot is emptied.
        if (!ItemManager.CheckRegisteredUse(item) || ItemManager.GetItemTotalCount(item.MetaId) > item.Count) return;
        // Only slot 0, the one for health potions, is marked as run out; for the other slots this
        // sets false.
        DataManager.Instance.Access<QuickSlot>().RanOut = ItemManager.ToUseIndex(item.AbilityMeta) == 0;
        // Table id 0 empties the slot and skips the level check in RegisterPotion.
        ItemManager.RegisterPotion(item, 0);
    }

    public static void PotionCounted(Element item, UpdateParam param)
    {
        if (param.nPrevCount == item.Count) return;
        InventoryManager.SendUpdateItemList(item.DbId);
        RefreshSlot(item);
    }

    public static void FoodAdded(Element item, AddParam param)
    {
        Bag.AddItem(item.DbId, param);
        DataManager.Instance.Access<Vehicle>().AddFoodItem(item.DbId);
    }

    public static void FoodRemoved(Element item, RemoveParam param)
    {
        Bag.RemoveItem(item.DbId, param);
        DataManager.Instance.Access<Vehicle>().RemoveFoodItem(item.DbId);
    }

    public static void SeedAdded(Element item, AddParam param)
    {
        // Farm gets the seed first, so anything that the inventory update triggers already finds
        // it there.
        DataManager.Instance.Access<Farm>().AddSeed(item.DbId);
        Bag.AddItem(item.DbId, param);
    }

    public static void SeedRemoved(Element item, RemoveParam param)
    {
        DataManager.Instance.Access<Farm>().RemoveSeed(item.DbId);
        Bag.RemoveItem(item.DbId, param);
    }

    public static void MapAdded(Element item, AddParam param)
    {
        Bag.AddItem(item.DbId, param);
        // A map that isn't activated goes into the inventory without a mark.
        if (item.Activated) Mark(item.DbId, item.Meta, true);
    }

    /// <summary>Shows or hides a treasure on the maps.</summary>
    public static void Mark(long id, item_data map, bool on)
    {
        if (on) Maps.AddTreasureMap(id, map.Extra_value, map.Extra_value2, map.Meta_id);
        else Maps.RemoveTreasureMap(id);
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    public static void MapRemoved(Element item, RemoveParam param)
    {
        Bag.RemoveItem(item.DbId, param);
        Mark(item.DbId, item.Meta, false);
    }

    public static void MapCounted(Element item, UpdateParam param)
    {
        Bag.OnUpdateInventory();
        // Count is the new value: going from 3 to 2 removes the mark, while going from 2 to 3
        // leaves it alone.
        if (item.Count < param.nPrevCount) Mark(item.DbId, item.Meta, false);
    }

    /// <summary>Applies an item's new data from the server and updates its ranking.</summary>
    static void Renew(Element item, ItemInfo info)
    {
        // Must come before the ranking, which gets only the id. The caller's copy still has the
        // old values afterwards.
        Store.UpdateData(info);
        Bag.UpdateEquipBox([item.DbId]);
    }

    static void RefreshSlot(Element item)
    {
        // Potions that aren't registered, including those of the same type but another grade,
        // leave the slot untouched.
        if (ItemManager.CheckRegisteredUse(item)) MessageSender.Instance.GameRefreshItemSlot(ItemManager.ToUseIndex(item.AbilityMeta));
    }

    static void ShowGrowth(Element item)
    {
        // Anything that isn't a socket item is reported as a plate, so a new kind of growing item
        // needs its own case here.
        if (item.AbilityMeta.Item_type == ItemType_e.SocketItem) MessageSender.Instance.SocketShowResult();
        else MessageSender.Instance.PlateShowResult();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Inventory) == true) UIManager.Instance.Refresh(eUI_TYPE.Inventory);
    }
}
