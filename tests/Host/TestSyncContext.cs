using System.Reflection;

namespace Ardo.Host;

/// <summary>
/// Runs the continuations of a test's async calls in the frames that the test runs. The test runner waits until all "async void" calls of a test have ended.
/// Some of these calls wait for frames, and after the test no more frames come, so this class releases the runner.
/// </summary>
sealed class TestSyncContext(Loop loop) : SynchronizationContext, IDisposable
{
    const int CheckEvery = 200; // milliseconds

    static readonly FieldInfo? s_waiting = Type.GetType("Xunit.Sdk.AsyncTestSyncContext, xunit.execution.dotnet")?.GetField("event",
        BindingFlags.Instance | BindingFlags.NonPublic);

    System.Threading.Timer? m_check;

    /// <summary>The engine loop whose frames run the continuations.</summary>
    public Loop Loop { get; set; } = loop;

    /// <summary>Makes this the current context, so that the test runner doesn't wait for calls that begin from here on.</summary>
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
            base.Post(d, state); // the test runner's own continuations don't wait for frames
        else
            Loop.MainThread.Post(d, state);
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Dispose() => m_check?.Dispose();

    // Whether the call belongs to the test runner. The type name of a continuation's target contains the class whose async method continues.
    static bool IsRunners(object? call) => (call as Delegate)?.Target?.GetType().FullName?.Contains("Xunit.", StringComparison.Ordinal) == true;

    // The test runner wraps the test's continuations, so the fields of the wrapper have to be checked, too.
    static IEnumerable<object?> Held(object wrapper) =>
        wrapper.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Select(field => field.GetValue(wrapper));
}
