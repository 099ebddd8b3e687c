using ardo_msg_quest;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using questInfo_meta;

namespace Ardo.Quests;

/// <summary>Receives lists of available quests, and refused quest requests.</summary>
sealed class QuestListsReceiver : FeatureReceiver
{
    const int DRAWN_ANEW = 21865;

    void sn_quest_list_at_menu(sn_quest_list_at_menu notice)
    {
        QuestManager.Instance.GetQuestHandler.SetNPCQuestList();
        MessageSender.Instance.QuestDailyListReset();
    }

    void sa_open_quest_menu(sa_open_quest_menu answer) => MessageSender.Instance.QuestReceiveResetCount(answer.Reset_counts ?? []);

    void sa_start_quest_at_menu(sa_start_quest_at_menu answer) => DialogManager.OnQuestAccepted();

    void sa_refresh_dailyrandom_quest(sa_refresh_dailyrandom_quest answer)
    {
        QuestManager.Instance.GetQuestHandler.RefreshCompleteGroupList();
        MessageSender.Instance.QuestDailyReset(answer.Zone_meta_id);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(DRAWN_ANEW));
    }

    void sa_term_quest_info(sa_term_quest_info answer) => QuestHandler.SetQuestGroupInfo(answer.Questinfos ?? []);

    /// <summary>Shows the result window for a completed chapter of the main story. The player has received the reward already.</summary>
    void sn_story_receive_reward(sn_story_receive_reward notice)
    {
        if (MetaTable.Instance.Get<questInfo_data>(notice.Meta_id) is { } chapter)
            QuestRewardUI.ShowWhenFree(new(notice.Meta_id, null, true, chapter));
    }

    /// <summary>Shows the result window for a failed quest whose row has <c>Fail_alert</c>. For other main quests the client opens it by itself.</summary>
    void sn_quest_wait_alert(sn_quest_wait_alert notice) =>
        QuestRewardUI.ShowWhenFree(new(notice.Quest_meta_id, null, false));

    void sn_quest_give_popup(sn_quest_give_popup notice) => UIManager.Instance?.Open<ItemContributionUI, ItemContributionUI.ItemParam>(
        eUI_TYPE.ItemContribution, new(notice.Give_item_meta_id1, notice.Give_item_count1));

    void sa_quest_item_give(sa_quest_item_give answer) => UIManager.Instance?.Close(eUI_TYPE.ItemContribution);

    /// <summary>Stops waiting for the server's answer, so that the next failure of a quest is shown again.</summary>
    void sa_quest_try_refused(ArdoPacket packet) => QuestManager.Instance.SetGiveUpPackget(false);

    void sa_quest_giveup_refused(ArdoPacket packet) => QuestManager.Instance.SetGiveUpPackget(false);
}
