using Ardo.Badges;
using attendance_meta;
using Ardo.Net;
using timeContactKeep_meta;

namespace Ardo.Data;

/// <summary>Rewards for logging in: monthly attendance, consecutive days, today's play time, time offline, and events.</summary>
public sealed partial class AccessReward : IData
{
    readonly List<timeContactKeep_data> m_pTimeContackMetaList = [];

    bool m_bReciveCount;
    bool m_bNotConnectedTimeReward;
    int m_nReceiveMetaId;
    int m_nReceiveCount;
    int m_nReceivableCount;
    int m_nReceiveContinueCount;
    int m_nReceivableContinueCount;
    int m_nTodayPlayTime;
    int m_nReceivableExp;
    bool m_bFirstConnect;
    int m_nReceiveEventCount;
    int m_nReceivableEventCount;
    int m_nReturnReceiveCnt;
    int m_nReturnReceivableCnt;
    int m_nJumpingReceiveCnt;
    int m_nJumpingReceivableCnt;

    public int ReceiveCount => m_nReceiveCount;

    public int ReceivableCount => m_nReceivableCount;

    public int ReceiveContinueCount => m_nReceiveContinueCount;

    public int ReceivableContinueCount => m_nReceivableContinueCount;

    public int TodayPlayTime => m_nTodayPlayTime;

    /// <summary>Experience that the player gets for the time offline.</summary>
    public int ReceivableExp => m_nReceivableExp;

    public bool IsFirstConnect => m_bFirstConnect;

    public int ReceiveEventCount => m_nReceiveEventCount;

    public int ReceivableEventCount => m_nReceivableEventCount;

    public int ReceiveReturnCount => m_nReturnReceiveCnt;

    public int ReceivableReturnCount => m_nReturnReceivableCnt;

    public int ReceiveJumpingCount => m_nJumpingReceiveCnt;

    public int ReceivableJumpingCount => m_nJumpingReceivableCnt;

    /// <summary>Number of today's play time rewards that have been claimed; also the index of the next one in its table.</summary>
    public int ReceiveMetaId => m_nReceiveMetaId;

    public void Initialize() => m_pTimeContackMetaList.AddRange(MetaTable.Instance.All<timeContactKeep_data>());

    public void Release()
    {
        m_pTimeContackMetaList.Clear();
        ResetData();
    }

    /// <summary>Resets the data, except the rewards for returning players and for level jumps.</summary>
    public void ResetData()
    {
        (m_nReceiveCount, m_nReceivableCount, m_nReceiveContinueCount, m_nReceivableContinueCount) = (0, 0, 0, 0);
        (m_nReceiveMetaId, m_nTodayPlayTime, m_nReceivableExp, m_bFirstConnect) = (0, 0, 0, false);
        (m_nReceiveEventCount, m_nReceivableEventCount, m_bReciveCount, m_bNotConnectedTimeReward) = (0, 0, false, false);
    }

    public void SetAttendanceInfo(int nReceiveCount, int nReceivableCount, int nReceiveContinueCount, int nReceivableContinueCount)
    {
        SetAttendanceList(nReceiveCount, nReceivableCount);
        SetContinueAttendanceList(nReceiveContinueCount, nReceivableContinueCount);
        SendAttendance();
        m_bReciveCount = true;
    }

    public void SetAttendanceList(int nReceiveCount, int nReceivableCount) =>
        (m_nReceiveCount, m_nReceivableCount) = (nReceiveCount, nReceivableCount);

    public void SetContinueAttendanceList(int nReceiveContinueCount, int nReceivableContinueCount) =>
        (m_nReceiveContinueCount, m_nReceivableContinueCount) = (nReceiveContinueCount, nReceivableContinueCount);

    public void SetPlaytimeRewardInfo(int nReceiveMetaId, int nTodayPlayTime)
    {
        (m_nReceiveMetaId, m_nTodayPlayTime) = (nReceiveMetaId, nTodayPlayTime);
        MessageSender.Instance.EventTimeRewardUpdate(nReceiveMetaId, nTodayPlayTime);
    }

    public void SetNotConnectedTimeRewardInfo(int nReceivableExp, bool bFirstConnect)
    {
        (m_nReceivableExp, m_bFirstConnect, m_bNotConnectedTimeReward) = (nReceivableExp, bFirstConnect, true);
        SendRest();
    }

    public void SetEventReward(AttendanceType_e eType, int nReceive, int nReceivable)
    {
        switch (eType)
        {
            case AttendanceType_e.AttendanceJumpingCharacterEvent:
                (m_nJumpingReceiveCnt, m_nJumpingReceivableCnt) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventJumping_Attendance_Tab);
                break;
            case AttendanceType_e.AttendanceReturnEvent:
                (m_nReturnReceiveCnt, m_nReturnReceivableCnt) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventReturnAttendanceItem);
                break;
            case AttendanceType_e.AttendanceEvent:
                (m_nReceiveEventCount, m_nReceivableEventCount) = (nReceive, nReceivable);
                BadgeManager.Instance.UpdateBadge(eBadgeType.AccessEventCbtAttendanceItem);
                break;
        }
    }

    /// <summary>Whether a monthly attendance reward can be claimed.</summary>
    public bool IsAttendListRewardAble() => m_nReceivableCount > 0;

    /// <summary>Whether a reward for consecutive days can be claimed.</summary>
    public bool IsContineAttendRewardAble() => m_nReceivableContinueCount > 0;

    /// <summary>Whether there is experience for the time offline.</summary>
    public bool IsNotConnectedTimeRewardAble() => m_nReceivableExp > 0;

    /// <summary>Whether the next play time reward can be claimed.</summary>
    public bool IsPlayTimeRewardAble() =>
        m_pTimeContackMetaList.ElementAtOrDefault(m_nReceiveMetaId) is { } next && m_nTodayPlayTime >= next.Time;

    /// <summary>Whether any login reward can be claimed: for monthly attendance, consecutive days, play time or time offline.</summary>
    public bool IsAccessRewardAble() =>
        IsAttendListRewardAble() || IsContineAttendRewardAble() || IsPlayTimeRewardAble() || IsNotConnectedTimeRewardAble();

    /// <summary>Sends the attendance data to the UI, or requests it if the server hasn't sent it yet.</summary>
    public void RequestAttendanceList()
    {
        if (m_bReciveCount) SendAttendance();
        else NetworkManager.Instance?.cq_attendance_list();
    }

    public static void RequestPlayTimeRewardInfo() => NetworkManager.Instance?.cq_play_time_reward_info();

    public void RequestNotConnectTimeRewardInfo()
    {
        if (m_bNotConnectedTimeReward) SendRest();
        else NetworkManager.Instance?.cq_not_connected_time_reward_info();
    }

    void SendAttendance() =>
        MessageSender.Instance.EventAttendanceUpdate(
            m_nReceiveCount, m_nReceivableCount, m_nReceiveContinueCount, m_nReceivableContinueCount);

    void SendRest() => MessageSender.Instance.EventRestRewardUpdate(m_nReceivableExp, m_bFirstConnect);
}
