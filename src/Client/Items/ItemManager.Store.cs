using ardo_define;
using ardo_msg_inventory;
using Ardo.Data;
using item_meta;
using weapon_meta;

namespace Ardo.Items;

// The way of all features to the player's items.
public sealed partial class ItemManager
{
    /// <summary>What a step of transcendence adds to an item's abilities, as a share.</summary>
    public float TranscendAbility { get; set; }

    static Item Items => DataManager.Instance.Access<Item>();

    /// <summary>Takes over everything that the player's character has and wears when it enters the world.</summary>
    public void Initialize(
        int nCharacterMetaId, List<ItemInfo> listItemInfo, equipInfos equipinfos, costume_equip_Info? costumeInfo, int nRecoveryPotion)
    {
        Equip equip = DataManager.Instance.Access<Equip>();
        equip.MakeDefault(nCharacterMetaId);
        equip.SetItem(equipinfos);
        equip.SetCostume(costumeInfo);
        (equip.DisableHelmet, equip.AllDisableCostume) = (costumeInfo?.Disabled_helmet == true, costumeInfo?.Disabled_all_costume == true);
        foreach (ItemInfo info in listItemInfo) Items.InsertElement(info, bNew: false);
        CollectionBook book = DataManager.Instance.Access<CollectionBook>();
        foreach (ItemInfo info in listItemInfo) book.SetFoundItem(info.Item_db_id);
        foreach (int metaId in listItemInfo.Select(info => info.Item_meta_id).Distinct())
            book.UpdateCollectionItemBadge(metaId, Item.eCHANGE_TYPE.ADD);
        equip.MakeSkillPlateInfo();
        InventoryManager.Instance.OnUpdateInventory();
        InventoryManager.Instance.UpdateEquipBestEquipment();
        RegisterQuickSlot(0, new() { Item_meta_id = nRecoveryPotion, Item_equip_type = EquipType_e.PotionRecovery });
    }

    /// <summary>False for an item that the player doesn't have.</summary>
    public static bool GetElement(long lDbID, out Item.Element element) => Items.GetElement(lDbID, out element);

    /// <summary>An item of the player, or of the character that the player looks at.</summary>
    public static bool GetElementOtherAndMe(long nDbId, out bool bMine, out Item.Element element)
    {
        bMine = GetElement(nDbId, out element);
        return bMine || DataManager.Instance.Access<CharacterInfo>().GetItem(nDbId, out element);
    }

    public void Insert(IEnumerable<ItemInfo> infos)
    {
        foreach (ItemInfo info in infos) Items.InsertElement(info, bNew: true);
    }

    public void UpdateData(ItemInfo info) => Items.UpdateElement(info);

    public void Remove(IEnumerable<long> dbIds)
    {
        foreach (long id in dbIds) Items.RemoveElement(id);
        // The news of each came before it was gone, so whoever counts has to look once more.
        InventoryManager.SendUpdateItemList(0);
    }

    /// <summary>Takes some of a pile away; the last one takes the item with it.</summary>
    public bool Decrease(long lDbId, int nCount, bool bUsePotion)
    {
        if (!Items.DecreaseElement(lDbId, nCount, bUsePotion)) return false;
        if (!GetElement(lDbId, out _)) InventoryManager.SendUpdateItemList(0);
        return true;
    }

    /// <summary>The one way to change something about an item: "Change(id, (ref item) => item.Lock = true)".</summary>
    public static bool Change(long lDbId, Item.Change change) => Items.ChangeElement(lDbId, change);

    public void SetData(Item.Element element) => Items.SetElement(element);

    /// <summary>Tells an item what happened to it.</summary>
    public static bool ExecuteEvent<T>(long lDbId, T param)
        where T : Item.IParam
    {
        if (GetElement(lDbId, out Item.Element element) && element.Execute(param)) return true;
        Debug.LogWarning($"[Item] Event Fail : dbid({lDbId}) / event({T.EventType})");
        return false;
    }

    /// <summary>None for an item that the player doesn't have.</summary>
    public static item_data? GetItemMeta(long lDbID) => GetElement(lDbID, out Item.Element element) ? element.Meta : null;

    public static weapon_data? GetWeaponDataFromDbID(long weaponDbID) =>
        GetElement(weaponDbID, out Item.Element element) ? MetaTable.Instance.Get<weapon_data>(element.Meta.Extra_value) : null;

    public static int GetItemTotalCount(int nMetaID) => Items.CountOf(nMetaID);

    /// <summary>Only items of this grade count; below 1 all do.</summary>
    public static int GetItemTotalCount(int nMetaID, int nGrade) =>
        Items.Elements.Where(element => element.MetaId == nMetaID && (nGrade < 1 || element.Grade == nGrade)).Sum(element => element.Count);

    /// <summary>The first such item; 0 for none.</summary>
    public static long GetItemDbID(int nMetaID) =>
        Items.Elements.FirstOrDefault(element => element.MetaId == nMetaID && element.Count != 0).DbId;

    public static List<Item.Element> GetElementByType(ItemType_e type) =>
        [.. Items.Elements.Where(element => element.Meta.Item_type == type)];
}
