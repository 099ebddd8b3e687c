using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Commerce;

/// <summary>The page of most events: attendance rewards, missions, or the event's shop.</summary>
public sealed class AccessEventCbtList : CbtEventList
{
    /// <summary>Text ids of the descriptions, by event type. Event types that aren't listed here use <see cref="MISSIONS"/>.</summary>
    static readonly Dictionary<eventType_e, int> s_hints = new()
    {
        [eventType_e.Attendance] = 82624, [eventType_e.Attendance_Return] = 82703, [eventType_e.Attendance_Jumping] = 82704,
    };

    const int MISSIONS = 82701;

    public Label m_lbHint = null!;
    public AccessEventAttendanceList m_attendance = null!;
    public AccessEventFgtList m_missions = null!;
    public AccessEventTradePage m_trade = null!;

    /// <summary>The image and text above the list; hidden for shops.</summary>
    public Node m_objHead = null!;

    public override void Initialize()
    {
        m_attendance.Initialize();
        m_trade.Initialize();
    }

    public override void Release()
    {
        base.Release();
        m_trade.Release();
    }

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        bool days = AccessEventAttendanceList.KindOf(eTabType) != 0, stall = eTabType == eventType_e.LOMARA_Event1;
        (m_attendance.Node.Active, m_trade.Node.Active, m_missions.Node.Active) = (days, stall, !days && !stall);
        m_objHead.Active = !stall;
        m_lbHint.Text = LocalizeText.Translation(s_hints.GetValueOrDefault(eTabType, MISSIONS));
        if (days) m_attendance.SetData(eTabType);
        else if (stall) m_trade.SetData(listData);
        else
            m_missions.SetData(listData.Select(entry => MetaTable.Instance.Get<quest_data>(entry.nMetaID)).OfType<quest_data>()
                .Where(row => row.Type == QuestType_e.Achievement));
    }
}
