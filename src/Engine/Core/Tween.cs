namespace Ardo.Engine;

/// <summary>Leads a value from one place to another over some time.</summary>
public sealed class Tween : Routine
{
    readonly Vector3 _from, _to;
    readonly float _seconds;
    readonly bool _backAndForth;
    readonly EaseType _ease;
    readonly Action<float>? _stepNumber;
    readonly Action<Vector3>? _stepVector;
    readonly Action? _end;
    readonly double _start;

    Tween(EngineObject owner, Vector3 from, Vector3 to, float seconds, Action<float>? number, Action<Vector3>? vector, Action? end, EaseType ease, float delay, bool backAndForth, string name)
        : base(owner)
    {
        (_from, _to, _seconds, _stepNumber, _stepVector, _end, _ease, _backAndForth, Name) = (from, to, seconds, number, vector, end, ease, backAndForth, name);
        _start = App.Loop.Clock.Time + delay;
    }

    public bool Running => !Done;

    internal string Name { get; }

    /// <summary>Calls <paramref name="step"/> each frame, and <paramref name="end"/> after the last one unless it is stopped before.</summary>
    public static Tween Run(EngineObject owner, float from, float to, float seconds, Action<float> step, Action? end = null, EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") =>
        App.System<Routines>().Add(new Tween(owner, new(from, 0, 0), new(to, 0, 0), seconds, step, null, end, ease, delay, backAndForth, name));

    public static Tween Run(EngineObject owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> step, Action? end = null, EaseType ease = EaseType.easeOutQuad, float delay = 0, bool backAndForth = false, string name = "") =>
        App.System<Routines>().Add(new Tween(owner, from, to, seconds, null, step, end, ease, delay, backAndForth, name));

    /// <summary>Stops the owner's tweens of this name; their end is not called.</summary>
    public static void Stop(EngineObject owner, string name) => App.System<Routines>().StopTweens(owner, name);

    private protected override void Run()
    {
        double past = App.Loop.Clock.Time - _start;
        if (past < -Wait.Slack)
            return;
        float part = _seconds > 0 ? (float)((past + Wait.Slack) / _seconds) : 1;
        if (_backAndForth)
            part = MathF.Abs(part - 2 * MathF.Round(part / 2)); // up to 1 and down again
        bool over = part >= 1 && !_backAndForth;
        Vector3 now = over ? _to : _from + (_to - _from) * Ease.At(_ease, part);
        if (over)
            Stop();
        try
        {
            _stepNumber?.Invoke(now.X);
            _stepVector?.Invoke(now);
        }
        finally
        {
            if (over)
                _end?.Invoke();
        }
    }
}
