namespace Ardo.Core;

/// <summary>A deadline in frames: it counts from when it is made, not from when a routine begins to wait for it.</summary>
public sealed class WaitForFrameCnt(int frameCnt) : Wait
{
    readonly int frameCnt = Clock.Frame + frameCnt;

    public override bool IsOver(float seconds, double realSeconds, int frames) => Clock.Frame >= frameCnt;
}
