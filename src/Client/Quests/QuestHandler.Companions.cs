using Ardo.Ui;
using ardo_define;
using Ardo.Data;
using Ardo.World;
using quest_meta;

namespace Ardo.Quests;

// NPCs whom the player escorts or protects for a quest.
public sealed partial class QuestHandler
{
    const int GUARD = 21855, STAY_ALIVE = 21851, LOST_FRIEND = 21859, TAKE_AGAIN = 21876;

    /// <summary>The captions of the journal's pages on which the player accepts errands.</summary>
    static readonly Dictionary<QuestType_e, int> s_Pages = new()
    {
        [QuestType_e.Npc] = 77007, [QuestType_e.DailyRandom] = 77008, [QuestType_e.Maribel] = 77009,
    };

    readonly HashSet<int> m_lost = [];

    /// <summary>Whether the player has failed this quest since he logged in.</summary>
    public bool WasLost(int quest) => m_lost.Contains(quest);

    /// <summary>Finds the NPC to protect when a quest starts. For local quests, also warns the player that he has to protect the NPC or to survive.</summary>
    static void WarnOfStart(quest_data row)
    {
        QuestManager quests = QuestManager.Instance;
        if (row.Objective_type1 == QuestCategory_e.Protect)
        {
            quests.CreateProtectedNpcController(row.Objective_meta_id1);
            if (row.Type == QuestType_e.Local) quests.NoticeProtectedQuestMessage(GUARD);
        }
        else if (row is { Type: QuestType_e.Local, Objective_type1: QuestCategory_e.Survival or QuestCategory_e.MoveAndHunt })
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = LocalizeText.Translation(STAY_ALIVE) });
    }

    /// <summary>
    /// Handles the failure of a quest. For a main quest the result window opens: at once or, if its row has <c>Fail_alert</c>, when the server sends
    /// <c>sn_quest_wait_alert</c>.
    /// </summary>
    void Fail(quest_data row)
    {
        if (UnitManager.Instance?.PC is { } pc) pc.WithNpcController = pc.MoveNpcController = null;
        m_lost.Add(row.Meta_id);
        if (QuestManager.Instance.IsWaitGiveUpPackget) return;
        if (row is { Type: QuestType_e.Main, Fail_alert: false }) QuestRewardUI.ShowWhenFree(new(row.Meta_id, null, false));
        else ShowQuestNotice(row, WayBackTo(row));
        // If there was time left, the quest failed because the NPC was lost, so a warning says so.
        if (row is { Type: QuestType_e.Main, Time_limit: > 0, Objective_type1: QuestCategory_e.With or QuestCategory_e.Guardian or QuestCategory_e.Protect }
            && QuestData.GetQuestInfo(row.Meta_id)?.CalcRemainTime() > 0 && IsPlayableLevel(row.Meta_id))
            InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = LocalizeText.Translation(LOST_FRIEND) });
    }

    /// <summary>Returns how the player can try a failed quest again. Only errands have to be accepted again, which requires a suitable level.</summary>
    static string WayBackTo(quest_data row) => !s_Pages.TryGetValue(row.Type, out int page) ? LocalizeText.Translation(TRY_AGAIN)
        : IsPlayableLevel(row.Meta_id) ? LocalizeText.Translation(TAKE_AGAIN, LocalizeText.Translation(page))
        : LocalizeText.Translation(QuestManager.OUTGROWN, row.Meta_name ?? "");

    /// <summary>After the quest has been restarted, finds the new instance of the protected NPC.</summary>
    static void WatchOver(quest_data? row)
    {
        if (row?.Objective_type1 == QuestCategory_e.Protect) QuestManager.Instance.CreateProtectedNpcController(row.Objective_meta_id1);
    }

    /// <summary>Clears the player's references to the quest's NPC when the quest is removed.</summary>
    static void ReleaseCompanion(Quest.QuestElement quest)
    {
        if (quest.MetaData?.Objective_type1 == QuestCategory_e.Protect) QuestManager.Instance.RemoveProtectedNpcController();
        if (quest.MetaData is not { } row || UnitManager.Instance?.PC is not { } pc) return;
        switch (row.Objective_type1)
        {
            case QuestCategory_e.With:
                pc.WithNpcController = null;
                break;
            case QuestCategory_e.Guardian or QuestCategory_e.ActiveStack:
            case QuestCategory_e.Protect or QuestCategory_e.Active
                when pc.MoveNpcController?.p_UnitData.UnitMetaData.Meta_id == row.Protect_target_unit_meta_id:
                pc.MoveNpcController = null;
                break;
        }
    }
}
