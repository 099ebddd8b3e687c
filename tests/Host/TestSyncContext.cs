using System.Reflection;

namespace Ardo.Host;

/// <summary>
/// Brings what follows an await in a test's own lines into the frames that the test runs. The test runner waits until all
/// "async void" calls of a test are over, but some wait for frames that nobody runs after the test's last line: it is let go.
/// </summary>
sealed class TestSyncContext(Loop loop) : SynchronizationContext, IDisposable
{
    const int CheckEvery = 200; // milliseconds

    static readonly FieldInfo? s_waiting = Type.GetType("Xunit.Sdk.AsyncTestSyncContext, xunit.execution.dotnet")?.GetField("event",
        BindingFlags.Instance | BindingFlags.NonPublic);

    System.Threading.Timer? m_check;

    /// <summary>The run whose frames are meant.</summary>
    public Loop Loop { get; set; } = loop;

    /// <summary>Called from the test's own lines: from here on the runner does not count what they start.</summary>
    public void Take()
    {
        SynchronizationContext? runner = Current;
        if (ReferenceEquals(runner, this))
            return;
        SetSynchronizationContext(this);
        if (m_check != null || s_waiting == null || !s_waiting.DeclaringType!.IsInstanceOfType(runner) || s_waiting.GetValue(runner) is not { } open)
            return;
        MethodInfo? release = open.GetType().GetMethod("Set");
        m_check = new(_ => release?.Invoke(open, null), null, CheckEvery, CheckEvery);
    }

    public override void Post(SendOrPostCallback d, object? state)
    {
        if (IsRunners(state) || (IsRunners(d) && Held(d.Target!).Any(IsRunners)))
            base.Post(d, state); // the runner itself goes on without frames
        else
            Loop.MainThread.Post(d, state);
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Dispose() => m_check?.Dispose();

    // The type of a method that goes on after an await names the class that it belongs to.
    static bool IsRunners(object? call) => (call as Delegate)?.Target?.GetType().FullName?.Contains("Xunit.", StringComparison.Ordinal) == true;

    // The runner wraps what a test's own lines started: only what is inside tells whose it is.
    static IEnumerable<object?> Held(object wrapper) =>
        wrapper.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(field => field.GetValue(wrapper));
}
