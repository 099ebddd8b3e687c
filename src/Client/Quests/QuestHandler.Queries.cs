using ardo_define;
using Ardo.Data;
using Ardo.Net;
using quest_meta;

namespace Ardo.Quests;

// Queries about quests in progress, and requests for rewards.
public sealed partial class QuestHandler
{
    /// <summary>The current main quest; null while the reward of a completed main quest is waiting, or after the last main quest.</summary>
    public static Quest.QuestElement? MainQuestInfo => GetFirstQuestByType(QuestType_e.Main) is { } story && !IsEnd(story.MetaData) ? story : null;

    /// <summary>
    /// Whether the client has to wait for the server: the next main quest hasn't arrived yet, or a request to restart or give up a quest is unanswered.
    /// </summary>
    internal static bool IsStoryDue => QuestManager.Instance.IsWaitGiveUpPackget || GetFirstQuestByType(QuestType_e.Main) is null;

    /// <summary>Whether the row only marks the end of the main story. It has no objective that can be reached.</summary>
    internal static bool IsEnd(quest_data? row) => row is { Type: QuestType_e.Main, Objective_type1: QuestCategory_e.Impossible };

    /// <summary>
    /// Returns the player's oldest quest of the given type; with several types, of the first one for which he has a quest. Null if he has none.
    /// </summary>
    public static Quest.QuestElement? GetFirstQuestByType(params ReadOnlySpan<QuestType_e> arrQuestType)
    {
        foreach (QuestType_e type in arrQuestType)
            if (QuestData.GetTryQuestListByType(type, out List<Quest.QuestElement> quests) && quests is [var first, ..]) return first;
        return null;
    }

    public bool IsProgressList(int nQuestMetaId) => m_dicProgress.Values.Any(quests => quests.Contains(nQuestMetaId));

    /// <summary>
    /// Returns the recipes that the main quest and other active quests still need. Recipes for achievements are left out, since achievements are always active.
    /// </summary>
    public List<int> GetQuestRecipeList() =>
        [.. m_dicProgress.Values.SelectMany(quests => quests).Select(QuestData.GetQuestInfo).Append(MainQuestInfo)
            .Where(quest => quest is { StartQuest: true, Fail: false })
            .SelectMany(quest => quest!.StateCollect.Where(aim => aim.Count < aim.ObjectCount).SelectMany(QuestFunc.Wanted)
                .Append(quest.MetaData?.Reference_meta_id ?? 0))
            .Where(recipe => recipe != 0).Distinct()];

    /// <summary>Moves an NPC quest to the top of its list, because auto-play follows it now. Returns false if it was there already.</summary>
    public bool AutoNpcQuest(int nMetaId)
    {
        if (RowOf(nMetaId)?.Type is not (QuestType_e.Npc or QuestType_e.DailyRandom)) return false;
        if (m_dicProgress.Values.FirstOrDefault(quests => quests.IndexOf(nMetaId) > 0) is not { } list) return false;
        list.Remove(nMetaId);
        list.Insert(0, nMetaId);
        return true;
    }

    public static void RewardGet(int nQuestMetaId) => RewardGetAll([nQuestMetaId]);

    /// <summary>Requests all rewards of these quests that can be taken.</summary>
    public static void RewardGetAll(IEnumerable<int> listQuest)
    {
        if (listQuest.Where(QuestData.IsReward).ToList() is { Count: > 0 } waiting) NetworkManager.Instance?.cq_quest_rewardall(waiting);
    }
}
