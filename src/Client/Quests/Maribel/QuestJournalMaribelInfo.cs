using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

/// <summary>A row for a chain of event quests, with one button for the action that is possible now.</summary>
public sealed class QuestJournalMaribelInfo : Row<EventQuestUI.QuestInfo>
{
    const int TAKE = 77004, GET = 72109, GIVE_UP = 77012, GREATER = 78835, IN_DAYS = 900971984, FIRST = 52571, CLOSED = 900999546,
        GIVE_UP_TITLE = 52594;

    public Label m_lbTitle = null!, m_lbDesc = null!, m_lbState = null!, m_lbAction = null!;
    public Button m_btnAction = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItems = null!, m_premiumRewardItems = null!;

    /// <summary>How many quests of the chain are done; hidden if it has only one quest.</summary>
    public Bar m_progressBar = null!;
    public Label m_lbCount = null!;
    public Node m_objComplete = null!, m_objLocked = null!, m_objTaken = null!, m_objReceived = null!;

    activeButton m_eActiveState;

    /// <summary>The chain's current quest, and its last one, which has the premium reward.</summary>
    int m_nQuestMetaId, m_rewardMetaID;

    enum activeButton
    {
        None = 0,
        Accept = 1,
        Cancel = 2,
        Reward = 3,
        PremiumReward = 4,
        Complete = 5,
    }

    /// <summary>Whether the list was opened without talking to Maribel.</summary>
    bool IsAway => Data.eParentType == EventQuestUI.eUIType.Popup;

    static Quest Book => DataManager.Instance.Access<Quest>();

    protected override void Show(EventQuestUI.QuestInfo chain)
    {
        m_rewardMetaID = chain.listLinked[^1];
        (m_eActiveState, m_nQuestMetaId, int done) = StateOf(chain);
        m_lbTitle.Text = chain.questData.Meta_name ?? "";
        m_lbDesc.Text = chain.infoData?.Description ?? chain.questData.Objective_string1 ?? "";
        quest_data last = MetaTable.Instance.Get<quest_data>(m_rewardMetaID) ?? chain.questData;
        m_rewardItems.Fill(Rewards(last.Reward_meta_id_basic));
        m_premiumRewardItems.Fill(Rewards(last.Reward_meta_id_quality));
        bool greater = last.Reward_meta_id_quality != 0;
        m_objLocked.Active = greater && !Book.MaribelPremiumOpen;
        m_objTaken.Active = QuestManager.IsComplete(m_rewardMetaID);
        m_objReceived.Active = greater && Book.IsReceivedPremiumReward(m_rewardMetaID);
        string? waits = m_eActiveState == activeButton.Accept ? StartProblem(m_nQuestMetaId) : null;
        m_lbState.Text = waits ?? "";
        m_progressBar.Node.Active = chain.totalQuest > 1;
        // The first quest isn't counted, because it only starts the chain. A quest counts as done as soon as its reward can be taken.
        int all = Math.Max(1, chain.totalQuest - 1), has = Math.Max(0, done + (m_eActiveState == activeButton.Reward ? 1 : 0) - 1);
        (m_progressBar.Value, m_lbCount.Text) = ((float)has / all, UiFormat.Ratio(has, all));
        // Away from Maribel, a chain whose premium reward is left counts as complete, too.
        m_objComplete.Active = m_eActiveState == activeButton.Complete || (IsAway && m_eActiveState == activeButton.PremiumReward);
        m_btnAction.Active = waits is null && m_eActiveState != activeButton.Complete;
        m_lbAction.Text = LocalizeText.Translation(m_eActiveState switch
        {
            activeButton.Cancel => GIVE_UP,
            activeButton.Reward => GET,
            activeButton.PremiumReward => GREATER,
            _ => TAKE,
        });
    }

    static (activeButton State, int Quest, int Done) StateOf(EventQuestUI.QuestInfo chain)
    {
        int done = 0;
        foreach (int quest in chain.listLinked)
        {
            if (QuestManager.IsReward(quest)) return (activeButton.Reward, quest, done);
            if (QuestManager.IsProgress(quest)) return (activeButton.Cancel, quest, done);
            if (!QuestManager.IsComplete(quest)) return (activeButton.Accept, quest, done);
            done++;
        }
        int last = chain.listLinked[^1];
        bool taken = MetaTable.Instance.Get<quest_data>(last) is not { Reward_meta_id_quality: not 0 } || Book.IsReceivedPremiumReward(last);
        return (taken ? activeButton.Complete : activeButton.PremiumReward, last, done);
    }

    /// <summary>Returns why the quest can't be started yet: its day hasn't come, or another quest has to be finished first. Null if it can.</summary>
    static string? StartProblem(int quest) => QuestManager.Instance.GetQuestHandler.DaysUntil(quest) is > 0 and var days
        ? LocalizeText.Translation(IN_DAYS, days)
        : MetaTable.Instance.Get<quest_data>(quest) is { } row && !QuestHandler.IsPriorQuest(row.Quest_meta_prior)
            ? LocalizeText.Translation(FIRST, MetaTable.Instance.Get<quest_data>(row.Quest_meta_prior)?.Meta_name ?? "") : null;

    static IEnumerable<RewardItem.IRewardData> Rewards(int reward) => RewardItem.RewardTypeData.Of(reward);

    [Bound]
    void OnAction()
    {
        switch (m_eActiveState)
        {
            case activeButton.Accept when IsAway: GoThere(eAPPROACH_TYPE.MaribelAccept); break;
            case activeButton.Accept: AutoApproachController.Accept(m_nQuestMetaId); break;
            case activeButton.Cancel: GiveUp(); break;
            case activeButton.Reward when IsAway: GoThere(eAPPROACH_TYPE.MaribelMove); break;
            case activeButton.Reward:
                // This window closes first, because the reward begins with a dialogue.
                CloseWindow();
                QuestManager.Instance.GetQuestHandler.RequestReward(m_nQuestMetaId);
                break;
            case activeButton.PremiumReward when Book.MaribelPremiumOpen: NetworkManager.Instance?.cq_quality_reward(m_rewardMetaID); break;
            case activeButton.PremiumReward: InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CLOSED)); break;
        }
    }

    /// <summary>Closes the window and sends the character to the NPC who gives these quests.</summary>
    void GoThere(eAPPROACH_TYPE wish)
    {
        CloseWindow();
        if (MetaTable.Instance.Get<quest_data>(m_nQuestMetaId) is { } quest) AutoApproachController.GoToQuestNpc(quest, wish);
    }

    void CloseWindow()
    {
        if (Node.GetAbove<UIBase2D>() is { } window) UIManager.Instance?.Close(window.GetUIType());
    }

    void GiveUp()
    {
        if (MetaTable.Instance.Get<quest_data>(m_nQuestMetaId) is { } quest) QuestManager.AskToLeave(quest, GIVE_UP_TITLE);
    }
}
