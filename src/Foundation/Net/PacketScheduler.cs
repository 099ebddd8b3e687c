using Ardo.Data;
using ardo_msg;

namespace Ardo.Net;

/// <summary>Sends requests on a timer: every few seconds, or once a day at the daily reset.</summary>
public sealed class PacketScheduler : AutoSingletonMB<PacketScheduler>, IDestroyable
{
    const float DAY = 86_400;

    readonly Dictionary<Id_e, PacketTimer> m_loopPacketDic = [];

    /// <summary>Seconds until the next daily reset; 0 before the routine that waits for it has started.</summary>
    float m_nextDayRemainSeconds;

    public void RegistPacketTimer(PacketTimer timer)
    {
        if (!m_loopPacketDic.TryAdd(timer.packetType, timer))
            Debug.LogWarning($"already m_loopPacketDic.ContainsKey(timer.packetType) type : {timer.packetType} // restartLoop");
        StartTimePacket(timer.packetType);
    }

    public void StartTimePacket(Id_e type)
    {
        PacketTimer timer = m_loopPacketDic[type];
        if (timer.loopType == PacketLoopTypes.Day)
        {
            // One routine handles all daily requests.
            if (m_nextDayRemainSeconds < float.Epsilon) WaitForNextDay();
            return;
        }
        timer.StopPacket();
        timer.StartPacket();
    }

    public void Release()
    {
        StopRoutine(nameof(coWaitNextDay));
        m_nextDayRemainSeconds = 0;
        foreach (PacketTimer timer in m_loopPacketDic.Values) timer.StopPacket();
        m_loopPacketDic.Clear();
    }

    public void Destroy() => Node.Destroy();

    protected override void OnDestroyed() => Release();

    void WaitForNextDay()
    {
        if (DataManager.Instance.Access<Data.World>() is null)
        {
            Debug.LogError("PacketScheduler worldData == null");
            return;
        }
        TimeManager.GetNextInitTime(out m_nextDayRemainSeconds);
        StopRoutine(nameof(coWaitNextDay));
        StartRoutine(coWaitNextDay());
    }

    IEnumerator coWaitNextDay()
    {
        yield return Wait.RealSeconds(m_nextDayRemainSeconds);
        foreach (PacketTimer timer in m_loopPacketDic.Values.Where(timer => timer is { loopType: PacketLoopTypes.Day, sendPacket: not null }).ToArray())
        {
            timer.sendPacket!();
            timer.StartPacket();
        }
        // Tell open windows about each new day, so that they request their daily limits again.
        while (true)
        {
            MessageSender.Instance.SystemNewDay();
            yield return Wait.RealSeconds(DAY);
        }
    }
}
