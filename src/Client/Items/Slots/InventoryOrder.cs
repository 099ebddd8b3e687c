using Ardo.Data;

namespace Ardo.Items;

/// <summary>Sort order of the inventory: by type, then by grade and level, then by age.</summary>
public static class InventoryOrder
{
    const int KIND = 100_000, GRADE = 1000, LEVEL = 100, LATEST = 999;

    /// <summary>Returns the player's items, including worn ones, that fulfil a condition, in sorted order.</summary>
    public static List<Item.Element> Sorted(Predicate<Item.Element> wanted)
    {
        Inventory bag = DataManager.Instance.Access<Inventory>();
        int count = bag.GetListInventoryCount(), place = LATEST;
        List<Item.Element> things = new(count);
        List<long> keys = new(count);
        for (int i = 0; i < count; i++)
        {
            if (!ItemManager.GetElement(bag.GetItem(i), out Item.Element item) || item.Count == 0 || item.Category == Item.eCATEGORY._None) continue;
            int age = place--;
            if (!wanted(item)) continue;
            // The index in the lower half makes each key unique and leads back to the item.
            keys.Add((((long)int.MaxValue - KeyOf(item, age)) << 32) | (uint)things.Count);
            things.Add(item);
        }
        keys.Sort();
        List<Item.Element> sorted = new(keys.Count);
        foreach (long key in keys) sorted.Add(things[(int)(uint)key]);
        if (sorted.Exists(item => item.Category == Item.eCATEGORY.Socket)) SortJewels(sorted);
        return sorted;
    }

    static int KeyOf(Item.Element item, int age)
    {
        int kind = ItemManager.GetTypeOrder(item.Meta.Item_type, item.Meta.Equip_type) * KIND;
        return item.Category == Item.eCATEGORY.Socket ? kind : kind + age + (item.Grade * GRADE) + (item.Level * LEVEL);
    }

    /// <summary>Sorts the socket items of each type by grade and combat power instead of age.</summary>
    static void SortJewels(List<Item.Element> sorted)
    {
        Dictionary<int, int> sets = [];
        ItemManager.MakeAwakeMetaSort(sets);
        int first = 0;
        while (first < sorted.Count)
        {
            int kind = KeyOf(sorted[first], 0), end = first + 1;
            if (sorted[first].Category != Item.eCATEGORY.Socket)
            {
                first++;
                continue;
            }
            while (end < sorted.Count && sorted[end].Category == Item.eCATEGORY.Socket && KeyOf(sorted[end], 0) == kind) end++;
            (int, int, int, int, long) Rank(Item.Element jewel) => (
                -(int)jewel.Meta.Grade, -jewel.GetBaseCombatPower(), -sets.GetValueOrDefault(jewel.Awaken), -jewel.Exp, jewel.DbId);
            List<Item.Element> jewels = [.. sorted.GetRange(first, end - first).OrderBy(Rank)];
            for (int i = 0; i < jewels.Count; i++) sorted[first + i] = jewels[i];
            first = end;
        }
    }
}
