namespace Ardo.Core;

/// <summary>Counts down a duration and then calls back. Afterwards it repeats, stops or removes itself.</summary>
public sealed class Timer : Component
{
    public float m_Duration;
    public bool m_Repeat;
    public bool m_UseRealTime;

    /// <summary>Whether the component is removed at the end.</summary>
    public bool m_DelOnFinish;

    /// <summary>Whether the whole node is destroyed at the end.</summary>
    public bool m_DelGameObjectOnFinish;

    Action? m_CallbackFinish;
    double m_Start;
    float m_Remains, m_Passed;
    bool m_isPaused;

    double Now => m_UseRealTime ? Clock.RealTime : Clock.Time;

    double m_Finish => m_Start + m_Duration;

    public float Passed => m_Passed;

    public float Remaining => m_Remains;

    public int SecPassed => (int)MathF.Ceiling(Passed);

    public int SecRemaining => (int)MathF.Ceiling(Remaining);

    public bool IsPaused => m_isPaused;

    public void setTimer(
        bool useRealTime, float duration, bool delOnFinish, bool delGameObjectOnFinish, bool repeat, Action? callbackFinish)
    {
        (m_UseRealTime, m_Duration, m_DelOnFinish, m_DelGameObjectOnFinish, m_Repeat, m_CallbackFinish) =
            (useRealTime, duration, delOnFinish, delGameObjectOnFinish, repeat, callbackFinish);
        Begin();
    }

    /// <summary>Pauses the updates of Passed and Remaining. The end time isn't postponed.</summary>
    public void Pause() => m_isPaused = true;

    public void UnPause() => m_isPaused = false;

    public void clear()
    {
        (m_Duration, m_CallbackFinish) = (0, null);
        Set();
        m_isPaused = false;
    }

    protected override void Start()
    {
        Set();
        m_isPaused = false;
    }

    protected override void Update()
    {
        if (m_isPaused) return;
        m_Remains = (float)(m_Finish - Now);
        m_Passed = m_Duration - m_Remains;
        if (m_Remains <= 0) Finish();
    }

    void Begin()
    {
        Enabled = true;
        Set();
        m_isPaused = false;
    }

    void Set() => (m_Start, m_Remains, m_Passed) = (Now, m_Duration, 0);

    void Finish()
    {
        m_isPaused = true;
        Set();
        m_CallbackFinish?.Invoke();
        if (m_Repeat) Begin();
        else if (m_DelGameObjectOnFinish) Node.Destroy(now: true);
        else if (m_DelOnFinish) Node.Remove(this);
    }
}
