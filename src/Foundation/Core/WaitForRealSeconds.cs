namespace Ardo.Core;

/// <summary>A deadline on the real clock: it counts from when it is made, not from when a routine begins to wait for it.</summary>
public sealed class WaitForRealSeconds(float time) : Wait
{
    readonly double endTime = Clock.RealTime + time;

    public override bool IsOver(float seconds, double realSeconds, int frames) => Clock.RealTime >= endTime;
}
