using ardo_msg_define;
using Ardo.Data;
using quest_meta;
using questInfo_meta;

namespace Ardo.Quests;

// The journal's groups of local quests, which have rewards for each step. They are read from their table at the first use.
public sealed partial class QuestManager
{
    readonly Dictionary<int, QuestJournalData> m_liLocalJournalData = [];
    readonly Dictionary<int, QuestJournalData> m_dicQuestInfoData = [];
    readonly Dictionary<int, QuestJournalEpisodeData> m_dicMainJournalData = [];
    bool m_bJournalRead;

    /// <summary>Returns the episodes of the main story with their chapters, by the episode's number.</summary>
    public IReadOnlyDictionary<int, QuestJournalEpisodeData> GetMainJournalDataList()
    {
        InitQuestJournalList();
        return m_dicMainJournalData;
    }

    /// <summary>Returns the group with this meta id; null if it isn't a group of local quests.</summary>
    public QuestJournalData? GetLocalJournalData(int nQuestInfoMetaID)
    {
        InitQuestJournalList();
        return m_liLocalJournalData.Values.FirstOrDefault(group => group.MetaId == nQuestInfoMetaID);
    }

    /// <summary>Returns the group that a quest belongs to; null for quests that aren't in such a group.</summary>
    public QuestJournalData? GetQuestJournalData(int nQuestMetaID)
    {
        InitQuestJournalList();
        return m_dicQuestInfoData.GetValueOrDefault(nQuestMetaID);
    }

    /// <summary>Marks the rewards of a group as taken up to a step.</summary>
    public void SetLocalJournalRewardStep(conduct_reward pConductReward) =>
        GetLocalJournalData(pConductReward.Conduct_meta_id)?.CompleteReward(pConductReward.Step);

    public void SetCompleteQuest(int nQuestID)
    {
        InitQuestJournalList();
        m_dicQuestInfoData.GetValueOrDefault(nQuestID)?.SetCompleteQuest(nQuestID);
    }

    void InitQuestJournalList()
    {
        if (m_bJournalRead) return;
        m_bJournalRead = true;
        foreach (questInfo_data row in MetaTable.Instance.All<questInfo_data>())
        {
            if (row is not { Zone_type: zonetype_e.Main or zonetype_e.Local, Quest_lists: [var first, ..] } || !row.Milestone.IsReached()) continue;
            if (MetaTable.Instance.Get<quest_data>(first.Quest_meta_id) is not { } quest) continue;
            QuestJournalData group = new(row.Meta_id, row, quest.Zone_meta_id);
            if (row.Zone_type == zonetype_e.Main)
            {
                if (!m_dicMainJournalData.TryGetValue(row.Group_num, out QuestJournalEpisodeData? episode))
                    m_dicMainJournalData[row.Group_num] = episode = new(row.Group_num, row.Group_name ?? "");
                episode.listChapterData.Add(group);
                continue;
            }
            if (!m_liLocalJournalData.TryAdd(row.Group_num, group)) continue;
            foreach (quest_list entry in row.Quest_lists) m_dicQuestInfoData.TryAdd(entry.Quest_meta_id, group);
        }
        foreach (QuestJournalEpisodeData episode in m_dicMainJournalData.Values) episode.SortList();
    }

    void ClearJournalData()
    {
        m_liLocalJournalData.Clear();
        m_dicQuestInfoData.Clear();
        m_dicMainJournalData.Clear();
        m_bJournalRead = false;
    }
}
