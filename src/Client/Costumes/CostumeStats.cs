using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;
using costumeCollection_meta;
using costume_meta;
using costumeset_meta;

namespace Ardo.Costumes;

/// <summary>What clothes are worth in a fight.</summary>
public static class CostumeStats
{
    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>What is worn in the place that a piece would take.</summary>
    public static costume_data? WornInstead(costume_data piece) =>
        MetaTable.Instance.Get<costume_data>(Worn.GetCostume((int)CostumeLookups.GetCostumeTypeFromCostumeMeta(piece)));

    public static int PowerOf(params IEnumerable<int> abilities) => abilities.Sum(id => MetaTable.Instance.Get<ability_data>(id)?.Combat_power ?? 0);

    /// <summary>Several abilities in their usual order, equal values added; held against others, each line says what changes.</summary>
    public static List<StatLine> LinesOf(IEnumerable<int> abilities, IEnumerable<int>? against = null)
    {
        Dictionary<StatType_e, int> sums = Sum(abilities);
        Dictionary<StatType_e, int>? others = against is null ? null : Sum(against);
        Stat stats = DataManager.Instance.Access<Stat>();
        return [.. sums.OrderBy(sum => stats.GetStatOrder(sum.Key))
            .Select(sum => new StatLine(sum.Key, "", sum.Value, others is null ? null : others.GetValueOrDefault(sum.Key)))];
    }

    /// <summary>The last step that so many pieces of a set reach.</summary>
    public static int StepOf(costumeset_data set, int pieces) => set.Ability_list?.LastOrDefault(step => step.Set_level <= pieces)?.Ability_meta_id ?? 0;

    /// <summary>The abilities that worn sets give.</summary>
    public static IEnumerable<int> Sets() =>
        Worn.CloneCostumeSet().Select(worn => MetaTable.Instance.Get<costumeset_data>(worn.Key) is { } set ? StepOf(set, worn.Value) : 0)
            .Where(ability => ability != 0);

    public static IEnumerable<int> Pieces() => Worn.CloneCostumes().Values.Select(id => MetaTable.Instance.Get<costume_data>(id)?.Ability_meta_id ?? 0);

    /// <summary>What was extracted counts while something is worn in its place.</summary>
    public static IEnumerable<int> Extracted() =>
        Worn.GetCostumeExtractionData().Where(taken => Worn.GetCostume((int)taken.Key) != 0).Select(taken => taken.Value.Ability_meta_id);

    /// <summary>What taken collections of these grades give for good.</summary>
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
