using ardo_define;
using Ardo.Auto;
using Ardo.Data;
using quest_meta;
using questgroup_meta;

namespace Ardo.Quests;

// Quests on offer: NPC quests, daily quests and event quests. They are listed in quest groups.
public sealed partial class QuestHandler
{
    /// <summary>Number of days for which a group of Maribel's event quests runs.</summary>
    public const int DAYS = 7;

    readonly Dictionary<int, List<quest_data>> m_dicNpcQuestData = [];
    readonly List<List<int>> m_listQuestID = [];

    int m_maribelQuestGroupID, m_nDailyQuestLevel = 1;
    DateTime m_maribelQuestResetDate;
    bool bDayCheatMode;

    /// <summary>The quests that each NPC offers, by the NPC's unit meta id.</summary>
    public IReadOnlyDictionary<int, List<quest_data>> GetNPCQuestList => m_dicNpcQuestData;

    /// <summary>The groups of daily quests.</summary>
    public static IEnumerable<questgroup_data> GetDailyQuestList => GroupsOf(kind_e.DailyRandom);

    public int DailyQuestLevel => m_nDailyQuestLevel;

    public void SetDailyQuestLevel(int nLevel) => m_nDailyQuestLevel = Math.Max(1, nLevel);

    /// <summary>Lists the quests that NPCs offer. Quests that are released while the client runs are added by the next call.</summary>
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

    /// <summary>Offers an NPC quest at its starting place, unless the quest is complete or in progress.</summary>
    public static void AddNpcQuestProvideData(quest_data row)
    {
        if (row.Type == QuestType_e.Npc && !IsComplete(row.Meta_id) && QuestData.GetQuestInfo(row.Meta_id) is null)
            QuestData.AddProvideQuest(row.Meta_id, row.Type, row.StartZone, new(row.StartPos_X, row.StartPos_Y, row.StartPos_Z, 0));
    }

    /// <summary>Whether the NPC offers a quest that the player could accept now.</summary>
    public bool IsNpcQuestDialogOpen(int nUnitMetaID) => (m_dicNpcQuestData.GetValueOrDefault(nUnitMetaID) ?? [])
        .Exists(row => !IsComplete(row.Meta_id) && IsPriorQuest(row.Quest_meta_prior) && IsPlayableLevel(row.Meta_id));

    /// <summary>Makes all daily quests available again. The list that the server sends afterwards contains those in progress.</summary>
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

    /// <summary>Sets the current group of event quests and when it ends.</summary>
    public void SetMaribelGroup(int nGroupId, long lResetDate)
    {
        m_maribelQuestGroupID = nGroupId;
        DateTime ends = new(Math.Clamp(lResetDate, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
        bool isNew = m_maribelQuestResetDate != default && ends > m_maribelQuestResetDate;
        m_maribelQuestResetDate = ends;
        // If the event quests start from the first day, the premium rewards are locked and not taken. If unfinished quests continue, they start from a later
        // day and the premium rewards stay as they are.
        if (isNew && GetDays() <= 1) QuestData.SetPremiumRewardData(false, []);
        m_listQuestID.Clear();
        if (MetaTable.Instance.Get<questgroup_data>(nGroupId)?.Quests is not { } quests) return;
        for (int day = 1; day <= DAYS; day++) m_listQuestID.Add([.. quests.Where(entry => entry.Day == day).Select(entry => entry.Quest_meta_id)]);
        EventQuestUI.Renew();
    }

    /// <summary>Returns the event quests of a day, counted from 0; null if there is no such day.</summary>
    public List<int>? GetMaribelQuest(int dayIndex) => m_listQuestID.ElementAtOrDefault(dayIndex);

    public bool IsCurrentMaribelQuest(int questMetaId) => m_listQuestID.Exists(day => day.Contains(questMetaId));

    /// <summary>Returns the number of days until the quest is unlocked; 0 if it is unlocked already.</summary>
    public int DaysUntil(int questMetaId) =>
        bDayCheatMode ? 0 : Math.Max(0, m_listQuestID.FindIndex(day => day.Contains(questMetaId)) + 1 - GetDays());

    /// <summary>For developers: lists the event's quests of all days as unlocked. The server still accepts only those of the days that have come.</summary>
    public void SetDayCheat(bool bCheat)
    {
        bDayCheatMode = bCheat;
        EventQuestUI.Renew();
    }

    /// <summary>Returns the current day of the event, counted from 1.</summary>
    public int GetDays() => DAYS + 1 - (int)Math.Ceiling((m_maribelQuestResetDate - TimeManager.Instance.GetCurrentTime(false)).TotalDays);

    /// <summary>
    /// Whether the event quest belongs to no single day: it rewards the completion of all other quests of the event (day 0), or isn't in the current group.
    /// </summary>
    bool IsOfNoDay(quest_data row) => row.Type == QuestType_e.Maribel && MetaTable.Instance.Get<questgroup_data>(m_maribelQuestGroupID)?.Quests is { } quests
        && quests.Find(entry => entry.Quest_meta_id == row.Meta_id) is null or { Day: 0 };

    static IEnumerable<questgroup_data> GroupsOf(kind_e kind) => MetaTable.Instance.All<questgroup_data>().Where(group => group.Kind == kind);
}
