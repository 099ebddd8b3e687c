using ardo_define;
using ardo_msg_inventory;
using Ardo.Data;
using item_meta;
using weapon_meta;

namespace Ardo.Items;

// Access to the player's items for all features.
public sealed partial class ItemManager
{
    /// <summary>Share by which each transcendence level increases an item's abilities.</summary>
    public float TranscendAbility { get; set; }

    /// <summary>Transcendence experience that fills the gauge: the price of an attempt, or of a capsule.</summary>
    public int TranscendMaxExp { get => field > 0 ? field : ConfigManager.Instance.GetTranscendExpItemNeedExp(); set; }

    static Item Items => DataManager.Instance.Access<Item>();

    /// <summary>Sets the items and the equipment of the player's character when it enters the world.</summary>
    public void Initialize(
        int nCharacterMetaId, List<ItemInfo> listItemInfo, equipInfos equipinfos, costume_equip_Info? costumeInfo, int nRecoveryPotion)
    {
        Equip equip = DataManager.Instance.Access<Equip>();
        equip.MakeDefault(nCharacterMetaId);
        equip.SetItem(equipinfos);
        equip.SetCostume(costumeInfo);
        (equip.DisableHelmet, equip.AllDisableCostume) = (costumeInfo?.Disabled_helmet == true, costumeInfo?.Disabled_all_costume == true);
        foreach (ItemInfo info in listItemInfo) Items.InsertElement(info, bNew: false);
        RegisterQuickSlot(0, new() { Item_meta_id = nRecoveryPotion, Item_equip_type = EquipType_e.PotionRecovery });
        // Removes items that were sold or used up while the connection was lost. The quick slot is set first, because removing the last potion empties it.
        HashSet<long> held = [.. listItemInfo.Select(info => info.Item_db_id)];
        foreach (long gone in Items.Elements.Select(item => item.DbId).Where(id => !held.Contains(id)).ToArray()) Items.RemoveElement(gone);
        CollectionBook book = DataManager.Instance.Access<CollectionBook>();
        foreach (ItemInfo info in listItemInfo) book.SetFoundItem(info.Item_db_id);
        foreach (int metaId in listItemInfo.Select(info => info.Item_meta_id).Distinct())
            book.UpdateCollectionItemBadge(metaId, Item.eCHANGE_TYPE.ADD);
        InventoryManager.ApplyCostumeItems(costumeInfo?.Costume_equips ?? []);
        equip.MakeSkillPlateInfo();
        InventoryManager.Instance.OnUpdateInventory();
        InventoryManager.Instance.UpdateEquipBestEquipment();
    }

    /// <summary>Finds an item. Returns false if the player doesn't have it.</summary>
    public static bool GetElement(long lDbID, out Item.Element element) => Items.GetElement(lDbID, out element);

    /// <summary>Finds an item of the player or of the character that the player is viewing.</summary>
    public static bool GetElementOtherAndMe(long nDbId, out bool bMine, out Item.Element element)
    {
        bMine = GetElement(nDbId, out element);
        return bMine || DataManager.Instance.Access<CharacterInfo>().GetItem(nDbId, out element);
    }

    public void Insert(IEnumerable<ItemInfo> infos)
    {
        foreach (ItemInfo info in infos) Items.InsertElement(info, bNew: true);
    }

    /// <summary>Applies the server's data. The item may have become another one, such as a socket item that was converted.</summary>
    public void UpdateData(ItemInfo info)
    {
        int before = GetItemMeta(info.Item_db_id)?.Meta_id ?? 0;
        Items.UpdateElement(info);
        if (before != 0 && GetItemMeta(info.Item_db_id)?.Meta_id is { } now && now != before)
            DataManager.Instance.Access<Inventory>().ChangeMetaId(info.Item_db_id, before, now);
    }

    public void Remove(IEnumerable<long> dbIds)
    {
        foreach (long id in dbIds) Items.RemoveElement(id);
        // Each removal updated the windows before the item was gone, so they must be updated again.
        InventoryManager.SendUpdateItemList(0);
    }

    /// <summary>Reduces the count of an item and removes the item at 0. Returns false if the player doesn't have it.</summary>
    public bool Decrease(long lDbId, int nCount, bool bUsePotion)
    {
        if (!Items.DecreaseElement(lDbId, nCount, bUsePotion)) return false;
        if (!GetElement(lDbId, out _)) InventoryManager.SendUpdateItemList(0);
        return true;
    }

    /// <summary>Changes an item, for example "Change(id, (ref item) => item.Lock = true)". Returns false if the player doesn't have it.</summary>
    public static bool Change(long lDbId, Item.Change change) => Items.ChangeElement(lDbId, change);

    public void SetData(Item.Element element) => Items.SetElement(element);

    /// <summary>Executes the reaction of an item to an event. Returns false if the item is missing or doesn't handle the event.</summary>
    public static bool ExecuteEvent<T>(long lDbId, T param)
        where T : Item.IParam
    {
        if (GetElement(lDbId, out Item.Element element) && element.Execute(param)) return true;
        Debug.LogWarning($"[Item] Event Fail : dbid({lDbId}) / event({typeof(T).Name})");
        return false;
    }

    /// <summary>Returns the item's table row; null if the player doesn't have the item.</summary>
    public static item_data? GetItemMeta(long lDbID) => GetElement(lDbID, out Item.Element element) ? element.Meta : null;

    public static weapon_data? GetWeaponDataFromDbID(long weaponDbID) =>
        GetElement(weaponDbID, out Item.Element element) ? MetaTable.Instance.Get<weapon_data>(element.Meta.Extra_value) : null;

    public static int GetItemTotalCount(int nMetaID) => Items.CountOf(nMetaID);

    /// <summary>Returns the number of items of this type and grade; a grade below 1 counts all.</summary>
    public static int GetItemTotalCount(int nMetaID, int nGrade) =>
        Items.Elements.Where(element => element.MetaId == nMetaID && (nGrade < 1 || element.Grade == nGrade)).Sum(element => element.Count);

    /// <summary>Returns the id of the first item of this type; 0 if there is none.</summary>
    public static long GetItemDbID(int nMetaID) =>
        Items.Elements.FirstOrDefault(element => element.MetaId == nMetaID && element.Count != 0).DbId;

    public static List<Item.Element> GetElementByType(ItemType_e type) =>
        [.. Items.Elements.Where(element => element.Meta.Item_type == type)];
}
