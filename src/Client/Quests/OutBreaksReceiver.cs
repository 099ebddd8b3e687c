using Ardo.Ui;
using ardo_define;
using ardo_msg_event;
using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using gimmick_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Receives the messages about outbreaks in the player's zone.</summary>
sealed class OutBreaksReceiver : FeatureReceiver
{
    const int SOON = 23412, GOES_ON = 23413;

    void sn_outbreak_standby(sn_outbreak_standby notice) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SOON));

    void sn_outbreak_countdown(sn_outbreak_countdown notice) => QuestManager.Instance.OutBreakQuestCount(notice.Remain_time);

    void sn_outbreak_outbreak(sn_outbreak_outbreak notice) => QuestManager.Instance.OutBreakQuestStart(notice.Quest_meta_id, notice.Remain_time);

    /// <summary>Announces the next part of an outbreak, unless it is a new treasure chest: <see cref="OutBreakQuestProcessor"/> announces those.</summary>
    void sn_outbreak_chain(sn_outbreak_chain notice)
    {
        if (MetaTable.Instance.Get<quest_data>(notice.Quest_meta_id)?.Objective_type1 != QuestCategory_e.TreasureBox)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GOES_ON));
    }

    /// <summary>Shows the outbreak's progress after a player has used one of the objects that count for it.</summary>
    void sn_outbreak_progress(sn_outbreak_progress notice)
    {
        if (UnitManager.Instance?.GetUnit(notice.Instant_id)?.p_UnitData.UnitMetaData is not { } thing
            || MetaTable.Instance.Get<gimmick_data>(thing.Unit_ex_meta_id) is null) return;
        QuestManager.Instance.CurrentOutbreakCount = notice.Curr_count;
        int goal = OutBreakQuestUI.GoalOf(MetaTable.Instance.Get<quest_data>(QuestManager.OutBreakQuestMetaId), thing);
        MessageSender.Instance.OutBreakQuestProgress(notice.Curr_count, goal, thing.Meta_name ?? "");
    }

    void sn_outbreak_ranking(sn_outbreak_ranking notice) => MessageSender.Instance.OutBreakQuestRanking(notice);

    void sn_outbreak_result(sn_outbreak_result notice) => QuestManager.Instance.OutBreakQuestResult(notice);
}
