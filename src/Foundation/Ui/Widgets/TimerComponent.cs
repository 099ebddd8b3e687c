namespace Ardo.Ui;

/// <summary>Counts down to a server time. Calls an action with the remaining time or shows it in the label on the same node.</summary>
public sealed class TimerComponent : Component
{
    Label? m_lblTimer;
    TimeTickTypes m_tickType;
    DateTime m_startTime = DateTime.MaxValue;
    DateTime m_endTime = DateTime.MinValue;
    Action<TimeSpan>? m_onTick;
    Action<TimeSpan>? m_onCloseTick;
    Action? m_onComplete;
    Routine? m_coTimer;
    Routine? m_coLoopTimer;

    /// <summary>Counts down to a time. If it has passed already, onComplete is called at once.</summary>
    public void PlayTimer(TimeTickTypes type, DateTime distTime, Action<TimeSpan>? onTick, Action? onComplete)
    {
        Begin(type, distTime, onTick, onComplete);
        Routine started = StartRoutine(coTimer(), keep: true);
        // If the timer completed at once, its action may have started the next one, which must not be overwritten.
        if (!started.Done) m_coTimer = started;
    }

    /// <summary>Counts down to an opening time and then to the closing time.</summary>
    public void PlayLoopTimer(
        TimeTickTypes type, DateTime startTime, DateTime distTime, Action<TimeSpan>? onOpenTick, Action<TimeSpan>? onCloseTick,
        Action? onComplete)
    {
        Begin(type, distTime, onOpenTick, onComplete);
        (m_startTime, m_onCloseTick) = (startTime, onCloseTick);
        Routine started = StartRoutine(coLoopTimer(), keep: true);
        if (!started.Done) m_coLoopTimer = started;
    }

    public void StopTimer()
    {
        m_coTimer?.Stop();
        m_coLoopTimer?.Stop();
        m_coTimer = m_coLoopTimer = null;
    }

    public TimeSpan GetCurTs() => Until(m_endTime);

    public void SetTick(TimeSpan ts)
    {
        if (m_onTick is not null) m_onTick(ts);
        else m_lblTimer?.Text = TimeManager.GetDefaultTimeText(ts);
    }

    protected override void OnCreated() => m_lblTimer = Node.Get<Label>();

    protected override void OnDestroyed()
    {
        StopTimer();
        (m_onTick, m_onCloseTick, m_onComplete) = (null, null, null);
    }

    static TimeSpan Until(DateTime time) => time - TimeManager.Instance.GetCurrentTime(true);

    void Begin(TimeTickTypes type, DateTime end, Action<TimeSpan>? onTick, Action? onComplete)
    {
        StopTimer();
        (m_tickType, m_endTime, m_onTick, m_onComplete) = (type, end, onTick, onComplete);
        m_lblTimer?.Text = "";
    }

    IEnumerator coTimer()
    {
        TimeSpan left = GetCurTs();
        if (left >= TimeSpan.Zero)
        {
            // If the time is updated every second, exactly 0 is still shown for a second.
            for (; m_tickType == TimeTickTypes.Seconds ? left >= TimeSpan.Zero : left > TimeSpan.Zero; left = GetCurTs())
            {
                SetTick(left);
                yield return Pause();
            }
            SetTick(left);
        }
        Complete();
    }

    IEnumerator coLoopTimer()
    {
        while (Until(m_startTime) > TimeSpan.Zero || GetCurTs() > TimeSpan.Zero)
        {
            if (Until(m_startTime) > TimeSpan.Zero) m_onTick?.Invoke(Until(m_startTime));
            else m_onCloseTick?.Invoke(GetCurTs());
            yield return Pause();
        }
        Complete();
    }

    void Complete()
    {
        Action? complete = m_onComplete;
        m_onComplete = null;
        complete?.Invoke();
    }

    Wait? Pause() => m_tickType == TimeTickTypes.Seconds ? Wait.RealSeconds(1) : null;
}
