using Ardo.Net;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>Rewards for each day of attendance in this month.</summary>
public sealed class AccessAttendanceLayer() : AttendanceBoardLayer(AttendanceType_e.AttendanceMonth)
{
    public override void RewardGet() => NetworkManager.Instance?.cq_attendance_receive_reward();
}
