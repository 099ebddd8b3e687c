/*
 * Gathers the quest ids that questgroup rows list or Scroll items carry, then reports each quest
 * of the types Npc, DailyRandom and Maribel whose id isn't among them.
 */
using ardo_define;
using Ardo.Builder.Rows;
using item_meta;
using questgroup_meta;
using quest_meta;

namespace Ardo.Builder.Checks;

/// <summary>Reports quests that no player can get, because neither a quest group nor a scroll item offers them.</summary>
static class QuestSourceCheck
{
    public static IEnumerable<ContentError> Faults(IReadOnlyList<TableFile> tables)
    {
        Row[] rows = [.. tables.SelectMany(table => table.Rows)];
        // Extra_value is taken as a quest id for Scroll items only.
        HashSet<int> offered =
        [
            .. rows.Select(row => row.Record).OfType<questgroup_data>().SelectMany(group => group.Quests ?? []).Select(entry => entry.Quest_meta_id),
            .. rows.Select(row => row.Record).OfType<item_data>().Where(item => item.Item_type == ItemType_e.Scroll).Select(item => item.Extra_value),
        ];
        // Quests of other types are never reported, even if nothing offers them.
        return rows.Where(row => row.Record is quest_data { Type: QuestType_e.Npc or QuestType_e.DailyRandom or QuestType_e.Maribel }
            && !offered.Contains(row.Id))
            .Select(row => row.Error($"nobody can start quest {row.Id}: list it in a questgroup, or as extra_value of an item of type Scroll"));
    }
}
