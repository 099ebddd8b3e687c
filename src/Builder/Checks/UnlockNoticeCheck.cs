/*
 * Compares two kinds of table rows in two passes: the first collects the ids that some level
 * announces, the second yields an error for each level-bound feature whose id isn't among them.
 * The method is an iterator, so nothing is checked until the caller enumerates the result.
 */
using Ardo.Builder.Rows;
using contentsmilestone_meta;
using contentsopenlevel_meta;

namespace Ardo.Builder.Checks;

/// <summary>Reports features that unlock at a character level without an announcement. Features without an icon need none.</summary>
static class UnlockNoticeCheck
{
    public static IEnumerable<ContentError> Faults(IReadOnlyList<TableFile> tables)
    {
        Row[] rows = [.. tables.SelectMany(table => table.Rows)];
        // A level without a list counts as empty. The ids aren't tied to their level, so an
        // announcement at any level satisfies the check.
        HashSet<int> announced = [.. rows.Select(row => row.Record).OfType<contentsopenlevel_data>().SelectMany(level => level.Openlevel_list ?? [])
            .Where(part => part.Contents_type == contents_type_e.slotopen).Select(part => part.Contents_value)];
        // Features open from level 1 are passed over, and a null icon path fails the pattern just
        // like an empty one.
        foreach (Row row in rows)
            if (row.Record is contentsmilestone_data { Open_type: open_type_e.character_level, Open_value: > 1, Display_ui_path.Length: > 0 } part
                && !announced.Contains(row.Id))
                yield return row.Error($"{part.Ui_type} unlocks at a level without an announcement: "
                    + $"add (slotopen {row.Id}) to level {part.Open_value} in contentsopenlevel");
    }
}
