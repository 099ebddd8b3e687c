using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class RoutineTests : TestHost
{
    readonly List<string> _heard = [];
    readonly Owner _owner = new Node("owner").Add<Owner>();

    [Fact]
    public void ARoutineStepsAtOnceThenOnceAFrame()
    {
        Routine routine = _owner.StartRoutine(Count());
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
                _heard.Add($"{i}");
                if (i < 2)
                    yield return i == 0 ? null : Wait.Seconds(0);
            }
        }
    }

    [Theory]
    [InlineData(0.35f, 0.02f, 1 / 30f, 7)] // each wait ends on the next frame
    [InlineData(0.5f, 0.1f, 1 / 40f, 4)]
    public void TimedWaitsEndOnTheFirstFrameAfterTheirTime(float time, float interval, float frame, int kicks)
    {
        _owner.StartRoutine(Shake());
        for (int i = 0; i < 60; i++)
            Step(frame);
        Assert.Equal(kicks, _heard.Count);

        IEnumerator Shake()
        {
            Wait wait = Wait.Seconds(interval);
            for (float e = 0; e < time; e += Clock.Delta + interval)
            {
                _heard.Add("kick");
                yield return wait;
            }
        }
    }

    [Fact]
    public void StoppingAllRoutinesEndsTheOwnersTimersToo()
    {
        Owner other = new Node("other").Add<Owner>();
        _owner.After(0.1f, () => _heard.Add("late"));
        _owner.Every(0.1f, () => _heard.Add("again"), realTime: true);
        other.After(0.1f, () => _heard.Add("other"));
        _owner.StopRoutines();
        for (int i = 0; i < 10; i++)
            Step(0.05f);
        Expect("other");
    }

    [Fact]
    public void AnInnerRoutineResumesTheOuterOneInTheSameFrame()
    {
        _owner.StartRoutine(Outer());
        Step();
        Expect("inner 1", "inner 2", "outer", "failing", "outer again");
        Assert.Single(TakeErrors());

        IEnumerator Outer()
        {
            yield return _owner.StartRoutine(Inner());
            _heard.Add("outer");
            yield return Failing();
            _heard.Add("outer again");
        }

        IEnumerator Inner()
        {
            _heard.Add("inner 1");
            yield return null;
            _heard.Add("inner 2");
        }

        IEnumerator Failing()
        {
            _heard.Add("failing");
            throw new InvalidOperationException();
#pragma warning disable CS0162 // makes this an iterator
            yield break;
#pragma warning restore CS0162
        }
    }

    [Fact]
    public void StoppingCleansUpAndInactiveObjectsEndTheirRoutinesUnlessKept()
    {
        _owner.StartRoutine(Endless("named"));
        _owner.StopRoutine(nameof(Endless));
        Expect("named", "end of named");

        Routine plain = _owner.StartRoutine(Endless("plain")), kept = _owner.StartRoutine(Endless("kept"), keep: true);
        _owner.Node.Active = false;
        Expect("plain", "kept", "end of plain");
        Assert.True(plain.Done);
        Routine late = _owner.StartRoutine(Endless("never"));
        Assert.True(late.Done);
        Step();
        Expect();
        _owner.Node.Active = true;
        Step();
        Expect("kept");
        kept.Paused = true;
        Step();
        Expect();
        _owner.Node.Destroy();
        Step();
        Expect("end of kept");
    }

    [Fact]
    public void EndOfFrameComesAfterEverythingButDestruction()
    {
        Node doomed = new("doomed");
        _owner.StartRoutine(Steps());
        doomed.Destroy();
        _owner.After(0, () => _heard.Add("timer"));
        Step();
        Expect("timer", "end True");
        Step();
        Expect("end False");
        _owner.Node.Active = false;

        IEnumerator Steps()
        {
            while (true)
            {
                yield return Wait.EndOfFrame;
                _heard.Add($"end {doomed.Live() != null}");
            }
        }
    }

    [Fact]
    public void TimersCatchUpAndFollowTheirClock()
    {
        _owner.Every(0.02f, () => _heard.Add("tick"));
        _owner.After(0.1f, () => _heard.Add("real"), realTime: true);
        Step(0.05f);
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
        Until(() => _heard.Count == 2, live: true);
        Expect($"a {main}", $"b {main}");

        async void Run(string name, float seconds)
        {
            await Clock.Delay(seconds);
            _heard.Add($"{name} {Environment.CurrentManagedThreadId}");
        }
    }

    IEnumerator Endless(string name)
    {
        try
        {
            while (true)
            {
                _heard.Add(name);
                yield return null;
            }
        }
        finally
        {
            _heard.Add($"end of {name}");
        }
    }

    void Expect(params string[] wanted)
    {
        Assert.Equal(wanted, _heard);
        _heard.Clear();
    }

    sealed class Owner : Component;
}
