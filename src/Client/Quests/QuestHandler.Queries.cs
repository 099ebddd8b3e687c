using ardo_define;
using Ardo.Data;
using Ardo.Net;
using quest_meta;

namespace Ardo.Quests;

// Which quests are under way, and the rewards that windows ask for.
public sealed partial class QuestHandler
{
    /// <summary>The part of the story that goes on; none while its reward waits, or when all is told.</summary>
    public static Quest.QuestElement? MainQuestInfo => GetFirstQuestByType(QuestType_e.Main) is { } story && !IsEnd(story.MetaData) ? story : null;

    /// <summary>The server has the next word: one part of the story is over and the next hasn't begun, or the player has just said yes to one.</summary>
    internal static bool IsStoryDue => QuestManager.Instance.IsWaitGiveUpPackget || GetFirstQuestByType(QuestType_e.Main) is null;

    /// <summary>It only closes the story: there is nothing to do for it.</summary>
    internal static bool IsEnd(quest_data? row) => row is { Type: QuestType_e.Main, Objective_type1: QuestCategory_e.Impossible };

    /// <summary>The oldest quest of the first of these kinds that there is one of.</summary>
    public static Quest.QuestElement? GetFirstQuestByType(params ReadOnlySpan<QuestType_e> arrQuestType)
    {
        foreach (QuestType_e type in arrQuestType)
            if (QuestData.GetTryQuestListByType(type, out List<Quest.QuestElement> quests) && quests is [var first, ..]) return first;
        return null;
    }

    public bool IsProgressList(int nQuestMetaId) => m_dicProgress.Values.Any(quests => quests.Contains(nQuestMetaId));

    /// <summary>The recipes that the story and the errands in progress still ask for. Achievements run all the time and don't count.</summary>
    public List<int> GetQuestRecipeList() =>
        [.. m_dicProgress.Values.SelectMany(quests => quests).Select(QuestData.GetQuestInfo).Append(MainQuestInfo)
            .Where(quest => quest is { StartQuest: true, Fail: false })
            .SelectMany(quest => quest!.StateCollect.Where(aim => aim.Count < aim.ObjectCount).SelectMany(QuestFunc.Wanted)
                .Append(quest.MetaData?.Reference_meta_id ?? 0))
            .Where(recipe => recipe != 0).Distinct()];

    /// <summary>Puts an errand before all others, because the character has set out for it. False when it stood there already.</summary>
    public bool AutoNpcQuest(int nMetaId)
    {
        if (RowOf(nMetaId)?.Type is not (QuestType_e.Npc or QuestType_e.DailyRandom)) return false;
        if (m_dicProgress.Values.FirstOrDefault(quests => quests.IndexOf(nMetaId) > 0) is not { } list) return false;
        list.Remove(nMetaId);
        list.Insert(0, nMetaId);
        return true;
    }

    public static void RewardGet(int nQuestMetaId) => RewardGetAll([nQuestMetaId]);

    /// <summary>Asks for all of these rewards that wait.</summary>
    public static void RewardGetAll(IEnumerable<int> listQuest)
    {
        if (listQuest.Where(QuestData.IsReward).ToList() is { Count: > 0 } waiting) NetworkManager.Instance?.cq_quest_rewardall(waiting);
    }
}
