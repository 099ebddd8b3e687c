using Ardo.Badges;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Items;

/// <summary>
/// Manages the inventory as a whole: its size, the amounts in it, and which items are better than the worn ones. <see cref="Inventory"/> holds the data, <see
/// cref="InventoryUI"/> shows it, and <see cref="ItemManager"/> handles single items.
/// </summary>
public sealed partial class InventoryManager : Singleton<InventoryManager>, IInventory
{
    const int SOCKETS = 99;

    static readonly EquipType_e[] m_listCheckEquipPositionType =
    [
        EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Weapon, EquipType_e.Necklace, EquipType_e.Earring,
        EquipType_e.Ring, EquipType_e.Bracelet,
    ];

    /// <summary>Number of occupied inventory slots.</summary>
    public Observable<int> InvenCount { get; } = new(0);

    public Observable<int> InvenCapacity { get; } = new(0);

    /// <summary>Whether no item in the inventory is better than the worn ones.</summary>
    public bool IsBestEquip { get; private set; }

    public static int InvenTotalCount => Bag.GetListInventoryCount();

    static Inventory Bag => DataManager.Instance.Access<Inventory>();

    static IPlayerUnit? Player => DataManager.Instance.Player;

    public void AddItem(long lItemDbId, Item.AddParam addParam)
    {
        Bag.AddItem(lItemDbId, addParam);
        if (!ItemManager.GetElement(lItemDbId, out Item.Element element)) return;
        if (element.TakesSlot) InvenCount.Value++;
        SendUpdateItemList(lItemDbId);
        AddEquipBox(lItemDbId);
    }

    public void RemoveItem(long lItemDbId, Item.RemoveParam removeParam)
    {
        Bag.RemoveItem(lItemDbId, removeParam);
        InvenCount.Value--;
        SendUpdateItemList(lItemDbId);
        RemoveEquipBox(lItemDbId);
        if (removeParam.eItemType == ItemType_e.EquipNormal) UpdateEquipBestEquipment();
    }

    /// <summary>Updates all windows that show the inventory.</summary>
    public static void SendUpdateItemList(long lItemDbID)
    {
        MessageSender sender = MessageSender.Instance;
        sender.InventoryUpdateItemList();
        sender.FarmUpdateList();
        sender.InventorySellUpdate(lItemDbID);
        sender.SocketInventoryUpdate(lItemDbID);
        sender.PlateInventoryUpdate(lItemDbID);
        sender.MakingInventoryUpdate();
    }

    public void RefreshList()
    {
        SendUpdateItemList(0);
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Renewal);
    }

    /// <summary>Updates the number and the maximum of inventory slots.</summary>
    public void OnUpdateInventory()
    {
        InvenCount.Value = GetInvenCount();
        InvenCapacity.Value = Player?[SyncVar.PC_MAX_INVENTORY_ITEM] ?? 0;
        SendUpdateItemList(0);
    }

    /// <summary>Handles changed stats of the player: the inventory may be larger, and a new level may allow more equipment.</summary>
    public void OnUpdatePlayer(IReadOnlyCollection<SyncVar> changed)
    {
        if (changed.Contains(SyncVar.PC_MAX_INVENTORY_ITEM)) InvenCapacity.Value = Player?[SyncVar.PC_MAX_INVENTORY_ITEM] ?? 0;
        DataManager.Instance.Known<Auction>()?.UpdateSellableCount();
        if (!changed.Contains(SyncVar.UNIT_LEVEL)) return;
        UpdateNoneEquipableBox();
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuShopGrowthFundItem);
    }

    /// <summary>Returns the number of occupied slots. Worn items and inserted socket items occupy none.</summary>
    public static int GetInvenCount() => Bag.GetListInventoryCount() - DataManager.Instance.Access<Equip>().GetEquppiedItemCount()
        - Bag.GetItemDbIdsFromItemType(ItemType_e.SocketItem)
            .Count(id => ItemManager.GetElement(id, out Item.Element element) && element.IsEquipped);

    /// <summary>Share of occupied slots, rounded down to steps of 0.05; 1 for a full inventory.</summary>
    public float Fullness => InvenCapacity.Value > 0 ? MathF.Floor(20f * InvenCount.Value / InvenCapacity.Value) / 20 : 0;

    bool IInventory.IsFull => IsInventoryFull();

    /// <summary>Returns the number of free slots.</summary>
    public int GetRemainInventoryCount() => Math.Max(0, InvenCapacity.Value - InvenCount.Value);

    public bool IsInventoryFull() => InvenCount.Value >= InvenCapacity.Value;

    /// <summary>Whether there is a free slot.</summary>
    public bool CheckReleaseInvenCount() => !IsInventoryFull();

    public static int GetInventoryItemCount(int nMetaID) =>
        Bag.GetItemDbIdsFromItemMetaId(nMetaID).Sum(id => ItemManager.GetElement(id, out Item.Element element) ? element.Count : 0);

    /// <summary>Marks all items as seen.</summary>
    public static void CheckAllItem()
    {
        foreach (Item.Element element in DataManager.Instance.Access<Item>().Elements.Where(element => element.IsNew).ToArray())
            ItemManager.Change(element.DbId, static (ref seen) => seen.IsNew = false);
    }

    public static void SellItem(long lItemDbId, int nCount) =>
        NetworkManager.Instance?.cq_items_sell([new Material_Item_Info { Itemdbid = lItemDbId, ItemCount = nCount }]);

    /// <summary>Updates the ranking of these items.</summary>
    public void UpdateEquipBox(IEnumerable<long> listDbIds)
    {
        HashSet<ItemType_e> changed = [];
        foreach (long id in listDbIds.ToArray())
        {
            RemoveEquipBox(id);
            AddEquipBox(id);
            if (ItemManager.GetItemMeta(id) is not { } item) continue;
            changed.Add(item.Item_type);

            // Updates the collection book: the item may have become another one, and only items that aren't worn can be registered.
            DataManager.Instance.Known<CollectionBook>()?.SetFoundItem(id);
            DataManager.Instance.Known<CollectionBook>()?.UpdateCollectionItemBadge(item.Meta_id, Item.eCHANGE_TYPE.UPDATE);
        }
        UpdateEquipBestEquipment();
        if (changed.Overlaps([ItemType_e.Plate, ItemType_e.SpecialPlate])) BadgeManager.Instance.UpdateBadge(eBadgeType.PlateItem);
        if (changed.Overlaps([ItemType_e.SocketItem, ItemType_e.EquipNormal])) BadgeManager.Instance.UpdateBadge(eBadgeType.SocketItem);
    }

    /// <summary>Updates the ranking of the items that the player can wear since the last level-up.</summary>
    public void UpdateNoneEquipableBox() =>
        UpdateEquipBox(Bag.GetNoneEquipBoxEnumerator().SelectMany(boxes => boxes.Value).Where(box => IsEquipable(box.itemMeta))
            .Select(box => box.lDbID));

    /// <summary>Checks whether the inventory has better equipment than the player wears, and updates the badge.</summary>
    public void UpdateEquipBestEquipment()
    {
        IsBestEquip = m_listCheckEquipPositionType.All(IsBest) || IsWorn(CollectBestItems());
        if (IsBestEquip) BadgeManager.Instance.RemoveBadge(eBadgeType.BagEquipBest, 1);
        else BadgeManager.Instance.AddBadgeData(eBadgeType.BagEquipBest, 1);
    }

    /// <summary>Returns the complete equipment with the best items of the inventory in their slots, ready to be sent to the server.</summary>
    public equipInfos CollectBestItems()
    {
        equipInfos wanted = DataManager.Instance.Access<Equip>().GetClones();
        foreach (EquipType_e type in m_listCheckEquipPositionType)
        {
            // New items first take empty slots, then those of the weakest worn items.
            List<int> free =
            [
                .. GetListTargetSlotIndex(type).OrderBy(slot => Bag.GetEquipBox(wanted.Item_db_ids.GetValueOrDefault(slot))?.nBasePower ?? -1)
                    .ThenBy(slot => ItemManager.GetElement(wanted.Item_db_ids.GetValueOrDefault(slot), out Item.Element item) ? item.GetTotalCombatPower() : 0),
            ];
            long[] best = [.. Best(type)];
            free.RemoveAll(slot => best.Contains(wanted.Item_db_ids.GetValueOrDefault(slot)));
            foreach (long id in best.Except(wanted.Item_db_ids.Values).ToArray())
            {
                int slot = type == EquipType_e.Weapon ? ItemManager.IsMainWepon(id) ? 1 : 2 : free[0];
                wanted.Item_db_ids[slot] = id;
                free.Remove(slot);
            }
        }
        wanted.Item_db_ids = KeepSets(wanted.Item_db_ids);
        return wanted;
    }

    static bool IsBest(EquipType_e type) =>
        Best(type).All(id => ItemManager.GetElement(id, out Item.Element element) && element.IsEquipped);

    /// <summary>
    /// Returns the best items for all slots of a type. For weapons, only the best one of each weapon type counts, because the two worn weapons must differ in
    /// type.
    /// </summary>
    static IEnumerable<long> Best(EquipType_e type)
    {
        IEnumerable<EquipBox> boxes = Bag.GetLinkedListEquipAbleBox((int)type);
        if (type == EquipType_e.Weapon) boxes = boxes.DistinctBy(box => box.itemMeta.Extra_value);
        return boxes.Take(GetListTargetSlotIndex(type).Count).Select(box => box.lDbID);
    }

    /// <summary>Whether the player's class can use the item.</summary>
    public static bool IsMatchJob(item_data item) => item.JobType == JobType_e.All || item.JobType == Player?.JobType;

    static bool IsEquipable(item_data item) => Player?.Level >= item.Use_limit_level && IsMatchJob(item);

    static void AddEquipBox(long lDbID)
    {
        if (!ItemManager.GetElement(lDbID, out Item.Element element) || !IsRanked(element.AbilityMeta.Item_type)) return;
        bool isPlate = element.Category == Item.eCATEGORY.Plate;
        EquipBox box = new(lDbID, element.AbilityMeta, element.GetBaseCombatPower() + element.GetRandomOptionPower(), element.GetReinforcePower(),
            !isPlate || IsMatchJobPlate(element.AbilityMeta, Player?.JobType ?? 0),
            isPlate ? DataManager.Instance.Access<Equip>().GetEquipPlate(element.AbilityMeta.Equip_type) == lDbID : element.IsEquipped);
        if (IsEquipable(element.AbilityMeta)) Bag.AddEquipAbleItem(GetEquipPosition(element.AbilityMeta), box);
        else Bag.AddNoneEquipAbleItem(GetEquipPosition(element.AbilityMeta), box);
    }

    static void RemoveEquipBox(long lDbID)
    {
        if (Bag.GetEquipBox(lDbID) is not { } box) return;
        Bag.RemoveEquipAbleItem(GetEquipPosition(box.itemMeta), box);
        Bag.RemoveNoneEquipAbleItem(GetEquipPosition(box.itemMeta), box);
    }

    static bool IsRanked(ItemType_e type) =>
        type is ItemType_e.EquipNormal or ItemType_e.SocketItem or ItemType_e.Plate or ItemType_e.SpecialPlate;

    /// <summary>
    /// Returns the slot type under which an item is ranked. Socket items have separate slot types, depending on where they fit: 100 for weapons, 101 for
    /// armour, 102 for accessories.
    /// </summary>
    static int GetEquipPosition(item_data item) =>
        item.Item_type != ItemType_e.SocketItem ? (int)item.Equip_type
        : (int)item.EquipgroupType is 2 or 3 ? SOCKETS + (int)item.EquipgroupType : SOCKETS + 1;
}
