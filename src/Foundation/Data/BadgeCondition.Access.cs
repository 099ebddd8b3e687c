/*
 * Decides which badges to show for mails and login rewards. MailItem and AccessItem take their
 * data from a server answer and ignore packets of other types. The event rules don't read the
 * packet but use the account, reward and event data, which therefore have to be up to date before
 * a rule runs. Except for the rest reward, a rule first removes the old badge and adds one only if
 * its condition holds, so it can be run again after a change.
 */
using ardo_define;
using ardo_msg_event;
using ardo_msg_mail;
using attendance_meta;
using Ardo.Data;
using event_meta;
using jumping_meta;
using timeContactKeep_meta;

namespace Ardo.Badges;

// Rules for the badges of mails and of login rewards.
public sealed partial class BadgeCondition
{
    /// <summary>
    /// Fixed badge ids for events, where no mail, day or table row supplies one.
    /// </summary>
    const long REWARD = 20, JUMP = 10;

    /// <summary>Updates the badges of a mail box. System mails keep their badge after they have been read.</summary>
    static void MailItem(object? packet)
    {
        if (packet is not sa_mail_list answer) return;
        (eBadgeType tab, eBadgeType entry) = answer.Box_type == mail_box_type_e.mail
            ? (eBadgeType.MailMessageTab, eBadgeType.MailMessageItem) : (eBadgeType.MailNoticeTab, eBadgeType.MailNoticeItem);
        // Clears the tab before the loop, so that mails that have been read or are no longer in
        // the list lose their badge.
        Badges.RemoveBadge(tab, 0);
        foreach (mail_info mail in answer.Mail_info_list ?? [])
            if (mail.Mail_type_code == mail_type_e.system || !mail.Read_flag) Badges.AddBadgeData(entry, tab, mail.Mail_id);
    }

    static void AccessItem(object? packet)
    {
        switch (packet)
        {
            case sa_attendance_list days:
                // Each day has a different id, so the previous ones are removed first.
                Badges.RemoveBadge(eBadgeType.AccessAttendanceTab, 0);
                Badges.RemoveBadge(eBadgeType.AccessContinuationTab, 0);
                // The day's number serves as the badge's id: with 4 days received and 5
                // receivable, the badge has the id 5.
                if (IsWaiting(AttendanceType_e.AttendanceMonth, days.ReceiveCnt, days.ReceivableCnt))
                    Badges.AddBadgeData(eBadgeType.AccessAttendanceTab, days.ReceivableCnt);
                if (IsWaiting(AttendanceType_e.AttendanceConsecutively, days.ReceiveContinueCnt, days.ReceivableContinueCnt))
                    Badges.AddBadgeData(eBadgeType.AccessContinuationTab, days.ReceivableContinueCnt);
                break;
            case sa_play_time_reward_info played:
                // The rewards follow each other by id: after reward 3, row 4 decides, and its
                // badge appears once today's play time reaches its Time. After the last reward
                // there is no further row and so no badge.
                int next = played.Receive_meta_id + 1;
                Badges.RemoveBadge(eBadgeType.AccessPlayTimeTab, 0);
                if (MetaTable.Instance.Get<timeContactKeep_data>(next) is { Time: > 0 } row && played.TodayPlayTime >= row.Time)
                    Badges.AddBadgeData(eBadgeType.AccessPlayTimeTab, next);
                break;
            // An answer without experience matches no case and changes nothing.
            case sa_not_connected_time_reward_info { Receivable_exp: > 0 } away:
                Badges.AddBadgeData(eBadgeType.AccessRestTab, away.Receivable_exp);
                break;
        }
    }

    static void AccessEventCbtAttendanceItem(object? packet) =>
        Attend(eBadgeType.AccessEventCbtAttendanceItem, eventType_e.Attendance, AttendanceType_e.AttendanceEvent, Rewards.ReceiveEventCount,
            Rewards.ReceivableEventCount, mayTake: true);

    /// <summary>
    /// Needs the player's unit for its id; without one there is no badge.
    /// </summary>
    static void AccessEventJumping_Attendance_Tab(object? packet) => Attend(
        eBadgeType.AccessEventJumping_Attendance_Tab, eventType_e.Attendance_Jumping, AttendanceType_e.AttendanceJumpingCharacterEvent,
        Rewards.ReceiveJumpingCount, Rewards.ReceivableJumpingCount, DataManager.Instance.Player is { } player
            && MyAccount.IsJumpingCharacter(player.PcDbId));

    /// <summary>
    /// Takes the character's id from the account, so it doesn't need the player's unit.
    /// </summary>
    static void AccessEventReturnAttendanceItem(object? packet) => Attend(
        eBadgeType.AccessEventReturnAttendanceItem, eventType_e.Attendance_Return, AttendanceType_e.AttendanceReturnEvent,
        Rewards.ReceiveReturnCount, Rewards.ReceivableReturnCount, MyAccount.LobbyCharData.CheckReturnCharacter(MyAccount.CharacterDbID));

    /// <summary>
    /// Shows a badge if the character can use the level jump event, which is possible once per account. If there are several such events, the last one counts.
    /// </summary>
    static void AccessEventJumpingTab(object? packet)
    {
        // Removed before the checks, so the badge disappears when the event is over or used.
        // Account.SetJumpingCharacter sets IsUseJumping before it requests this update.
        Badges.RemoveBadge(eBadgeType.AccessEventJumpingTab, 0);
        if (!IsOn(eventType_e.Jumping) || MyAccount.IsUseJumping) return;
        int offer = MetaTable.Instance.All<event_data>().LastOrDefault(row => row.Jumping_meta_id != 0)?.Jumping_meta_id ?? 0;
        // Both limits are inclusive: with a range of 10 to 30, level 30 gets the badge and level
        // 31 doesn't. Without a player the level is null and the condition fails.
        if (MetaTable.Instance.Get<jumping_data>(offer) is { } jump && DataManager.Instance.Player?.Level is { } level
            && level >= jump.Condition_level_min && level <= jump.Condition_level_max)
            Badges.AddBadgeData(eBadgeType.AccessEventJumpingTab, JUMP);
    }

    static AccessReward Rewards => DataManager.Instance.Access<AccessReward>();

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    /// <summary>
    /// Common rule of the attendance events; mayTake carries the condition that is special to each
    /// event.
    /// </summary>
    static void Attend(eBadgeType badge, eventType_e eventType, AttendanceType_e days, int received, int receivable, bool mayTake)
    {
        Badges.RemoveBadge(badge, 0);
        // With a limit of 7 days, 6 received days still allow a badge and 7 don't, whatever is
        // receivable.
        if (mayTake && receivable > 0 && IsOn(eventType) && received < AccessReward.GetLimitAttendanceCount(days))
            Badges.AddBadgeData(badge, REWARD);
    }

    static bool IsOn(eventType_e type) => AccessReward.IsValidEvent(AccessReward.GetEventMeta(type));

    /// <summary>
    /// Both limits count: with 4 received and 5 receivable a reward is waiting, unless the limit
    /// for this type is 4 or less.
    /// </summary>
    static bool IsWaiting(AttendanceType_e type, int received, int receivable) =>
        received < receivable && received < AccessReward.GetLimitAttendanceCount(type);
}
