namespace Ardo.Core;

/// <summary>Waits for some unscaled seconds, counted from the creation of this object and not from the start of the wait.</summary>
public sealed class WaitForRealSeconds(float time) : Wait
{
    readonly double endTime = Clock.RealTime + time;

    public override bool IsOver(float seconds, double realSeconds, int frames) => Clock.RealTime >= endTime;
}
