using Ardo.Data;
using Ardo.Items;
using ability_meta;
using ardo_define;
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>One of the three stats that an extraction has given.</summary>
/// <param name="No">Index of the list that the stat comes from: 0, 1 or 2.</param>
/// <param name="Ability">The stat.</param>
/// <param name="List">All possible stats of that list.</param>
public sealed record ExtractionValue(int No, ability_data Ability, IReadOnlyList<ability_info> List)
{
    public StatLine Line => new(Ability.AbilityType01, "", Ability.Value01);

    public ItemGrade_e Grade => List.FirstOrDefault(entry => entry.Ability_meta_id == Ability.Meta_id)?.Grade ?? 0;

    /// <summary>The lowest and the highest possible value as text.</summary>
    public string Range => RangeOf(List);

    public static IReadOnlyList<ability_info>[] ListsOf(costume_data costume) =>
        MetaTable.Instance.Get<costume_extraction_data>(costume.Extraction_meta_id) is { } row
            ? [row.Ability01_list ?? [], row.Ability02_list ?? [], row.Ability03_list ?? []] : [];

    public static string RangeOf(IEnumerable<ability_info> list)
    {
        StatLine[] lines = [.. LinesOf(list)];
        return lines is [.., var last] ? $"{At(lines.Min(line => line.Value))}~{At(lines.Max(line => line.Value))}" : "";

        string At(int value) => (last with { Value = value }).Text;
    }

    public static IEnumerable<StatLine> LinesOf(IEnumerable<ability_info> list) => list
        .Select(entry => MetaTable.Instance.Get<ability_data>(entry.Ability_meta_id)).OfType<ability_data>()
        .Select(row => new StatLine(row.AbilityType01, "", row.Value01));

    /// <summary>Returns the stats of an extraction.</summary>
    public static List<ExtractionValue> Of(costume_extraction_decide_info draw)
    {
        IReadOnlyList<ability_info>[] lists = MetaTable.Instance.Get<costume_data>(draw.Extraction_costume_meta_id) is { } costume ? ListsOf(costume) : [];
        List<ExtractionValue> values = [];
        for (int i = 0; i < Math.Min(lists.Length, draw.Extraction_abilitys?.Count ?? 0); i++)
            if (MetaTable.Instance.Get<ability_data>(draw.Extraction_abilitys![i]) is { } ability) values.Add(new(i, ability, lists[i]));
        return values;
    }
}
