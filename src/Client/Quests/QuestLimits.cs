using ardo_define;

namespace Ardo.Quests;

/// <summary>How many quests the player may have at a time, where that is limited.</summary>
static class QuestLimits
{
    static readonly Dictionary<QuestType_e, int> s_AtOnce = new() { [QuestType_e.Npc] = 5, [QuestType_e.DailyRandom] = 3, [QuestType_e.Maribel] = 5 };

    public static int AtOnce(QuestType_e type) => s_AtOnce.GetValueOrDefault(type, int.MaxValue);

    public static bool IsFull(QuestType_e type) => QuestManager.Instance.GetQuestHandler.GetQuestProgress(type).Count >= AtOnce(type);
}
