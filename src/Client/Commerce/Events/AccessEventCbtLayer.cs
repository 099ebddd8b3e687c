using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>The events that run, and a page for the one that was chosen.</summary>
public sealed class AccessEventCbtLayer : AccessBaseLayer
{
    public RowPool<event_data> m_tabList = null!;

    /// <summary>By the number that the event's row names.</summary>
    public Dictionary<int, CbtEventList> m_pages = [];

    /// <summary>An event has a page, and something to show on it.</summary>
    public static bool HasEvents => Running.Any();

    static IEnumerable<event_data> Running => MetaTable.Instance.All<event_data>()
        .Where(row => AccessReward.IsValidEvent(row) && (row.Event_type != (int)eventType_e.HotTime || HottimeManager.Instance.GetHottimes().Count > 0)).OrderBy(row => row.Order);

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

    /// <summary>Chooses the first event of a kind.</summary>
    public void ForceSelectTab(eventType_e eType)
    {
        m_tabList.Fill(Running);
        m_tabList.Choose(row => row.Event_type == (int)eType);
    }

    /// <summary>Events begin and end while the player looks on; the page that he reads stays.</summary>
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

    void OnClickEvent(event_data row)
    {
        foreach ((int index, CbtEventList page) in m_pages) page.Node.Active = index == row.Page_index;
        m_pages.GetValueOrDefault(row.Page_index)?.SetData(row);
    }
}
