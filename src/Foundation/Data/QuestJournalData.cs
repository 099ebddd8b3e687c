using Ardo.Badges;
using questInfo_meta;
using reward_meta;
using rewardstep_meta;

namespace Ardo.Data;

/// <summary>A journal chapter: its completed quests and the three reward steps.</summary>
public sealed class QuestJournalData(int nMetaId, questInfo_data pQuestInfoData, int nZoneMetaId)
{
    public const int STEPS = 3;

    readonly List<step_info> m_listStep = MetaTable.Instance.Get<rewardstep_data>(pQuestInfoData.Rewardstep_meta_id)?.Step_list ?? [];
    readonly HashSet<int> m_listCompleteQuest = [];

    bool m_bRewardAble;

    public int MetaId => nMetaId;

    public int ZoneMetaId => nZoneMetaId;

    public questInfo_data QuestInfoData => pQuestInfoData;

    /// <summary>The highest step reached, 0 to 3.</summary>
    public int RewardStep { get; private set; }

    /// <summary>The highest step whose reward the player has received, 0 to 3.</summary>
    public int RewardCompleteStep { get; private set; }

    public IReadOnlyCollection<int> ListCompleteQuest => m_listCompleteQuest;

    public int CompleteCount => m_listCompleteQuest.Count;

    public int TotalQuestCount => pQuestInfoData.Quest_lists?.Count ?? 0;

    /// <summary>The number of completed quests that each step requires.</summary>
    public IEnumerable<int> ListCompleteCount => m_listStep.Select(step => step.Complete_count);

    public IEnumerable<int> ListRewardMetaId => m_listStep.Select(step => step.Reward_meta_id);

    /// <summary>For each step whose reward has been received, the number of completed quests that the step requires; 0 for the other steps.</summary>
    public int[] ListRewardStep { get; } = new int[STEPS];

    public bool IsReward() => RewardCompleteStep < RewardStep;

    public void SetCompleteQuest(int nQuestMetaID)
    {
        m_listCompleteQuest.Add(nQuestMetaID);
        if (m_listStep.Count < STEPS) return;
        RewardStep = m_listStep.Take(STEPS).ToList().FindLastIndex(step => CompleteCount >= step.Complete_count) + 1;
        if (m_bRewardAble || !IsReward()) return;
        m_bRewardAble = true;
        BadgeManager.Instance.AddBadgeData(eBadgeType.LocalQuestItem, pQuestInfoData.Group_num);
    }

    /// <summary>Marks the rewards up to a step as received. Returns the total amount of the rewards that hadn't been received before.</summary>
    public int CompleteReward(int nRewardStep)
    {
        RewardCompleteStep = nRewardStep;
        int sum = 0;
        for (int i = 0; i < Math.Min(nRewardStep, STEPS); i++)
        {
            if (ListRewardStep[i] != 0 || i >= m_listStep.Count) continue;
            ListRewardStep[i] = m_listStep[i].Complete_count;
            sum += MetaTable.Instance.Get<reward_data>(m_listStep[i].Reward_meta_id)?.Reward_type_value_list?.FirstOrDefault()?.Value ?? 0;
        }
        // The player may have reached another step since the reward was requested.
        m_bRewardAble = IsReward();
        if (!m_bRewardAble) BadgeManager.Instance.RemoveBadge(eBadgeType.LocalQuestItem, pQuestInfoData.Group_num);
        return sum;
    }
}
