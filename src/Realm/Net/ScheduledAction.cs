namespace Ardo.Realm.Net;

/// <summary>An action that runs later and can be cancelled. If the transaction that schedules or cancels it fails, that is undone.</summary>
public sealed class ScheduledAction
{
    readonly RollbackValue<Action?> m_work = new(null);

    internal ScheduledAction(Action work) => Work = work;

    /// <summary>The action to run; null after it has run or was cancelled.</summary>
    internal Action? Work { get => m_work.Value; set => m_work.Value = value; }

    /// <summary>Returns the next date of a repeated action; null for an action that runs once.</summary>
    internal Func<DateTime>? Next { get; set; }

    public bool IsOpen => Work is not null;

    public void Cancel() => Work = null;
}
