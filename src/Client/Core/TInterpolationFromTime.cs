/*
 * Blends From into To with the function given at construction. Reset sets the ends and the length,
 * Start fills the time left, and Update counts it down until End stops the run; GetResult turns
 * the weight into a value.
 */
namespace Ardo.Core;

/// <summary>Moves a value to another one over some seconds; its owner calls <see cref="Update"/> each frame.</summary>
public class TInterpolationFromTime<T>(Func<T, T, float, T> interpolationFuc)
{
    float m_duration;
    float m_timeLeft;
    float m_weight;

    public enum EState
    {
        INACTIVE,
        BEGIN,
        PROCESS,
        END,
    }

    public T From { get; set; } = default!;

    public T To { get; set; } = default!;

    public Action? EndCallback { get; set; }

    public EState State { get; private set; }

    public bool IsPlaying { get; private set; }

    public void Reset(T from, T to, float duration, bool start)
    {
        (From, To, m_duration) = (from, to, duration);
        if (start) Start();
    }

    public void Start() => (IsPlaying, State, m_timeLeft) = (true, EState.BEGIN, m_duration);

    public void Update()
    {
        if (m_timeLeft <= 0) return;
        State = EState.PROCESS;
        m_timeLeft -= Clock.Delta;
        if (m_timeLeft <= 0) End();
        // With 0.5 of 2 seconds left the weight is 0.75. End has put the time left to 0, so the
        // last step gives 1, unless EndCallback changed the time.
        m_weight = 1 - (m_timeLeft / m_duration);
    }

    public T GetResult() => interpolationFuc(From, To, Math.Clamp(m_weight, 0, 1));

    /// <summary>Turns round where it is, or starts from the other end.</summary>
    public void Reverse(bool startDirect)
    {
        (From, To, m_timeLeft) = (To, From, m_duration - m_timeLeft);
        // Start refills the time left; without it, 0.5 of 2 seconds left becomes 1.5.
        if (startDirect) Start();
    }

    public void End()
    {
        (IsPlaying, m_timeLeft, State) = (false, 0, EState.END);
        // Comes last, so a callback that calls Start is not overwritten.
        EndCallback?.Invoke();
    }

    /// <summary>
    /// Drops the callback without calling it and clears the duration, so another run needs Reset
    /// and a new callback.
    /// </summary>
    public void Cancle() => (State, IsPlaying, EndCallback, m_duration, m_timeLeft) = (EState.INACTIVE, false, null, 0, 0);
}
