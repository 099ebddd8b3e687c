using ardo_msg;

namespace Ardo.Net;

/// <summary>Sends requests on a timer: every few seconds, or once a day at the daily reset.</summary>
public sealed class PacketScheduler : AutoSingletonMB<PacketScheduler>, IDestroyable
{
    readonly Dictionary<Id_e, PacketTimer> m_loopPacketDic = [];

    /// <summary>Sends all daily requests; null before the first of them is registered.</summary>
    Routine? m_coNextDay;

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
            m_coNextDay ??= StartRoutine(coWaitNextDay());
            return;
        }
        timer.StopPacket();
        timer.StartPacket();
    }

    public void Release()
    {
        m_coNextDay?.Stop();
        m_coNextDay = null;
        foreach (PacketTimer timer in m_loopPacketDic.Values) timer.StopPacket();
        m_loopPacketDic.Clear();
    }

    public void Destroy() => Node.Destroy();

    protected override void OnDestroyed() => Release();

    /// <summary>
    /// Looks once a second whether a new day has begun, since the computer may sleep, and days on which summer time begins or ends have 23 or 25 hours.
    /// </summary>
    IEnumerator coWaitNextDay()
    {
        for (DateTime today = TimeManager.Today; ; today = TimeManager.Today)
        {
            do yield return Wait.RealSeconds(1);
            while (TimeManager.Today == today);
            foreach (PacketTimer timer in m_loopPacketDic.Values.Where(timer => timer is { loopType: PacketLoopTypes.Day, sendPacket: not null }).ToArray())
                timer.sendPacket!();
            // Tell open windows about the new day, so that they request their daily limits again.
            MessageSender.Instance.SystemNewDay();
        }
    }
}
