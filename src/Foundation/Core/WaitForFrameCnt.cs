namespace Ardo.Core;

/// <summary>Waits for a number of frames, counted from the creation of this object and not from the start of the wait.</summary>
public sealed class WaitForFrameCnt(int frameCnt) : Wait
{
    readonly int frameCnt = Clock.Frame + frameCnt;

    public override bool IsOver(float seconds, double realSeconds, int frames) => Clock.Frame >= frameCnt;
}
