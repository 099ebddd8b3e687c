namespace Ardo.Wire;

/// <summary>The price in diamonds for skipping a waiting time.</summary>
public static class SpeedUpPrice
{
    /// <summary>Returns the price: <paramref name="aSecond"/> for each second that is left, rounded down, plus one diamond.</summary>
    public static int PriceOf(TimeSpan left, double aSecond) => left < TimeSpan.Zero ? 0 : (int)(left.TotalSeconds * aSecond) + 1;
}
