using Ardo.Data;
using Ardo.Ui;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>Base of the tabs with one reward for each day of attendance.</summary>
public abstract class AttendanceBoardLayer(AttendanceType_e type) : AccessBaseLayer
{
    public RowPool<AttendanceDay> m_dayList = null!;

    int m_nReceive, m_nReceivable;

    public override void Initialize()
    {
        IsUpdateInfo = false;
        m_dayList.Pressed.Add(day =>
        {
            if (day.Receivable) RewardGet();
        });
        Refresh();
    }

    /// <summary>Updates the number of rewards received and the number of days attended. The number of days is 0 if no reward is available.</summary>
    public void Set(int nReceive, int nReceivable)
    {
        (m_nReceive, m_nReceivable, IsUpdateInfo) = (nReceive, nReceivable, true);
        Refresh();
    }

    public override void Refresh() => m_dayList.Fill(AttendanceDay.DaysOf(type, m_nReceive, m_nReceivable));

    public override void UpdateGetList() => DataManager.Instance.Access<AccessReward>().RequestAttendanceList();

    public override bool IsReward() => m_dayList.Data.Any(day => day.Receivable);
}
