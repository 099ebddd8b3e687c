using ardo_define;
using ardo_msg_quest;
using quest_meta;

namespace Ardo.Data;

/// <summary>
/// The player's quests: active, offered and completed ones. Pure data without game rules: QuestHandler changes it, QuestManager reads it for the rest of the
/// client.
/// </summary>
public sealed partial class Quest : IData
{
    readonly OrderedDictionary<int, Element> m_dicInfo = [];
    readonly OrderedDictionary<int, ProvideInfo> m_dicProvideInfo = [];
    readonly OrderedDictionary<int, CompleteInfo> m_dicQuestCompleteInfo = [];

    int m_lastCompletedQuestID;
    int m_lastCompletedMainQuestID;

    /// <summary>Raised before a quest is removed, so that an NPC who accompanies the player during the quest can leave.</summary>
    public event Action<QuestElement>? QuestRemoved;

    /// <summary>Raised when the NPC whom the player protects has been hit.</summary>
    public event Action? ProtectedHit;

    public void Initialize() => InitDialogQuestGroupInfo();

    public void Release()
    {
        (QuestRemoved, ProtectedHit) = (null, null);
        RemoveAll(_ => true);
        ReleaseDialogs();
        m_dicQuestCompleteInfo.Clear();
        m_dicProvideInfo.Clear();
        m_dicQuestRewardInfo.Clear();
    }

    /// <summary>Adds a quest unless it is already there. Quests whose milestone hasn't been reached are ignored; missions are always added.</summary>
    public void AddInfo(Element element)
    {
        if (element.DataType == eDATA.Mission || element.MetaData?.Milestone.IsReached() == true) m_dicInfo.TryAdd(element.MetaId, element);
    }

    /// <summary>Adds a quest or replaces the one with the same id.</summary>
    public void RefreshInfo(Element element) => m_dicInfo[element.MetaId] = element;

    public void RemoveInfo(int nMetaId)
    {
        if (m_dicInfo.Remove(nMetaId, out Element? element)) element.Release();
    }

    public void RemoveAllByData(eDATA eData) => RemoveAll(element => element.DataType == eData);

    public void ClearQuest() => RemoveAllByData(eDATA.Quest);

    public void ClearMissionInfo() => RemoveAllByData(eDATA.Mission);

    public void ClearGuildQuestInfo() => RemoveAllByData(eDATA.GuildQuest);

    public void AddQuestInfo(
        QuestInfo questInfo, int nZoneMetaId, IEnumerable<StateInfo> listState, IEnumerable<QuestGuideElement> listGuide,
        bool bStartQuest, bool bFailed, bool bWaitLevelUp)
    {
        QuestElement element = new(eDATA.Quest, questInfo, nZoneMetaId, listState)
        {
            StartQuest = bStartQuest, Fail = bFailed, WaitLevelUp = bWaitLevelUp,
        };
        element.SetQuestGuide(listGuide);
        AddInfo(element);
    }

    public void AddMissionInfo(QuestStepInfo stepQuestInfo, QuestCategory_e eCategory, int nCount) =>
        AddInfo(new StepQuestElement(eDATA.Mission, stepQuestInfo, new(eCategory, 0, nCount)));

    /// <summary>Adds or replaces a guild quest: the server sends the whole quest with each change.</summary>
    public void AddGuildQuestInfo(QuestStepInfo stepQuestInfo, StateInfo stateInfo) =>
        RefreshInfo(new StepQuestElement(eDATA.GuildQuest, stepQuestInfo, stateInfo));

    /// <summary>Removes an ordinary quest; ids of missions and guild quests are ignored.</summary>
    public void RemoveQuest(int nMetaId)
    {
        if (GetQuestInfo(nMetaId) is not { } element) return;
        QuestRemoved?.Invoke(element);
        element.Remove();
        RemoveInfo(nMetaId);
    }

    /// <summary>Returns a quest, mission or guild quest that the player has; null for any other id.</summary>
    public Element? GetInfo(int nMetaId) => m_dicInfo.GetValueOrDefault(nMetaId);

    public T? GetInfo<T>(int nMetaId)
        where T : Element => GetInfo(nMetaId) as T;

    public QuestElement? GetQuestInfo(int nMetaId) => GetInfo<QuestElement>(nMetaId);

    public StepQuestElement? GetMissionInfo(int nMetaId) => GetInfo<StepQuestElement>(nMetaId);

    public StepQuestElement? GetGuildQuestInfo(int nMetaId) => GetInfo<StepQuestElement>(nMetaId);

    public IEnumerable<Element> GetInfoIter() => m_dicInfo.Values;

    /// <summary>Gets the quests of a type; returns false if there are none.</summary>
    public bool GetTryInfoListByType<T>(QuestType_e eType, out List<T> list)
        where T : Element => Try(m_dicInfo.Values.OfType<T>().Where(element => element.QuestType == eType), out list);

    public bool GetTryQuestListByType(QuestType_e eType, out List<QuestElement> list) => GetTryInfoListByType(eType, out list);

    public bool GetTryMissionListByType(QuestType_e eType, out List<StepQuestElement> list) => GetTryInfoListByType(eType, out list);

    public bool GetTryGuildQuestListByType(QuestType_e eType, out List<StepQuestElement> list) => GetTryInfoListByType(eType, out list);

    /// <summary>Returns the daily or weekly missions. Missions of the type HighMission are returned only with the weekly ones.</summary>
    public bool GetTryQuestListByTermType(QuestTermType_e eType, out List<QuestElement> list) => Try(
        m_dicInfo.Values.OfType<QuestElement>().Where(element => IsPeriod(element.MetaData, eType)
            && (element.MetaData!.Ex_type == 0 || eType == QuestTermType_e.Weekly)), out list);

    public void AddProvideQuest(int nMetaId, QuestType_e eQuestType, int nZoneMetaId, Vector4 vGuide) =>
        m_dicProvideInfo[nMetaId] = new(nMetaId, nZoneMetaId, eQuestType, vGuide);

    public void RemoveProvideQuest(int nMetaId) => m_dicProvideInfo.Remove(nMetaId);

    public void RemoveProvdeQuestType(QuestType_e eQuestType)
    {
        foreach (ProvideInfo info in m_dicProvideInfo.Values.Where(info => info.eQuestType == eQuestType).ToArray())
            m_dicProvideInfo.Remove(info.MetaId);
    }

    public bool GetTryProvideQuest(int nMetaId, out ProvideInfo info) => m_dicProvideInfo.TryGetValue(nMetaId, out info);

    public bool GetTryProvideQuestList(QuestType_e eType, out List<ProvideInfo> list) =>
        Try(m_dicProvideInfo.Values.Where(info => info.eQuestType == eType), out list);

    public void SetCompleteQuest(int nMetaId, QuestType_e eQuestType, int nRepeatCount)
    {
        m_dicQuestCompleteInfo[nMetaId] = new(nMetaId, eQuestType, nRepeatCount);
        if (eQuestType == QuestType_e.Main) m_lastCompletedMainQuestID = nMetaId;
        else m_lastCompletedQuestID = nMetaId;
    }

    /// <summary>For the type Main, returns the last completed main quest; for any other type, the last completed quest that isn't a main quest.</summary>
    public int GetLastCompletedQuestID(QuestType_e eQuestType) =>
        eQuestType == QuestType_e.Main ? m_lastCompletedMainQuestID : m_lastCompletedQuestID;

    public int GetCompleteRepectCount(int nMetaId) => m_dicQuestCompleteInfo.GetValueOrDefault(nMetaId).RepeatCount;

    public bool IsComplete(int nMetaId) => GetCompleteRepectCount(nMetaId) > 0;

    public void RemoveCompleteInfo(int nMetaId) => m_dicQuestCompleteInfo.Remove(nMetaId);

    public void RemoveCompleteQuest(int nMetaId) => m_dicQuestCompleteInfo.Remove(nMetaId);

    public void ClearCompleteQuest() => m_dicQuestCompleteInfo.Clear();

    public bool GetCompleteQuestIter(QuestType_e eType, out List<CompleteInfo> list) =>
        Try(m_dicQuestCompleteInfo.Values.Where(info => info.QuestType == eType), out list);

    public bool GetCompletePeriodQuestIter(QuestTermType_e eType, out List<CompleteInfo> list) =>
        Try(m_dicQuestCompleteInfo.Values.Where(info => IsPeriod(MetaTable.Instance.Get<quest_data>(info.MetaId), eType)), out list);

    /// <summary>Resets the completion counts of all guide quests, because the guide starts again.</summary>
    public void SetCompleteRepectCountReset()
    {
        foreach (CompleteInfo info in m_dicQuestCompleteInfo.Values.Where(info => info.QuestType == QuestType_e.Guide).ToArray())
            m_dicQuestCompleteInfo[info.MetaId] = info with { RepeatCount = 0 };
    }

    static bool IsPeriod(quest_data? row, QuestTermType_e type) =>
        row is { Type: QuestType_e.TermMission, Ex_type: 0 or ExType_e.HighMission } && row.Term_type == type && row.Milestone.IsReached();

    static bool Try<T>(IEnumerable<T> found, out List<T> list) => (list = [.. found]).Count > 0;

    /// <summary>Removes the matching quests. Rebuilds the ordered dictionary, since each removal of a single entry would shift all later entries.</summary>
    void RemoveAll(Func<Element, bool> which)
    {
        Element[] all = [.. m_dicInfo.Values];
        m_dicInfo.Clear();
        foreach (Element element in all)
        {
            if (which(element)) element.Release();
            else m_dicInfo.Add(element.MetaId, element);
        }
    }
}
