/*
 * Hands the quest data in the server's messages to GuildQuestHandler and keeps two badges current,
 * GuildQuestItem for quests and GuildMissionItem for missions. Both kinds go through the same
 * handler methods, so the type of the message decides which badge changes. Notices that a reward
 * is ready add the quest's id to the badge, while list and reward responses have the badge
 * updated.
 */
using Ardo.Badges;
using Ardo.Net;
using ardo_msg_area;
using ardo_msg_quest;
using npc_meta;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about guild quests.</summary>
sealed class GuildQuestsReceiver : FeatureReceiver
{
    /// <summary>Stores the quests that the guild quest NPC sends with this response, so that no further request is needed.</summary>
    void sa_talk_npc_open_store(sa_talk_npc_open_store answer)
    {
        // Responses from other NPC types, or without the master flag, leave the handler's lists
        // alone. A missing list counts as empty.
        if (answer is { Type: NpcType_e.GuildQuestMaster, Is_master: true })
            GuildQuestHandler.SetGuildMasterQuestList(answer.Receivable_quests ?? [], answer.Proceeding_quest ?? []);
    }

    void sa_guild_quest_list(sa_guild_quest_list answer)
    {
        // The list goes in before both badges are updated, since one response covers quests and
        // missions.
        GuildQuestHandler.SetGuildQuestList(answer.Proceeding_quest ?? []);
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildQuestItem);
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildMissionItem);
    }

    void sa_guild_quest_accept(sa_guild_quest_accept answer) => GuildQuestHandler.SetGuildQuestAccept(answer.Accept_quest_info);

    void sa_guild_quest_reward(sa_guild_quest_reward answer)
    {
        GuildQuestHandler.SetGuildQuestRewardGet(answer.Quest_info);
        // The next step may already have a reward to take.
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildQuestItem);
    }

    void sa_guild_mission_reward(sa_guild_mission_reward answer)
    {
        GuildQuestHandler.SetGuildQuestRewardGet(answer.Quest_info);
        BadgeManager.Instance.UpdateBadge(eBadgeType.GuildMissionItem);
    }

    void sn_guild_quest_rewardable(sn_guild_quest_rewardable notice)
    {
        BadgeManager.Instance.AddBadgeData(eBadgeType.GuildQuestItem, notice.Meta_id);
        GuildQuestHandler.SetGuildQuestRewardable(notice.Meta_id, notice.Step);
    }

    void sn_guild_mission_rewardable(sn_guild_mission_rewardable notice)
    {
        BadgeManager.Instance.AddBadgeData(eBadgeType.GuildMissionItem, notice.Meta_id);
        GuildQuestHandler.SetGuildQuestRewardable(notice.Meta_id, notice.Step);
    }
}
