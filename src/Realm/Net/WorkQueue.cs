using System.Threading.Channels;

namespace Ardo.Realm.Net;

/// <summary>One thread that does all the realm's work in turn, so that nothing else needs a lock.</summary>
public sealed class WorkQueue : IDisposable
{
    private const long RepeatAfter = 60_000;

    private readonly Channel<Action> m_work = Channel.CreateUnbounded<Action>(new() { SingleReader = true });
    private readonly Thread m_thread;
    private readonly Action<Exception> m_onError;
    private readonly Dictionary<string, long> m_troubles = [];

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

    /// <summary>Runs the work in its turn and waits for it.</summary>
    public void Do(Action work)
    {
        if (Thread.CurrentThread == m_thread)
        {
            work();
            return;
        }
        using ManualResetEventSlim done = new();
        if (m_work.Writer.TryWrite(() => { try { work(); } finally { done.Set(); } }))
            done.Wait();
    }

    public void Dispose()
    {
        m_work.Writer.TryComplete();
        if (Thread.CurrentThread != m_thread)
            m_thread.Join();
    }

    /// <summary>False when the same has gone wrong at the same place a short while ago.</summary>
    private bool IsNew(Exception e)
    {
        string trouble = $"{e.GetType()} {e.StackTrace?.Split('\n')[0]}";
        long now = Environment.TickCount64;
        if (m_troubles.TryGetValue(trouble, out long told) && now - told < RepeatAfter)
            return false;
        m_troubles[trouble] = now;
        return true;
    }

    private void Run()
    {
        while (m_work.Reader.WaitToReadAsync().AsTask().GetAwaiter().GetResult())
        {
            while (m_work.Reader.TryRead(out Action? work))
            {
                try
                {
                    work();
                }
                catch (Exception e)
                {
                    // One player's trouble must not end the realm for the others, nor fill its log.
                    if (IsNew(e))
                        m_onError(e);
                }
            }
        }
    }
}
