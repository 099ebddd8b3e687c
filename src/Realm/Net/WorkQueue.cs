using System.Threading.Channels;

namespace Ardo.Realm.Net;

/// <summary>Does all the realm's work in turn, so that nothing else needs a lock.</summary>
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

    /// <summary>Runs the work in its turn; the task ends when it is done.</summary>
    public Task DoAsync(Action work)
    {
        TaskCompletionSource done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (!m_work.Writer.TryWrite(() => { try { work(); } finally { done.SetResult(); } }))
            done.SetResult();
        return done.Task;
    }

    /// <summary>
    /// Runs the work in its turn and returns when it is done. The caller helps with what is before it: that is quicker than to wait for another thread.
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
        SynchronizationContext.SetSynchronizationContext(null); // what the work awaits goes on without the caller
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

    // The realm has no texts, also where a game shares its process.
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
                    // One player's trouble must not end the realm for the others.
                    m_onError(e);
                }
            }
        }
    }
}
