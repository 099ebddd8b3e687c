using Ardo.Data;
using ardo_define;
using guildQuest_meta;

namespace Ardo.Guilds;

/// <summary>A quest or a mission of the guild at its present step.</summary>
/// <param name="State">Nothing for one that the master may still accept.</param>
public sealed record GuildQuestProgress(guildQuest_data Row, int StepIndex, QuestStates_e State, int Count)
{
    static Quest Quests => DataManager.Instance.Access<Quest>();

    public Step Step => Row.Steps[StepIndex];

    /// <summary>What waits to be taken comes first, then offers, then what is under way.</summary>
    int Order => State switch
    {
        QuestStates_e.Rewardable => 3,
        QuestStates_e.Progress => 1,
        QuestStates_e.Complete => 0,
        _ => 2,
    };

    /// <summary>Those of a kind that the guild is at, and on request those on offer.</summary>
    public static IEnumerable<GuildQuestProgress> All(QuestType_e type, bool offers = false)
    {
        Quests.GetTryGuildQuestListByType(type, out List<Quest.StepQuestElement> running);
        List<Quest.ProvideInfo> offered = [];
        if (offers) Quests.GetTryProvideQuestList(type, out offered);
        return running.Select(quest => Of(quest.MetaId, quest.Step, quest.StateType, quest.StateCollect[0].Count))
            .Concat(offered.Select(offer => Of(offer.MetaId, 0, 0, 0)))
            .OfType<GuildQuestProgress>().OrderByDescending(task => task.Order);
    }

    static GuildQuestProgress? Of(int id, int step, QuestStates_e state, int count) =>
        MetaTable.Instance.Get<guildQuest_data>(id) is { } row && step < row.Steps?.Count ? new(row, step, state, count) : null;
}
