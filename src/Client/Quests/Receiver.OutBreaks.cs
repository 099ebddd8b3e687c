/*
 * Passes on the stages of an outbreak as the server reports them. Countdown and ranking are sent
 * out through MessageSender, while start, progress and result go to QuestManager, which holds the
 * outbreak's state.
 */
using Ardo.Ui;
using ardo_msg_event;
using Ardo.Data;
using Ardo.Quests;

namespace Ardo.Net;

// Something breaks out in the player's zone.
public sealed partial class Receiver
{
    const int SOON = 23412;

    void sn_outbreak_standby(sn_outbreak_standby notice) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SOON));

    void sn_outbreak_countdown(sn_outbreak_countdown notice) => MessageSender.Instance.QuestOutBreakCountDown(notice.Remain_time);

    void sn_outbreak_outbreak(sn_outbreak_outbreak notice) => QuestManager.Instance.OutBreakQuestStart(notice.Quest_meta_id, notice.Remain_time);

    /// <summary>
    /// The count is assigned, not added, so a repeated message does no harm.
    /// </summary>
    void sn_outbreak_progress(sn_outbreak_progress notice) => QuestManager.Instance.CurrentOutbreakCount = notice.Curr_count;

    void sn_outbreak_ranking(sn_outbreak_ranking notice) => MessageSender.Instance.OutBreakQuestRanking(notice);

    void sn_outbreak_result(sn_outbreak_result notice) => QuestManager.Instance.OutBreakQuestResult(notice);
}
