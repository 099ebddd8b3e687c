namespace Ardo.Engine;

/// <summary>Everything that goes on over several frames: routines, then timers, tweens and watches, each in the order of their start.</summary>
sealed class Routines : EngineSystem
{
    readonly List<Routine> _steps = [], _timers = [], _tweens = [], _watches = [];

    /// <summary>How many go on.</summary>
    public int Count => _steps.Count + _timers.Count + _tweens.Count + _watches.Count;

    public override void Run(Phase phase)
    {
        if (phase == Phase.Routines)
        {
            Advance(_steps);
            Advance(_timers);
            Advance(_tweens);
            Advance(_watches);
        }
        else if (phase == Phase.End)
            for (int i = 0, count = _steps.Count; i < count; i++)
                ((StepRoutine)_steps[i]).ContinueAtFrameEnd();
    }

    public Routine Start(Component owner, IEnumerator steps, bool keep)
    {
        StepRoutine routine = new(owner, steps, keep);
        if (owner.Destroyed || owner.Node is not { ActiveInTree: true })
        {
            if (keep && !owner.Destroyed)
            {
                _steps.Add(routine);
                return routine;
            }
            Log.Warning($"{owner.FullName} is not active, so {steps.GetType().Name} does not start");
            routine.Stop();
            return routine;
        }
        _steps.Add(routine);
        routine.Step();
        return routine;
    }

    public T Add<T>(T routine) where T : Routine
    {
        (routine is Timer ? _timers : routine is Tween ? _tweens : _watches).Add(routine);
        return routine;
    }

    public void StopAll(Component owner, string? name = null)
    {
        if (name == null)
            for (int i = 0, count = _timers.Count; i < count; i++)
                if (ReferenceEquals(_timers[i].Owner, owner))
                    _timers[i].Stop();
        if (owner.RoutineCount == 0)
            return;
        for (int i = 0, count = _steps.Count; i < count; i++)
            if (ReferenceEquals(_steps[i].Owner, owner) && (name == null || ((StepRoutine)_steps[i]).Is(name)))
                _steps[i].Stop();
    }

    public void StopTweens(EngineObject owner, string name)
    {
        for (int i = 0, count = _tweens.Count; i < count; i++)
            if (ReferenceEquals(_tweens[i].Owner, owner) && ((Tween)_tweens[i]).Name == name)
                _tweens[i].Stop();
    }

    /// <summary>The component's object is no longer active: only routines that keep stay.</summary>
    public void NodeLeft(Component owner)
    {
        for (int i = 0, count = _steps.Count; i < count; i++)
            if (ReferenceEquals(_steps[i].Owner, owner) && !((StepRoutine)_steps[i]).Keeps)
                _steps[i].Stop();
    }

    // New ones go to the end meanwhile and wait for the next frame; done ones are closed up.
    static void Advance(List<Routine> routines)
    {
        int count = routines.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            Routine routine = routines[i];
            routine.Advance();
            if (!routine.Done)
                routines[kept++] = routine;
        }
        if (kept < count)
            routines.RemoveRange(kept, count - kept);
    }
}
