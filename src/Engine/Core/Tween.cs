namespace Ardo.Engine;

/// <summary>Changes a value from a start to an end over some seconds.</summary>
public sealed class Tween : Routine
{
    readonly Vector3 m_from, m_to;
    readonly float m_seconds;
    readonly bool m_backAndForth;
    readonly EaseType m_ease;
    readonly Action<float>? m_stepNumber;
    readonly Action<Vector3>? m_stepVector;
    readonly Action? m_end;
    readonly double m_start;

    Tween(EngineObject owner, Vector3 from, Vector3 to, float seconds, Action<float>? number, Action<Vector3>? vector, Action? end, EaseType ease, float delay,
        bool backAndForth, string name)
        : base(owner)
    {
        (m_from, m_to, m_seconds, m_stepNumber, m_stepVector, m_end, m_ease, m_backAndForth, Name) = (from, to, seconds, number, vector, end,
            ease, backAndForth, name);
        m_start = App.Loop.Clock.Time + delay;
    }

    public bool Running => !Done;

    internal string Name { get; }

    /// <summary>
    /// Starts a tween. <paramref name="step"/> is called each frame, and <paramref name="end"/> after the last step unless the tween is stopped before.
    /// </summary>
    public static Tween Run(EngineObject owner, float from, float to, float seconds, Action<float> step, Action? end = null,
        EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") =>
        App.System<Routines>().Add(new Tween(owner, new(from, 0, 0), new(to, 0, 0), seconds, step, null, end, ease, delay, backAndForth, name));

    public static Tween Run(EngineObject owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> step, Action? end = null,
        EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") =>
        App.System<Routines>().Add(new Tween(owner, from, to, seconds, null, step, end, ease, delay, backAndForth, name));

    /// <summary>Stops the owner's tweens of this name without calling their end action.</summary>
    public static void Stop(EngineObject owner, string name) => App.System<Routines>().StopTweens(owner, name);

    private protected override void Run()
    {
        double past = App.Loop.Clock.Time - m_start;
        if (past < -Wait.Slack)
            return;
        float part = m_seconds > 0 ? (float)((past + Wait.Slack) / m_seconds) : 1;
        if (m_backAndForth)
            part = MathF.Abs(part - 2 * MathF.Round(part / 2)); // Rises from 0 to 1 and falls back to 0.
        bool over = part >= 1 && !m_backAndForth;
        Vector3 now = over ? m_to : m_from + (m_to - m_from) * Ease.At(m_ease, part);
        if (over)
            Stop();
        try
        {
            m_stepNumber?.Invoke(now.X);
            m_stepVector?.Invoke(now);
        }
        finally
        {
            if (over)
                m_end?.Invoke();
        }
    }
}
