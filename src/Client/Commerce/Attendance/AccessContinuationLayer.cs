/*
 * Selects the consecutive type for the shared board and claims its reward with a request of its
 * own.
 */
using Ardo.Net;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>Rewards for attendance on consecutive days.</summary>
public sealed class AccessContinuationLayer() : AttendanceBoardLayer(AttendanceType_e.AttendanceConsecutively)
{
    public override void RewardGet() => NetworkManager.Instance?.cq_continue_attendance_receive_reward();
}
