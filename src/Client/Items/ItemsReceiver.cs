/*
 * Applies the server's item messages to the client's item state, then refreshes the windows,
 * badges and listeners that depend on it. Each handler takes the message type that shares its name
 * and passes the change to ItemManager, often as an event for one item. Order matters in most
 * handlers: old counts, links or worn slots are read before the state changes, because differences
 * and logs need them. Totals, badges and screens follow afterwards, so that they show the new
 * state. Missing lists in a message count as empty.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using item_meta;
using result_code;
using zone_meta;

namespace Ardo.Items;

/// <summary>Handles the server's messages about new, removed and changed items.</summary>
sealed class ItemsReceiver : FeatureReceiver
{
    /// <summary>
    /// Ids of localized texts, which LocalizeText turns into the shown words when a notice appears.
    /// </summary>
    const int TAKEN_OUT = 57487, FIRST_FIND = 98018, FOR_THE_BOOK = 98024, LARGER_BAG = 22542, MAP_LEADS = 56081, MAP_AWAY = 56082;

    static ItemManager Items => ItemManager.Instance;

    static InventoryManager Bag => InventoryManager.Instance;

    /// <summary>
    /// Pairs refusal codes with the client's reaction: one stays silent and counts as an answer,
    /// one runs KeepPotion, and one shows a line and reports the full inventory.
    /// </summary>
    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
    [
        (ResultCode_e.TRANSCEND_RANDOM, new() { Silent = true, IsAnswer = true }),
        (ResultCode_e.ITEM_USE_MAX_HP, new() { Then = ItemManager.KeepPotion }),
        (ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY, RefusalReaction.Line(4049, () => MessageSender.Instance.InventoryFull())),
    ];

    /// <summary>
    /// The loop only compares the message with the stored items; the new totals are stored after
    /// it. Inserting earlier would make each gain zero and hide first finds.
    /// </summary>
    void sn_items_add(sn_items_add notice)
    {
        List<ItemInfo> added = notice.Items ?? [], gained = [];
        CollectionBook book = Model<CollectionBook>();
        // Without the collection book, the item can't be registered, and the notice would return with each new stack.
        bool hasBook = Menus.ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.CollectionBook);
        // A repeated id is taken once. The stored count doesn't change during the loop, so a
        // second entry would report the same gain again.
        foreach (ItemInfo info in added.DistinctBy(info => info.Item_db_id))
        {
            // An item that isn't stored yet counts as 0. With 3 held and 5 in the message, the
            // gain is 2; a new stack of 5 gives 5.
            int held = ItemManager.GetElement(info.Item_db_id, out Item.Element element) ? element.Count : 0;
            // The notices show the gained amount; the message contains the total.
            gained.Add(new() { Item_db_id = info.Item_db_id, Item_meta_id = info.Item_meta_id, Item_count = info.Item_count - held });
            if (held == 0) book.SetFoundItemMetaId(info.Item_meta_id);
            EventLogManager.ItemFlowLog(held, info.Item_count, info.Item_db_id, info.Item_meta_id, notice.Get_itemplace_type.ToString());
            // The count must still be below 1 here, so the notice appears only if the bag held
            // none of this kind before the message.
            if (hasBook && book.IsNoticeItem(info.Item_meta_id) && InventoryManager.GetInventoryItemCount(info.Item_meta_id) < 1)
                ShowFirstFind(info.Item_meta_id);
        }
        Items.Insert(added);
        Bag.UpdateEquipBestEquipment();
        // The listeners get the gained amounts, not the totals, and run after the insert, when the
        // items are already stored.
        MessageSender.Instance.GameEquipAuto(gained, notice.Pet_effect);
        MessageSender.Instance.SleepModeUpdateInventory(gained);
    }

    void sn_items_remove(sn_items_remove notice)
    {
        // Keyed by kind, so several removed stacks of one kind lead to one entry. The zeros are
        // placeholders until the totals are read after the removal.
        Dictionary<int, long> gone = [];
        foreach (long id in notice.Items ?? [])
        {
            // The kind must be looked up while the item is still stored. An id without item data
            // is left out of the log and the refresh, but is still passed to Remove.
            if (ItemManager.GetItemMeta(id) is not { } item) continue;
            gone[item.Meta_id] = 0;
            EventLogManager.ItemFlowLog(ItemManager.GetElement(id, out Item.Element element) ? element.Count : 1, 0, id, item.Meta_id, "ItemRemove");
        }
        Items.Remove(notice.Items ?? []);
        // The totals are read after the removal, so other stacks of the same kind still count. The
        // keys are copied because the loop writes to the same dictionary.
        foreach (int kind in gone.Keys.ToArray()) gone[kind] = ItemManager.GetItemTotalCount(kind);
        MessageSender.Instance.MenuRefreshAssetItem(gone);
    }

    void sn_items_update(sn_items_update notice)
    {
        Dictionary<int, long> counts = [];
        foreach (ItemInfo info in notice.Items ?? [])
        {
            // Read before UpdateData, because the log needs the old count next to the new one.
            int held = ItemManager.GetElement(info.Item_db_id, out Item.Element element) ? element.Count : 0;
            Items.UpdateData(info);
            EventLogManager.ItemFlowLog(held, info.Item_count, info.Item_db_id, info.Item_meta_id, "ItemUpdate");
            // If two stacks of a kind change, the later pass overwrites the earlier total. Stacks
            // of 4 and 6 that become 3 and 5 give 9 first, then 8.
            counts[info.Item_meta_id] = ItemManager.GetItemTotalCount(info.Item_meta_id);
        }
        // The socket item of removed equipment is back in the inventory, so the slots must be counted again.
        Bag.OnUpdateInventory();
        MessageSender.Instance.MenuRefreshAssetItem(counts);
    }

    void sa_item_use(sa_item_use answer)
    {
        ItemManager.ExecuteEvent(answer.Itemdbid, new Item.UseParam(1));
        UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);
        MessageSender.Instance.SleepModeUpdatePotion();
        MessageSender.Instance.MenuMoneyMsgBoxItemUsed();
        MessageSender.Instance.MenuRefreshAssetItem(new() { [answer.Itemmetaid] = ItemManager.GetItemTotalCount(answer.Itemmetaid) });
    }

    void sa_randombox_item_open(sa_randombox_item_open answer)
    {
        ItemManager.ExecuteEvent(answer.Item_db_id, new Item.UseParam(answer.Open_count));
        // Read after the use event, so that the window shows what is left; 0 if the box is gone.
        int left = ItemManager.GetElement(answer.Item_db_id, out Item.Element box) ? box.Count : 0;
        // The repeat button follows the last opening: after a single box it opens one again, after
        // any other number it asks for OPEN_AT_ONCE.
        UIManager.Instance?.Open(eUI_TYPE.GachaResult, new BoxRewardsParam(
            answer.Asset_rewards, answer.Reward_items, left, () => ItemManager.MultiUseItem(box, answer.Open_count == 1 ? 1 : ItemActions.OPEN_AT_ONCE)));
    }

    /// <summary>Shows the rewards of a used item and offers to use it again. The open item details determine which item it is.</summary>
    void sa_randombox_result(sa_randombox_result answer)
    {
        long id = UIManager.Instance?.Get<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal) is { IsActive: true } details ? details.ItemId : 0;
        ItemManager.GetElement(id, out Item.Element used);
        UIManager.Instance?.Open(eUI_TYPE.GachaResult, new BoxRewardsParam(answer.Asset_rewards, answer.Reward_items, used.Count, () => used.Use()));
    }

    void sa_inventory_expansion(sa_inventory_expansion answer)
    {
        if (answer.Type == inventory_expansion_type_e.item) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LARGER_BAG));
    }

    void sa_items_sell(sa_items_sell answer)
    {
        Bag.RefreshList();
        MessageSender.Instance.ComebackPet();
        BadgeManager.Instance.UpdateBadge(eBadgeType.SocketItem);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyItem);
    }

    void sa_items_equip(sa_items_equip answer)
    {
        if (answer.Equipinfos is not { } worn) return;
        // The worn set is copied before SetEquipInfo2 stores the new one; otherwise there would be
        // no old state to compare with.
        equipInfos before = Model<Equip>().GetClones();
        Items.SetEquipInfo2(worn);
        if (UnitManager.Instance?.PC is { } pc)
        {
            pc.p_UnitData.EquipSet(PlayerView.MakeEquipList(worn));
            UnitManager.UpdateParts(pc);
        }

        MessageSender.Instance.GameUpdateCharacterInfo(false);
        Bag.OnUpdateInventory();
        // Contains both the items put on and those taken off, with 0 for an empty slot. The zeros
        // are filtered out for the equipment boxes, and Distinct covers an item that moved between
        // slots.
        long[] changed = [.. Changed(before.Item_db_ids, worn.Item_db_ids), .. Changed(before.Plate_item_db_ids, worn.Plate_item_db_ids)];
        Bag.UpdateEquipBox(changed.Where(id => id != 0).Distinct());
        // The player removes badges by looking at the inventory's tabs. Worn items aren't on these tabs, so their badges are removed here.
        foreach (long id in changed)
        {
            BadgeManager.Instance.RemoveBadge(eBadgeType.BagEquipmentItem, id);
            BadgeManager.Instance.RemoveBadge(eBadgeType.BagPlateItem, id);
        }
        if (changed.Length > 0) SoundManager.Instance?.PlayShotUI(SoundManager.eSOUND_TYPE_UI.ItemEquip);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmeltUpgradeItem);
        BadgeManager.Instance.UpdateBadge(eBadgeType.PotentialItem);
        MessageSender.Instance.InventoryEquipComplete();
    }

    void sa_item_enhance(sa_item_enhance answer)
    {
        // Without a result item no event is sent, but the badge is still updated.
        if (answer.ResultItem is { } item) ItemManager.ExecuteEvent(item.Item_db_id, new Item.EnhanceParam(item));
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmeltUpgradeItem);
    }

    void sa_item_relocate(sa_item_relocate answer)
    {
        foreach (ItemInfo item in answer.ResultItems ?? []) ItemManager.ExecuteEvent(item.Item_db_id, new Item.RelocateParam(item));
        MessageSender.Instance.SmeltingShowRelocateResult();
    }

    void sa_item_growth(sa_item_growth answer)
    {
        // The answer tells how much material remains, while Decrease takes the amount to subtract:
        // with 10 held and 3 remaining, 7 are taken off.
        if (ItemManager.GetElement(answer.Material_item_db_id, out Item.Element material))
            Items.Decrease(answer.Material_item_db_id, material.Count - answer.Remain_material_item_count, bUsePotion: false);
        ItemManager.ExecuteEvent(answer.Item_db_id, new Item.GrowGradeParam(answer.New_item_meta_id));
        Bag.UpdateEquipBox([answer.Item_db_id]);
    }

    void sa_item_growth_add_exp(sa_item_growth_add_exp answer)
    {
        // Here ItemCount is passed on directly as the amount to subtract, unlike the remaining
        // count in sa_item_growth.
        foreach (Material_Item_Info material in answer.Materials ?? [])
            Items.Decrease(material.Itemdbid, material.ItemCount, bUsePotion: false);
        // The grade event is sent only if the answer names a kind other than the current one; 0
        // means no new kind. It precedes the experience event.
        if (answer.Item_meta_id != 0 && ItemManager.GetItemMeta(answer.Item_db_id) is { } item && item.Meta_id != answer.Item_meta_id)
            ItemManager.ExecuteEvent(answer.Item_db_id, new Item.GrowGradeParam(answer.Item_meta_id));
        ItemManager.ExecuteEvent(answer.Item_db_id, new Item.GrowExpParam(answer.Item_exp));
        Bag.UpdateEquipBox([answer.Item_db_id]);
    }

    /// <summary>
    /// Updates the links between equipment and socket items. Old links are removed first, because both the equipment and the socket item store the link.
    /// </summary>
    void sa_socketitem_equip(sa_socketitem_equip answer)
    {
        foreach (socketitem_equip_Info info in answer.Infos ?? [])
        {
            // Fetched before the links change, for the log below: the equipment if the entry names
            // one, otherwise the socket item.
            ItemManager.GetElement(info.Targetitemdbid != 0 ? info.Targetitemdbid : info.Socketitemdbid, out Item.Element before);
            // Both ends need this. If jewel 7 moves from gear 1 to gear 2, which holds jewel 8,
            // the first call deals with the pair 2 and 8, the second with 7 and 1.
            Unlink(info.Targetitemdbid);
            Unlink(info.Socketitemdbid);
            if (info.Socketitemdbid != 0) ItemManager.ExecuteEvent(info.Socketitemdbid, new Item.LinkParam(info.Targetitemdbid));
            if (info.Targetitemdbid != 0) ItemManager.ExecuteEvent(info.Targetitemdbid, new Item.LinkParam(info.Socketitemdbid));
            EventLogManager.ItemUpgradeLog(Id_e.sa_socketitem_equip, before);
            BadgeManager.Instance.RemoveBadge(eBadgeType.BagSocketItem, info.Socketitemdbid);
        }
        // Only a single entry with a socket item and no equipment counts as taking out; answers
        // with several entries show no notice.
        if (answer.Infos is [{ Targetitemdbid: 0, Socketitemdbid: not 0 }]) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TAKEN_OUT));
        Bag.OnUpdateInventory();
        BadgeManager.Instance.UpdateBadge(eBadgeType.PotentialItem);
        MessageSender.Instance.SocketEquipAutoComplete();
        MessageSender.Instance.GuideResume();
        Bag.UpdateEquipBox((answer.Infos ?? []).Select(info => info.Socketitemdbid));
    }

    void sa_item_lock(sa_item_lock answer)
    {
        UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);
        UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Equip);
        BadgeManager.Instance.UpdateBadge(eBadgeType.PotentialItem);
        InventoryManager.SendUpdateItemList(0);
    }

    void sa_autoconsume_regist(sa_autoconsume_regist answer)
    {
        if (answer.Auto_consume_item is not { } item) return;
        Items.RegisterQuickSlot(answer.Slot_index, item);
        UnitManager.Instance?.PC?.UpdateAutoPotion();
        // An item with the meta id 0 still reaches the quick slot, but isn't marked as found.
        if (item.Item_meta_id != 0) Model<CollectionBook>().SetFoundItemMetaId(item.Item_meta_id);
    }

    /// <summary>Handles a treasure map that was switched on or off. When it is switched on, the world map opens and shows the treasure's zone.</summary>
    void sn_item_activated(sn_item_activated notice)
    {
        // Unknown items and items of another type than Find are ignored entirely.
        if (ItemManager.GetItemMeta(notice.Item_dbid) is not { Item_type: ItemType_e.Find } map) return;
        ItemReactions.Mark(notice.Item_dbid, map, notice.Is_activated);
        // The map opens only if Extra_value2 names an existing zone; the notice below appears
        // either way.
        if (notice.Is_activated && MetaTable.Instance.Get<zone_data>(map.Extra_value2) is not null)
            UIManager.Instance?.Open<WorldMapUI, WorldMapUI.FieldParam>(eUI_TYPE.WorldMap, new(map.Extra_value2));
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(notice.Is_activated ? MAP_LEADS : MAP_AWAY));
        Bag.OnUpdateInventory();
        ItemManager.RefreshItemDetailInfo();
    }

    /// <summary>
    /// Returns the new and the old item of each slot that differs, with a missing slot read as 0.
    /// From {1: 50, 2: 60} to {1: 50, 2: 61, 3: 70} the result is 61, 60, 70, 0.
    /// </summary>
    static IEnumerable<long> Changed(Dictionary<int, long> before, Dictionary<int, long> now) =>
        before.Keys.Union(now.Keys).Where(slot => before.GetValueOrDefault(slot) != now.GetValueOrDefault(slot))
            .SelectMany(slot => new[] { now.GetValueOrDefault(slot), before.GetValueOrDefault(slot) });

    /// <summary>
    /// Clears the link on the item and on its partner. An id without a stored item, such as the
    /// empty side of an entry, is skipped.
    /// </summary>
    static void Unlink(long id)
    {
        if (!ItemManager.GetElement(id, out Item.Element item)) return;
        ItemManager.ExecuteEvent(id, new Item.LinkParam(0));
        if (ItemManager.GetElement(item.LinkDbId, out _)) ItemManager.ExecuteEvent(item.LinkDbId, new Item.LinkParam(0));
    }

    static void ShowFirstFind(int itemMetaId) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear,
        Notice1 = LocalizeText.Translation(FIRST_FIND),
        Notice2 = LocalizeText.Translation(FOR_THE_BOOK),
        ItemMetaId = itemMetaId,
        UsingBBCode = true,
    });
}
