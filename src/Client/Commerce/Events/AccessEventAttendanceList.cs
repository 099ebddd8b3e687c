using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>The days of an attendance event. A click on an available reward receives it.</summary>
public sealed class AccessEventAttendanceList : Component
{
    public RowPool<AttendanceDay> m_dayList = null!;

    AttendanceType_e m_eType;

    static AccessReward Rewards => DataManager.Instance.Access<AccessReward>();

    /// <summary>Returns the attendance type of an event; 0 for events without attendance rewards.</summary>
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

    /// <summary>Returns the number of rewards received and the number of days attended. The number of days is 0 if no reward is available.</summary>
    public static (int Received, int Receivable) GetCounts(AttendanceType_e type) => type switch
    {
        AttendanceType_e.AttendanceReturnEvent => (Rewards.ReceiveReturnCount, Rewards.ReceivableReturnCount),
        AttendanceType_e.AttendanceJumpingCharacterEvent => (Rewards.ReceiveJumpingCount, Rewards.ReceivableJumpingCount),
        _ => (Rewards.ReceiveEventCount, Rewards.ReceivableEventCount),
    };

    void Fill(int received, int receivable) => m_dayList.Fill(AttendanceDay.DaysOf(m_eType, received, receivable));
}
