using Ardo.Data;
using Ardo.Ui;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>A board with a present for each day on which the player came.</summary>
public abstract class AttendanceDayLayer(AttendanceType_e type) : AccessBaseLayer
{
    public RowPool<AttendanceDay> m_dayList = null!;

    int m_nReceive, m_nReceivable;

    public override void Initialize()
    {
        IsUpdateInfo = false;
        Refresh();
    }

    /// <summary>How many days were taken, and how many have been earned while some of them wait.</summary>
    public void Set(int nReceive, int nReceivable)
    {
        (m_nReceive, m_nReceivable, IsUpdateInfo) = (nReceive, nReceivable, true);
        Refresh();
    }

    public override void Refresh() => m_dayList.Fill(AttendanceDay.Board(type, m_nReceive, m_nReceivable));

    public override void UpdateGetList() => DataManager.Instance.Access<AccessReward>().RequestAttendanceList();

    public override bool IsReward() => m_dayList.Data.Any(day => day.Receivable);
}
