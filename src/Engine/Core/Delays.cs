namespace Ardo.Engine;

/// <summary>Tasks that complete after a delay, which is measured by the frame clock.</summary>
sealed class Delays : EngineSystem
{
    readonly PriorityQueue<TaskCompletionSource, (double Due, long Number)> m_waiting = new();
    long m_number;

    public override void Run(Phase phase)
    {
        if (phase != Phase.Input) // Tasks that complete in this phase continue in the next phase of the same frame, among the posted actions.
            return;
        while (m_waiting.TryPeek(out TaskCompletionSource? task, out (double Due, long) next) && next.Due <= App.Loop.Clock.RealTime + 1e-6)
        {
            m_waiting.Dequeue();
            task.TrySetResult();
        }
    }

    public Task Wait(float seconds, CancellationToken cancel)
    {
        if (cancel.IsCancellationRequested)
            return Task.FromCanceled(cancel);
        TaskCompletionSource task = new(TaskCreationOptions.RunContinuationsAsynchronously);
        m_waiting.Enqueue(task, (App.Loop.Clock.RealTime + seconds, m_number++));
        if (cancel.CanBeCanceled)
            cancel.Register(() => task.TrySetCanceled(cancel));
        return task.Task;
    }
}
