using System.Threading.Channels;

namespace Ardo.Realm.Net;

/// <summary>Runs all work of the realm one after the other, so that the realm's data needs no locks.</summary>
public sealed class WorkQueue : IDisposable
{
    readonly Channel<Action> m_work = Channel.CreateUnbounded<Action>();
    readonly Lock m_turn = new();
    readonly Thread m_thread;
    readonly Action<Exception> m_onError;

    public WorkQueue(Action<Exception> onError)
    {
        m_onError = onError;
        m_thread = new(Run) { Name = "Realm", IsBackground = true };
        m_thread.Start();
    }

    public void Post(Action work) => m_work.Writer.TryWrite(work);

    /// <summary>Queues the work. The returned task completes when the work is done.</summary>
    public Task DoAsync(Action work)
    {
        TaskCompletionSource done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (!m_work.Writer.TryWrite(() => { try { work(); } finally { done.SetResult(); } }))
            done.SetResult();
        return done.Task;
    }

    /// <summary>
    /// Runs the work and returns when it is done. The calling thread also runs all work that was queued before, which is faster than waiting for another
    /// thread.
    /// </summary>
    public void Do(Action work)
    {
        if (m_turn.IsHeldByCurrentThread)
        {
            work();
            return;
        }
        if (!m_work.Writer.TryWrite(work))
            return;
        SynchronizationContext? outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null); // awaits inside the work must not continue on the caller's thread
        DoAll();
        SynchronizationContext.SetSynchronizationContext(outer);
    }

    public void Dispose()
    {
        m_work.Writer.TryComplete();
        if (!m_turn.IsHeldByCurrentThread)
            m_thread.Join();
    }

    void Run()
    {
        while (m_work.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
            DoAll();
    }

    // The server uses no localised texts, even if it runs in the process of a client.
    void DoAll() => LocalText.Without(DoWaiting);

    void DoWaiting()
    {
        lock (m_turn)
        {
            while (m_work.Reader.TryRead(out Action? work))
            {
                try
                {
                    work();
                }
                catch (Exception e)
                {
                    // An error in one player's request must not end the realm for the others.
                    m_onError(e);
                }
            }
        }
    }
}
