/*
 * Looks up the quest by its meta id, closes itself if there is none, and otherwise splits the
 * quest's basic rewards by type. Experience and gold are each added up into one label, and the
 * remaining rewards fill the grid as single rows.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Preview of a quest's rewards.</summary>
public sealed class QuestRewardViewUI : UIBase2D, IUIParam<QuestRewardViewUI.QuestRewardViewParam>
{
    public Label m_lbTitle = null!, m_lbExp = null!, m_lbGold = null!;

    /// <summary>The rewards other than experience and gold, with their names.</summary>
    public RowPool<RewardItem.RewardTypeData> m_gridReward = null!;

    public readonly record struct QuestRewardViewParam(int QuestMetaId);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestRewardView;

    public void Set(QuestRewardViewParam param)
    {
        if (MetaTable.Instance.Get<quest_data>(param.QuestMetaId) is not { } row)
        {
            SelfClose();
            return;
        }
        m_lbTitle.Text = Label.Escape(row.Meta_name ?? "");
        // Rewards without a value are filed under type 0, so the lookup needs no null check for
        // its key.
        ILookup<RewardType_e, RewardItem.RewardTypeData> rewards =
            RewardItem.RewardTypeData.Of(row.Reward_meta_id_basic).ToLookup(reward => reward.m_rewardTypeValue?.Type ?? 0);
        (m_lbExp.Text, m_lbGold.Text) = (SumOf(RewardType_e.exp), SumOf(RewardType_e.gold));
        m_gridReward.Fill(rewards.Where(kind => kind.Key is not (RewardType_e.exp or RewardType_e.gold)).SelectMany(kind => kind));

        // A lookup gives an empty sequence for a type it doesn't contain, so a quest without gold
        // shows the number for 0.
        string SumOf(RewardType_e type) => UiFormat.Number(rewards[type].Sum(reward => reward.m_rewardTypeValue!.Value));
    }

    [Bound]
    void OnClickConfirm() => SelfClose();
}
