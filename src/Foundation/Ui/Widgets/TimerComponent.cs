namespace Ardo.Ui;

/// <summary>Counts towards a time of the server's clock, and tells what is left or writes it into the label here.</summary>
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

    /// <summary>Counts to one time; a time that has passed completes at once.</summary>
    public void PlayTimer(TimeTickTypes type, DateTime distTime, Action<TimeSpan>? onTick, Action? onComplete)
    {
        Begin(type, distTime, onTick, onComplete);
        Routine started = StartRoutine(coTimer(), keep: true);
        // One that was over at once may have begun the next one already.
        if (!started.Done) m_coTimer = started;
    }

    /// <summary>Counts to an opening time, then to the closing time.</summary>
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
            // Shown second by second, the last one is "0".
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
