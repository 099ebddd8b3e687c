/*
 * Shows a quest row as a time period with its rewards, and picks the button, the done mark and the
 * now mark from the row's progress state; a click sends the row's id to the server.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Commerce;

/// <summary>One period of a timed event: its reward, and the button to receive it.</summary>
public sealed class AccessEventOnTimeItem : Row<quest_data>
{
    const int HOURS = 82720, NOT_NOW = 82626;

    public Label m_lbTime = null!, m_lbName = null!;
    public RowPool<RewardItem.IRewardData> m_rewards = null!;
    public Button m_btnTake = null!;
    public Node m_objDone = null!, m_objNow = null!;

    protected override void Show(quest_data row)
    {
        QuestProgressRow.eSTATE state = QuestProgressRow.GetState(row);
        // The end is shown one higher than stored: a start of 12 and an end of 13 give 12 and 14.
        m_lbTime.Text = LocalizeText.Translation(HOURS, row.Clear_time_start, row.Clear_time_end + 1);
        m_lbName.Text = row.Sname;
        m_rewards.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id_basic));
        m_objDone.Active = state == QuestProgressRow.eSTATE.Complete;
        m_btnTake.Active = state != QuestProgressRow.eSTATE.Complete;
        m_objNow.Active = state == QuestProgressRow.eSTATE.Rewardable;
        // Reads the state set by the line above, which must run first.
        m_btnTake.DisabledReason = m_objNow.Active ? "" : LocalizeText.Translation(NOT_NOW);
    }

    [Bound]
    void OnClickTake() => NetworkManager.Instance?.cq_quest_reward(Data.Meta_id);
}
