/*
 * Opens the inventory, its detail views and the popups around it over a bag full of sample items.
 * Most entries call Show, which fills the bag through Fill, opens the inventory and puts the
 * player's figure into it; some popups need only Fill. Fill leaves the ids of a weapon and a
 * stackable item in two static fields, which the entries use afterwards. So Show or Fill has to
 * run before either field is read.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using character_meta;
using item_meta;

namespace Ardo.Gallery;

/// <summary>The inventory and the windows that open from it.</summary>
static class BagSamples
{
    /// <summary>
    /// Database ids set by Fill: the last weapon and the last stackable item it inserted. Both are
    /// 0 until then.
    /// </summary>
    static long s_sword, s_herb;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Bag", (ui, _) => Show(ui)),
        ("ItemRequests.Use", (ui, _) =>
        {
            Show(ui);
            // Get finds the window that Show has just opened; the tab can't be checked before
            // that.
            ui.Get<InventoryUI>(eUI_TYPE.Inventory)!.m_Tab.Check(3, bUseEvent: true);
        }),
        ("Bag.Other", (ui, _) =>
        {
            Show(ui);
            ui.Get<InventoryUI>(eUI_TYPE.Inventory)!.m_Tab.Check(4, bUseEvent: true);
        }),
        ("Bag.Selling", (ui, _) =>
        {
            Show(ui);
            ui.Open<InventoryUI_Sell, InventoryUI_Sell.InventoryUI_Sell_Param>(eUI_TYPE.ItemMultiSell, default);
            // The selling window has to be open before the filter message arrives, which picks
            // normal and magic equipment.
            MessageSender.Instance.InventorySellFilter([Item.eCATEGORY.Equipment], [ItemGrade_e.Normal, ItemGrade_e.Magic], bIncludeTradeAble: true);
            // The bag was opened before the filter made its choice, so it is refreshed to take it
            // in.
            ui.Refresh(eUI_TYPE.Inventory);
        }),
        ("ItemDetail", (ui, _) =>
        {
            Show(ui);
            // The weapon that Fill inserted last has the highest level limit of its kind and isn't
            // worn, as the worn one is the second of four.
            ItemDetail.Show(s_sword);
        }),
        ("ItemDetail.Stuff", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Show(s_herb);
        }),
        ("ItemDetail.Letter", (ui, _) =>
        {
            Show(ui);
            // Takes the first scroll of the table, whatever its id; without any scroll, First
            // throws.
            ItemDetailInfoUI_Making.Show(MetaTable.Instance.All<item_meta.item_data>().First(item => item.Item_type == item_meta.ItemType_e.Scroll));
        }),
        ("ItemDetail.Stone", (ui, _) =>
        {
            Show(ui);
            ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_meta.item_data>(30000702));
        }),
        ("ItemDetail.Spoon", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Look(MetaTable.Instance.Get<item_meta.item_data>(30000800));
        }),
        ("ItemDetail.Recipe", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Look(MetaTable.Instance.Get<item_meta.item_data>(30000621));
        }),
        ("ItemDetail.Plate", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Look(MetaTable.Instance.Get<item_meta.item_data>(30001104));
        }),
        ("InGameInfo.Found", (ui, _) =>
        {
            Show(ui);
            // Show is called for the items and opens the bag as well, which has to go so that the
            // main display is seen.
            ui.Close(eUI_TYPE.Inventory);
            ui.Open(eUI_TYPE.InGameInfo);
            // Offers up to two items that aren't worn, one from each of the two highest grades.
            // Sorting by grade first makes DistinctBy keep one item per grade from the top down.
            MessageSender.Instance.GameEquipAuto([.. DataManager.Instance.Access<Item>().Elements.Where(item => !item.IsEquipped)
                .OrderByDescending(item => item.Meta.Grade).DistinctBy(item => item.Meta.Grade).Take(2)
                .Select(item => new ItemInfo { Item_db_id = item.DbId, Item_meta_id = item.MetaId, Item_count = 1 })], false);
        }),
        ("ItemDetail.Box", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Look(MetaTable.Instance.Get<item_meta.item_data>(30000810));
        }),
        ("ItemDetail.Pet", (ui, _) =>
        {
            Show(ui);
            ItemDetail.Look(MetaTable.Instance.Get<item_meta.item_data>(30000110));
        }),
        ("ItemDetail.Worn", (ui, _) =>
        {
            Show(ui);
            // Asks for the item in slot 3, since the ids given by Fill depend on the order of the
            // item table.
            ItemDetail.Show(DataManager.Instance.Access<Equip>().GetItem(3));
        }),
        ("ItemSell", (ui, _) =>
        {
            Show(ui);
            ItemSellUI.Sell(s_herb);
        }),
        ("PopupUseItem", (ui, _) => ui.Open<PopUpUseItemUI, PopUpUseItemUI.Param>(eUI_TYPE.PopupUseItem, new(
            "Lock this line?", "It stays as it is while the others are ground.",
            MetaTable.Instance.Get<item_data>(SampleGame.Potion)!, 24, 1, "sample", null))),
        ("ItemSellFilter", (ui, _) => ui.Open(eUI_TYPE.ItemSellFilter)),
        ("SlotExtend", (ui, _) => ui.Open<SlotExtendUI, SlotExtendUI.SlotExtendInfo>(eUI_TYPE.SlotExtend, new()
        {
            strTitle = "A larger bag", strName = "Places in your bag", strCondition = "At most 200", nExtendNumberPerCost = 10,
            nNowNumber = 100, nMaxNumber = 200,
            nCost = 50, eMoney = money_meta.money_type_e.diamond,
        })),
        ("EquipAuto", (ui, _) =>
        {
            // The best items are collected from the inventory, so it must be filled first.
            Fill();
            ui.Open<EquipAutoUI, EquipAutoUI.Param>(eUI_TYPE.EquipAuto, new EquipAutoUI.EquipParam(InventoryManager.Instance.CollectBestItems()));
        }),
        ("EquipAuto_Hud", (ui, _) =>
        {
            Fill();
            // Sorted by reinforcement, the four helmets of Fill have the levels 0, 2, 4 and 6. So
            // hats[^2] below is the one with 4 and hats[0] the one with 0; fewer than two helmets
            // would throw.
            long[] hats = [.. DataManager.Instance.Access<Item>().Elements.Where(item => item.Meta.Equip_type == EquipType_e.Helmet)
                .OrderBy(item => item.ReinforceLevel).Select(item => item.DbId)];
            ui.Open<EquipAutoUI_Hud, EquipAutoUI_Hud.Param>(eUI_TYPE.EquipAuto_Hud, new(hats[^2], hats[0], eUI_TYPE.ItemDetail));
        }),
        ("PopUpPrefixSet", (ui, _) =>
        {
            Show(ui);
            ui.Open(eUI_TYPE.PopUpPrefixSet);
        }),
        ("ItemDetail_Mini", (ui, _) =>
        {
            Fill();
            // 12 is the count that Fill gives each stackable item.
            ui.Open<ItemDetailInfoUI_Mini, ItemDetailInfoUI_Mini.Param>(eUI_TYPE.ItemDetail_Mini, new(s_herb, 12, null));
        }),
        ("SocketUgradeFilter", (ui, _) => ui.Open(eUI_TYPE.SocketUgradeFilter)),
    ];

    static void Show(UIManager ui)
    {
        // The bag must be full before the window opens, and the figure below is dressed from the
        // equipment that Fill sets.
        Fill();
        InventoryUI bag = ui.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item)!;
        character_data row = MetaTable.Instance.Get<character_data>(DataManager.Instance.Player!.UnitMetaData.Unit_ex_meta_id)!;
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetDefaultEquipItems(
            row.Meta_id, EquipSlotsOf(), MetaTable.Instance.GetCharacterDefaultEquipItems(row.Meta_id), DisableHead: false, bMyCharacter: false);
        bag.m_EquipView.ShowCharacter(view => view.Set(PlayerView.Param.Of(
            row.Meta_id, row.HairColor, row.EyeColor, row.SkinColor, EquipSlotsOf(), look, "", bViewChair: false, bLayerSet: true, bUseSystemCostume: false)));
    }

    /// <summary>
    /// Lists what is worn at the moment of the call, slot by slot. A worn id without an item row
    /// becomes item 0 instead of failing.
    /// </summary>
    static List<Equip_Item_Info2> EquipSlotsOf() =>
    [
        .. DataManager.Instance.Access<Equip>().IeDicEquipDbIDs
            .Select(worn => new Equip_Item_Info2 { Index = worn.Key, Item_meta_id = ItemManager.GetItemMeta(worn.Value)?.Meta_id ?? 0 }),
    ];

    /// <summary>Fills the inventory with four items of each equipment type that the player's class can wear, and equips one of each.</summary>
    static void Fill()
    {
        Item items = DataManager.Instance.Access<Item>();
        // Looks for the weapon in the inventory rather than just testing the field, so a second
        // call adds nothing, but an inventory that no longer holds it is filled again.
        if (items.Elements.Any(item => item.DbId == s_sword)) return;
        item_data[] gear = [.. MetaTable.Instance.All<item_data>()
            .Where(row => row.Item_type == ItemType_e.EquipNormal && InventoryManager.IsMatchJob(row) && row.Use_limit_level <= 26)];
        equipInfos worn = new() { Item_db_ids = [], Plate_item_db_ids = [] };
        long id = 100;
        // Ids go up by one across all kinds: the first kind gets 101 to 104, the next 105 to 108.
        foreach (IGrouping<EquipType_e, item_data> kind in gear.GroupBy(row => row.Equip_type))
        {
            item_data[] rows = [.. kind.OrderBy(row => row.Use_limit_level)];
            for (int i = 0; i < 4; i++)
            {
                // Spreads four picks over the rows by level, the last being the highest: nine rows
                // give the indices 2, 4, 6 and 8. With fewer rows picks repeat, so a single row is
                // inserted four times under different ids.
                item_data row = rows[(i + 1) * (rows.Length - 1) / 4];
                items.InsertElement(new ItemInfo { Item_db_id = ++id, Item_meta_id = row.Meta_id, Item_count = 1, Item_reinforce_level = i * 2 }, bNew: false);
                // The second pick of each kind is worn, so the bag also holds better and weaker
                // pieces to compare with it.
                if (i == 1) worn.Item_db_ids[InventoryManager.GetEquipSlotIndex(kind.Key, 0)] = id;
                // Overwritten on each pass, so the fourth weapon remains, with reinforcement 6.
                if (kind.Key == EquipType_e.Weapon) s_sword = id;
            }
        }
        // At most 30 stackable items. The field is set again for each, so it ends up with the last
        // one.
        foreach (item_data row in MetaTable.Instance.All<item_data>().Where(row => row.StackCount > 1).Take(30))
            items.InsertElement(new ItemInfo { Item_db_id = s_herb = ++id, Item_meta_id = row.Meta_id, Item_count = 12 }, bNew: false);
        // One of every item of these types, without a limit. A stackable one may already be in the
        // bag from the loop above and then appears twice, under two ids.
        foreach (item_data row in MetaTable.Instance.All<item_data>()
            .Where(row => row.Item_type is ItemType_e.Find or ItemType_e.Scroll or ItemType_e.recipe or ItemType_e.ExpCommon or ItemType_e.Premiumticket))
            items.InsertElement(new ItemInfo { Item_db_id = ++id, Item_meta_id = row.Meta_id, Item_count = 1 }, bNew: false);
        // Comes after all inserts, because the worn slots refer to items by id and those must
        // exist by now.
        DataManager.Instance.Access<Equip>().SetItem(worn);
        // The manager is told last, when items and equipment are both in place.
        InventoryManager.Instance.OnUpdateInventory();
        InventoryManager.Instance.UpdateEquipBox(items.Elements.Select(item => item.DbId));
    }
}
