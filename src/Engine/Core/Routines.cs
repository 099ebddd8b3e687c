namespace Ardo.Engine;

/// <summary>Runs everything that takes several frames: routines, then timers, tweens and watches, each in the order in which they were started.</summary>
sealed class Routines : EngineSystem
{
    readonly List<Routine> m_steps = [], m_timers = [], m_tweens = [], m_watches = [];

    /// <summary>The number of active routines, timers, tweens and watches.</summary>
    public int Count => m_steps.Count + m_timers.Count + m_tweens.Count + m_watches.Count;

    public override void Run(Phase phase)
    {
        if (phase == Phase.Routines)
        {
            Advance(m_steps);
            Advance(m_timers);
            Advance(m_tweens);
            Advance(m_watches);
        }
        else if (phase == Phase.End)
            for (int i = 0, count = m_steps.Count; i < count; i++)
                ((StepRoutine)m_steps[i]).ContinueAtFrameEnd();
    }

    public Routine Start(Component owner, IEnumerator steps, bool keep)
    {
        StepRoutine routine = new(owner, steps, keep);
        if (owner.Destroyed || owner.Node is not { ActiveInTree: true })
        {
            if (keep && !owner.Destroyed)
            {
                m_steps.Add(routine);
                return routine;
            }
            Log.Warning($"{owner.FullName} is not active, so {steps.GetType().Name} does not start");
            routine.Stop();
            return routine;
        }
        m_steps.Add(routine);
        routine.Step();
        return routine;
    }

    public T Add<T>(T routine) where T : Routine
    {
        (routine is Timer ? m_timers : routine is Tween ? m_tweens : m_watches).Add(routine);
        return routine;
    }

    public void StopAll(Component owner, string? name = null)
    {
        if (name == null)
            for (int i = 0, count = m_timers.Count; i < count; i++)
                if (ReferenceEquals(m_timers[i].Owner, owner))
                    m_timers[i].Stop();
        if (owner.RoutineCount == 0)
            return;
        for (int i = 0, count = m_steps.Count; i < count; i++)
            if (ReferenceEquals(m_steps[i].Owner, owner) && (name == null || ((StepRoutine)m_steps[i]).Is(name)))
                m_steps[i].Stop();
    }

    public void StopTweens(EngineObject owner, string name)
    {
        for (int i = 0, count = m_tweens.Count; i < count; i++)
            if (ReferenceEquals(m_tweens[i].Owner, owner) && ((Tween)m_tweens[i]).Name == name)
                m_tweens[i].Stop();
    }

    /// <summary>Stops the component's routines after its node became inactive, except those that were started with keep.</summary>
    public void NodeLeft(Component owner)
    {
        for (int i = 0, count = m_steps.Count; i < count; i++)
            if (ReferenceEquals(m_steps[i].Owner, owner) && !((StepRoutine)m_steps[i]).Keeps)
                m_steps[i].Stop();
    }

    // Routines that are added during the loop stay at the end of the list until the next frame. Finished ones are removed.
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
