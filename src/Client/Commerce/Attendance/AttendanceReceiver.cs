/*
 * Applies the server's answers about attendance, play time and offline time to the client.
 * Handlers store the values in the reward or account model first, and only then touch badges,
 * windows or MessageSender, so the new state is already in place when those react.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_event;
using attendance_meta;

namespace Ardo.Commerce;

/// <summary>Handles the server's messages about attendance rewards.</summary>
sealed class AttendanceReceiver : FeatureReceiver
{
    void sa_attendance_list(sa_attendance_list answer)
    {
        AccessReward rewards = Model<AccessReward>();
        // The counts come in pairs, received before receivable: first for plain attendance, then
        // for continued attendance.
        rewards.SetAttendanceInfo(answer.ReceiveCnt, answer.ReceivableCnt, answer.ReceiveContinueCnt, answer.ReceivableContinueCnt);
        rewards.SetEventReward(AttendanceType_e.AttendanceReturnEvent, answer.Receive_return_event_cnt, answer.Receivable_return_event_cnt);
        rewards.SetEventReward(AttendanceType_e.AttendanceEvent, answer.ReceiveEventCnt, answer.ReceivableEventCnt);
        rewards.SetEventReward(
            AttendanceType_e.AttendanceJumpingCharacterEvent, answer.Receive_jumping_event_cnt, answer.Receivable_jumping_event_cnt);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
        // Comes after the event counts above are stored, because it gets no values from this
        // message.
        AccessReward.RefreshLomaraEventBadge();
    }

    void sa_attendance_receive_reward(sa_attendance_receive_reward answer)
    {
        // A receivable count of 0 means that nothing is left to take. By the rule in
        // AttendanceDay.DaysOf, 3 received and 0 receivable marks the first three days as received
        // and none as available.
        Model<AccessReward>().SetAttendanceList(answer.ReceiveCnt, 0);
        MessageSender.Instance.EventAttandanceRewardUpdate(answer.ReceiveCnt, 0);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessAttendanceTab, answer.ReceiveCnt);
    }

    void sa_continue_attendance_receive_reward(sa_continue_attendance_receive_reward answer)
    {
        Model<AccessReward>().SetContinueAttendanceList(answer.ReceiveCnt, 0);
        MessageSender.Instance.EventContinuationRewardUpdate(answer.ReceiveCnt, 0);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessContinuationTab, answer.ReceiveCnt);
    }

    /// <summary>
    /// The message names its event type, so this one handler serves different event boards.
    /// </summary>
    void sa_event_attendance_receive_reward(sa_event_attendance_receive_reward answer) =>
        Model<AccessReward>().SetEventReward((AttendanceType_e)answer.Attendance_type, answer.ReceiveCnt, 0);

    void sa_jumping_character(sa_jumping_character answer)
    {
        // The id is that of the character currently set in the account model; nothing is read from
        // the answer.
        Model<Data.Account>().SetJumpingCharacter(Model<Data.Account>().CharacterDbID);
        UIManager.Instance?.Close(eUI_TYPE.AccessReward);
    }

    /// <summary>
    /// Also runs after a play time reward is received: that handler copies both fields into a new
    /// message of this type. A further field read here must be copied there too.
    /// </summary>
    void sa_play_time_reward_info(sa_play_time_reward_info answer)
    {
        Model<AccessReward>().SetPlaytimeRewardInfo(answer.Receive_meta_id, answer.TodayPlayTime);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
    }

    /// <summary>Updates the rewards and their badge. The badge stays if the next reward can be taken, too.</summary>
    void sa_play_time_reward_receive(sa_play_time_reward_receive answer) =>
        sa_play_time_reward_info(new() { Receive_meta_id = answer.Receive_meta_id, TodayPlayTime = answer.TodayPlayTime });

    void sa_not_connected_time_reward_info(sa_not_connected_time_reward_info answer)
    {
        Model<AccessReward>().SetNotConnectedTimeRewardInfo(answer.Receivable_exp, answer.First_connection);
        BadgeManager.Instance.AddBadgePacket(eBadgeType.AccessItem, answer);
    }

    void sa_not_connected_time_reward_receive(sa_not_connected_time_reward_receive answer)
    {
        // Clears the experience and the first connection flag without reading the answer.
        Model<AccessReward>().SetNotConnectedTimeRewardInfo(0, false);
        BadgeManager.Instance.RemoveBadge(eBadgeType.AccessRestTab, 0);
    }
}
