using Ardo.Items;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Content;

/// <summary>Shows the rewards of a run that was completed instantly.</summary>
public sealed class DungeonResultUI_Simple : UIBase2D, IUIParam<DungeonResultUI_Simple.Param>
{
    public RowPool<RewardItem.IRewardData> m_listItem = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonResult_Simple;

    /// <summary>Shows the rewards, or closes the window if there are none.</summary>
    public void Set(Param param)
    {
        RewardItem.IRewardData[] rewards = [.. new MailRewardDirectUI.MailRewardDirectParam(default, ListGroup: param.rewardGroup).Rewards()];
        if (rewards.Length == 0) SelfClose();
        else m_listItem.Fill(rewards);
    }

    public readonly record struct Param(List<RewardGroup> rewardGroup);
}
