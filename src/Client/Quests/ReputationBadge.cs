using Ardo.Badges;
using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>The badge of a town: shown while the reward of an achievement for this town can be taken.</summary>
public static class ReputationBadge
{
    public static void Refresh(quest_data row)
    {
        if (row.Reputation_zone == 0) return;
        bool waits = DataManager.Instance.Access<Quest>().GetRewardIter(QuestType_e.Achievement)
            .Any(reward => MetaTable.Instance.Get<quest_data>(reward.MetaId)?.Reputation_zone == row.Reputation_zone);
        if (waits) BadgeManager.Instance.AddBadgeData(eBadgeType.AchievementZone, row.Reputation_zone);
        else BadgeManager.Instance.RemoveBadge(eBadgeType.AchievementZone, row.Reputation_zone);
    }
}
