/*
 * Checks when PacketScheduler runs the callbacks of its timers, using simulated time. Register
 * adds a timer whose callback writes the request's name to m_Sent, Wait advances the game in
 * frames, and the tests then compare the names. xUnit creates a new instance for each test, so
 * m_Sent starts empty.
 */
using Ardo.Assets;
using ardo_msg;

namespace Ardo.Net;

public class PacketSchedulerTests : GameHost
{
    readonly List<string> m_Sent = [];

    [Fact]
    public void RegisteringAgainRestartsTheInterval()
    {
        Register(PacketLoopTypes.Seconds, Id_e.cq_hottime_events, 300);
        Wait(450);
        Register(PacketLoopTypes.Seconds, Id_e.cq_hottime_events, 300);
        // The first timer fired at 300 s. Registering again at 450 s moves the next call from 600
        // s to 750 s, so there is still one entry at 749 s and a second at 751 s.
        Wait(299);
        Assert.Single(m_Sent);
        Wait(2);
        Assert.Equal(2, m_Sent.Count);
    }

    [Fact]
    public void DailyRequestsShareTheReset()
    {
        // The object pools would clean up every two minutes of the simulated days, which would take too long.
        foreach (ObjectPool pool in EveryLive<ObjectPool>()) pool.StopRoutines();
        TimeManager.GetNextInitTime(out float seconds);
        Register(PacketLoopTypes.Day, Id_e.cq_attendance_list, 0);
        Register(PacketLoopTypes.Day, Id_e.cq_specialization_deploy_list, 0);
        Wait(seconds - 5);
        Assert.Empty(m_Sent);
        Wait(10);
        Assert.Equal(["cq_attendance_list", "cq_specialization_deploy_list"], m_Sent);
        PacketScheduler.Instance.Release();
        // Longer than a day of 86,400 s, so another reset passes and would add entries if Release
        // had kept the timers.
        Wait(90_000);
        Assert.Equal(2, m_Sent.Count);
    }

    [Fact]
    public void ADayThatBeginsWhileTheComputerSleepsIsAskedForAsWell()
    {
        Register(PacketLoopTypes.Day, Id_e.cq_attendance_list, 0);
        Step();
        UtcNow = UtcNow.AddDays(1);
        Wait(5);
        Assert.Single(m_Sent);
    }

    void Register(PacketLoopTypes loop, Id_e id, ulong seconds) =>
        PacketScheduler.Instance.RegistPacketTimer(new PacketTimer(loop, id, seconds, () => m_Sent.Add(id.ToString())));

    /// <summary>Uses long frames, since simulating a day with normal ones would take too long.</summary>
    void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= 100) Step(Math.Min(seconds, 100));
    }
}
