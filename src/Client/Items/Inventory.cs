using Ardo.Data;
using item_meta;
using static Ardo.Items.InventoryManager;

namespace Ardo.Items;

/// <summary>Indices of the player's items by category, type and table id, the player's costumes, and the ranking of equipment for each slot.</summary>
public sealed class Inventory : IData
{
    readonly List<long> m_listItemDbId = [];
    readonly Dictionary<Item.eCATEGORY, List<long>> m_dicDbIdByCategory = [];
    readonly Dictionary<int, List<long>> m_dicDbIdbyMetaId = [];
    readonly Dictionary<ItemType_e, List<long>> m_dicDbIdByItemType = [];
    readonly Dictionary<int, int> m_listCostmeMetaID = [];
    readonly Dictionary<int, LinkedList<EquipBox>> m_dicBestEquipableBox = [];
    readonly Dictionary<int, LinkedList<EquipBox>> m_dicBestNoneEquipableBox = [];

    /// <summary>The entries of both equipment rankings (items that the player can wear, and items that the player can't wear yet) by item id.</summary>
    readonly Dictionary<long, EquipBox> m_dicEquipBox = [];

    public int CostumeCount => m_listCostmeMetaID.Count;

    /// <summary>Returns the items that the player can wear, ranked for each slot type.</summary>
    public IEnumerable<KeyValuePair<int, LinkedList<EquipBox>>> GetEquipBoxEnumerator() => m_dicBestEquipableBox;

    /// <summary>Returns the items that the player can't wear yet, ranked for each slot type.</summary>
    public IEnumerable<KeyValuePair<int, LinkedList<EquipBox>>> GetNoneEquipBoxEnumerator() => m_dicBestNoneEquipableBox;

    public void Release()
    {
        m_listCostmeMetaID.Clear();
        ClearBox(m_dicBestEquipableBox);
        ClearBox(m_dicBestNoneEquipableBox);
        m_dicEquipBox.Clear();
    }

    public void AddItem(long lItemDbId, Item.AddParam param)
    {
        m_listItemDbId.Add(lItemDbId);
        Add(m_dicDbIdbyMetaId, param.nItemMetaId, lItemDbId);
        Add(m_dicDbIdByCategory, param.eCategory, lItemDbId);
        Add(m_dicDbIdByItemType, param.eItemType, lItemDbId);
    }

    public void RemoveItem(long lItemDbId, Item.RemoveParam param)
    {
        m_listItemDbId.Remove(lItemDbId);
        m_dicDbIdbyMetaId.GetValueOrDefault(param.nItemMetaId)?.Remove(lItemDbId);
        m_dicDbIdByCategory.GetValueOrDefault(param.eCategory)?.Remove(lItemDbId);
        m_dicDbIdByItemType.GetValueOrDefault(param.eItemType)?.Remove(lItemDbId);
    }

    /// <summary>Updates the index after an item has evolved into another one.</summary>
    public void ChangeMetaId(long lItemDbId, int nBefore, int nItemMetaId)
    {
        if (m_dicDbIdbyMetaId.GetValueOrDefault(nBefore)?.Remove(lItemDbId) == true) Add(m_dicDbIdbyMetaId, nItemMetaId, lItemDbId);
    }

    /// <summary>Returns the id of the item at an index in the list of all items.</summary>
    public long GetItem(int nIndex) => m_listItemDbId[nIndex];

    public int GetListInventoryCount() => m_listItemDbId.Count;

    public List<long> GetItemDbIdsFromItemMetaId(int nItemMetaId) => [.. m_dicDbIdbyMetaId.GetValueOrDefault(nItemMetaId) ?? []];

    public List<long> GetItemDbIdsFromCategory(Item.eCATEGORY eCategory) => [.. m_dicDbIdByCategory.GetValueOrDefault(eCategory) ?? []];

    public List<long> GetItemDbIdsFromItemType(ItemType_e eType) => [.. m_dicDbIdByItemType.GetValueOrDefault(eType) ?? []];

    /// <summary>Returns how many of each costume the player has, by costume id.</summary>
    public IReadOnlyDictionary<int, int> GetCostumeList() => m_listCostmeMetaID;

    public int GetCostumeCount(int nCostumeMetaId) => m_listCostmeMetaID.GetValueOrDefault(nCostumeMetaId);

    /// <summary>Returns the number of costumes with this id, despite the method's name.</summary>
    public int GetCostumeMetaId(int key) => m_listCostmeMetaID.GetValueOrDefault(key);

    public bool ContainCostume(int nCostumeMetaId) => m_listCostmeMetaID.ContainsKey(nCostumeMetaId);

    public void ClearCostumeList() => m_listCostmeMetaID.Clear();

    public void AddCostumeMetaId(int nCostumeMetaId, int Count) =>
        m_listCostmeMetaID[nCostumeMetaId] = GetCostumeCount(nCostumeMetaId) + Count;

    /// <summary>Removes a number of costumes; unknown costumes are ignored.</summary>
    public void RemoveCostumeMetaId(int nCostumeMetaId, int Count)
    {
        if (!m_listCostmeMetaID.TryGetValue(nCostumeMetaId, out int held)) return;
        if (held <= Count) m_listCostmeMetaID.Remove(nCostumeMetaId);
        else m_listCostmeMetaID[nCostumeMetaId] = held - Count;
    }

    public void AddEquipAbleItem(int nEquipPosition, EquipBox box) => Insert(m_dicBestEquipableBox, nEquipPosition, box);

    public void AddNoneEquipAbleItem(int nEquipPosition, EquipBox box) => Insert(m_dicBestNoneEquipableBox, nEquipPosition, box);

    public void RemoveEquipAbleItem(int nEquipPosition, EquipBox box) => Remove(m_dicBestEquipableBox, nEquipPosition, box);

    public void RemoveNoneEquipAbleItem(int nEquipPosition, EquipBox box) => Remove(m_dicBestNoneEquipableBox, nEquipPosition, box);

    public EquipBox? GetEquipBox(long lItemDbId) => m_dicEquipBox.GetValueOrDefault(lItemDbId);

    /// <summary>Returns the items that the player can wear in a slot, the best first.</summary>
    public IReadOnlyList<EquipBox> GetLinkedListEquipAbleBox(int nEquipPosition) =>
        [.. m_dicBestEquipableBox.GetValueOrDefault(nEquipPosition) ?? []];

    /// <summary>Returns the items for a slot that the player can't wear yet, the best first.</summary>
    public IReadOnlyList<EquipBox> GetLinkedListNoneEquipAbleBox(int nEquipPosition) =>
        [.. m_dicBestNoneEquipableBox.GetValueOrDefault(nEquipPosition) ?? []];

    /// <summary>Clears a ranking and each of its lists, because callers may still hold a reference to a list.</summary>
    static void ClearBox(Dictionary<int, LinkedList<EquipBox>> map)
    {
        foreach (LinkedList<EquipBox> boxes in map.Values) boxes.Clear();
        map.Clear();
    }

    static void Add<TKey>(Dictionary<TKey, List<long>> map, TKey key, long id)
        where TKey : notnull
    {
        if (!map.TryGetValue(key, out List<long>? ids)) map[key] = ids = [];
        if (!ids.Contains(id)) ids.Add(id);
    }

    /// <summary>Inserts an entry after all that are better or equal.</summary>
    void Insert(Dictionary<int, LinkedList<EquipBox>> map, int position, EquipBox box)
    {
        if (!map.TryGetValue(position, out LinkedList<EquipBox>? boxes)) map[position] = boxes = new();
        m_dicEquipBox[box.lDbID] = box;
        LinkedListNode<EquipBox>? place = boxes.First;
        while (place is not null && place.Value.CompareTo(box) != 1) place = place.Next;
        if (place is null) boxes.AddLast(box);
        else boxes.AddBefore(place, box);
    }

    void Remove(Dictionary<int, LinkedList<EquipBox>> map, int position, EquipBox box)
    {
        if (map.GetValueOrDefault(position)?.Remove(box) == true) m_dicEquipBox.Remove(box.lDbID);
    }
}
