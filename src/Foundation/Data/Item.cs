using Ardo.Badges;
using ardo_define;
using Ardo.Ui;
using costume_meta;
using item_meta;
using weapon_meta;

namespace Ardo.Data;

/// <summary>The player's items.</summary>
public sealed partial class Item : IData
{
    static Dictionary<int, int>? m_DicitemtoCostume;
    static ChangeAction? m_chageAction;

    readonly OrderedDictionary<long, Element> m_dicElement = [];

    static Item() => App.Reset.Add(static () => (m_DicitemtoCostume, m_chageAction) = (null, null));

    public delegate void Change(ref Element element);

    /// <summary>An item of this row came, changed or went.</summary>
    public delegate void ChangeAction(int nMetaID, eCHANGE_TYPE eChangeType);

    public static bool IsInit => m_DicitemtoCostume is not null;

    public int Count => m_dicElement.Count;

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<Element> Elements => m_dicElement.Values;

    public IEnumerator<KeyValuePair<long, Element>> GetEnumerator() => m_dicElement.GetEnumerator();

    /// <summary>How many there are of a row, in all stacks.</summary>
    public int CountOf(int nMetaID) => Elements.Where(element => element.MetaId == nMetaID).Sum(element => element.Count);

    public void Release() => m_dicElement.Clear();

    /// <summary>The weapon row of an item, none when it is no weapon.</summary>
    public static weapon_data? WeaponOf(item_data? itemMeta) =>
        itemMeta?.Extra_type == Extra_Type_e.Weapon_meta_id ? MetaTable.Instance.Get<weapon_data>(itemMeta.Extra_value) : null;

    /// <summary>Listeners outlive the player's data.</summary>
    public static void AddEvent_ChangeAction(ChangeAction changeAction) => m_chageAction += changeAction;

    public static void RemoveEvent_ChangeAction(ChangeAction changeAction) => m_chageAction -= changeAction;

    public bool Contain(long dbId) => m_dicElement.ContainsKey(dbId);

    public bool GetElement(long dbId, out Element element) => m_dicElement.TryGetValue(dbId, out element);

    /// <summary>Adds an item, or takes over what has changed on it.</summary>
    public void InsertElement(ItemInfo info, bool bNew)
    {
        if (Contain(info.Item_db_id)) SetElement(info, bNew);
        else AddElement(info, bNew);
    }

    /// <summary>Changes an item where it is kept; its kind is not told. False when there is no such item.</summary>
    public bool ChangeElement(long dbId, Change change)
    {
        if (!GetElement(dbId, out Element element)) return false;
        change(ref element);
        SetElement(element);
        return true;
    }

    /// <summary>Puts a changed copy back; its kind is not told.</summary>
    public void SetElement(Element element)
    {
        m_dicElement[element.DbId] = element;
        OnChangeAction(element.MetaId, eCHANGE_TYPE.UPDATE);
    }

    /// <summary>Takes over what has changed on an item; one without a count is gone.</summary>
    public void UpdateElement(ItemInfo info)
    {
        if (info.Item_count < 1) RemoveElement(info.Item_db_id);
        else if (Contain(info.Item_db_id)) SetElement(info, bNew: false);
        else Debug.LogError($"[Item] Update Error - Not Exist : {info.Item_db_id}");
    }

    /// <summary>Takes some of a stack away; false when there is no such item.</summary>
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

    /// <summary>Finds the costumes of the items, once; the first costume of an item counts.</summary>
    public static void InitLoadTable()
    {
        if (IsInit) return;
        m_DicitemtoCostume = [];
        foreach ((int id, costume_data row) in MetaTable.Instance.GetContainerIter<costume_data>())
            m_DicitemtoCostume.TryAdd(CostumeLookups.GetCostumeItemMetaId(row), id);
    }

    /// <summary>The costume that an item belongs to; 0 for none.</summary>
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

    /// <summary>Takes over what has changed on an item that is there; more of it is new.</summary>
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
        // Less of it may be too little for what could be done with it.
        if (element.IsNew || element.Count != before) BadgeManager.Instance.AddBadgePacket(eBadgeType.BagItem, element);
        OnChangeAction(element.MetaId, eCHANGE_TYPE.UPDATE);
    }

    /// <summary>Pets have a window of their own, everything else is new in the bag.</summary>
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
