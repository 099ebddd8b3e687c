using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>The days of an event that has a present for each on which the player comes. A touch takes what waits.</summary>
public sealed class AccessEventAttendanceList : Component
{
    public RowPool<AttendanceDay> m_dayList = null!;

    AttendanceType_e m_eType;

    static AccessReward Rewards => DataManager.Instance.Access<AccessReward>();

    /// <summary>The days that belong to a kind of event; none for one without any.</summary>
    public static AttendanceType_e KindOf(eventType_e type) => type switch
    {
        eventType_e.Attendance => AttendanceType_e.AttendanceEvent,
        eventType_e.Attendance_Return => AttendanceType_e.AttendanceReturnEvent,
        eventType_e.Attendance_Jumping => AttendanceType_e.AttendanceJumpingCharacterEvent,
        _ => 0,
    };

    public void Initialize()
    {
        m_dayList.Pressed.Add(day =>
        {
            if (day.Receivable) NetworkManager.Instance?.cq_event_attendance_receive_reward(m_eType);
        });
        Watch(() => GetCounts(m_eType), counts => Fill(counts.Received, counts.Receivable));
    }

    public void SetData(eventType_e eTabType)
    {
        m_eType = KindOf(eTabType);
        (int received, int receivable) = GetCounts(m_eType);
        Fill(received, receivable);
    }

    /// <summary>How many days of such a board were taken, and how many have been earned while some of them wait.</summary>
    public static (int Received, int Receivable) GetCounts(AttendanceType_e type) => type switch
    {
        AttendanceType_e.AttendanceReturnEvent => (Rewards.ReceiveReturnCount, Rewards.ReceivableReturnCount),
        AttendanceType_e.AttendanceJumpingCharacterEvent => (Rewards.ReceiveJumpingCount, Rewards.ReceivableJumpingCount),
        _ => (Rewards.ReceiveEventCount, Rewards.ReceivableEventCount),
    };

    void Fill(int received, int receivable) => m_dayList.Fill(AttendanceDay.Board(m_eType, received, receivable));
}
