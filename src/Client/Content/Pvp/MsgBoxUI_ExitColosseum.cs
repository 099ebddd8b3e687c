/*
 * Shows a leave question in one of two layouts, chosen by whether the reward id has a row in the
 * meta table. Confirming hands over to RunExit and closes the window.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Runs;
using Ardo.Ui;
using reward_meta;

namespace Ardo.Content;

/// <summary>Asks whether to leave a match, and shows the reward for leaving early.</summary>
public sealed class MsgBoxUI_ExitColosseum : UIBase2D, IUIParam<MsgBoxUI_ExitColosseum.Param>
{
    /// <summary>The layouts without and with a reward.</summary>
    public InfoItem m_InfoItemType01 = null!, m_InfoItemType02 = null!;

    public Button m_btnCancel = null!;
    public Button m_btnExit = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ExitColosseum;

    public void Set(Param param)
    {
        // An id without a row gives null, which selects the layout without a reward.
        reward_data? reward = MetaTable.Instance.Get<reward_data>(param.rewardMetaId);
        m_InfoItemType01.root.Active = reward is null;
        m_InfoItemType02.root.Active = reward is not null;
        InfoItem shown = reward is null ? m_InfoItemType01 : m_InfoItemType02;
        (shown.m_Title.Text, shown.m_Desc.Text) = (param.title, param.description);
        // Only the first entry of the reward is shown; with an empty or missing list the item
        // isn't set.
        if (reward?.Reward_type_value_list is [var first, ..]) shown.m_RewardItem?.Set(RewardItem.RewardTypeData.GetRewardType(first));
    }

    [Bound]
    void OnLeaveDungeon()
    {
        RunExit.Ask();
        SelfClose();
    }

    public readonly record struct Param(string title, string description, int rewardMetaId);

    /// <summary>The widgets of one layout.</summary>
    public sealed class InfoItem
    {
        public Node root = null!;
        public Label m_Title = null!;
        public Label m_Desc = null!;
        /// <summary>
        /// May be null, so Set skips it for a layout that has no reward item.
        /// </summary>
        public RewardItem? m_RewardItem;
    }
}
