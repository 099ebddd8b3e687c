using Ardo.Ui;

namespace Ardo.Items;

/// <summary>One reward in a list of them.</summary>
public sealed class RewardRow : Row<RewardItem.IRewardData>
{
    public RewardItem m_rewardItem = null!;

    protected override void Show(RewardItem.IRewardData data) => m_rewardItem.Set(data);
}
