/*
 * Turns the table of collections into pages of items and lists of sets, filtered by the player's
 * class. Initialize goes through the rows once and fills both dictionaries, whose keys are page
 * numbers, mostly the category times 1000 plus a sub index. Sets hold entries looked up in the
 * pages, so a set finds only what pages built before it contain. The lookups by item, category or
 * collection id all lead to such a page number first. Release has to come before another
 * Initialize, since pages already there are kept and sets would be added twice.
 */
using ardo_define;
using ardo_msg_define;
using collectionbook_meta;
using item_meta;
using static Ardo.Data.CollectionBook.eCollectionType;

namespace Ardo.Data;

/// <summary>The book of everything that can be collected, as far as it is meant for the player's class.</summary>
public sealed partial class CollectionBook : IData
{
    /// <summary>
    /// Titles are counted up from these text ids. There is room for five equipment pages, 98028 to
    /// 98032; a sixth would take the first plate title.
    /// </summary>
    const int CATEGORY = 1000, EQUIP_TITLES = 98028, PLATE_TITLES = 98033, TITLES = 98037;

    /// <summary>
    /// The kind of these items doesn't tell their collection, so their pages are searched in this
    /// order, which works only once the pages are built.
    /// </summary>
    static readonly eCollectionType[] s_Finds = [Mine, Gather, Fish, eCollectionType.Farm];

    readonly Dictionary<int, ItemData> m_ItemsDic = [];
    readonly Dictionary<int, List<SetData>> m_SetsDic = [];

    public void Initialize()
    {
        // The class is read once, from the account while there is no player unit; the pages don't
        // follow a later change.
        JobType_e job = DataManager.Instance.Player?.JobType ?? DataManager.Instance.Access<Account>().JobType;
        int equipments = 0, plates = 0;
        foreach ((int id, collectionbook_data row) in MetaTable.Instance.GetContainerIter<collectionbook_data>())
        {
            if (row.Type == collectionType_e.Set)
            {
                // Only equipment sets depend on the class; sets of other categories are taken for
                // everyone.
                if (row.Category != bookcategory_e.Equipment || row.Job == job) AddSet(id, row);
                continue;
            }
            (int index, int title) = row.Category switch
            {
                bookcategory_e.Equipment => ((int)Weapon + equipments, EQUIP_TITLES + equipments++),
                bookcategory_e.Plate => ((int)eCollectionType.Plate + plates, PLATE_TITLES + plates++),
                _ => (GetCollectionIndex(row.Category, 0), TITLES + (int)row.Category),
            };
            // Equipment and plate rows each get the next page in table order. The other categories
            // have one page each, so of several rows the first is kept.
            m_ItemsDic.TryAdd(index, new(id, LocalizeText.Translation(title), [.. Entries(row, job)], new(row.Reward_meta_id, row.Category is bookcategory_e.Equipment or bookcategory_e.Plate ? (int)row.Category : index, index)));
        }
        Item.AddEvent_ChangeAction(UpdateCollectionItemBadge);
    }

    public void Release()
    {
        // Takes off the handler that Initialize added, so that item changes no longer reach an
        // emptied book.
        Item.RemoveEvent_ChangeAction(UpdateCollectionItemBadge);
        m_ItemsDic.Clear();
        m_SetsDic.Clear();
        m_newItems.Clear();
    }

    /// <summary>The collection that an item belongs to; 0 for none.</summary>
    public int GetCollectionIndex(item_data itemMeta) => (int)(itemMeta.Item_type switch
    {
        ItemType_e.Plate => eCollectionType.Plate,
        ItemType_e.SpecialPlate => SpecialPlate,
        ItemType_e.Find => Map,
        _ => itemMeta.Equip_type switch
        {
            EquipType_e.Earring or EquipType_e.Necklace or EquipType_e.Ring or EquipType_e.Bracelet => Accessory,
            EquipType_e.Weapon => Weapon,
            EquipType_e.Helmet => Helmet,
            EquipType_e.Armour => Armour,
            EquipType_e.Shoes => Shoes,
            _ => Array.Find(s_Finds, page => m_ItemsDic.GetValueOrDefault((int)page)?.Find(itemMeta.Meta_id) is not null),
        },
    });

    /// <summary>The page of a collection or a set; -1 for an unknown one.</summary>
    public int GetCollectionIndex(int nCollectionMetaId)
    {
        if (MetaTable.Instance.Get<collectionbook_data>(nCollectionMetaId) is not { } row) return -1;
        // These page numbers follow from the category alone. Equipment and plate pages depend on
        // the order of the rows and have to be searched for by collection id.
        if (row.Type == collectionType_e.Set || row.Category is not (bookcategory_e.Equipment or bookcategory_e.Plate)) return GetCollectionIndex(row.Category, row.Type == collectionType_e.Set);
        return m_ItemsDic.FirstOrDefault(page => page.Value.nCollectionId == nCollectionMetaId, new(-1, null!)).Key;
    }

    /// <summary>
    /// Apart from equipment and plates, the sets come right after the items of their category:
    /// category 3 has its items at 3000 and its sets at 3001.
    /// </summary>
    public static int GetCollectionIndex(bookcategory_e eCategory, bool bSet) => !bSet ? GetCollectionIndex(eCategory, 0) : eCategory switch
    {
        bookcategory_e.Equipment => (int)EquipSet,
        bookcategory_e.Plate => (int)PlateSet,
        _ => GetCollectionIndex(eCategory, 0) + 1,
    };

    /// <summary>
    /// Category 2 with sub index 1 gives 2001; an undefined category counts as 0.
    /// </summary>
    public static int GetCollectionIndex(bookcategory_e eCategory, int nSubIndex) => (Enum.IsDefined(eCategory) ? (int)eCategory * CATEGORY : 0) + nSubIndex;

    /// <summary>
    /// Other items get their category back from the page number by whole division, 4000 / 1000 = 4.
    /// A number below Mine, as for an item without a page, counts as Mine.
    /// </summary>
    public bookcategory_e GetCollectionCategory(item_data itemMeta) => itemMeta.Item_type switch
    {
        ItemType_e.EquipNormal => bookcategory_e.Equipment,
        ItemType_e.Find => bookcategory_e.Treasuremap,
        ItemType_e.Plate or ItemType_e.SpecialPlate => bookcategory_e.Plate,
        _ => GetCollectionIndex(itemMeta) is >= (int)Mine and var index ? (bookcategory_e)(index / CATEGORY) : bookcategory_e.Mine,
    };

    /// <summary>
    /// Works out the key by arithmetic, while Initialize numbers equipment and plates from Weapon
    /// and Plate, so the two numberings must stay in step.
    /// </summary>
    public ItemData? GetItemDataByType(bookcategory_e eCategory, int nSubIndex) => m_ItemsDic.GetValueOrDefault(GetCollectionIndex(eCategory, nSubIndex));

    public ItemData? GetItemDataByItemMeta(item_data itemMeta) => m_ItemsDic.GetValueOrDefault(GetCollectionIndex(itemMeta));

    public IReadOnlyList<SetData> GetSetDataByType(bookcategory_e eCategory) => m_SetsDic.GetValueOrDefault(GetCollectionIndex(eCategory, bSet: true)) ?? [];

    public string GetStringByMetaId(int nCollectionMetaId) => m_ItemsDic.GetValueOrDefault(GetCollectionIndex(nCollectionMetaId))?.strType ?? "";

    /// <summary>What is open of a collection. Equipment that other classes wear is left out, and counted without it.</summary>
    static IEnumerable<FoundItem> Entries(collectionbook_data row, JobType_e job)
    {
        int order = 0;
        foreach (int id in row.Item_list ?? [])
        {
            item_data? item = MetaTable.Instance.Get<item_data>(id);
            // An item without a row isn't listed. Accessories are listed for every class, other
            // equipment only for its own.
            bool listed = item?.Milestone.IsReached() == true && row.Category switch
            {
                bookcategory_e.Equipment => (item.Item_type == ItemType_e.EquipNormal && item.JobType == job)
                    || item.Equip_type is EquipType_e.Earring or EquipType_e.Necklace or EquipType_e.Ring or EquipType_e.Bracelet,
                bookcategory_e.Plate => item.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate,
                _ => true,
            };
            // Outside equipment a hidden item still uses up its number: if the first of two is
            // hidden, the second is number 2, but in equipment it would be number 1.
            if (listed || row.Category != bookcategory_e.Equipment) order++;
            if (listed) yield return new(order, id);
        }
    }

    /// <summary>A set shares the items of the collections, so that registering one counts everywhere.</summary>
    void AddSet(int id, collectionbook_data row)
    {
        int key = GetCollectionIndex(row.Category, bSet: true);
        if (!m_SetsDic.TryGetValue(key, out List<SetData>? sets)) m_SetsDic[key] = sets = [];
        // Items without an entry are dropped, so a set can be shorter than its row.
        sets.Add(new(id, [.. (row.Setitem_list ?? []).Select(Entry).OfType<FoundItem>()]));
    }

    /// <summary>
    /// Null if the item has no row, no page, or isn't listed on its page.
    /// </summary>
    FoundItem? Entry(int itemMetaId) => MetaTable.Instance.Get<item_data>(itemMetaId) is { } item ? GetItemDataByItemMeta(item)?.Find(itemMetaId) : null;
}
