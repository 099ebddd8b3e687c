/*
 * Pins down when the engine calls the hooks of a component and what happens when one of them
 * fails. Small components at the end record their calls: Teller writes to a shared list, which
 * Expect compares and empties, Ticker counts fixed steps and pauses, and Failing throws. A test
 * builds nodes, changes or destroys them, and runs frames with Step, so the list shows which hooks
 * come at once and which wait for the frame.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class ComponentHookTests : TestHost
{
    /// <summary>
    /// Static, because the engine makes the copies of a Teller and a test has no other link to
    /// them. The constructor empties it before each test.
    /// </summary>
    static readonly List<string> s_heard = [];

    public ComponentHookTests() => s_heard.Clear();

    [Fact]
    public void HooksComeInTheirOrderFromTheTopDown()
    {
        Node template = Node.Template("top");
        template.Add<Teller>();
        new Node("child", template).Add<Teller>();
        // Components on a template hear nothing; only the copy is alive.
        Assert.Empty(s_heard);

        Node copy = template.Copy();
        // A node gets both created and enabled before its child gets either. Later hooks go
        // through the whole tree one kind at a time.
        Expect("top created", "top enabled", "child created", "child enabled");
        Step();
        Expect("top start", "child start", "top update", "child update", "top late", "child late");
        copy.Active = false;
        Expect("top disabled", "child disabled");
        Step();
        Expect();
        copy.Active = true;
        copy.Destroy();
        // Enabling again is reported at once, but start doesn't come a second time. Destroy waits
        // for the end of the next frame, in which update and late still run.
        Expect("top enabled", "child enabled");
        Assert.NotNull(copy.Live());
        Step();
        Expect("top update", "child update", "top late", "child late", "top disabled", "child disabled", "top destroyed", "child destroyed");
        Assert.Null(copy.Live());
        // A destroyed node ignores further calls instead of waking up or being destroyed twice.
        copy.Destroy();
        copy.Active = true;
        Step();
        Expect();
    }

    [Fact]
    public void AnInactiveObjectIsCreatedAtItsFirstActivation()
    {
        Node node = new("n") { Active = false };
        Teller teller = node.Add<Teller>();
        teller.Enabled = false;
        Step();
        Expect();
        node.Active = true;
        // Activating the node creates even a component that is switched off. The enabled hook
        // needs both the node and the component to be on.
        Expect("n created");
        teller.Enabled = true;
        Expect("n enabled");
    }

    [Fact]
    public void FixedStepsFollowRealTimeAndDropWhatIsTooMuch()
    {
        // With the game's time stopped, ticks can come only from real time.
        Clock.Scale = 0;
        Ticker ticker = new Node("n").Add<Ticker>();
        Step();
        (ticker.Ticks, ticker.Time) = (0, 0);
        for (int i = 0; i < 100; i++)
            Step(0.01f);
        // 100 frames of 0.01 s make 1 s, which is 50 ticks of 0.02 s. Within a fixed step
        // Clock.Delta is that tick length and not the frame's, hence the sum of 1.
        Assert.Equal(50, ticker.Ticks);
        Assert.Equal(1, ticker.Time, 1e-4f);
        Step(3);
        // 3 s would be 150 ticks, but a single frame makes up for at most 5 and the rest is
        // dropped.
        Assert.Equal(55, ticker.Ticks);
    }

    [Fact]
    public void ASleepingSystemIsToldWithTheClockStillAtTheLastFrame()
    {
        Ticker ticker = new Node("n").Add<Ticker>();
        DateTime before = UtcNow;
        Loop.Slept(TimeSpan.FromMinutes(5));
        // The pause is reported with the old time, and the clock moves on by the five minutes
        // before the end of the pause is reported.
        Assert.Equal([(true, before), (false, before.AddMinutes(5))], ticker.Pauses);
    }

    [Fact]
    public void TheGameOutlivesTheTerminalInWhichItLogs()
    {
        // Writing a line here throws an IOException. Log.Info must neither pass it on nor lose the
        // message.
        App.System<LogBook>().Output = new ClosedTerminal();
        Log.Info("nobody reads this");
        Assert.Contains(Messages, message => message.Text == "nobody reads this");
    }

    [Fact]
    public void AFailingHookEndsOnlyItself()
    {
        Node node = new("n");
        Failing failing = node.Add<Failing>();
        Teller teller = node.Add<Teller>();
        // The exception from OnCreated doesn't reach the caller of Add, but it switches the
        // component off, so the test has to switch it on again.
        Assert.False(failing.Enabled);
        failing.Enabled = true;
        s_heard.Clear();
        Step();
        Step();
        Expect("n start", "n update", "n late", "n update", "n late");
        IReadOnlyList<LogEntry> errors = TakeErrors();
        // Two entries: the one from OnCreated, and the one from Update, which failed in both
        // frames and is counted up instead of listed twice.
        Assert.Equal([1, 2], errors.Select(e => e.Count));
        Assert.Contains("n (Failing)", errors[0].Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// Emptying the list means that the next call sees only what came since this one.
    /// </summary>
    static void Expect(params string[] wanted)
    {
        Assert.Equal(wanted, s_heard);
        s_heard.Clear();
    }

    sealed class Teller : Component
    {
        protected override void OnCreated() => Tell("created");

        protected override void OnEnabled() => Tell("enabled");

        protected override void Start() => Tell("start");

        protected override void Update() => Tell("update");

        protected override void LateStep() => Tell("late");

        protected override void OnDisabled() => Tell("disabled");

        protected override void OnDestroyed() => Tell("destroyed");

        void Tell(string what) => s_heard.Add($"{Node.Name} {what}");
    }

    sealed class Ticker : Component
    {
        public readonly List<(bool, DateTime)> Pauses = [];
        public int Ticks;
        public float Time;

        /// <summary>
        /// Adds up the delta as well as the ticks, so a test can tell how long a fixed step claims
        /// to be.
        /// </summary>
        protected override void FixedStep() => (Ticks, Time) = (Ticks + 1, Time + Clock.Delta);

        protected override void OnPaused(bool paused) => Pauses.Add((paused, Clock.UtcNow));
    }

    sealed class Failing : Component
    {
        protected override void OnCreated() => throw new InvalidOperationException("created");

        protected override void Update() => throw new InvalidOperationException("update");
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException();
    }
}
