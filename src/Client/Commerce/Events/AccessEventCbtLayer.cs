using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using attendance_meta;
using event_meta;
using quest_meta;
using questgroup_meta;

namespace Ardo.Commerce;

/// <summary>The tab for events: a list of the running events, and a page for the selected event.</summary>
public sealed class AccessEventCbtLayer : AccessBaseLayer
{
    /// <summary>
    /// Functions that return the entries on an event's page, by event type. For types that aren't listed here, the only entry is the event itself.
    /// </summary>
    static readonly Dictionary<eventType_e, Func<IEnumerable<EventData>>> s_entries = new()
    {
        [eventType_e.Attendance] = () => GetDays(AttendanceType_e.AttendanceEvent),
        [eventType_e.Attendance_Return] = () => GetDays(AttendanceType_e.AttendanceReturnEvent),
        [eventType_e.Attendance_Jumping] = () => GetDays(AttendanceType_e.AttendanceJumpingCharacterEvent),
        [eventType_e.Challenge] = () => GetMissions(ExType_e.Quest_Challenge),
        [eventType_e.DarkNest] = () => GetMissions(ExType_e.Quest_Nest),
        [eventType_e.Colosseum] = () => GetMissions(ExType_e.Quest_Colloseum),
        [eventType_e.Making] = () => GetMissions(ExType_e.Quest_Making),
        [eventType_e.Mission_Jumping] = () => GetMissions(ExType_e.Quest_Jumping),
        [eventType_e.OnTime] = GetHours,
    };

    public RowPool<event_data> m_tabList = null!;

    /// <summary>The pages, by the page number in the event's row.</summary>
    public Dictionary<int, CbtEventList> m_pages = [];

    /// <summary>Whether any event is running that the player can take part in.</summary>
    public static bool HasEvents => Running.Any();

    static IEnumerable<event_data> Running =>
        MetaTable.Instance.All<event_data>().Where(row => AccessReward.IsValidEvent(row) && IsForPlayer((eventType_e)row.Event_type)).OrderBy(row => row.Order);

    /// <summary>The running attendance events with an available reward.</summary>
    static IEnumerable<AttendanceType_e> WaitingDays => Running.Select(row => AccessEventAttendanceList.KindOf((eventType_e)row.Event_type))
        .Where(type => type != 0 && AccessEventAttendanceList.GetCounts(type).Receivable > 0);

    /// <summary>Ids of the missions with an available reward, from all running events.</summary>
    static IEnumerable<int> WaitingMissions => Running.Where(row => AccessEventAttendanceList.KindOf((eventType_e)row.Event_type) == 0)
        .SelectMany(GetEntries).Select(entry => entry.nMetaID).Where(DataManager.Instance.Access<Data.Quest>().IsReward);

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    public override void Initialize()
    {
        IsUpdateInfo = false;
        foreach (CbtEventList page in m_pages.Values)
        {
            page.Initialize();
            page.Node.Active = false;
        }
        m_tabList.Chosen.Add(OnClickEvent);
    }

    public override void Release()
    {
        foreach (CbtEventList page in m_pages.Values) page.Release();
    }

    /// <summary>Selects the first event of a type.</summary>
    public void ForceSelectTab(eventType_e eType)
    {
        m_tabList.Fill(Running);
        m_tabList.Choose(row => row.Event_type == (int)eType);
    }

    /// <summary>Updates the list, because events may begin and end while it is open. The selected event stays.</summary>
    public override void Refresh()
    {
        m_tabList.Fill(Running);
        if (m_tabList.HasChosen) OnClickEvent(m_tabList.ChosenData!);
        else m_tabList.Choose(_ => true);
    }

    public override void UpdateGetList()
    {
        IsUpdateInfo = true;
        DataManager.Instance.Access<AccessReward>().RequestAttendanceList();
        Refresh();
    }

    public override bool IsReward() => WaitingDays.Any() || WaitingMissions.Any();

    public override void RewardGet()
    {
        foreach (AttendanceType_e type in WaitingDays) NetworkManager.Instance?.cq_event_attendance_receive_reward(type);
        QuestHandler.RewardGetAll(WaitingMissions);
    }

    /// <summary>
    /// Returns whether the player can take part in events of this type: some are only for returning players, or for characters that were created at a higher
    /// level.
    /// </summary>
    static bool IsForPlayer(eventType_e type) => type switch
    {
        eventType_e.HotTime => HottimeManager.Instance.GetHottimes().Count > 0,
        eventType_e.Attendance_Return => MyAccount.LobbyCharData.CheckReturnCharacter(MyAccount.CharacterDbID),
        eventType_e.Attendance_Jumping or eventType_e.Mission_Jumping => MyAccount.IsJumpingCharacter(MyAccount.CharacterDbID),
        _ => true,
    };

    static IEnumerable<EventData> GetEntries(event_data row) =>
        s_entries.TryGetValue((eventType_e)row.Event_type, out Func<IEnumerable<EventData>>? find) ? find() : [];

    static IEnumerable<EventData> GetDays(AttendanceType_e type) =>
        MetaTable.Instance.All<attendance_data>().Where(row => row.AttendanceType == (int)type).Select(row => new EventData(row.Meta_id, row.Day));

    /// <summary>Returns the event's missions that are in progress, complete or rewarded.</summary>
    static IEnumerable<EventData> GetMissions(ExType_e type) => MetaTable.Instance.All<quest_data>()
        .Where(row => row.Type == QuestType_e.Achievement && row.Ex_type == type && row.Milestone.IsReached()
            && QuestProgressRow.GetState(row) != QuestProgressRow.eSTATE.None)
        .OrderBy(row => row.Order).Select(row => new EventData(row.Meta_id, row.Order));

    static IEnumerable<EventData> GetHours() => MetaTable.Instance.All<questgroup_data>().Where(group => group.Kind == kind_e.Event)
        .SelectMany(group => group.Quests ?? []).Select(entry => MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)).OfType<quest_data>()
        .Where(row => row.Ex_type == ExType_e.Ontime).OrderBy(row => row.Order).Select(row => new EventData(row.Meta_id, row.Order));

    void OnClickEvent(event_data row)
    {
        foreach ((int index, CbtEventList page) in m_pages) page.Node.Active = index == row.Page_index;
        if (!m_pages.TryGetValue(row.Page_index, out CbtEventList? shown)) return;
        shown.SetBanner(row);
        EventData[] entries = [.. GetEntries(row)];
        shown.SetData(entries.Length > 0 ? entries : [new(row.Meta_id, row.Order)], (eventType_e)row.Event_type);
    }

    /// <summary>An entry on an event's page: the id of its table row, and its position.</summary>
    public readonly record struct EventData(int nMetaID, int nOrder);
}
