namespace Ardo.Realm.Net;

/// <summary>An action that runs later and can be cancelled. If the transaction that cancels it fails, the action stays scheduled.</summary>
public sealed class ScheduledAction
{
    readonly Action<Action> m_onUndo;

    internal ScheduledAction(Action work, Action<Action> onUndo) => (Work, m_onUndo) = (work, onUndo);

    /// <summary>The action to run; null after it has run or was cancelled.</summary>
    internal Action? Work { get; set; }

    /// <summary>Returns the next date of a repeated action; null for an action that runs once.</summary>
    internal Func<DateTime>? Next { get; set; }

    public bool IsOpen => Work is not null;

    public void Cancel()
    {
        Action? work = Work;
        Work = null;
        m_onUndo(() => Work = work);
    }
}
