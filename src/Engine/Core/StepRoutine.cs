namespace Ardo.Engine;

/// <summary>A routine that runs an iterator. Each value that it yields is something to wait for.</summary>
sealed class StepRoutine : Routine
{
    readonly string? m_name;
    readonly bool m_keep;
    readonly Stack<IEnumerator> m_outer = new();
    IEnumerator m_steps;
    object? m_wait;
    double m_since, m_sinceReal;
    List<StepRoutine>? m_waiters;
    bool m_stepping;

    public StepRoutine(Component owner, IEnumerator steps, bool keep)
        : base(owner)
    {
        (m_steps, m_keep) = (steps, keep);
        m_name = steps.GetType().Name; // The compiler names an iterator's class after its method: "<Method>d__1".
        owner.RoutineCount++;
    }

    public bool Keeps => m_keep;

    new Component Owner => (Component)base.Owner;

    public bool Is(string method) =>
        m_name != null && m_name.StartsWith('<') && m_name.AsSpan(1).StartsWith(method) && m_name.AsSpan(1 + method.Length).StartsWith(">");

    /// <summary>Stops the routine. If it is running right now, it still continues to its next yield.</summary>
    public override void Stop()
    {
        if (Done)
            return;
        base.Stop();
        Owner.RoutineCount--;
        if (!m_stepping)
            Finish();
    }

    internal override void Advance()
    {
        if (Began != App.Loop.Clock.Frame)
            Continue();
    }

    /// <summary>
    /// Runs the next step if the current wait is over. A routine that finishes calls this method on the routines that wait for it, so that they continue in the
    /// same frame.
    /// </summary>
    public void Continue()
    {
        if (Owner.Destroyed)
            Stop();
        if (Done || Paused || m_stepping || !Owner.Node.ActiveInTree)
            return;
        try
        {
            if (!IsOver())
                return;
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, m_name);
            Stop();
            return;
        }
        Step();
    }

    public void ContinueAtFrameEnd()
    {
        if (!Done && !Paused && ReferenceEquals(m_wait, Wait.EndOfFrame) && Owner.Node.ActiveInTree)
            Step();
    }

    /// <summary>Runs the iterator up to its next wait.</summary>
    public void Step()
    {
        m_stepping = true;
        while (MoveOn())
        {
        }
        m_stepping = false;
        FrameClock clock = App.Loop.Clock;
        (m_since, m_sinceReal, Began) = (clock.Time, clock.RealTime, clock.Frame);
        if (Done)
            Finish();
    }

    private protected override void Run() => Step();

    // Runs the iterator to its next yield. Returns whether it can continue at once.
    bool MoveOn()
    {
        bool more;
        try
        {
            more = m_steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, m_name); // Routines that wait for this one continue nevertheless.
            more = false;
        }
        if (Done)
            return false;
        if (!more)
        {
            if (m_outer.Count == 0)
            {
                Stop();
                return false;
            }
            Free(m_steps);
            m_steps = m_outer.Pop();
            return true;
        }
        m_wait = m_steps.Current;
        if (m_wait is IEnumerator inner)
        {
            m_outer.Push(m_steps);
            m_steps = inner;
            return true;
        }
        if (m_wait is StepRoutine { Done: false } other)
            (other.m_waiters ??= []).Add(this);
        return m_wait is Routine { Done: true };
    }

    bool IsOver() => m_wait switch
    {
        null => true,
        Wait wait => wait.IsOver((float)(App.Loop.Clock.Time - m_since), App.Loop.Clock.RealTime - m_sinceReal, App.Loop.Clock.Frame - Began),
        Routine routine => routine.Done,
        Loading loading => loading.Done,
        Task task => task.IsCompleted,
        _ => true,
    };

    void Finish()
    {
        Free(m_steps);
        while (m_outer.TryPop(out IEnumerator? outer))
            Free(outer);
        if (m_waiters == null)
            return;
        foreach (StepRoutine waiter in m_waiters)
            waiter.Continue();
        m_waiters = null;
    }

    void Free(IEnumerator steps)
    {
        try
        {
            (steps as IDisposable)?.Dispose();
        }
        catch (Exception e)
        {
            Log.Fault(e, Owner, m_name);
        }
    }
}
