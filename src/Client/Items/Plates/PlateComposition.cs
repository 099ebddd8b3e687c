using ardo_define;
using Ardo.Data;
using item_meta;
using platecompose_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Items;

/// <summary>The possible results of combining three plates, by the same rules as the server's.</summary>
/// <param name="Row">The row with the price and the results.</param>
/// <param name="Key">The key item that can be used for a better minimum grade; null if none fits.</param>
/// <param name="SpecialRate">The chance of a special plate, in percent.</param>
public sealed record PlateComposition(platecompose_data Row, keycompose_info? Key, int SpecialRate)
{
    /// <summary>Number of plates to combine.</summary>
    public const int Needed = 3;

    /// <summary>Returns the composition for these plates; null if their total value is too low.</summary>
    public static PlateComposition? Of(IReadOnlyCollection<item_data> plates)
    {
        int worth = plates.Sum(plate => plate.Compose_exp);
        List<platecompose_data> rows = [.. MetaTable.Instance.All<platecompose_data>()];
        platecompose_data? row = rows.Where(row => !IsKeyRow(row) && row.Compose_Value <= worth).MaxBy(row => row.Compose_Value);
        keycompose_info? key = rows.Find(IsKeyRow)?.Key_compose_list.Where(key => key.Compose_Value <= worth).MaxBy(key => key.Compose_Value);
        ConfigManager.Plate rules = ConfigManager.Instance.GetPlateInfo();
        int special = plates.Count(plate => plate.Item_type == ItemType_e.SpecialPlate);
        return row is null ? null : new(row, key, rules.special_plate_default_per + (special * rules.special_plate_per));
    }

    /// <summary>Returns the lowest and the highest possible grade, each with the plate's level. A key raises the lowest one.</summary>
    public ((ItemGrade_e Grade, int Level) From, (ItemGrade_e Grade, int Level) To) Grades(bool withKey)
    {
        List<(ItemGrade_e Grade, int Level)> plates = [.. Results(Row.RewardGroup_meta_id).Concat(Results(Row.Special_RewardGroup_meta_id))
            .Select(plate => (plate.Grade, (int)plate.Level)).Order()];
        (ItemGrade_e Grade, int Level) to = plates.LastOrDefault(), least = withKey && Key is { } key ? (key.Min_grade, key.Min_level) : default;
        return (plates.Append(least).FirstOrDefault(plate => plate.CompareTo(least) >= 0), to);
    }

    static bool IsKeyRow(platecompose_data row) => row.Key_compose_list is { Count: > 0 };

    static IEnumerable<item_data> Results(int group) =>
        (MetaTable.Instance.Get<rewardgroup_data>(group)?.Rewardgroup_list ?? [])
            .SelectMany(match => MetaTable.Instance.Get<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? [])
            .Where(item => item.Weight_rate > 0).Select(item => MetaTable.Instance.Get<item_data>(item.Item_meta_id)).OfType<item_data>();
}
