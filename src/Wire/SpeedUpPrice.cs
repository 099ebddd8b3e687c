namespace Ardo.Wire;

/// <summary>What it costs not to wait: a diamond, and one more for each full piece of the time that is left.</summary>
public static class SpeedUpPrice
{
    /// <param name="left">How long it would still take.</param>
    /// <param name="aSecond">What each second costs.</param>
    public static int PriceOf(TimeSpan left, double aSecond) => left < TimeSpan.Zero ? 0 : (int)(left.TotalSeconds * aSecond) + 1;
}
