using Ardo.Data;
using item_meta;
using prefixsetoption_meta;

namespace Ardo.Items;

// Set effects of worn equipment with the same prefix.
public sealed partial class InventoryManager
{
    const int DEFAULT_SET = 89170100, PLACES = 5;

    /// <summary>Groups of equipment whose prefixes are counted separately.</summary>
    public enum ePREFIX_TYPE
    {
        EQUIPMENT,
        ACCESSORY,
    }

    /// <summary>Returns the slots whose prefixes are counted together. If two prefixes are equally frequent, the one in the first slot counts.</summary>
    public static IEnumerable<int> PlacesOf(ePREFIX_TYPE ePrefixType) => Enumerable.Range(((int)ePrefixType * PLACES) + 1, PLACES);

    /// <summary>Returns the most frequent prefix of the worn equipment.</summary>
    public static PrefixData GetPrefixMeta(ePREFIX_TYPE ePrefixType) => GetPrefixMeta(ePrefixType, DataManager.Instance.Access<Equip>().IeDicEquipDbIDs);

    /// <summary>Returns the combat power of the set effects of this equipment, which contains the items' ids by slot.</summary>
    public static int GetPrefixPower(IReadOnlyDictionary<int, long> equips) =>
        Enum.GetValues<ePREFIX_TYPE>().Sum(type => GetPrefixMeta(type, equips).Power);

    /// <summary>Returns the name of the set to which equipment with this prefix belongs; empty if there is none.</summary>
    public static string SetNameOf(Prefix_type_e prefix) => MetaTable.Instance.All<prefixsetoption_data>()
        .SelectMany(row => row.Prefix_group_list ?? []).FirstOrDefault(group => prefix != 0 && group.Prefix_type == prefix)?.PrefixName ?? "";

    static PrefixData GetPrefixMeta(ePREFIX_TYPE ePrefixType, IReadOnlyDictionary<int, long> equips)
    {
        IGrouping<Prefix_type_e, Prefix_type_e>? looks = PlacesOf(ePrefixType)
            .Select(place => ItemManager.GetElement(equips.GetValueOrDefault(place), out Item.Element item) ? item.AbilityMeta.Prefix_type : 0)
            .Where(look => look != 0).GroupBy(look => look).MaxBy(group => group.Count());
        prefixsetoption_data? set = MetaTable.Instance.All<prefixsetoption_data>()
            .FirstOrDefault(row => looks is not null && row.Prefix_group_list?.Exists(group => group.Prefix_type == looks.Key) == true);
        return looks is null || set is null ? new(0, "", 0, MetaTable.Instance.Get<prefixsetoption_data>(DEFAULT_SET + ((int)ePrefixType * 10)))
            : new(looks.Key, set.Prefix_group_list.Find(group => group.Prefix_type == looks.Key)!.PrefixName, looks.Count(), set);
    }

    /// <summary>A prefix and the number of worn items that have it.</summary>
    public readonly record struct PrefixData(Prefix_type_e ePrefix, string strPrefix, int nPrefixMaxCount, prefixsetoption_data? prefixMeta)
    {
        /// <summary>Whether there are enough items for the first step of the effect.</summary>
        public bool IsApplied => nPrefixMaxCount > 0 && prefixMeta?.Ability_list?.FirstOrDefault() is { } first && nPrefixMaxCount >= first.Set_Num;

        public int Power => PowerOf(nPrefixMaxCount);

        /// <summary>Returns the combat power of the effect with this number of items.</summary>
        public int PowerOf(int count) =>
            CombatPower.GetAbilityCombatPower(prefixMeta?.Ability_list?.FindLast(step => step.Set_Num <= count)?.Ability_meta_id ?? 0);
    }
}
