using Ardo.Badges;
using Ardo.Data;
using rewardstep_meta;

namespace Ardo.Progression;

/// <summary>The three rewards for collecting titles. Each needs a certain number of titles.</summary>
public sealed class TitleReward
{
    const int STEPS = 3;

    readonly List<int> m_listCompleteCount = [.. (Row?.Step_list ?? []).Select(step => step.Complete_count)];

    /// <summary>Whether the badge for a reached reward has already been added. Reset when the player takes a reward.</summary>
    bool m_bRewardAble;

    public static int MetaId => ConfigManager.Instance.config.titlereward_meta;

    /// <summary>Number of steps that the player has reached.</summary>
    public int RewardStep { get; private set; }

    /// <summary>Number of steps whose reward was taken.</summary>
    public int RewardCompleteStep { get; private set; }

    public bool IsReward => RewardCompleteStep < RewardStep;

    static rewardstep_data? Row => MetaTable.Instance.Get<rewardstep_data>(MetaId);

    public void CompleteReward(int nRewardStep)
    {
        RewardCompleteStep = nRewardStep;
        m_bRewardAble = false;
    }

    public void SetRewardStep(int nCompleteCount)
    {
        if (m_listCompleteCount.Count < STEPS) return;
        RewardStep = m_listCompleteCount.Take(STEPS).TakeWhile(count => nCompleteCount >= count).Count();
        if (m_bRewardAble || !IsReward) return;
        m_bRewardAble = true;
        BadgeManager.Instance.AddBadgeData(eBadgeType.TitleMyInfoTab, 1);
    }
}
