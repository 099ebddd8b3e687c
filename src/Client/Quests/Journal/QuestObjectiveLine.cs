using Ardo.Data;
using ardo_define;
using quest_meta;
using unit_meta;

namespace Ardo.Quests;

/// <summary>An objective of a quest and its progress.</summary>
public readonly record struct QuestObjectiveLine(string What, string Count, bool IsDone)
{
    const int WITH = 23377;

    /// <summary>Objectives that are reached once. They are shown with a count, though their table rows have none.</summary>
    static readonly QuestCategory_e[] s_Once = [QuestCategory_e.Meeting, QuestCategory_e.With, QuestCategory_e.Gesture, QuestCategory_e.Guardian];

    /// <summary>Returns a line that shows whether the NPC whom the player escorts or protects is there; null for other quests.</summary>
    public static QuestObjectiveLine? CompanionOf(quest_data row, bool done)
    {
        if (row.Objective_type1 is not (QuestCategory_e.Protect or QuestCategory_e.With or QuestCategory_e.Guardian)
            || MetaTable.Instance.Get<unit_data>(row.Objective_meta_id1) is not { } who) return null;
        bool there = done || QuestManager.Instance.GetProtectedNpcController(0) is not null;
        return new(LocalizeText.Translation(WITH, who.Meta_name ?? ""), done ? "" : UiFormat.Ratio(there ? 1 : 0, 1), there);
    }

    public static IEnumerable<QuestObjectiveLine> Of(quest_data row, bool done)
    {
        IReadOnlyList<Quest.StateInfo> states = DataManager.Instance.Access<Quest>().GetQuestInfo(row.Meta_id)?.StateCollect
            ?? [.. QuestHandler.GetQuestStateList(row)];
        foreach (Quest.StateInfo state in states.Where(state => state.Category != 0))
        {
            // Before a hunt at a certain place begins, the objective is to go there.
            if (!done && state is { Category: QuestCategory_e.MoveAndHunt, Count: 0 } && row.Objective_string2 is { Length: > 0 } way)
            {
                yield return new(way, UiFormat.Ratio(0, 1), false);
                continue;
            }
            int needs = Math.Max(1, state.ObjectCount), has = done ? needs : Math.Min(state.Count, needs);
            bool counts = !done && state.Category is not (QuestCategory_e.Impossible or QuestCategory_e.Damage)
                && (state.ObjectCount > 0 || s_Once.Contains(state.Category));
            yield return new(state.Desc, counts ? UiFormat.Ratio(has, needs) : "", has >= needs);
        }
    }
}
