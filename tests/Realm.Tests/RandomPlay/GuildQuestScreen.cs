/*
 * Mirrors the quests and missions that the server reports for the guild, and offers deeds to
 * accept them, fulfil their conditions and claim rewards. Join requests the list, whose answer
 * replaces the mirror. Answers to single requests overwrite one entry, and notices that something
 * is rewardable lead to a new list request.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_quest;
using guildQuest_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The guild's weekly quests and daily missions.</summary>
sealed class GuildQuestScreen(RandomPlayer player) : GuildPage(player)
{
    Dictionary<int, QuestStepInfo> m_quests = [];

    /// <summary>
    /// Accepting has a weight of 0 unless the player is the master. The reward deed sorts by
    /// Meta_id, so a pick doesn't depend on the dictionary's order, and yields null if nothing is
    /// rewardable. The last deed reports a step's full Condition_count at once, for a quest from
    /// the game's data that the guild needn't have accepted.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Own.Id == 0 ? [] :
    [
        new(IsMaster ? 3 : 0, () => new cq_guild_quest_accept { Meta_id = AnyQuest().Meta_id }),
        new(3, () => Log.Pick(m_quests.Values.Where(quest => quest.States == QuestStates_e.Rewardable).OrderBy(quest => quest.Meta_id)) switch
        {
            null => null,
            { Type: QuestType_e.GuildQuest } quest => new cq_guild_quest_reward { Meta_id = quest.Meta_id },
            var mission => new cq_guild_mission_reward { Meta_id = mission.Meta_id },
        }),
        new(3, () => Log.Pick(AnyQuest().Steps) is { } step
            ? Do($"does {step.Condition_type}", avatar => Play.Game.ReportDeed(avatar, (QuestCategory_e)step.Condition_type, 0, step.Condition_count)) : null),
    ];

    public override void Join(long guild) => Player.Send(new cq_guild_quest_list());

    public override void Forget() => m_quests = [];

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_guild_quest_list answer:
                m_quests = (answer.Proceeding_quest ?? []).ToDictionary(quest => quest.Meta_id);
                break;
            case sa_guild_quest_accept answer:
                Take(answer.Accept_quest_info);
                break;
            case sa_guild_quest_reward answer:
                Take(answer.Quest_info);
                break;
            case sa_guild_mission_reward answer:
                Take(answer.Quest_info);
                break;
            // Nothing is read from these notices; the new states come with the requested list.
            case sn_guild_quest_rewardable or sn_guild_mission_rewardable:
                Player.Send(new cq_guild_quest_list());
                break;
        }
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar) =>
    [
        new("guild quests", Shown(m_quests.Values), Shown(Play.Game.Get<GuildQuests>().Shown(guild, self)), Seconds: 60),
    ];

    /// <summary>
    /// Both sides are reduced to ID, step and state, so a difference in the progress within a step
    /// doesn't show up.
    /// </summary>
    static string Shown(IEnumerable<QuestStepInfo> quests) => Fact.Set(quests.Select(quest => (quest.Meta_id, quest.Step, quest.States)));

    guildQuest_data AnyQuest() => Log.Pick(Play.Game.Data.Rows<guildQuest_data>().Values.OrderBy(quest => quest.Meta_id))!;

    void Take(QuestStepInfo quest) => m_quests[quest.Meta_id] = quest;
}
