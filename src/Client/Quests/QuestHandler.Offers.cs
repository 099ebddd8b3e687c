using ardo_define;
using Ardo.Auto;
using Ardo.Data;
using quest_meta;
using questgroup_meta;

namespace Ardo.Quests;

// What people, the days and the evenings offer: quests that stand in groups.
public sealed partial class QuestHandler
{
    /// <summary>Evenings of a cycle.</summary>
    public const int DAYS = 7;

    readonly Dictionary<int, List<quest_data>> m_dicNpcQuestData = [];
    readonly List<List<int>> m_listQuestID = [];

    int m_maribelQuestGroupID, m_nDailyQuestLevel = 1;
    DateTime m_maribelQuestResetDate;

    /// <summary>The quests of each person, by the unit.</summary>
    public IReadOnlyDictionary<int, List<quest_data>> GetNPCQuestList => m_dicNpcQuestData;

    /// <summary>The groups of quests that come again each day.</summary>
    public static IEnumerable<questgroup_data> GetDailyQuestList => GroupsOf(kind_e.DailyRandom);

    public int DailyQuestLevel => m_nDailyQuestLevel;

    public void SetDailyQuestLevel(int nLevel) => m_nDailyQuestLevel = Math.Max(1, nLevel);

    /// <summary>Lists what people offer. Quests that the servers open later come with the next call.</summary>
    public void SetNPCQuestList()
    {
        foreach (questgroup_data group in GroupsOf(kind_e.NPCNormal))
            foreach (QuestRotate entry in group.Quests ?? [])
            {
                if (RowOf(entry.Quest_meta_id) is not { } row || !row.Milestone.IsReached()) continue;
                if (!m_dicNpcQuestData.TryGetValue(row.Unit_meta_id, out List<quest_data>? offers)) m_dicNpcQuestData[row.Unit_meta_id] = offers = [];
                if (!offers.Contains(row)) offers.Add(row);
                AddNpcQuestProvideData(row);
            }
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
        MessageSender.Instance.GameUpdateMinimapIcon();
    }

    /// <summary>Offers an errand where it begins, unless it is done or under way.</summary>
    public static void AddNpcQuestProvideData(quest_data row)
    {
        if (row.Type == QuestType_e.Npc && !IsComplete(row.Meta_id) && QuestData.GetQuestInfo(row.Meta_id) is null)
            QuestData.AddProvideQuest(row.Meta_id, row.Type, row.StartZone, new(row.StartPos_X, row.StartPos_Y, row.StartPos_Z, 0));
    }

    /// <summary>Somebody has something to say about an errand that the player could take.</summary>
    public bool IsNpcQuestDialogOpen(int nUnitMetaID) => (m_dicNpcQuestData.GetValueOrDefault(nUnitMetaID) ?? [])
        .Exists(row => !IsComplete(row.Meta_id) && IsPriorQuest(row.Quest_meta_prior) && IsPlayableLevel(row.Meta_id));

    /// <summary>The daily quests can be done again. The list that follows says which of them go on.</summary>
    public void RefreshCompleteGroupList()
    {
        foreach (int quest in GetDailyQuestList.SelectMany(group => group.Quests ?? []).Select(entry => entry.Quest_meta_id))
        {
            QuestData.RemoveCompleteQuest(quest);
            QuestData.RemoveQuest(quest);
            RemoveProgressList(quest);
            if (AutoPlayManager.Instance.AutoQuestMetaId == quest) AutoPlayManager.Instance.StopAuto(bSave: false);
        }
    }

    public int GetMaribelGroupID() => m_maribelQuestGroupID;

    /// <summary>Takes over which evenings the player has, and until when.</summary>
    public void SetMaribelGroup(int nGroupId, long lResetDate)
    {
        m_maribelQuestGroupID = nGroupId;
        DateTime ends = new(Math.Clamp(lResetDate, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
        // Other evenings have begun while the player was there: their greater rewards are closed, and none of them is taken.
        if (m_maribelQuestResetDate != default && ends > m_maribelQuestResetDate) QuestData.SetPremiumRewardData(false, []);
        m_maribelQuestResetDate = ends;
        m_listQuestID.Clear();
        if (MetaTable.Instance.Get<questgroup_data>(nGroupId)?.Quests is not { } quests) return;
        for (int day = 1; day <= DAYS; day++) m_listQuestID.Add([.. quests.Where(entry => entry.Day == day).Select(entry => entry.Quest_meta_id)]);
        EventQuestUI.Renew();
    }

    /// <summary>The quests of an evening, the first being 0; none for one that there isn't.</summary>
    public List<int>? GetMaribelQuest(int dayIndex) => m_listQuestID.ElementAtOrDefault(dayIndex);

    public bool IsCurrentMaribelQuest(int questMetaId) => m_listQuestID.Exists(day => day.Contains(questMetaId));

    /// <summary>0 when the quest's evening has come.</summary>
    public int DaysUntil(int questMetaId) => Math.Max(0, m_listQuestID.FindIndex(day => day.Contains(questMetaId)) + 1 - GetDays());

    /// <summary>Which evening it is, the first being 1.</summary>
    public int GetDays() => DAYS - (int)(m_maribelQuestResetDate - TimeManager.Instance.GetCurrentTime(false)).TotalDays;

    /// <summary>Quests that belong to no evening are the rewards of all of them.</summary>
    bool IsRewardOfAll(quest_data row) => row.Type == QuestType_e.Maribel
        && MetaTable.Instance.Get<questgroup_data>(m_maribelQuestGroupID)?.Quests?.Find(entry => entry.Quest_meta_id == row.Meta_id) is { Day: 0 };

    static IEnumerable<questgroup_data> GroupsOf(kind_e kind) => MetaTable.Instance.All<questgroup_data>().Where(group => group.Kind == kind);
}
