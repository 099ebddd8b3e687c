namespace Ardo.Core;

/// <summary>Interpolates between two values over some seconds. The owner must call <see cref="Update"/> each frame.</summary>
public class TInterpolationFromTime<T>
{
    readonly Func<T, T, float, T> m_interpolationFunc;

    T m_from = default!, m_to = default!;
    Action? m_endCallback;
    float m_duration, m_timeLeft, m_weight;
    EState m_state;
    bool m_isPlaying;

    public TInterpolationFromTime(Func<T, T, float, T> interpolationFuc) => m_interpolationFunc = interpolationFuc;

    public TInterpolationFromTime(T from, T to, float duration, bool start, Func<T, T, float, T> interpolationFuc)
        : this(interpolationFuc) => Reset(from, to, duration, start);

    public enum EState
    {
        INACTIVE,
        BEGIN,
        PROCESS,
        END,
    }

    public T From { get => m_from; set => m_from = value; }

    public T To { get => m_to; set => m_to = value; }

    /// <summary>Called at the end. <see cref="GetResult"/> still returns the previous frame's value at that moment.</summary>
    public Action? EndCallback { get => m_endCallback; set => m_endCallback = value; }

    public EState State => m_state;

    public bool IsPlaying => m_isPlaying;

    public void Reset(T from, T to, float duration, bool start)
    {
        (m_from, m_to, m_duration) = (from, to, duration);
        if (start) Start();
    }

    public void Start() => (m_isPlaying, m_state, m_timeLeft) = (true, EState.BEGIN, m_duration);

    /// <summary>Advances the interpolation by a frame. With a duration of 0 it ends at the first call.</summary>
    public void Update()
    {
        if (m_timeLeft <= 0 && !m_isPlaying) return;
        m_state = EState.PROCESS;
        m_timeLeft -= Clock.Delta;
        if (m_timeLeft <= 0) End();
        m_weight = m_duration > 0 ? 1 - (m_timeLeft / m_duration) : 1;
    }

    public T GetResult() => m_interpolationFunc(m_from, m_to, Math.Clamp(m_weight, 0, 1));

    /// <summary>Swaps start and end. With startDirect it starts again from the beginning, otherwise it continues from the current value.</summary>
    public void Reverse(bool startDirect)
    {
        (m_from, m_to, m_timeLeft) = (m_to, m_from, m_duration - m_timeLeft);
        if (startDirect) Start();
    }

    public void End()
    {
        (m_isPlaying, m_timeLeft, m_state) = (false, 0, EState.END);
        m_endCallback?.Invoke();
    }

    public void Cancle() => (m_state, m_isPlaying, m_endCallback, m_duration, m_timeLeft) = (EState.INACTIVE, false, null, 0, 0);
}
