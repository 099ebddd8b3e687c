using Ardo.Badges;
using ardo_define;
using Ardo.Ui;
using costume_meta;
using item_meta;
using weapon_meta;

namespace Ardo.Data;

/// <summary>All items that the player owns.</summary>
public sealed partial class Item : IData
{
    static Dictionary<int, int>? m_DicitemtoCostume;
    static ChangeAction? m_chageAction;

    readonly OrderedDictionary<long, Element> m_dicElement = [];

    static Item() => App.Reset.Add(static () => (m_DicitemtoCostume, m_chageAction) = (null, null));

    public delegate void Change(ref Element element);

    /// <summary>Called after an item with this table id has been added, changed or removed.</summary>
    public delegate void ChangeAction(int nMetaID, eCHANGE_TYPE eChangeType);

    public static bool IsInit => m_DicitemtoCostume is not null;

    public int Count => m_dicElement.Count;

    /// <summary>All items in the order in which they were received.</summary>
    public IEnumerable<Element> Elements => m_dicElement.Values;

    public IEnumerator<KeyValuePair<long, Element>> GetEnumerator() => m_dicElement.GetEnumerator();

    /// <summary>Returns the player's total number of an item in all stacks.</summary>
    public int CountOf(int nMetaID) => Elements.Where(element => element.MetaId == nMetaID).Sum(element => element.Count);

    public void Release() => m_dicElement.Clear();

    /// <summary>Returns the weapon data of an item; null if it isn't a weapon.</summary>
    public static weapon_data? WeaponOf(item_data? itemMeta) =>
        itemMeta?.Extra_type == Extra_Type_e.Weapon_meta_id ? MetaTable.Instance.Get<weapon_data>(itemMeta.Extra_value) : null;

    /// <summary>Registers a listener for item changes. It stays registered when the player's data is cleared.</summary>
    public static void AddEvent_ChangeAction(ChangeAction changeAction) => m_chageAction += changeAction;

    public static void RemoveEvent_ChangeAction(ChangeAction changeAction) => m_chageAction -= changeAction;

    public bool Contain(long dbId) => m_dicElement.ContainsKey(dbId);

    public bool GetElement(long dbId, out Element element) => m_dicElement.TryGetValue(dbId, out element);

    /// <summary>Adds an item, or updates it if the player already has it.</summary>
    public void InsertElement(ItemInfo info, bool bNew)
    {
        if (Contain(info.Item_db_id)) SetElement(info, bNew);
        else AddElement(info, bNew);
    }

    /// <summary>Changes an item without calling its type's handlers. Returns false if there is no such item.</summary>
    public bool ChangeElement(long dbId, Change change)
    {
        if (!GetElement(dbId, out Element element)) return false;
        change(ref element);
        SetElement(element);
        return true;
    }

    /// <summary>Stores a changed copy of an item without calling its type's handlers.</summary>
    public void SetElement(Element element)
    {
        m_dicElement[element.DbId] = element;
        OnChangeAction(element.MetaId, eCHANGE_TYPE.UPDATE);
    }

    /// <summary>Updates an item with the server's data. A count of 0 removes it.</summary>
    public void UpdateElement(ItemInfo info)
    {
        if (info.Item_count < 1) RemoveElement(info.Item_db_id);
        else if (Contain(info.Item_db_id)) SetElement(info, bNew: false);
        else Debug.LogError($"[Item] Update Error - Not Exist : {info.Item_db_id}");
    }

    /// <summary>Reduces the count of an item, and removes it at 0. Returns false if there is no such item.</summary>
    public bool DecreaseElement(long dbId, int nCount, bool bUsePotion)
    {
        if (!GetElement(dbId, out Element element)) return false;
        if (nCount >= element.Count) return RemoveElement(dbId);
        int before = element.Count;
        element.SetCount(before - nCount);
        m_dicElement[dbId] = element;
        element.Execute(new UpdateParam(before, bUsePotion));
        BadgeManager.Instance.AddBadgePacket(eBadgeType.BagItem, element);
        OnChangeAction(element.MetaId, eCHANGE_TYPE.UPDATE);
        return true;
    }

    public bool RemoveElement(long dbId)
    {
        if (!GetElement(dbId, out Element element)) return false;
        element.Execute(new RemoveParam(element.MetaId, element.Category, element.AbilityMeta.Item_type));
        m_dicElement.Remove(dbId);
        OnChangeAction(element.MetaId, eCHANGE_TYPE.REMOVE);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.BagItem, element);
        return true;
    }

    /// <summary>
    /// Prepares the search for an item's costume, unless it has already been prepared. If an item belongs to several costumes, the first costume is used.
    /// </summary>
    public static void InitLoadTable()
    {
        if (IsInit) return;
        m_DicitemtoCostume = [];
        foreach ((int id, costume_data row) in MetaTable.Instance.GetContainerIter<costume_data>())
            m_DicitemtoCostume.TryAdd(CostumeLookups.GetCostumeItemMetaId(row), id);
    }

    /// <summary>Returns the costume to which an item belongs; 0 if there is none.</summary>
    public static int GetItemtoCostume(int ItemID)
    {
        InitLoadTable();
        return m_DicitemtoCostume!.GetValueOrDefault(ItemID);
    }

    public static void OnChangeAction(int nMetaID, eCHANGE_TYPE eChangeType) => m_chageAction?.Invoke(nMetaID, eChangeType);

    public void AddElement(ItemInfo info, bool bNew)
    {
        if (!Factory.Create(info, out Element element)) return;
        element.SetNew(bNew);
        m_dicElement.Add(element.DbId, element);
        element.Execute(new AddParam(element.MetaId, element.Category, element.AbilityMeta.Item_type));
        if (bNew) MarkNew(element);
        OnChangeAction(element.MetaId, eCHANGE_TYPE.ADD);
    }

    /// <summary>Updates an existing item with the server's data. If its count has grown, the item is marked as new.</summary>
    public void SetElement(ItemInfo info, bool bNew)
    {
        if (MetaTable.Instance.Get<item_data>(info.Item_meta_id) is null)
        {
            Debug.LogError($"[Item] Update Error - Invalid metaid : {info.Item_meta_id}");
            return;
        }
        Element element = m_dicElement[info.Item_db_id];
        int before = element.Count;
        element.SetData(info);
        element.SetNew(before < element.Count || bNew);
        m_dicElement[info.Item_db_id] = element;
        element.Execute(new UpdateParam(before, bUsePotion: false));
        // A smaller count also matters, since the item may no longer be sufficient for an upgrade that has a badge.
        if (element.IsNew || element.Count != before) BadgeManager.Instance.AddBadgePacket(eBadgeType.BagItem, element);
        OnChangeAction(element.MetaId, eCHANGE_TYPE.UPDATE);
    }

    /// <summary>Shows a badge for a new item: for pets in the pet window, for all others in the inventory.</summary>
    static void MarkNew(Element element)
    {
        if (element.Meta.Item_type is not (ItemType_e.PetDog or ItemType_e.PetCat or ItemType_e.PetBaby))
        {
            BadgeManager.Instance.AddBadgePacket(eBadgeType.BagItem, element);
            return;
        }
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Pet) == true) UIManager.Instance.Refresh(eUI_TYPE.Pet);
        if (element.Meta.Item_type == ItemType_e.PetBaby)
            BadgeManager.Instance.AddBadgeData(eBadgeType.MenuPetManageBabyItem, element.DbId);
        else BadgeManager.Instance.AddBadgeData(eBadgeType.MenuPetManagePetItem, element.DbId);
    }
}
