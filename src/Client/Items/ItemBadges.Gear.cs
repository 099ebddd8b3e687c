/*
 * Recomputes the badges for crafting, smelting, plates and potentials from the player's current
 * items, gold and levels. A rule first removes the badges of its tab, then adds one for whatever
 * qualifies now, so it can be run again after a change. The rules keep no state of their own: they
 * read shared game data through small properties and take item lists from CountAll and Owned.
 * SmithyBookMarkTab builds on badges set by SmithyItem, which therefore has to run first.
 */
using Ardo.Badges;
using Ardo.Data;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Items;

/// <summary>Notification badges for items that can be crafted or enhanced.</summary>
sealed partial class ItemBadges : BadgeRules
{
    const int PLATES_TO_COMPOSE = 3, CAPSULE = 10;

    static Item Bag => DataManager.Instance.Access<Item>();

    static Making Workshop => DataManager.Instance.Access<Making>();

    /// <summary>
    /// Without a player this is 0, so whatever costs gold doesn't qualify.
    /// </summary>
    static long Gold => DataManager.Instance.Player?.GetData64(Wire.SyncVar.PC_GOLD1) ?? 0;

    /// <summary>Marks recipes for which the player has enough skill, gold and materials.</summary>
    static void SmithyItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmithyMakingTab, 0);
        HashSet<int> learned = [.. Workshop.GetListUnLockRecipe()];
        Dictionary<int, int> owned = CountAll();
        long gold = Gold;
        foreach ((int id, recipe_data recipe) in MetaTable.Instance.GetContainerIter<recipe_data>())
        {
            eBadgeType badge = BadgeHierarchy.GetBadgeType(recipe.Type);
            if (badge == 0 || gold < recipe.Need_gold || !(recipe.Unlock || learned.Contains(id))) continue;
            // A recipe type without level data counts as skill level 1, so its recipes qualify up
            // to Making_level 1.
            int skill = Workshop.GetLeveldataType(recipe.Type) is { } craft ? Workshop.GetMakingTypeSkilledLevel(craft.Meta_id) : 1;
            // TrueForAll holds for an empty list, so a recipe without materials passes; a material
            // that the player lacks counts as 0.
            if (skill >= recipe.Making_level
                && (recipe.Need_item_list ?? []).TrueForAll(need => owned.GetValueOrDefault(need.Item_meta_id) >= need.Count))
                Badges.AddBadgeData(badge, id);
        }
    }

    static void SmithyBookMarkTab(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmithyBookMarkTab, 0);
        // Reuses the result of SmithyItem instead of checking the recipes again, so bookmarks are
        // only as current as that rule's last run.
        HashSet<long> possible = [.. Badges.GetBadgeIds(eBadgeType.SmithyMakingTab)];
        foreach (int recipe in Workshop.GetListBookMark())
            if (possible.Contains(recipe)) Badges.AddBadgeData(eBadgeType.SmithyBookMarkItem, recipe);
        SmithyStateItem(packet);
    }

    static void SmithyStateItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmithyStateTab, 0);
        // With 3 open places and 5 orders, the first 3 are checked.
        foreach (making_item order in Workshop.ListMaking.Take(Workshop.MaxOpenMakingCount))
            if (Making.CheckSuccess(order)) Badges.AddBadgeData(eBadgeType.SmithyStateItem, order.Db_id);
    }

    /// <summary>Marks worn equipment for which the player has enough reinforcement stones, except for equipment at the highest level.</summary>
    static void SmeltUpgradeItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmeltUpgradeTab, 0);
        List<Item.Element> stones = Owned(ItemType_e.reinforceMaterial);
        foreach (Item.Element gear in Owned(ItemType_e.EquipNormal))
        {
            if (!gear.IsEquipped) continue;
            // Find returns a default element if no unlocked stone fits, hence the IsValid test
            // that follows.
            Item.Element stone = stones.Find(stone => !stone.Lock && Reinforcement.Fits(stone, gear));
            if (stone.IsValid && Reinforcement.StepOf(gear) is { } step && stone.Count >= step.Material_count)
                Badges.AddBadgeData(eBadgeType.SmeltUpgradeItem, gear.DbId);
        }
    }

    /// <summary>Marks the transcendence tab when the player has enough transcendence experience for a capsule.</summary>
    static void SmeltTranscendTab(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmeltTranscendTab, 0);
        // The pattern rejects a requirement of 0; otherwise a player with 0 experience would pass
        // 0 >= 0.
        if (DataManager.Instance.Player is { } player
            && Menus.ContentsOpenManager.Instance.IsOpenContentsFromUIType(ardo_define.DisplayUIType_e.Smelting_Transcend)
            && ItemManager.Instance.TranscendMaxExp is > 0 and int need && player[Wire.SyncVar.PC_TRANSCEND_EXP] >= need)
            Badges.AddBadgeData(eBadgeType.SmeltTranscendTab, CAPSULE);
    }

    static void PlateItem(object? packet)
    {
        // Plate material affects what can be crafted, not which plates are owned, so the plate
        // badges stay untouched.
        if (packet is Item.Element { AbilityMeta.Item_type: ItemType_e.Plate_Material })
        {
            SmithyItem(packet);
            return;
        }
        Badges.RemoveBadge(eBadgeType.PlateComposeTab, 0);
        // Take stops at three, so == also holds for more: 7 loose plates yield 3. Both plate types
        // count together.
        if (Owned(ItemType_e.Plate, ItemType_e.SpecialPlate).Where(plate => !plate.IsEquipped).Take(PLATES_TO_COMPOSE)
            .Count() == PLATES_TO_COMPOSE)
            Badges.AddBadgeData(eBadgeType.PlateComposeTab, 1);
        Badges.RemoveBadge(eBadgeType.PlateEquipTab, 0);
        if (!InventoryManager.IsBestPlate) Badges.AddBadgeData(eBadgeType.PlateAutoEquip, 1);
    }

    /// <summary>Marks potentials that the player can raise with spare equipment or a special feeding item from the inventory.</summary>
    static void PotentialItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.SmeltPotentialTab, 0);
        int level = DataManager.Instance.Player?.Level ?? 0;
        List<Item.Element> food = Owned(ItemType_e.EquipNormal, ItemType_e.Reinforcepower);
        // A potential must be below both the player's level and its number of level rows: at
        // player level 40 with 50 rows, 39 can rise and 40 can't. A missing list counts as 0 rows.
        // The badge id is 1, so potentials of one type share a badge.
        foreach (potential_meta.potential_data potential in Potentials.All)
            if (Potentials.LevelOf(potential) is var now && now < level && now < (potential.Level_data_list?.Count ?? 0)
                && food.Exists(thing => !thing.Lock && Potentials.CanFeed(thing, potential)))
                Badges.AddBadgeData(BadgeHierarchy.GetBadgeType(potential.Type), 1);
    }

    /// <summary>
    /// Adds up stacks: 30 and 20 of one meta id give 50. Items not owned have no key, so callers
    /// use GetValueOrDefault.
    /// </summary>
    static Dictionary<int, int> CountAll() =>
        Bag.Elements.GroupBy(item => item.MetaId).ToDictionary(group => group.Key, group => group.Sum(item => item.Count));

    /// <summary>Returns the player's items of these types, in the order of the types.</summary>
    static List<Item.Element> Owned(params ItemType_e[] types)
    {
        ILookup<ItemType_e, Item.Element> things = Bag.Elements.ToLookup(item => item.Meta.Item_type);
        return [.. types.SelectMany(type => things[type])];
    }
}
