using System.Diagnostics;
using System.Text;

namespace Ardo.Host;

/// <summary>
/// Runs the engine without a window, frame by frame and with a simulated clock. Test classes derive from this class or create an instance in a test. Each
/// instance begins with a new engine.
/// </summary>
/// <remarks>Errors that the engine has caught make the test fail at its end, unless the test takes them with <see cref="TakeErrors"/>.</remarks>
public partial class TestHost : IDisposable
{
    /// <summary>The default length of a frame in seconds.</summary>
    public const float Frame = 1 / 40f;

    static TestHost? s_present;

    readonly SynchronizationContext? m_outer = SynchronizationContext.Current;
    readonly TestSyncContext m_turns;
    bool m_over;

    public TestHost()
    {
        s_present?.End(); // left over from a test class whose constructor has thrown an exception
        s_present = this;
        Loop = Begin(); // field initialisers of a derived class may have used the host already
        m_turns = new(Loop);
        m_turns.Take();
    }

    public Loop Loop { get; private set; }

    /// <summary>All log entries so far.</summary>
    public IReadOnlyList<LogEntry> Messages => App.System<LogBook>().Entries;

    /// <summary>The simulated clock, which advances with the frames.</summary>
    public DateTime UtcNow { get => Loop.Clock.UtcNow; set => Loop.Clock.UtcNow = DateTime.SpecifyKind(value, DateTimeKind.Utc); }

    public TimeZoneInfo Zone { get => Loop.Clock.Zone; set => Loop.Clock.Zone = value; }

    /// <summary>Simulated processor time per frame, in seconds.</summary>
    public double Busy { set => Loop.Clock.Busy = value; }

    public int Seed { set => Loop.Random = new(value); }

    Loop Begin()
    {
        Loop loop = App.Loop;
        loop.Clock.Device = null;
        loop.Clock.UtcNow = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        loop.Clock.Zone = TimeZoneInfo.Utc;
        loop.Random = new(1);
        App.System<LogBook>().Output = null;
        StartDevices();
        return loop;
    }

    /// <summary>Closes the program as a player does, and starts it again on the same device.</summary>
    public void Reopen()
    {
        m_turns.Take();
        Loop.End();
        App.Reset.Invoke();
        IReadOnlyList<LogEntry> errors = App.System<LogBook>().TakeErrors();
        App.Forget();
        m_turns.Loop = Loop = Begin();
        if (errors.Count > 0)
            throw new InvalidOperationException(Report("The engine contained errors", errors));
    }

    /// <summary>Runs one frame of this length in seconds.</summary>
    public void Step(float seconds = Frame)
    {
        m_turns.Take();
        RunFrame(seconds);
    }

    /// <summary>Runs one frame. Tests with a real window override this and draw there.</summary>
    protected virtual void RunFrame(float seconds) => Loop.Frame(seconds);

    /// <summary>Runs frames of the default length for this many seconds.</summary>
    public void Pass(float seconds)
    {
        for (int frames = (int)MathF.Round(seconds / Frame); frames > 0; frames--)
            Step();
    }

    /// <summary>Simulates that the program hangs for this time before the next frame.</summary>
    public void Hang(double seconds) => Loop.Clock.Missed += seconds;

    /// <summary>
    /// Runs frames until the condition is true. With <paramref name="live"/> they run in real time, which is needed while waiting for sockets and files.
    /// </summary>
    /// <remarks>In real time the limit only ends tests that would wait for ever, so it is far longer than a slow machine needs.</remarks>
    public void Until(Func<bool> condition, float atMost = 0, bool live = false)
    {
        m_turns.Take();
        if (atMost == 0)
            atMost = live ? 120 : 20;
        long start = Stopwatch.GetTimestamp();
        for (double passed = 0; !condition(); passed = live ? Stopwatch.GetElapsedTime(start).TotalSeconds : passed + Frame)
        {
            if (passed >= atMost)
                throw new TimeoutException($"Not so after {atMost} s. {Report("Messages", Messages)}");
            if (live)
                Thread.Sleep(2);
            Step(live ? (float)(Stopwatch.GetElapsedTime(start).TotalSeconds - passed) : Frame);
        }
    }

    /// <summary>Runs frames in real time until the task is completed, and returns its result.</summary>
    public T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted, live: true);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Returns all components of a type in the loaded scenes.</summary>
    public static IEnumerable<T> EveryLive<T>() where T : Component =>
        App.Tree.Loaded.Append(App.Tree.Kept).SelectMany(scene => scene.Roots).SelectMany(root => root.GetAll<T>(below: true));

    /// <summary>Returns the numbers of nodes, components and running routines. If they grow each time a test repeats an action, the action leaks.</summary>
    public (int Nodes, int Components, int Routines) CountLiving()
    {
        Component[] all = [.. EveryLive<Component>()];
        return (all.Select(component => component.Node).Distinct().Count(), all.Length, App.System<Routines>().Count);
    }

    /// <summary>Returns the errors so far. They no longer make the test fail.</summary>
    public IReadOnlyList<LogEntry> TakeErrors()
    {
        m_turns.Take();
        return App.System<LogBook>().TakeErrors();
    }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        IReadOnlyList<LogEntry> errors = End();
        if (errors.Count > 0)
            throw new InvalidOperationException(Report("The engine contained errors", errors));
    }

    IReadOnlyList<LogEntry> End()
    {
        if (m_over)
            return [];
        m_over = true;
        try
        {
            Loop.End();
            App.Reset.Invoke();
            return App.System<LogBook>().TakeErrors();
        }
        finally
        {
            App.Forget();
            s_present = null;
            SynchronizationContext.SetSynchronizationContext(m_outer);
            m_turns.Dispose();
            EndDevices();
        }
    }

    static string Report(string title, IEnumerable<LogEntry> entries)
    {
        StringBuilder text = new(title + ":");
        foreach (LogEntry entry in entries)
            text.Append('\n').Append(entry);
        return text.ToString();
    }
}
