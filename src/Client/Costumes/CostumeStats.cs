using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;
using costumeCollection_meta;
using costume_meta;
using costumeset_meta;

namespace Ardo.Costumes;

/// <summary>Calculates stats and combat power of costumes.</summary>
public static class CostumeStats
{
    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>Returns the equipped costumes that are taken off when the player puts <paramref name="piece"/> on.</summary>
    public static IEnumerable<costume_data> ReplacedCostumes(costume_data piece)
    {
        Dictionary<int, int> worn = Worn.CloneCostumes();
        return InventoryManager.MakeReleaseCostumeIndexList(piece, worn)
            .Select(slot => MetaTable.Instance.Get<costume_data>(worn[slot])).OfType<costume_data>();
    }

    public static int PowerOf(params IEnumerable<int> abilities) => abilities.Sum(id => MetaTable.Instance.Get<ability_data>(id)?.Combat_power ?? 0);

    /// <summary>
    /// Returns the summed stats of several abilities in display order. With <paramref name="against"/>, each line also has the other abilities' value for
    /// comparison.
    /// </summary>
    public static List<StatLine> LinesOf(IEnumerable<int> abilities, IEnumerable<int>? against = null)
    {
        Dictionary<StatType_e, int> sums = Sum(abilities);
        Dictionary<StatType_e, int>? others = against is null ? null : Sum(against);
        Stat stats = DataManager.Instance.Access<Stat>();
        return [.. sums.OrderBy(sum => stats.GetStatOrder(sum.Key))
            .Select(sum => new StatLine(sum.Key, "", sum.Value, others is null ? null : others.GetValueOrDefault(sum.Key)))];
    }

    /// <summary>Returns the ability of the highest set level that this number of pieces reaches; 0 for none.</summary>
    public static int StepOf(costumeset_data set, int pieces) => set.Ability_list?.LastOrDefault(step => step.Set_level <= pieces)?.Ability_meta_id ?? 0;

    /// <summary>Returns the abilities of all equipped costume sets.</summary>
    public static IEnumerable<int> Sets() =>
        Worn.CloneCostumeSet().Select(worn => MetaTable.Instance.Get<costumeset_data>(worn.Key) is { } set ? StepOf(set, worn.Value) : 0)
            .Where(ability => ability != 0);

    public static IEnumerable<int> Pieces() => Worn.CloneCostumes().Values.Select(id => MetaTable.Instance.Get<costume_data>(id)?.Ability_meta_id ?? 0);

    /// <summary>Returns the extracted abilities that are active. An extracted ability is active while its slot has a costume.</summary>
    public static IEnumerable<int> Extracted() =>
        Worn.GetCostumeExtractionData().Where(taken => Worn.GetCostume((int)taken.Key) != 0).Select(taken => taken.Value.Ability_meta_id);

    /// <summary>Returns the permanent abilities from completed collections of these grades. Only collections whose reward was received count.</summary>
    public static IEnumerable<int> Collections(params IReadOnlyCollection<collectionGrade_e> grades) =>
        InventoryManager.Instance.GetListCompleteCollectionMetaId(grades)
            .Select(id => MetaTable.Instance.Get<costumeCollection_data>(id)?.Reward_Ability_Id ?? 0);

    static Dictionary<StatType_e, int> Sum(IEnumerable<int> abilities)
    {
        Dictionary<StatType_e, int> sums = [];
        foreach (ability_data row in abilities.Select(MetaTable.Instance.Get<ability_data>).OfType<ability_data>())
            foreach ((StatType_e type, int value) in Stat.GetStats(row)) sums[type] = sums.GetValueOrDefault(type) + value;
        return sums;
    }
}
