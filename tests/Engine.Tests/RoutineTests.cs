/*
 * Drives routines and timers frame by frame and compares what they did with an exact list. They
 * add words to m_heard, Step moves the engine on by a frame, and Expect compares the list and
 * empties it. A routine runs up to its first yield inside StartRoutine, so words can be heard
 * before any Step.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class RoutineTests : TestHost
{
    readonly List<string> m_heard = [];
    readonly Owner m_owner = new Node("owner").Add<Owner>();

    [Fact]
    public void ARoutineStepsAtOnceThenOnceAFrame()
    {
        Routine routine = m_owner.StartRoutine(Count());
        Expect("0");
        Step();
        Expect("1");
        Step();
        Expect("2");
        Assert.True(routine.Done);

        IEnumerator Count()
        {
            for (int i = 0; i < 3; i++)
            {
                m_heard.Add($"{i}");
                // Both null and a wait of 0 s last until the next frame. The last round doesn't
                // yield, so the routine is done in the frame that adds 2.
                if (i < 2)
                    yield return i == 0 ? null : Wait.Seconds(0);
            }
        }
    }

    [Theory]
    [InlineData(0.35f, 0.02f, 1 / 30f, 7)] // each wait of 0.02 s ends in the next frame, after 0.033 s
    [InlineData(0.5f, 0.1f, 1 / 40f, 4)]
    public void TimedWaitsEndOnTheFirstFrameAfterTheirTime(float time, float interval, float frame, int kicks)
    {
        m_owner.StartRoutine(Shake());
        for (int i = 0; i < 60; i++)
            Step(frame);
        Assert.Equal(kicks, m_heard.Count);

        IEnumerator Shake()
        {
            Wait wait = Wait.Seconds(interval);
            // Each round adds the frame's time and the interval to e. With 0.02 s and frames of
            // 1/30 s that is 0.0533, so the seventh kick falls at 0.32 and an eighth, at 0.3733,
            // would be past 0.35.
            for (float e = 0; e < time; e += Clock.Delta + interval)
            {
                m_heard.Add("kick");
                yield return wait;
            }
        }
    }

    [Fact]
    public void StoppingAllRoutinesEndsTheOwnersTimersToo()
    {
        Owner other = new Node("other").Add<Owner>();
        m_owner.After(0.1f, () => m_heard.Add("late"));
        m_owner.Every(0.1f, () => m_heard.Add("again"), realTime: true);
        other.After(0.1f, () => m_heard.Add("other"));
        // Ends this owner's timers on either clock, while the timer of the other owner goes on.
        m_owner.StopRoutines();
        for (int i = 0; i < 10; i++)
            Step(0.05f);
        Expect("other");
    }

    [Fact]
    public void AnInnerRoutineResumesTheOuterOneInTheSameFrame()
    {
        m_owner.StartRoutine(Outer());
        Step();
        // The first word falls inside StartRoutine, the others in the single Step. The error in
        // Failing is logged once and ends only Failing, so the outer routine goes on.
        Expect("inner 1", "inner 2", "outer", "failing", "outer again");
        Assert.Single(TakeErrors());

        IEnumerator Outer()
        {
            yield return m_owner.StartRoutine(Inner());
            m_heard.Add("outer");
            yield return Failing();
            m_heard.Add("outer again");
        }

        IEnumerator Inner()
        {
            m_heard.Add("inner 1");
            yield return null;
            m_heard.Add("inner 2");
        }

        IEnumerator Failing()
        {
            m_heard.Add("failing");
            throw new InvalidOperationException();
#pragma warning disable CS0162 // without this unreachable line the method would be no iterator
            yield break;
#pragma warning restore CS0162
        }
    }

    [Fact]
    public void StoppingCleansUpAndInactiveObjectsEndTheirRoutinesUnlessKept()
    {
        m_owner.StartRoutine(Endless("named"));
        // The name is that of the iterator method, and stopping runs its finally block at once.
        m_owner.StopRoutine(nameof(Endless));
        Expect("named", "end of named");

        Routine plain = m_owner.StartRoutine(Endless("plain")), kept = m_owner.StartRoutine(Endless("kept"), keep: true);
        m_owner.Node.Active = false;
        Expect("plain", "kept", "end of plain");
        Assert.True(plain.Done);
        // On an inactive object a routine is done before its first step, so its word isn't heard.
        Routine late = m_owner.StartRoutine(Endless("never"));
        Assert.True(late.Done);
        // The kept routine lives on but rests as long as its object is inactive.
        Step();
        Expect();
        m_owner.Node.Active = true;
        Step();
        Expect("kept");
        kept.Paused = true;
        Step();
        Expect();
        m_owner.Node.Destroy();
        Step();
        Expect("end of kept");
    }

    [Fact]
    public void EndOfFrameComesAfterEverythingButDestruction()
    {
        Node doomed = new("doomed");
        m_owner.StartRoutine(Steps());
        doomed.Destroy();
        m_owner.After(0, () => m_heard.Add("timer"));
        Step();
        // Destroy takes effect only after the end of the frame, so doomed is still live here and
        // gone in the next frame.
        Expect("timer", "end True");
        Step();
        Expect("end False");
        m_owner.Node.Active = false;

        IEnumerator Steps()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                m_heard.Add($"end {doomed.Live() != null}");
            }
        }
    }

    [Fact]
    public void TimersCatchUpAndFollowTheirClock()
    {
        m_owner.Every(0.02f, () => m_heard.Add("tick"));
        m_owner.After(0.1f, () => m_heard.Add("real"), realTime: true);
        Step(0.05f);
        // 0.05 s hold two periods of 0.02 s, so both ticks come in one frame. At scale 0 the ticks
        // stop, while the real-time timer still reaches its 0.1 s.
        Expect("tick", "tick");
        Clock.Scale = 0;
        Step(0.1f);
        Expect("real");
    }

    [Fact]
    public void AwaitGoesOnInALaterFrameOfTheMainThread()
    {
        int main = Environment.CurrentManagedThreadId;
        Run("b", 0.02f);
        Run("a", 0.01f);
        Expect();
        Step(0.02f);
        Until(() => m_heard.Count == 2, live: true);
        // b was started first, but a is due earlier and so goes on first.
        Expect($"a {main}", $"b {main}");

        async void Run(string name, float seconds)
        {
            await Clock.Delay(seconds);
            m_heard.Add($"{name} {Environment.CurrentManagedThreadId}");
        }
    }

    IEnumerator Endless(string name)
    {
        try
        {
            while (true)
            {
                m_heard.Add(name);
                yield return null;
            }
        }
        finally
        {
            m_heard.Add($"end of {name}");
        }
    }

    /// <summary>
    /// Without arguments it demands that nothing was heard since the last call.
    /// </summary>
    void Expect(params string[] wanted)
    {
        Assert.Equal(wanted, m_heard);
        m_heard.Clear();
    }

    sealed class Owner : Component;
}
