/*
 * Turns server messages and the stored quest data into badges. Missions and single quests take
 * their ids from the packet and only add badges here, while guild quests and guild missions ignore
 * the packet's content and match their badges to the stored list.
 */
using Ardo.Badges;
using ardo_define;
using ardo_msg_quest;
using Ardo.Data;

namespace Ardo.Quests;

/// <summary>Badges for quests and missions whose reward can be taken.</summary>
sealed class QuestBadges : BadgeRules
{
    static void MissionItem(object? packet)
    {
        if (packet is sn_mission_rewardable notice) Badges.AddBadgeData(eBadgeType.MissionItem, notice.Meta_id);
        if (packet is not sa_mission_info answer) return;
        foreach (QuestStepInfo mission in answer.Quests ?? [])
            if (mission.States == QuestStates_e.Rewardable) Badges.AddBadgeData(eBadgeType.MissionItem, mission.Meta_id);
    }

    /// <summary>
    /// The packet is the quest's id itself, and the badge type is derived from that id.
    /// </summary>
    static void QuestRewardableItem(object? packet)
    {
        if (packet is int quest) Badges.AddBadgeData(BadgeManager.GetBadgeFromQuestId(quest), quest);
    }

    static void GuildQuestItem(object? packet) => AddGuildQuests(QuestType_e.GuildQuest, eBadgeType.GuildQuestItem);

    static void GuildMissionItem(object? packet) => AddGuildQuests(QuestType_e.GuildMission, eBadgeType.GuildMissionItem);

    static void AddGuildQuests(QuestType_e type, eBadgeType badge)
    {
        DataManager.Instance.Access<Quest>().GetTryGuildQuestListByType(type, out List<Quest.StepQuestElement> quests);
        // The ids are widened to long so that they can be compared with the badge ids below. With
        // badges 1 and 2 present and quests 2 and 3 rewardable, 1 is removed, then 2 and 3 are
        // added.
        long[] waiting = [.. quests.Where(quest => quest.StateType == QuestStates_e.Rewardable).Select(quest => (long)quest.MetaId)];
        // Rewards that weren't taken expire at the end of the day or week, so their badges are removed.
        foreach (long gone in Badges.GetBadgeIdsOnlyMine(badge).Except(waiting)) Badges.RemoveBadge(badge, gone);
        foreach (long quest in waiting) Badges.AddBadgeData(badge, quest);
    }
}
