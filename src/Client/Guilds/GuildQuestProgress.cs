using Ardo.Data;
using ardo_define;
using guildQuest_meta;

namespace Ardo.Guilds;

/// <summary>A guild quest or guild mission at its current step.</summary>
/// <param name="State">0 for a quest that the guild master hasn't accepted yet.</param>
public sealed record GuildQuestProgress(guildQuest_data Row, int StepIndex, QuestStates_e State, int Count)
{
    static Quest Quests => DataManager.Instance.Access<Quest>();

    public Step Step => Row.Steps[StepIndex];

    /// <summary>Sort order: quests with a reward to take, then available ones, those in progress, and completed ones.</summary>
    int Order => State switch
    {
        QuestStates_e.Rewardable => 3,
        QuestStates_e.Progress => 1,
        QuestStates_e.Complete => 0,
        _ => 2,
    };

    /// <summary>Returns the guild's quests of a type and, with <paramref name="offers"/>, also those that can be accepted.</summary>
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
