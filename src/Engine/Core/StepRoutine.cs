namespace Ardo.Engine;

/// <summary>A routine made of an iterator: each value that it yields is something to wait for.</summary>
sealed class StepRoutine : Routine
{
    readonly string? _name;
    readonly bool _keep;
    readonly Stack<IEnumerator> _outer = new();
    IEnumerator _steps;
    object? _wait;
    double _since, _sinceReal;
    List<StepRoutine>? _waiters;
    bool _stepping;

    public StepRoutine(Component owner, IEnumerator steps, bool keep)
        : base(owner)
    {
        (_steps, _keep) = (steps, keep);
        _name = steps.GetType().Name; // an iterator method's class is named <Method>…
        owner.RoutineCount++;
    }

    public bool Keeps => _keep;

    new Component Owner => (Component)base.Owner;

    public bool Is(string method) => _name != null && _name.StartsWith('<') && _name.AsSpan(1).StartsWith(method) && _name.AsSpan(1 + method.Length).StartsWith(">");

    /// <summary>A step in progress still runs to its next wait.</summary>
    public override void Stop()
    {
        if (Done)
            return;
        base.Stop();
        Owner.RoutineCount--;
        if (!_stepping)
            Finish();
    }

    internal override void Advance()
    {
        if (Began != App.Loop.Clock.Frame)
            Continue();
    }

    /// <summary>Goes on if what it waits for is over; a finished inner routine calls it in the same frame.</summary>
    public void Continue()
    {
        if (Owner.Destroyed)
            Stop();
        if (Done || Paused || _stepping || !Owner.Node.ActiveInTree)
            return;
        try
        {
            if (!IsOver())
                return;
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, _name);
            Stop();
            return;
        }
        Step();
    }

    public void ContinueAtFrameEnd()
    {
        if (!Done && !Paused && ReferenceEquals(_wait, Wait.EndOfFrame) && Owner.Node.ActiveInTree)
            Step();
    }

    /// <summary>Runs to the next wait.</summary>
    public void Step()
    {
        _stepping = true;
        while (MoveOn())
        {
        }
        _stepping = false;
        FrameClock clock = App.Loop.Clock;
        (_since, _sinceReal, Began) = (clock.Time, clock.RealTime, clock.Frame);
        if (Done)
            Finish();
    }

    private protected override void Run() => Step();

    // True: there is more to do without waiting.
    bool MoveOn()
    {
        bool more;
        try
        {
            more = _steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, _name); // who waits for a failed routine goes on
            more = false;
        }
        if (Done)
            return false;
        if (!more)
        {
            if (_outer.Count == 0)
            {
                Stop();
                return false;
            }
            Free(_steps);
            _steps = _outer.Pop();
            return true;
        }
        _wait = _steps.Current;
        if (_wait is IEnumerator inner)
        {
            _outer.Push(_steps);
            _steps = inner;
            return true;
        }
        if (_wait is StepRoutine { Done: false } other)
            (other._waiters ??= []).Add(this);
        return _wait is Routine { Done: true };
    }

    bool IsOver() => _wait switch
    {
        null => true,
        Wait wait => wait.IsOver((float)(App.Loop.Clock.Time - _since), App.Loop.Clock.RealTime - _sinceReal, App.Loop.Clock.Frame - Began),
        Routine routine => routine.Done,
        Loading loading => loading.Done,
        Task task => task.IsCompleted,
        _ => true,
    };

    void Finish()
    {
        Free(_steps);
        while (_outer.TryPop(out IEnumerator? outer))
            Free(outer);
        if (_waiters == null)
            return;
        foreach (StepRoutine waiter in _waiters)
            waiter.Continue();
        _waiters = null;
    }

    void Free(IEnumerator steps)
    {
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, _name);
        }
    }
}
