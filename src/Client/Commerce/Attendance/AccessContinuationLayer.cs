using Ardo.Net;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>Days without a gap.</summary>
public sealed class AccessContinuationLayer() : AttendanceDayLayer(AttendanceType_e.AttendanceConsecutively)
{
    public override void RewardGet() => NetworkManager.Instance?.cq_continue_attendance_receive_reward();
}
