namespace Ardo.Wire;

/// <summary>Calculates the chances of winning a guild war, and the rewards. The less likely a side was to win, the more it gets.</summary>
public static class GuildWarRating
{
    /// <summary>
    /// Returns the chance of winning against a guild with another rating. With a lead of <paramref name="scale"/> points, a win is ten times as likely as a
    /// defeat.
    /// </summary>
    public static double Chance(int rating, int other, int scale) => 1 / (Math.Pow(10, (other - rating) / (double)Math.Max(1, scale)) + 1);

    /// <summary>
    /// Returns the reward: <paramref name="usual"/>, plus a part of <paramref name="more"/>. The lower the chance of winning was, the larger is that part.
    /// </summary>
    public static int Of(int usual, int more, double chance) => (int)Math.Ceiling(((1 - chance) * more) + usual);
}
