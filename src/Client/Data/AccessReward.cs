/*
 * Holds the server's latest answers about attendance, play time, time away and events, and tells
 * the rest of the client about them. The Set methods store an answer, and most then send a message
 * or update a badge; the Is...RewardAble methods judge the stored numbers. For attendance and time
 * away a flag records that an answer came, so a later request repeats the message from the stored
 * values instead of asking the server. ResetData clears these flags, after which the next request
 * goes to the server again.
 */
using ardo_define;
using attendance_meta;
using Ardo.Combat;
using Ardo.Net;
using event_meta;
using timeContactKeep_meta;

namespace Ardo.Data;

/// <summary>The rewards for coming and staying: by the month, in a row, for today's time, for the time away, and for events.</summary>
public sealed class AccessReward : IData
{
    /// <summary>
    /// Only this many rows from the start of the event table are looked at for badges.
    /// </summary>
    const int EVENTS = 3;

    /// <summary>
    /// Set by SetAttendanceInfo alone, when the full answer arrives. Until then each
    /// RequestAttendanceList sends another query.
    /// </summary>
    bool m_bReciveCount;
    bool m_bNotConnectedTimeReward;
    /// <summary>
    /// Used as a zero-based position in the play-time table, where it points at the next reward: 0
    /// means the first row and 2 the third. A negative value, or one past the last row, means that
    /// there is nothing to claim.
    /// </summary>
    int m_nReceiveMetaId;

    public int ReceiveCount { get; private set; }

    public int ReceivableCount { get; private set; }

    public int ReceiveContinueCount { get; private set; }

    public int ReceivableContinueCount { get; private set; }

    public int TodayPlayTime { get; private set; }

    /// <summary>For the time away.</summary>
    public int ReceivableExp { get; private set; }

    public bool IsFirstConnect { get; private set; }

    public int ReceiveEventCount { get; private set; }

    public int ReceivableEventCount { get; private set; }

    public int ReceiveReturnCount { get; private set; }

    public int ReceivableReturnCount { get; private set; }

    public int ReceiveJumpingCount { get; private set; }

    public int ReceivableJumpingCount { get; private set; }

    /// <summary>
    /// The return and jumping counts outlive this, because ResetData leaves them alone.
    /// </summary>
    public void Release() => ResetData();

    /// <summary>As before any answer, but for what belongs to a character that came back or jumped.</summary>
    public void ResetData()
    {
        (ReceiveCount, ReceivableCount, ReceiveContinueCount, ReceivableContinueCount) = (0, 0, 0, 0);
        (m_nReceiveMetaId, TodayPlayTime, ReceivableExp, IsFirstConnect) = (0, 0, 0, false);
        (ReceiveEventCount, ReceivableEventCount, m_bReciveCount, m_bNotConnectedTimeReward) = (0, 0, false, false);
    }

    /// <summary>
    /// Stores both pairs before sending, since the message carries all four numbers. The flag is
    /// set here and not in the two list setters, which change one pair without telling anyone.
    /// </summary>
    public void SetAttendanceInfo(int nReceiveCount, int nReceivableCount, int nReceiveContinueCount, int nReceivableContinueCount)
    {
        SetAttendanceList(nReceiveCount, nReceivableCount);
        SetContinueAttendanceList(nReceiveContinueCount, nReceivableContinueCount);
        m_bReciveCount = true;
        SendAttendance();
    }

    public void SetAttendanceList(int nReceiveCount, int nReceivableCount) => (ReceiveCount, ReceivableCount) = (nReceiveCount, nReceivableCount);

    public void SetContinueAttendanceList(int nReceiveContinueCount, int nReceivableContinueCount) =>
        (ReceiveContinueCount, ReceivableContinueCount) = (nReceiveContinueCount, nReceivableContinueCount);

    /// <summary>
    /// No flag is kept for this answer, so RequestPlayTimeRewardInfo asks the server each time.
    /// </summary>
    public void SetPlaytimeRewardInfo(int nReceiveMetaId, int nTodayPlayTime)
    {
        (m_nReceiveMetaId, TodayPlayTime) = (nReceiveMetaId, nTodayPlayTime);
        MessageSender.Instance.EventTimeRewardUpdate(nReceiveMetaId, nTodayPlayTime);
    }

    /// <summary>
    /// The flag is set even when the experience is 0, so "nothing to claim" also counts as a known
    /// answer and isn't asked for again.
    /// </summary>
    public void SetNotConnectedTimeRewardInfo(int nReceivableExp, bool bFirstConnect)
    {
        (ReceivableExp, IsFirstConnect, m_bNotConnectedTimeReward) = (nReceivableExp, bFirstConnect, true);
        SendRest();
    }

    /// <summary>
    /// Each of the three types has its own pair of counts and its own badge; another type changes
    /// nothing.
    /// </summary>
    public void SetEventReward(AttendanceType_e eType, int nReceive, int nReceivable)
    {
        switch (eType)
        {
            case AttendanceType_e.AttendanceJumpingCharacterEvent:
                (ReceiveJumpingCount, ReceivableJumpingCount) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventJumping_Attendance_Tab);
                break;
            case AttendanceType_e.AttendanceReturnEvent:
                (ReceiveReturnCount, ReceivableReturnCount) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventReturnAttendanceItem);
                break;
            case AttendanceType_e.AttendanceEvent:
                (ReceiveEventCount, ReceivableEventCount) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventCbtAttendanceItem);
                break;
        }
    }

    public bool IsAttendListRewardAble() => ReceivableCount > 0;

    public bool IsContineAttendRewardAble() => ReceivableContinueCount > 0;

    public bool IsNotConnectedTimeRewardAble() => ReceivableExp > 0;

    /// <summary>The next reward of the day has been played for.</summary>
    public bool IsPlayTimeRewardAble() =>
        m_nReceiveMetaId >= 0 && MetaTable.Instance.GetContainerIter<timeContactKeep_data>().ElementAtOrDefault(m_nReceiveMetaId).Value is { } next && TodayPlayTime >= next.Time;

    /// <summary>
    /// Covers the four regular rewards. The event, return and jumping counts are not part of it, so
    /// a claimable event reward alone gives false.
    /// </summary>
    public bool IsAccessRewardAble() => IsAttendListRewardAble() || IsContineAttendRewardAble() || IsPlayTimeRewardAble() || IsNotConnectedTimeRewardAble();

    /// <summary>Asks the server once; after that the answer is known.</summary>
    public void RequestAttendanceList()
    {
        if (m_bReciveCount) SendAttendance();
        else NetworkManager.Instance?.cq_attendance_list();
    }

    public static void RequestPlayTimeRewardInfo() => NetworkManager.Instance?.cq_play_time_reward_info();

    /// <summary>
    /// Works like RequestAttendanceList: listeners get EventRestRewardUpdate either at once from
    /// the stored values or when the answer reaches SetNotConnectedTimeRewardInfo.
    /// </summary>
    public void RequestNotConnectTimeRewardInfo()
    {
        if (m_bNotConnectedTimeReward) SendRest();
        else NetworkManager.Instance?.cq_not_connected_time_reward_info();
    }

    /// <summary>Marks the events whose person the player hasn't talked to today.</summary>
    public static void RefreshLomaraEventBadge()
    {
        DateTime now = TimeManager.Instance.GetCurrentTime(isLocalTime: true);
        long character = DataManager.Instance.Access<Account>().CharacterDbID;
        // The row's position, not its id, makes the preference key together with the character, so
        // reordering the table's first rows would mix up what was remembered.
        foreach ((int i, event_data row) in MetaTable.Instance.GetContainerIter<event_data>().Take(EVENTS).Select((row, i) => (i, row.Value)))
        {
            // Both ends of the period belong to it: an event is passed over only before its start
            // or after its end.
            if (now < StringEx.GetDatetime(row.Start_date) || now > StringEx.GetDatetime(row.End_date)) continue;
            // The preference holds a day of the month. The first row has a badge of its own, and
            // the second and third share the other. A badge is only added here, never taken away.
            if (Preferences.GetInt($"{(eventType_e)i}_{character}") != now.Day) BadgeManager.Instance.AddBadgeData(i == 0 ? eBadgeType.AccessEventLomara_1 : eBadgeType.AccessEventLomara_2, 1);
        }
    }

    void SendAttendance() => MessageSender.Instance.EventAttendanceUpdate(ReceiveCount, ReceivableCount, ReceiveContinueCount, ReceivableContinueCount);

    void SendRest() => MessageSender.Instance.EventRestRewardUpdate(ReceivableExp, IsFirstConnect);
}
