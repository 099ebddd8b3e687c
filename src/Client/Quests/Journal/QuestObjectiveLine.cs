using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>An objective of a quest and its progress.</summary>
public readonly record struct QuestObjectiveLine(string What, string Count, bool IsDone)
{
    public static IEnumerable<QuestObjectiveLine> Of(quest_data row, bool done)
    {
        IReadOnlyList<Quest.StateInfo> states = DataManager.Instance.Access<Quest>().GetQuestInfo(row.Meta_id)?.StateCollect
            ?? [.. QuestHandler.GetQuestStateList(row)];
        foreach (Quest.StateInfo state in states.Where(state => state.Category != 0))
        {
            int needs = Math.Max(1, state.ObjectCount), has = done ? needs : Math.Min(state.Count, needs);
            yield return new(state.Desc, state.Category is QuestCategory_e.Impossible or QuestCategory_e.Damage ? ""
                : UiFormat.Ratio(has, needs), has >= needs);
        }
    }
}
