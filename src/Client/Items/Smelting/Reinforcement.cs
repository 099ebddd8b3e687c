using System.Globalization;
using Ardo.Data;
using event_meta;
using item_meta;
using reinforce_meta;
using reinforcematerial_meta;

namespace Ardo.Items;

/// <summary>Cost, chance and result of reinforcing equipment.</summary>
public static class Reinforcement
{
    const int PER_CENT = 100, EVENT_BONUS = 900980157;

    /// <summary>Returns the row of the item's next reinforcement; null if it can't be reinforced further.</summary>
    public static levelinfo? StepOf(Item.Element gear) =>
        CurveOf(gear) is { } curve && gear.ReinforceLevel < curve.Count - 1 ? curve[gear.ReinforceLevel] : null;

    /// <summary>Returns the row of the item's current level, which also has the price of transferring that level.</summary>
    public static levelinfo? LevelRowOf(Item.Element gear) => CurveOf(gear)?.ElementAtOrDefault(gear.ReinforceLevel);

    /// <summary>Returns the item's highest reinforcement level; 0 if it can't be reinforced.</summary>
    public static int HighestOf(Item.Element gear) => Math.Max(1, CurveOf(gear)?.Count ?? 1) - 1;

    /// <summary>Whether a reinforcement stone can be used for an item. Stones without a group fit all items.</summary>
    public static bool Fits(Item.Element stone, Item.Element gear) =>
        stone.AbilityMeta.EquipgroupType == 0 || stone.AbilityMeta.EquipgroupType == gear.AbilityMeta.EquipgroupType;

    /// <summary>Returns the chance of success in percent, without the bonus of an event.</summary>
    public static int ChanceOf(levelinfo step) => Math.Clamp(step.Success_rate / PER_CENT, 0, PER_CENT);

    /// <summary>Returns the chance of success in percent, including the bonus of a current event.</summary>
    public static int TotalChanceOf(levelinfo step) => Math.Clamp((step.Success_rate + EventRateOf(step)) / PER_CENT, 0, PER_CENT);

    /// <summary>Returns a text with the event bonus, which leaves out less than a tenth of a percent; empty if there is none.</summary>
    public static string BonusOf(levelinfo step)
    {
        int rate = EventRateOf(step);
        string format = rate % PER_CENT < 10 ? "f0" : "f1";
        return rate < 1 ? "" : LocalizeText.Translation(EVENT_BONUS, ((decimal)rate / PER_CENT).ToString(format, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Returns the lowest and the highest level that a successful reinforcement with this stone can reach. Without a stone, both values are the next level.
    /// </summary>
    public static (int Least, int Most) ReachOf(Item.Element gear, Item.Element stone)
    {
        int highest = HighestOf(gear);
        List<rate_value_info> gains = stone.IsValid ? MetaTable.Instance.Get<reinforcematerial_data>(stone.Meta.Extra_value)?.Success_rate_values ?? [] : [];
        int To(int gain) => Math.Min(highest, gear.ReinforceLevel + gain);
        return gains.Count == 0 ? (To(1), To(1)) : (To(gains[0].Enhance_value), To(gains[^1].Enhance_value));
    }

    /// <summary>Returns the lowest-grade stone that can be used for an item.</summary>
    public static item_data? StoneFor(Item.Element gear) => MetaTable.Instance.All<item_data>()
        .Where(row => row.Item_type == ItemType_e.reinforceMaterial && (row.EquipgroupType == 0 || row.EquipgroupType == gear.AbilityMeta.EquipgroupType))
        .MinBy(row => row.Grade);

    static int EventRateOf(levelinfo step) =>
        MetaTable.Instance.All<event_data>().Any(row => row.Enhance_bonus >= 1 && TimeManager.IsNow(row.Start_date, row.End_date)) ? step.Event_rate : 0;

    static List<levelinfo>? CurveOf(Item.Element gear) =>
        gear is { IsValid: true, Meta.Item_type: ItemType_e.EquipNormal }
            ? MetaTable.Instance.Get<reinforce_data>(gear.AbilityMeta.Reinforce_meta_id)?.Levelinfos : null;
}
