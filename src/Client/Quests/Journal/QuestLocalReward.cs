using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg;

namespace Ardo.Quests;

/// <summary>Rewards for completing a group of local quests: steps on a bar, each of which can be taken once enough quests are complete.</summary>
public sealed class QuestLocalReward : Component
{
    public UIRewardProgressBar m_questLocalReward = null!;

    QuestJournalData? m_pSelectData;

    /// <summary>Shows the reward steps of the quest's group, or nothing if the group has none.</summary>
    public void SetLocalReward(int nQuestMetaID)
    {
        m_pSelectData = QuestManager.Instance.GetQuestJournalData(nQuestMetaID) is { QuestInfoData.Rewardstep_meta_id: not 0 } group ? group : null;
        Node.Active = m_pSelectData is not null;
        if (m_pSelectData is { } shown) m_questLocalReward.SetData(shown.QuestInfoData.Rewardstep_meta_id, shown.RewardCompleteStep, shown.CompleteCount);
    }

    protected override void OnCreated()
    {
        m_questLocalReward.Initialize(OnClickReward);
        Node.GetAbove<UIBase2D>()?.On<Message.QuestJournalRewardComplete>(OnQuestJournalRewardComplete);
    }

    /// <summary>Requests the rewards of all steps that have been reached.</summary>
    void OnClickReward()
    {
        if (m_pSelectData is not { } group || !group.IsReward() || NetworkManager.Instance is not { } network) return;
        network.WaitFor(Id_e.sa_conduct_reward);
        network.cq_conduct_reward(group.MetaId, group.RewardStep, 0, ConductReward_e.QuestList, default, default);
    }

    /// <summary>Shows the taken rewards, unless the player has selected another group since the request.</summary>
    void OnQuestJournalRewardComplete(Message.QuestJournalRewardComplete message)
    {
        if (m_pSelectData?.MetaId != message.conductMetaId) return;
        MailRewardDirectUI.ShowRewardPopup(message.conductMetaId, m_questLocalReward.GetTakenReward(), message.step);
        UIManager.Instance?.Refresh(eUI_TYPE.QuestJournal);
        m_questLocalReward.SetTakeReward(message.step, bPlayTween: true);
    }
}
