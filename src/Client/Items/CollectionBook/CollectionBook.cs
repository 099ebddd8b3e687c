/*
 * Builds the collection book from the collectionbook_data rows and finds entries in it. Initialize
 * turns rows into pages of items or into sets, stored in two dictionaries under a page index,
 * which is the category number times 1000 plus a sub-index. Lookups first translate an item,
 * collection id or category into that index and then read the dictionary. Initialize has to run
 * before lookups find anything, and Release undoes its event subscription and empties the book.
 */
using Ardo.Data;
using ardo_define;
using ardo_msg_define;
using collectionbook_meta;
using item_meta;
using static Ardo.Items.CollectionBook.eCollectionType;

namespace Ardo.Items;

/// <summary>The collection book: all items that the player's class can register, in collections and sets.</summary>
public sealed partial class CollectionBook : IData
{
    const int CATEGORY = 1000, EQUIP_TITLES = 98028, PLATE_TITLES = 98033, TITLES = 98037;

    /// <summary>
    /// Items of these pages aren't told apart by type: GetCollectionIndex searches the loaded pages
    /// in this order, and Array.Find yields 0 if none has the item.
    /// </summary>
    static readonly eCollectionType[] s_Finds = [Mine, Gather, Fish, eCollectionType.Farm];

    readonly Dictionary<int, ItemData> m_ItemsDic = [];
    readonly Dictionary<int, List<SetData>> m_SetsDic = [];

    public void Initialize()
    {
        JobType_e job = DataManager.Instance.Player?.JobType ?? DataManager.Instance.Access<Data.Account>().JobType;
        // Table order picks the page: the first equipment row gets index 1000 and title 98028, the
        // second 1001 and 98029. Rows must therefore follow the order of eCollectionType, since
        // GetCollectionIndex sends helmets to 1001 whatever row was loaded there.
        int equipments = 0, plates = 0;
        foreach (collectionbook_data row in MetaTable.Instance.All<collectionbook_data>())
        {
            // Sets look up entries on pages that are already loaded, so a set's row has to come
            // after the rows of its items, or those items are missing from it.
            if (row.Type == collectionType_e.Set) AddSet(row, job);
            else if (row.Category == bookcategory_e.Equipment) AddPage(row, job, (int)Weapon + equipments, EQUIP_TITLES + equipments++);
            else if (row.Category == bookcategory_e.Plate) AddPage(row, job, (int)Plate + plates, PLATE_TITLES + plates++);
            else AddPage(row, job, GetCollectionIndex(row.Category, 0), TITLES + NumberOf(row.Category));
        }

        AddBadge();
        Item.AddEvent_ChangeAction(UpdateCollectionItemBadge);
    }

    public void Release()
    {
        // Left subscribed, the handler would keep running on item changes after the book is
        // emptied.
        Item.RemoveEvent_ChangeAction(UpdateCollectionItemBadge);
        m_ItemsDic.Clear();
        m_SetsDic.Clear();
        m_newItems.Clear();
    }

    /// <summary>Returns the page of an item; 0 if it belongs to none.</summary>
    public int GetCollectionIndex(item_data itemMeta) => (int)(itemMeta.Item_type switch
    {
        ItemType_e.Plate => eCollectionType.Plate,
        ItemType_e.SpecialPlate => SpecialPlate,
        ItemType_e.Find => Map,
        _ => itemMeta.Equip_type switch
        {
            _ when IsAccessory(itemMeta) => Accessory,
            EquipType_e.Weapon => Weapon,
            EquipType_e.Helmet => Helmet,
            EquipType_e.Armour => Armour,
            EquipType_e.Shoes => Shoes,
            _ => Array.Find(s_Finds, page => m_ItemsDic.GetValueOrDefault((int)page)?.Find(itemMeta.Meta_id) is not null),
        },
    });

    /// <summary>Returns the page of a collection or set; -1 if it is unknown.</summary>
    public int GetCollectionIndex(int nCollectionMetaId)
    {
        if (MetaTable.Instance.Get<collectionbook_data>(nCollectionMetaId) is not { } row) return -1;
        bool isSet = row.Type == collectionType_e.Set;
        if (isSet || !HasSeveralPages(row.Category)) return GetCollectionIndex(row.Category, isSet);
        // Equipment and plates have several pages, so the first item stands for the collection: if
        // it is a helmet, the result is 1001. An empty list or unknown first item gives -1.
        return row.Item_list is [var first, ..] && MetaTable.Instance.Get<item_data>(first) is { } item ? GetCollectionIndex(item) : -1;
    }

    /// <summary>
    /// Equipment and plates have fixed set pages, 1005 and 2002; the other categories have one item
    /// page, so their sets follow it, as 4001 follows 4000.
    /// </summary>
    public static int GetCollectionIndex(bookcategory_e eCategory, bool bSet) => !bSet ? GetCollectionIndex(eCategory, 0) : eCategory switch
    {
        bookcategory_e.Equipment => (int)EquipSet,
        bookcategory_e.Plate => (int)PlateSet,
        _ => GetCollectionIndex(eCategory, 0) + 1,
    };

    public static int GetCollectionIndex(bookcategory_e eCategory, int nSubIndex) => (NumberOf(eCategory) * CATEGORY) + nSubIndex;

    /// <summary>
    /// In the last case, index 5000 divided by 1000 gives category 5, while items with an index
    /// below 4000, such as 0 for no page, fall back to Mine.
    /// </summary>
    public bookcategory_e GetCollectionCategory(item_data itemMeta) => itemMeta.Item_type switch
    {
        ItemType_e.EquipNormal => bookcategory_e.Equipment,
        ItemType_e.Find => bookcategory_e.Treasuremap,
        ItemType_e.Plate or ItemType_e.SpecialPlate => bookcategory_e.Plate,
        _ => GetCollectionIndex(itemMeta) is >= (int)Mine and var index ? (bookcategory_e)(index / CATEGORY) : bookcategory_e.Mine,
    };

    public ItemData? GetItemDataByType(bookcategory_e eCategory, int nSubIndex) =>
        m_ItemsDic.GetValueOrDefault(GetCollectionIndex(eCategory, nSubIndex));

    public ItemData? GetItemDataByItemMeta(item_data itemMeta) => m_ItemsDic.GetValueOrDefault(GetCollectionIndex(itemMeta));

    public IReadOnlyList<SetData> GetSetDataByType(bookcategory_e eCategory) =>
        m_SetsDic.GetValueOrDefault(GetCollectionIndex(eCategory, bSet: true)) ?? [];

    public string GetStringByMetaId(int nCollectionMetaId) =>
        m_ItemsDic.GetValueOrDefault(GetCollectionIndex(nCollectionMetaId))?.strType ?? "";

    /// <summary>Returns the number of a category; 0 for a value out of range.</summary>
    static int NumberOf(bookcategory_e category) => category is >= bookcategory_e.Equipment and <= bookcategory_e.Farm ? (int)category : 0;

    static bool HasSeveralPages(bookcategory_e category) => category is bookcategory_e.Equipment or bookcategory_e.Plate;

    static bool IsAccessory(item_data item) =>
        item.Equip_type is EquipType_e.Earring or EquipType_e.Necklace or EquipType_e.Ring or EquipType_e.Bracelet;

    /// <summary>
    /// Returns null for an unknown item and for one whose milestone isn't reached. Pages are filled
    /// during Initialize, so an item that opens later is absent until the next one.
    /// </summary>
    static item_data? OpenItem(int id) => MetaTable.Instance.Get<item_data>(id) is { } item && item.Milestone.IsReached() ? item : null;

    /// <summary>
    /// Returns the equipment for the player's class and all accessories, numbered from 1. An accessory that only this class can wear is listed twice, because
    /// it fulfils both conditions.
    /// </summary>
    static IEnumerable<FoundItem> Equipment(collectionbook_data row, JobType_e job)
    {
        int order = 1;
        foreach (item_data item in (row.Item_list ?? []).Select(OpenItem).OfType<item_data>())
        {
            if (item.Item_type == ItemType_e.EquipNormal && item.JobType == job) yield return new(order++, item.Meta_id);
            if (IsAccessory(item)) yield return new(order++, item.Meta_id);
        }
    }

    /// <summary>Returns the items that are available already. Missing items leave gaps in the numbering.</summary>
    static IEnumerable<FoundItem> Finds(collectionbook_data row)
    {
        // The place counts skipped items too: if the second of three isn't open, the others get
        // numbers 1 and 3.
        foreach ((int place, int id) in (row.Item_list ?? []).Index())
        {
            if (OpenItem(id) is not { } item) continue;
            if (row.Category != bookcategory_e.Plate || item.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate)
                yield return new(place + 1, id);
        }
    }

    void AddPage(collectionbook_data row, JobType_e job, int index, int title)
    {
        List<FoundItem> items = [.. row.Category == bookcategory_e.Equipment ? Equipment(row, job) : Finds(row)];
        CollectionReward reward = new(row.Reward_meta_id, HasSeveralPages(row.Category) ? (int)row.Category : index, index);
        // TryAdd keeps the first page under an index and silently drops a later one.
        m_ItemsDic.TryAdd(index, new(row.Meta_id, row.Reward_meta_id, LocalizeText.Translation(title), items, reward));
    }

    /// <summary>Adds a set. The set and the collections share the entries of their items, so that a registered item counts in both.</summary>
    void AddSet(collectionbook_data row, JobType_e job)
    {
        if (row.Category == bookcategory_e.Equipment && row.Job != job) return;
        int key = GetCollectionIndex(row.Category, bSet: true);
        if (!m_SetsDic.TryGetValue(key, out List<SetData>? sets)) m_SetsDic[key] = sets = [];
        IEnumerable<FoundItem?> items = (row.Setitem_list ?? [])
            .Select(id => HasSeveralPages(row.Category) ? Entry(id) : GetItemDataByType(row.Category, 0)?.Find(id));
        // Items without an entry are dropped, so a set can be shorter than Setitem_list.
        sets.Add(new(row.Meta_id, [.. items.OfType<FoundItem>()]));
    }

    FoundItem? Entry(int itemMetaId) =>
        MetaTable.Instance.Get<item_data>(itemMetaId) is { } item ? GetItemDataByItemMeta(item)?.Find(itemMetaId) : null;
}
