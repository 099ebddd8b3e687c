/*
 * Runs a single routine that reads the time left anew from the server's clock on each turn, so
 * late turns add up to no drift. PlayTimer and PlayLoopTimer both pass through Begin, which ends
 * the routine before it. A stopped timer does not call its completion.
 */
namespace Ardo.Ui;

/// <summary>Counts towards a time of the server's clock, and tells what is left or writes it into the label here.</summary>
public sealed class TimerComponent : Component
{
    Label? m_lblTimer;
    TimeTickTypes m_tickType;
    DateTime m_startTime = DateTime.MaxValue;
    /// <summary>
    /// Before a timer has begun this makes GetCurTs negative, as if the time had passed.
    /// </summary>
    DateTime m_endTime = DateTime.MinValue;
    Action<TimeSpan>? m_onTick;
    Action<TimeSpan>? m_onCloseTick;
    Routine? m_coTimer;

    /// <summary>Counts to one time; a time that has passed completes at once.</summary>
    public void PlayTimer(TimeTickTypes type, DateTime distTime, Action<TimeSpan>? onTick, Action? onComplete)
    {
        Begin(type, distTime, onTick);
        m_coTimer = StartRoutine(coTimer(onComplete), keep: true);
    }

    /// <summary>Counts to an opening time, then to the closing time.</summary>
    public void PlayLoopTimer(
        TimeTickTypes type, DateTime startTime, DateTime distTime, Action<TimeSpan>? onOpenTick, Action<TimeSpan>? onCloseTick, Action? onComplete)
    {
        Begin(type, distTime, onOpenTick);
        (m_startTime, m_onCloseTick) = (startTime, onCloseTick);
        m_coTimer = StartRoutine(coLoopTimer(onComplete), keep: true);
    }

    public void StopTimer()
    {
        m_coTimer?.Stop();
        m_coTimer = null;
    }

    public TimeSpan GetCurTs() => Until(m_endTime);

    public void SetTick(TimeSpan ts)
    {
        // A callback takes the place of the label; the text is written only without one.
        if (m_onTick is not null) m_onTick(ts);
        else m_lblTimer?.Text = CommonFunc.GetDefaultTimeText(ts);
    }

    protected override void OnCreated() => m_lblTimer = Node.Get<Label>();

    protected override void OnDestroyed() => StopTimer();

    static TimeSpan Until(DateTime time) => time - TimeManager.Instance.GetCurrentTime(true);

    void Begin(TimeTickTypes type, DateTime end, Action<TimeSpan>? onTick)
    {
        // The running routine reads these fields on each turn, so it is stopped before they
        // change.
        StopTimer();
        (m_tickType, m_endTime, m_onTick) = (type, end, onTick);
        m_lblTimer?.Text = "";
    }

    IEnumerator coTimer(Action? onComplete)
    {
        TimeSpan left = GetCurTs();
        if (left >= TimeSpan.Zero)
        {
            // Shown second by second, the last one is "0".
            for (; m_tickType == TimeTickTypes.Seconds ? left >= TimeSpan.Zero : left > TimeSpan.Zero; left = GetCurTs())
            {
                SetTick(left);
                yield return Pause();
            }
            // Passes on the reading that ended the loop: from 1.4 seconds the ticks are about 1.4,
            // 0.4 and then -0.6.
            SetTick(left);
        }
        onComplete?.Invoke();
    }

    IEnumerator coLoopTimer(Action? onComplete)
    {
        // With the opening in 10 seconds and the closing in 60, the open tick counts down from 10,
        // then the close tick from 50.
        while (Until(m_startTime) > TimeSpan.Zero || GetCurTs() > TimeSpan.Zero)
        {
            if (Until(m_startTime) > TimeSpan.Zero) m_onTick?.Invoke(Until(m_startTime));
            else m_onCloseTick?.Invoke(GetCurTs());
            yield return Pause();
        }
        onComplete?.Invoke();
    }

    Wait? Pause() => m_tickType == TimeTickTypes.Seconds ? Wait.RealSeconds(1) : null;
}
