/*
 * Passes one reward to its item widget and, if the row has a label, shows its name.
 */
using Ardo.Ui;

namespace Ardo.Items;

public sealed class RewardRow : Row<RewardItem.IRewardData>
{
    public RewardItem m_rewardItem = null!;
    public Label? m_lbName;

    protected override void Show(RewardItem.IRewardData data)
    {
        m_rewardItem.Set(data);
        m_lbName?.Text = RewardItem.NameOf(data);
    }
}
