using Ardo.Data;
using Ardo.Menus;
using ardo_define;
using ardo_msg_quest;
using item_meta;
using questInfo_meta;
using quest_meta;

namespace Ardo.Quests;

// Adds quests to the model and keeps the lists of those in progress.
public sealed partial class QuestHandler
{
    readonly Dictionary<QuestType_e, List<int>> m_dicProgress = [];

    /// <summary>Returns the quests of a type that are in progress, oldest first.</summary>
    public IReadOnlyList<int> GetQuestProgress(QuestType_e QuestType) => m_dicProgress.GetValueOrDefault(QuestType) ?? [];

    /// <summary>Returns the objectives that are defined in a quest's table row.</summary>
    public static List<Quest.StateInfo> GetQuestStateList(quest_data? row)
    {
        List<Quest.StateInfo> states = [];
        if (row is null) return states;
        if (row.Objective_type1 != 0)
            states.Add(new(row.Objective_type1, row.Objective_meta_id1, row.Objective_count1, row.Objective_string1, row.Objective_list1));
        if (row.Objective_type2 != 0)
            states.Add(new(row.Objective_type2, row.Objective_meta_id2, row.Objective_count2, row.Objective_string2, row.Objective_list2));
        foreach (Quest.StateInfo state in states) state.TargetUnitMetaId = TargetOf(row, state);
        return states;
    }

    /// <summary>
    /// Returns the unit to which an objective leads: the one that has the items to collect, the one that receives the items to hand over, or else the
    /// objective's own target.
    /// </summary>
    static int TargetOf(quest_data row, Quest.StateInfo state) => state.Category switch
    {
        QuestCategory_e.Collect => MetaTable.Instance.Get<item_data>(state.ObjectMetaId)?.Extra_value ?? 0,
        QuestCategory_e.Give when row.Give_npc_meta_id > 0 => row.Give_npc_meta_id,
        _ => state.ObjectMetaId,
    };

    /// <summary>Adds a quest that the player could start next, marked as not started.</summary>
    public static void SetQuestInfo(int nMetaID)
    {
        if (QuestData.GetInfo(nMetaID) is not null || RowOf(nMetaID) is not { } row) return;
        QuestData.AddQuestInfo(new() { QuestId = nMetaID, Objectives = [], Type = row.Type }, row.Zone_meta_id, GetQuestStateList(row), [],
            bStartQuest: false, bFailed: row.Type != QuestType_e.Local, bWaitLevelUp: false);
    }

    /// <summary>Updates a quest's progress, or adds the quest if it is new.</summary>
    public void SetQuestInfo(QuestInfo questInfo, bool bWaitLevelUp)
    {
        if (RowOf(questInfo.QuestId) is not { } row) return;
        if (QuestData.GetQuestInfo(row.Meta_id) is { StartQuest: true } known)
        {
            known.Refresh(questInfo, nContributor: 0, bCollectNotice: false);
            (known.Fail, known.WaitLevelUp) = (questInfo.Failed, bWaitLevelUp);
            LockAuto(known);
            MessageSender.Instance.QuestGameBoardRefresh();
            return;
        }
        QuestData.RemoveQuest(row.Meta_id);
        // A local quest keeps the position at which it was offered. The positions of other quests are in the tables.
        Quest.QuestGuideElement[] guides = row.Type == QuestType_e.Local && QuestData.GetTryProvideQuest(row.Meta_id, out Quest.ProvideInfo offer)
            && offer.Guide != default
            ? [new(row.Meta_id, offer.Guide)] : [];
        QuestData.AddQuestInfo(
            questInfo, row.Zone_meta_id, GetQuestStateList(row), guides, bStartQuest: true, questInfo.Failed, bWaitLevelUp);
        if (!questInfo.Failed && row.Type.IsErrand) AddProgressList(row);
        if (row.Objective_type1 == QuestCategory_e.ActiveStack || row.Objective_type2 == QuestCategory_e.ActiveStack)
            MessageSender.Instance.QuestActiveStackStart(row.Meta_id);
        if (QuestData.GetQuestInfo(row.Meta_id) is { } quest) LockAuto(quest);
    }

    /// <summary>Lets the auto button show that the story has to be played by hand.</summary>
    static void LockAuto(Quest.QuestElement quest)
    {
        if (quest is { QuestType: QuestType_e.Main, IsAbleQuest: true, MetaData.Auto_play: false })
            MessageSender.Instance.GameWithQuestInfo(quest.MetaId, WithNpc: true);
    }

    static void SetCompleteQuestInfo(int nMetaId, int nRepeatCount)
    {
        if (RowOf(nMetaId) is not { } row) return;
        QuestData.SetCompleteQuest(nMetaId, row.Type, nRepeatCount);
        QuestManager.Instance.SetCompleteQuest(nMetaId);
        ContentsOpenManager.Instance.OpenContentsFromQuest(nMetaId);
    }

    /// <summary>Marks all quests of a chapter as complete.</summary>
    static void SetCompleteQuestFromQuestInfo(int nQuestInfoMetaId)
    {
        foreach (quest_list quest in MetaTable.Instance.Get<questInfo_data>(nQuestInfoMetaId)?.Quest_lists ?? [])
            SetCompleteQuestInfo(quest.Quest_meta_id, 1);
        QuestManager.Instance.GetLocalJournalData(nQuestInfoMetaId)?.CompleteReward(QuestJournalData.STEPS);
    }

    /// <summary>
    /// Adds the quests that follow an event quest. They are marked as failed, so that they aren't active. The chain may lead back to its start, so each quest
    /// is added only once.
    /// </summary>
    static void AddLinkQuest(int nQuestMetaId)
    {
        HashSet<int> seen = [];
        while (seen.Add(nQuestMetaId) && RowOf(nQuestMetaId) is { Ex_type: ExType_e.Quest_Jumping or ExType_e.Quest_Making } row)
        {
            QuestData.AddQuestInfo(new() { QuestId = row.Meta_id, Objectives = [], Type = row.Type }, row.Zone_meta_id,
                GetQuestStateList(row), [], bStartQuest: true, bFailed: true, bWaitLevelUp: false);
            nQuestMetaId = row.Quest_meta_next;
        }
    }

    static void RemoveQuestInfo(QuestType_e eType)
    {
        if (!QuestData.GetTryQuestListByType(eType, out List<Quest.QuestElement> quests)) return;
        foreach (Quest.QuestElement quest in quests) QuestData.RemoveInfo(quest.MetaId);
    }

    void SetCompleteMainQuest(quest_data present)
    {
        foreach ((int id, quest_data row) in MetaTable.Instance.GetContainerIter<quest_data>())
            if (row.Type == QuestType_e.Main && row.Order < present.Order) SetCompleteQuestInfo(id, 1);
        m_bInitMainComplete = true;
    }

    void AddProgressList(quest_data row)
    {
        if (!m_dicProgress.TryGetValue(row.Type, out List<int>? quests)) m_dicProgress[row.Type] = quests = [];
        if (!quests.Contains(row.Meta_id) && !IsOfNoDay(row)) quests.Add(row.Meta_id);
    }

    public void RemoveProgressList(int nQuestMetaId)
    {
        foreach (List<int> quests in m_dicProgress.Values) quests.Remove(nQuestMetaId);
    }

    void ClearProgressList() => m_dicProgress.Clear();
}
