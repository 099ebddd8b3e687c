namespace Ardo.Realm.Net;

/// <summary>Something that the realm will do; it can be called off, as long as the step is saved that does so.</summary>
public sealed class ScheduledAction
{
    readonly Action<Action> m_onUndo;

    internal ScheduledAction(Action work, Action<Action> onUndo) => (Work, m_onUndo) = (work, onUndo);

    /// <summary>Null once it was done or called off.</summary>
    internal Action? Work { get; set; }

    /// <summary>When it is kept again, if it is.</summary>
    internal Func<DateTime>? Next { get; set; }

    public bool IsOpen => Work is not null;

    public void Cancel()
    {
        Action? work = Work;
        Work = null;
        m_onUndo(() => Work = work);
    }
}
