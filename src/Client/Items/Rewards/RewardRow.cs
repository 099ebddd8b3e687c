using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows a reward in a list.</summary>
public sealed class RewardRow : Row<RewardItem.IRewardData>
{
    public RewardItem m_rewardItem = null!;

    protected override void Show(RewardItem.IRewardData data) => m_rewardItem.Set(data);
}
