/*
 * Recomputes the badges for socket items, both those set in equipment and those lying loose in the
 * inventory. SocketItem is the entry point: the type of the changed item in the packet decides
 * which of the growth, evolution and awakening checks run. The checks share one count of owned
 * items, and Jewels supplies the socket items that growth and evolution look at.
 */
using Ardo.Badges;
using Ardo.Data;
using item_meta;
using itemgrowth_meta;
using socketitem_meta;

namespace Ardo.Items;

// Notification badges for socket items that can grow, evolve or awaken.
sealed partial class ItemBadges
{
    static void SocketItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SocketEquipTab, 0);
        if (!InventoryManager.HasBestSocketItems) Badges.AddBadgeData(eBadgeType.SocketEquipTab, 1);
        Dictionary<int, int> owned = CountAll();
        // A packet that is null or not an item gives null here and takes the default branch, which
        // runs all three checks.
        switch ((packet as Item.Element?)?.AbilityMeta.Item_type)
        {
            case ItemType_e.Dragonjewel_heart:
                break;
            case ItemType_e.Dragonjewel_growstone:
                SocketUpgrade(eBadgeType.SocketUpgradeUpTab);
                break;
            case ItemType_e.Dragonjewel_Evolutionstone:
                Badges.RemoveBadge(eBadgeType.SocketUpgradeEvolveTab, 0);
                SocketEvolve(Jewels(), owned);
                break;
            case ItemType_e.Dragonjewel_Awakeningstone:
                Badges.RemoveBadge(eBadgeType.SocketAwakeTab, 0);
                Badges.RemoveBadge(eBadgeType.SocketFabricatingTab, 0);
                SocketAwake(owned);
                break;
            default:
                Badges.RemoveBadge(eBadgeType.SocketUpgradeTab, 0);
                Badges.RemoveBadge(eBadgeType.SocketAwakeTab, 0);
                // Has to run before SocketEvolve: it clears the tab passed to it, and SocketEvolve
                // then adds SocketFabricatingItem badges.
                SocketUpgrade(eBadgeType.SocketFabricatingTab);
                SocketEvolve(Jewels(), owned);
                SocketAwake(owned);
                break;
        }
    }

    /// <summary>Returns all socket items: those in equipment and those in the inventory.</summary>
    static List<Item.Element> Jewels()
    {
        List<Item.Element> jewels = [];
        // Equipment comes first, so socket items set in it precede loose ones. A link that Bag
        // can't resolve is skipped.
        foreach (Item.Element item in Owned(ItemType_e.EquipNormal, ItemType_e.SocketItem))
            if (item.Meta.Item_type == ItemType_e.SocketItem) jewels.Add(item);
            else if (item.LinkDbId != 0 && Bag.GetElement(item.LinkDbId, out Item.Element jewel)) jewels.Add(jewel);
        return jewels;
    }

    /// <summary>Marks the first socket item that can grow by consuming a growth stone or another socket item of its group.</summary>
    static void SocketUpgrade(eBadgeType tab)
    {
        Badges.RemoveBadge(tab, 0);
        HashSet<EquipGroupType_e> food = [.. Owned(ItemType_e.Dragonjewel_growstone).Select(stone => stone.AbilityMeta.EquipgroupType)];
        Dictionary<EquipGroupType_e, long> hungry = [];
        // One pass finds an eater and its food in either order. If item 7 can grow and a loose
        // item 9 of its group follows, 9 finds 7 in hungry and 7 is marked; if 9 comes first, 7
        // finds its group in food. An item enters food after its own test, so it can't feed
        // itself. Only loose items serve as food, and those without growth data are passed over.
        foreach (Item.Element jewel in Jewels())
        {
            if (jewel.GetGrowthData() is not { } growth) continue;
            EquipGroupType_e group = jewel.AbilityMeta.EquipgroupType;
            bool loose = jewel.LinkDbId == 0, grows = growth.Complete_item_meta_id != 0 && jewel.Exp < growth.Max_exp;
            long eater = loose && hungry.TryGetValue(group, out long other) ? other : grows && food.Contains(group) ? jewel.DbId : 0;
            if (eater != 0)
            {
                Badges.AddBadgeData(eBadgeType.SocketUpgradeUpItem, eater);
                return;
            }
            if (grows) hungry.TryAdd(group, jewel.DbId);
            if (loose) food.Add(group);
        }
    }

    static void SocketEvolve(List<Item.Element> jewels, Dictionary<int, int> owned)
    {
        foreach (Item.Element jewel in jewels)
        {
            Item.eGrowNext next = jewel.GetGrowNext();
            if (next == Item.eGrowNext.Evolvable && CanGrow(jewel.GetGrowthData(), owned))
                Badges.AddBadgeData(eBadgeType.SocketUpgradeEvolveItem, jewel.DbId);
            // The pattern "Evolvable or Full" binds tighter than &&, so CanGrow is required for
            // both. An evolvable item can receive both badges, as each check uses its own growth
            // row.
            if (next is Item.eGrowNext.Evolvable or Item.eGrowNext.Full && CanGrow(jewel.GetFabricatingGrowthData(), owned))
                Badges.AddBadgeData(eBadgeType.SocketFabricatingItem, jewel.DbId);
        }
    }

    /// <summary>
    /// Without a growth row the answer is false. Amounts equal to the need suffice.
    /// </summary>
    static bool CanGrow(itemgrowth_data? growth, Dictionary<int, int> owned) =>
        growth is not null && owned.GetValueOrDefault(growth.Need_material_item_meta_id) >= growth.Need_material_item_count
            && Gold >= growth.Need_gold;

    /// <summary>
    /// One sufficient material is enough for a badge, whose id is the material's meta id, not the
    /// DbId of a socket item.
    /// </summary>
    static void SocketAwake(Dictionary<int, int> owned)
    {
        foreach (socketitem_data row in MetaTable.Instance.All<socketitem_data>())
            foreach (awakenitem_material_item need in row.Awakenitem_material_items ?? [])
                if (owned.GetValueOrDefault(need.Item_meta_id) >= need.Item_count)
                    Badges.AddBadgeData(eBadgeType.SocketAwakeItem, need.Item_meta_id);
    }
}
